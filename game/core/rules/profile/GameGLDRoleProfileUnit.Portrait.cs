using System.Numerics;
using SkiaSharp;

namespace Hemline;

public sealed partial class GameGLDRoleProfileUnit
{
    const int PortraitPixels = 256,
        PortraitLayer = 17;

    /// <summary>Her head and shoulders in that state. The picture belongs to the caller; the character goes on as before.</summary>
    /// <param name="share">How far the state has come.</param>
    public Texture SnapshotRoleAvatar(KivoRoleEntity role, string state, float share = 0)
    {
        var (node, animator) = (role.Node, role.Animation.animator);
        var (layer, active) = (node.Layer, node.Active);
        node.Active = true;
        node.SetLayer(PortraitLayer);
        animator.Play(state, 0, share);
        animator.Update(0);
        node.FirstBelow<FaceShapes>()?.Pose();

        var picture = new Target(PortraitPixels, PortraitPixels);
        var camera = new Node(node.World, node).Add<Camera>();
        (camera.View, camera.Sees, camera.Ground) = (
            20,
            PortraitLayer.ToLayers(),
            new SKColor(0xFFF7D3D6)
        );
        camera.Target = picture;
        var face =
            (role.Body.GetBone(KivoRoleBoneID.Head) ?? node).WorldPosition
            + new Vector3(0, .06f, 0);
        camera.Node.WorldPosition = face + node.Forward * 1.2f;
        camera.LookAt(face);
        camera.Render();
        camera.Node.Active = false;
        camera.Node.Destroy();

        node.SetLayer(layer);
        node.Active = active;
        return picture;
    }
}
