using System.Numerics;

namespace Hemline.Spare;

/// <summary>Sizes and places a node on a canvas about its pivot, which stays where it is when the size changes.</summary>
public static class RectTransformExtensions
{
    public static Vector2 GetSize(this Node node) => node.Size;

    public static float GetWidth(this Node node) => node.Width;

    public static float GetHeight(this Node node) => node.Height;

    public static void SetSize(this Node node, Vector2 size)
    {
        node.SetWidth(size.X);
        node.SetHeight(size.Y);
    }

    public static void SetWidth(this Node node, float width)
    {
        float grown = width - node.Width;
        node.Box!.Offset.X += grown * (node.Box.Hold.X - node.Box.Pivot.X);
        node.Width = width;
    }

    public static void SetHeight(this Node node, float height)
    {
        float grown = height - node.Height;
        node.Box!.Offset.Y += grown * (node.Box.Hold.Y - node.Box.Pivot.Y);
        node.Height = height;
    }

    public static void SetDefaultScale(this Node node) => node.Scale = Vector3.One;

    public static void SetPivotX(this Node node, float x) => node.Box!.Pivot.X = x;

    public static void SetLocalPosition(this Node node, Vector2 at) =>
        node.Position = new(at, node.Position.Z);

    public static void SetPivotAndAnchors(this Node node, Vector2 point) =>
        node.Box!.Pivot = node.Box.Hold = node.Box.From = node.Box.To = point;

    public static void SetLeftBottomPosition(this Node node, Vector2 at) =>
        node.SetCorner(new(0, 0), at);

    public static void SetLeftTopPosition(this Node node, Vector2 at) =>
        node.SetCorner(new(0, 1), at);

    public static void SetRightBottomPosition(this Node node, Vector2 at) =>
        node.SetCorner(new(1, 0), at);

    public static void SetRightTopPosition(this Node node, Vector2 at) =>
        node.SetCorner(new(1, 1), at);

    static void SetCorner(this Node node, Vector2 corner, Vector2 at) =>
        node.Position = new(at + (node.Box!.Pivot - corner) * node.Size, node.Position.Z);
}
