using System.Numerics;

namespace Hemline;

/// <summary>The salon's hold on the client: it changes her hair, and knows what of her lies under a finger.</summary>
public sealed partial class DecorationRoleControl : GameView
{
    const float TurnBackSeconds = .2f;
    static readonly Vector3 Crown = new(0, 1.55f, 0);

    [Inject]
    KivoRoleControl roleControl = null!;

    [Inject]
    GameGlobalData GlobalData = null!;

    [Inject]
    GameGLDControl GLDControl = null!;

    /// <summary>Her skin and her clothes each have one, for skin that clothes hide is left out of its mesh.</summary>
    readonly List<MeshCollider> colliders = [];
    int hairStyle;

    /// <summary>The colour of all of her hair, below the stripes.</summary>
    int hairColorIndex;
    Vector3 oriRoleEular;

    public KivoRoleEntity Role { get; private set; } = null!;
    public MeshCollider? HeadCollider => ColliderOf(KivoRoleRendererID.Head);
    public MeshCollider? BodyCollider => ColliderOf(KivoRoleRendererID.Body);
    public ModelPart? HairRenderer => HairOf(Role)?.ItemRenderers.FirstOrDefault();

    MissionBean Order => GlobalData.CurMissionBean!;

    HairPaintColorControl Painter => Node.Get<HairPaintColorControl>()!;

    public static string HairId(int style) => $"hair_{style:D3}_001";

    static KivoDressItemModelSet? HairOf(KivoRoleEntity role) =>
        role.Dress.GetDressItemsByCategory(KivoRoleLooks.HairCategory).FirstOrDefault();

    MeshCollider? ColliderOf(KivoRoleRendererID part) =>
        colliders.Find(collider => collider.Node == Role.Body.GetRenderer(part)?.Owner.Node);

    protected override void Start()
    {
        base.Start();
        Node.Get<HairSalonRotateControl>()!.afterPaint = () => Keep(streaked: true);
    }

    /// <summary>She keeps the hair that she came with, or with which the game was closed, and nothing is saved yet.</summary>
    public void InitCharacter()
    {
        var client = Order.ClientBean!;
        Role = roleControl.GetOrCreateMainRole(
            GameGlobalData.GetRoleConfigID(client.RoleId)!,
            $"{client.RoleId}",
            true
        )!;
        GLDControl.CharacterUnit.LoadCharacterConfig(Role, client);
        oriRoleEular = Role.Node.Turn;
        foreach (var piece in Role.Dress.GetAllDressItems().Where(piece => piece != HairOf(Role)))
            colliders.AddRange(piece.Models.Select(static model => model.Node.Add<MeshCollider>()));
        (hairStyle, hairColorIndex) = (client.HairShape, client.HairColor);
        InitPainter(hairStyle);
        if (Order.isHairPainted && PaintedHair(Role, Role.DressRecordKey) is { } painted)
            using (painted)
                Painter.Restore(painted);
    }

    /// <summary>The nearest thing of her at a point of the screen: hair, head, body or clothes.</summary>
    public Hit? HitAt(Vector2 screen)
    {
        Hit? nearest = null;
        foreach (var collider in colliders.Append(Painter.PaintCollider))
            if (
                collider.Live() is { } live
                && KVCollider.GetColliderHit(live, screen) is { } hit
                && !(nearest?.Distance < hit.Distance)
            )
                nearest = hit;
        return nearest;
    }

    public bool IsBodyAt(Vector2 screen) =>
        HitAt(screen)?.Collider is { } met && met != HeadCollider && met != Painter.PaintCollider;

    public void SetHair(int style)
    {
        hairStyle = style;
        AddDress(HairId(style));
        InitPainter(style);
        PlayOnCreateParticleCreate.Create(Role.Node, Role.Lift + Crown, "hairParticle");
        Keep();
    }

    /// <summary>Dyes all of her hair. The first colour is the one that she came with.</summary>
    public void SetAutoColor(int colour)
    {
        hairColorIndex = colour == 1 ? Order.LookOfHerOwn.HairColor : colour;
        Fill();
        Keep();
    }

    /// <summary>Dips the brush. Her hair stays as it is until a stroke paints.</summary>
    public void SetColor(int colour)
    {
        Painter.BrushSize = HairPaintColorControl.RestingSize;
        Painter.SetPaintData(HairColorData.Instance.GetPaintData(colour));
    }

    /// <summary>Her order remembers it, so that she leaves the shop, and poses, as she left the salon.</summary>
    void Keep(bool streaked = false)
    {
        SaveHair(Role);
        Order.SalonPieces ??= [];
        Order.Makeup = MakeupLook.Of(Order.ClientBean!) with
        {
            Hair = hairStyle,
            HairColor = hairColorIndex,
        };
        Order.isHairPainted = streaked || Order.Makeup != Order.LookOfHerOwn; // else all was undone
        GLDControl.SaveState();
    }

    /// <summary>An accessory on the house.</summary>
    public void Give(KivoDressItemHolder accessory)
    {
        AddDress(accessory.id);
        Order.SalonPieces =
        [
            .. (Order.SalonPieces ?? []).Where(Role.Dress.ItemIsDressed).Append(accessory.id),
        ];
        GLDControl.SaveState();
    }

    /// <summary>She takes it off again, and puts on what was ordered in its place. False when it is no gift.</summary>
    public bool TakeBack(KivoDressItemHolder accessory)
    {
        if (Order.SalonPieces?.Remove(accessory.id) != true)
            return false;
        RemoveDress(accessory.id);
        foreach (var ordered in GLDControl.ConfigHolder.GetItemHolders(Order.GetAllDressIds()))
            if (ordered.CategoryID == accessory.CategoryID)
                AddDress(ordered.id);
        GLDControl.SaveState();
        return true;
    }

    public void AddDress(string itemId) => Role.Dress.AddDressItem(itemId);

    /// <summary>A dress among them wins over whatever it does not go with.</summary>
    public void AddDress(List<string> itemIds)
    {
        Role.Dress.AddDressItem(itemIds);
        if (itemIds.Find(static id => id.Contains("dress", StringComparison.Ordinal)) is { } dress)
            AddDress(dress);
    }

    public void RemoveDress(string itemId) => Role.Dress.RemoveDressItem(itemId);

    void InitPainter(int style)
    {
        if (HairRenderer is not { } hair)
            return;
        Painter.Init(hair, style);
        Fill();
    }

    void Fill()
    {
        Painter.SetPaintData(HairColorData.Instance.GetPaintData(hairColorIndex));
        Painter.Fill();
        Role.Looks.SetHairColour(hairColorIndex); // the scalp shines through between the roots
        Role.Looks.SetHairMap(Painter.PaintKit?.TargetTexture);
    }

    protected override void OnDestroyed()
    {
        foreach (var collider in colliders)
            collider.Live()?.Node.Remove(collider);
        if (Role.Live() is { } her)
            Tween.RotateLocal(her.Node, oriRoleEular, TurnBackSeconds);
        base.OnDestroyed();
        Resources.UnloadUnused();
    }
}
