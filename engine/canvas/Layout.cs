using System.Numerics;

namespace Engine;

/// <summary>Sizes from the content upwards, then places from the canvas downwards. Knows nothing of graphics contexts.</summary>
static class Layout
{
    /// <summary>The size that a node takes in a parent of this size.</summary>
    public static Vector2 Measure(Node node, Vector2 parent)
    {
        var box = node.Box!;
        var span = box.To - box.From;
        float width = span.X > 0 ? parent.X * span.X + Or(box.Width, 0) : box.Width,
            height = span.Y > 0 ? parent.Y * span.Y + Or(box.Height, 0) : box.Height;
        if (!float.IsNaN(width) && !float.IsNaN(height))
            return new(width, height);
        var content = Vector2.Zero;
        foreach (var part in node.Components)
            if (part is IMeasured measured)
                content = Vector2.Max(content, part.Enabled ? measured.Measure(width) : box.Size); // switched off, it keeps its size
        return new(Or(width, content.X), Or(height, content.Y));
    }

    static float Or(float value, float otherwise) => float.IsNaN(value) ? otherwise : value;

    /// <summary>Places everything below a node whose own size is settled.</summary>
    public static void Arrange(Node node)
    {
        if (node.Get<Arranger>() is { Enabled: true } arranger)
            arranger.Arrange(node, node.Box!.Size);
        foreach (var child in node.Children)
            if (child.Active && child.Box is not null)
            {
                if (child.Box.Ignored || node.Get<Arranger>() is not { Enabled: true })
                    Place(node, child);
                Arrange(child);
            }
    }

    /// <summary>A new branch gets its sizes and places before its hooks run; a row that it is in moves it at the end of the frame.</summary>
    public static void Enter(Node node)
    {
        if (node.Parent is not { Box: not null } parent)
        {
            Stage.Of(node.World).Arrange(node);
            return;
        }
        if (node.Box!.Ignored || parent.Get<Arranger>() is not { Enabled: true })
            Place(parent, node);
        else
            node.Box.Size = Measure(node, parent.Box!.Size);
        Arrange(node);
    }

    /// <summary>Puts a child where it clings to. Code that moved the node since has moved it for good: the offset follows.</summary>
    public static void Place(Node parent, Node child)
    {
        var box = child.Box!;
        box.Size = Measure(child, parent.Box!.Size);
        var origin = Origin(parent.Box, box);
        var at = new Vector2(child.Position.X, child.Position.Y);
        if (box.Placed is { } placed && placed != at)
            box.Offset = at - origin;
        Put(child, origin + box.Offset);
    }

    /// <summary>Where the pivot of a child without offset lies, seen from the parent's pivot.</summary>
    static Vector2 Origin(Box parent, Box child) =>
        (child.From + (child.To - child.From) * child.Hold - parent.Pivot) * parent.Size
        + (child.Pivot - child.Hold) * child.Size;

    static void Put(Node node, Vector2 at)
    {
        node.Position = new(at, node.Position.Z);
        node.Box!.Placed = at;
    }

    /// <summary>Puts a child's upper left corner so far from the parent's, and lets it stay there once the arranger is switched off.</summary>
    public static void Put(Node parent, Node child, Vector2 size, Vector2 corner)
    {
        var (own, box) = (parent.Box!, child.Box!);
        box.Size = size;
        var at = new Vector2(
            corner.X + box.Pivot.X * size.X - own.Pivot.X * own.Size.X,
            (1 - own.Pivot.Y) * own.Size.Y - corner.Y - (1 - box.Pivot.Y) * size.Y
        );
        box.Offset = at - Origin(own, box);
        Put(child, at);
    }
}
