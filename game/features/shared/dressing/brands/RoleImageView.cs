/*
 * Sets up a camera for one character and offers what it films as a texture. InitRoleRawImage has
 * to run before renderTexture is read, since it makes the camera; Create does both steps in order.
 * Whoever creates a view ends it with Clear.
 */
using System.Numerics;

namespace Hemline;

/// <summary>Films one character for a screen that shows her inside its canvas.</summary>
public sealed class RoleImageView : Component
{
    static readonly Vector2 Size = new(950, 750);
    static readonly Vector3 Man = new(0, 1.72f, 1.51f),
        Woman = new(0, 1.615f, 1.315f);

    Camera rawCamera = null!;

    public Target? renderTexture => rawCamera.Target;

    public static RoleImageView Create(bool male)
    {
        var node = KivoLoad.InstantiateOrCreate("");
        node.Name = "RoleRoot";
        var view = node.Add<RoleImageView>();
        view.InitRoleRawImage(male);
        return view;
    }

    public void InitRoleRawImage(bool male)
    {
        var node = new Node(World, Node)
        {
            Name = "Raw_Camera",
            Position = male ? Man : Woman,
            Turn = new(10.94f, 180, 0),
        };
        rawCamera = node.Add<Camera>();
        // Nothing beyond 5 units is filmed, so views that stand farther apart stay out of each
        // other's picture.
        rawCamera.Far = 5;
        rawCamera.View = 35;
        rawCamera.Ground = new(0x00FAFFD9);
        rawCamera.Sees = Layers.Figures;
        rawCamera.Film = Size;
    }

    public void Clear() => Node.Destroy();
}
