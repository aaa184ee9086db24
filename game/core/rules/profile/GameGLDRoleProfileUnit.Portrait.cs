using System.Numerics;
using SkiaSharp;

namespace Hemline;

public sealed partial class GameGLDRoleProfileUnit
{
    const int PortraitPixels = 256,
        PortraitLayer = 17;

    static readonly Vector3 Studio = new(-700, 0, 0);

    /// <summary>
    /// The head and shoulders of one of the player's characters, in that state. A copy of her sits for it, so she goes on as before.
    /// The picture belongs to the caller.
    /// </summary>
    /// <param name="share">How far the state has come.</param>
    public Texture SnapshotRoleAvatar(KivoRoleEntity original, string state, float share = 0)
    {
        var role = CopyOf(original);
        var (node, animator) = (role.Node, role.Animation.animator);
        node.SetLayer(PortraitLayer);
        animator.Play(state, 0, share);
        animator.Update(0);
        node.FirstBelow<FaceShapes>()?.Pose();

        var picture = new Target(PortraitPixels, PortraitPixels);
        var camera = new Node(node.World, node).Add<Camera>();
        camera.View = 22.5f;
        camera.Sees = PortraitLayer.ToLayers();
        camera.Ground = new SKColor(0xFFF7D3D6);
        camera.Target = picture;
        var face = HeadOf(role) + new Vector3(0, .08f, 0);
        camera.Node.WorldPosition = face + node.Forward * 1.2f;
        camera.LookAt(face);
        camera.Render();
        node.Active = false;
        node.Destroy();
        return picture;
    }

    /// <summary>The nodes that follow bones would only know her height and her heels after a frame.</summary>
    static Vector3 HeadOf(KivoRoleEntity role)
    {
        if (role.Dress.Bones is not { } bones || bones.Index("Head") is not (>= 0 and var head))
            return role.Node.WorldPosition;
        bones.Refresh();
        return Vector3.Transform(bones.Joint(head), bones.Node.ToWorld);
    }

    /// <summary>The copy starts in the recorded outfit, which is mostly what she wears, and records nothing itself.</summary>
    KivoRoleEntity CopyOf(KivoRoleEntity original)
    {
        var characters = Owner.CharacterUnit;
        var copy = KivoRoot
            .GetInstance<KivoRoleControl>()!
            .CreateTempRole(
                original.RoleHolder.id,
                original.Node.Name,
                null,
                original.IsDressRecordActive
            )!;
        copy.IsDressRecordActive = false;
        copy.Node.Position = Studio;
        var outfit = original.Dress.GetAllNonMainItemIds();
        if (!outfit.ToHashSet().SetEquals(copy.Dress.GetAllNonMainItemIds()))
            copy.Dress.ChangeOutfit(outfit);
        if (characters.GetEmployeeBeanByRoleKey(original.DressRecordKey) is { } employee)
            characters.LoadCharacterConfig(copy, employee);
        copy.Animation.SetAnimatorController("InherentAnimator");
        characters.PlayEmployeeFaceShapeAnim(copy);
        return copy;
    }
}
