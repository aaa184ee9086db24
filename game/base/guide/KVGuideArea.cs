using System.Numerics;

namespace Hemline;

/// <summary>Leaves one rectangle of the screen free, and keeps fingers from everything around it.</summary>
public sealed class KVGuideArea : Component
{
    [Bind]
    Node Collider_Up = null!;

    [Bind]
    Node Collider_Down = null!;

    [Bind]
    Node Collider_Left = null!;

    [Bind]
    Node Collider_Right = null!;

    /// <param name="position">The middle, in the world.</param>
    /// <param name="size">In canvas units.</param>
    public void SetArea(Vector3 position, Vector2 size)
    {
        var screen = new Vector2(Stage.Of(World).Width, Stage.Height) / 2;
        var middle = new Vector2(position.X, position.Y) / Node.CanvasUnit;
        var (low, high) = (middle - size / 2, middle + size / 2);
        Place(Collider_Up, new(-screen.X, high.Y), screen);
        Place(Collider_Down, -screen, new(screen.X, low.Y));
        Place(Collider_Left, new(-screen.X, low.Y), new(low.X, high.Y));
        Place(Collider_Right, new(high.X, low.Y), new(screen.X, high.Y));
    }

    static void Place(Node blocker, Vector2 low, Vector2 high)
    {
        blocker.Size = Vector2.Max(high - low, Vector2.Zero);
        blocker.WorldPosition = new((low + high) / 2 * Node.CanvasUnit, 0);
    }
}
