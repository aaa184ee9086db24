using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>Places in the painter's coordinates: canvas units from an upper left corner, downwards.</summary>
static class Geometry
{
    const float Degree = MathF.PI / 180;

    public static Vector2 Pivot(Box box) =>
        new(box.Pivot.X * box.Size.X, (1 - box.Pivot.Y) * box.Size.Y);

    /// <summary>
    /// Leads from a node's corner to its parent's, whose pivot is the origin. Turned about an upright or level axis, a card gets narrow.
    /// </summary>
    public static Matrix3x2 Place(Node node, Vector2 origin)
    {
        var (sin, cos) = MathF.SinCos(-node.Turn.Z * Degree);
        float wide = node.Scale.X * (node.Turn.Y == 0 ? 1 : MathF.Cos(node.Turn.Y * Degree)),
            high = node.Scale.Y * (node.Turn.X == 0 ? 1 : MathF.Cos(node.Turn.X * Degree));
        var pivot = Pivot(node.Box!);
        var place = new Matrix3x2(cos * wide, sin * wide, -sin * high, cos * high, 0, 0);
        place.Translation =
            origin
            + new Vector2(node.Position.X, -node.Position.Y)
            - Vector2.Transform(pivot, place);
        return place;
    }

    public static SKMatrix ToSkia(this Matrix3x2 m) =>
        new(m.M11, m.M21, m.M31, m.M12, m.M22, m.M32, 0, 0, 1);

    public static SKRect Map(this Matrix3x2 m, SKRect r)
    {
        Vector2 a = Vector2.Transform(new(r.Left, r.Top), m),
            b = Vector2.Transform(new(r.Right, r.Top), m),
            c = Vector2.Transform(new(r.Left, r.Bottom), m),
            d = Vector2.Transform(new(r.Right, r.Bottom), m);
        Vector2 low = Vector2.Min(Vector2.Min(a, b), Vector2.Min(c, d)),
            high = Vector2.Max(Vector2.Max(a, b), Vector2.Max(c, d));
        return new(low.X, low.Y, high.X, high.Y);
    }

    /// <summary>All that a branch covers: labels, crosses and shadows hang over its edge.</summary>
    public static SKRect Reach(Node node)
    {
        const float shadow = 72;
        var all = new SKRect(-shadow, -shadow, node.Box!.Size.X + shadow, node.Box.Size.Y + shadow);
        var pivot = Pivot(node.Box);
        foreach (var child in node.Children)
            if (child.Active && child.Box is not null)
                all.Union(Place(child, pivot).Map(Reach(child)));
        return all;
    }
}
