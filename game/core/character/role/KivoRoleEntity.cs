namespace Hemline;

/// <summary>What the game attaches to a character.</summary>
public interface IKivoRoleCustomData;

/// <summary>Marks a character that has been given her looks.</summary>
public sealed class RoleCustomData : IKivoRoleCustomData;

/// <summary>One side of a character, on her own node.</summary>
public abstract class KivoRoleUnitBase : GameView
{
    public KivoRoleEntity Owner { get; private set; } = null!;

    public virtual void Init(KivoRoleEntity owner) => Owner = owner;
}

/// <summary>A character. Her feet stand on this node, and she looks along its forward axis.</summary>
public sealed class KivoRoleEntity : GameView
{
    const string ShadowView = "role/role_shadow";

    public KivoRoleHolder RoleHolder { get; private set; } = null!;
    public KivoRoleDress Dress { get; private set; } = null!;
    public KivoRoleBody Body { get; private set; } = null!;
    public KivoRoleLooks Looks { get; private set; } = null!;
    public KivoRoleShadow? Shadow { get; private set; }

    /// <summary>Stays false when her skeleton could not be loaded; then nothing of her is seen.</summary>
    public bool IsReady { get; private set; }

    /// <summary>The key under which her outfit is recorded.</summary>
    public string DressRecordKey { get; set; } = "";
    public bool IsDressRecordActive { get; set; }
    public IKivoRoleCustomData? CustomData { get; set; }

    public KVCharacterAnimation Animation =>
        field.Live()
        ?? (field = KivoLoad.GetOrAddComponent<KVCharacterAnimation>(Dress.Bones?.Node ?? Node));

    public void Init(KivoRoleHolder roleHolder)
    {
        RoleHolder = roleHolder;
        Dress = AddUnit<KivoRoleDress>();
        Body = AddUnit<KivoRoleBody>();
        Looks = AddUnit<KivoRoleLooks>();
        if (!Dress.IsReady)
            return;
        if (roleHolder.enableShadow)
            CastShade();
        Node.SetLayer(Node.Layer);
        IsReady = true;
    }

    /// <summary>Gives her the shade on the floor that most characters have from the start.</summary>
    public void CastShade()
    {
        Shadow = KivoLoad.Instantiate<KivoRoleShadow>(
            ShadowView,
            Node,
            KivoLoad.TransStayOption.Local
        );
        Shadow?.FollowTarget = Body.GetBone(KivoRoleBoneID.Root);
        Shadow?.StandBelow(Dress.Bones!);
        Shadow?.Follow(Dress.Swept);
    }

    /// <summary>From now on a ray from a finger finds her. The outline is that of somebody who stands still.</summary>
    public void AddOutline()
    {
        var outline = KivoLoad.GetOrAddComponent<CapsuleCollider>(Node);
        outline.Centre = new(0, .8f, 0);
        outline.Radius = .2f;
        outline.Height = 1.6f;
    }

    /// <summary>She has one unit of a class at most.</summary>
    public T AddUnit<T>()
        where T : KivoRoleUnitBase, new()
    {
        if (GetUnit<T>() is { } unit)
            return unit;
        unit = Node.Add<T>();
        unit.Init(this);
        return unit;
    }

    public T? GetUnit<T>()
        where T : KivoRoleUnitBase => Node.Get<T>();

    public void RemoveUnit<T>()
        where T : KivoRoleUnitBase => KivoLoad.RemoveComponent<T>(Node);
}
