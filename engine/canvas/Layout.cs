using System.Numerics;

namespace Engine;

/// <summary>Sizes from the content upwards, then places from the canvas downwards. Knows nothing of graphics contexts.</summary>
static class Layout
{
    public static void Run(Node canvas, float width, float height)
    {
        canvas.Box!.Size = new(width, height);
        Arrange(canvas);
    }

    public static Vector2 Measure(Node node)
    {
        var box = node.Box!;
        float width = box.Width,
            height = box.Height;
        if (!float.IsNaN(width) && !float.IsNaN(height))
            return new(width, height);
        var content = Vector2.Zero;
        foreach (var part in node.Components)
            if (part is IMeasured m)
                content = Vector2.Max(content, m.Measure(node, width));
        return new(
            float.IsNaN(width) ? content.X : width,
            float.IsNaN(height) ? content.Y : height
        );
    }

    static void Arrange(Node node)
    {
        var box = node.Box!;
        if (node.Get<Arranger>() is { Enabled: true } arranger)
            arranger.Arrange(node, box.Size);
        else
            foreach (var child in node.Children)
                if (child.Box is { } b)
                {
                    var span = b.To - b.From;
                    b.Size = Measure(child) + span * box.Size;
                    var at = (b.From + span * b.Pivot - box.Pivot) * box.Size + b.Offset;
                    child.Position = new(at, child.Position.Z);
                }
        foreach (var child in node.Children)
            if (child.Active && child.Box is not null)
                Arrange(child);
    }
}

interface IMeasured
{
    Vector2 Measure(Node node, float width);
}

/// <summary>Places the children itself, whatever they cling to.</summary>
public abstract class Arranger : Component, IMeasured
{
    public float Gap;
    public Vector2 Padding;
    public abstract Vector2 Measure(Node node, float width);
    internal abstract void Arrange(Node node, Vector2 size);

    private protected static void Put(Node node, Node child, Vector2 size, Vector2 corner) // corner: upper left, counted down
    {
        var own = node.Box!;
        var box = child.Box!;
        box.Size = size;
        child.Position = new(
            corner.X + box.Pivot.X * size.X - own.Pivot.X * own.Size.X,
            (1 - own.Pivot.Y) * own.Size.Y - corner.Y - (1 - box.Pivot.Y) * size.Y,
            child.Position.Z
        );
    }
}

public class Row : Arranger
{
    public float Align; // across the line: 0 top or left, 1 bottom or right
    private protected virtual bool Down => false;

    public override Vector2 Measure(Node node, float width)
    {
        Vector2 sum = default;
        int n = 0;
        foreach (var c in node.Children)
            if (c.Active)
            {
                var s = Layout.Measure(c);
                sum = Down
                    ? new(MathF.Max(sum.X, s.X), sum.Y + s.Y)
                    : new(sum.X + s.X, MathF.Max(sum.Y, s.Y));
                n++;
            }
        return sum + Padding * 2 + (Down ? new Vector2(0, Gap) : new(Gap, 0)) * Math.Max(0, n - 1);
    }

    internal override void Arrange(Node node, Vector2 size)
    {
        var at = Padding;
        foreach (var c in node.Children)
        {
            if (!c.Active)
                continue;
            var s = Layout.Measure(c);
            var span = c.Box!.To - c.Box.From; // stretched across the line
            if (Down && span.X > 0)
                s.X += size.X - Padding.X * 2;
            else if (!Down && span.Y > 0)
                s.Y += size.Y - Padding.Y * 2;
            var spare = (size - Padding * 2 - s) * Align;
            Put(node, c, s, at + (Down ? new Vector2(spare.X, 0) : new(0, spare.Y)));
            if (Down)
                at.Y += s.Y + Gap;
            else
                at.X += s.X + Gap;
        }
    }
}

public class Column : Row
{
    private protected override bool Down => true;
}

/// <summary>A column that shows a part of itself.</summary>
public sealed class Scroll : Column
{
    public float Shift; // how far the content has moved up

    internal override void Arrange(Node node, Vector2 size)
    {
        base.Arrange(node, size);
        foreach (var c in node.Children)
            c.Position.Y += Shift;
    }
}

public sealed class Grid : Arranger
{
    public int Columns = 3;
    public Vector2 Cell = new(100);

    int Lines(Node node) => (node.Children.Count + Columns - 1) / Columns;

    public override Vector2 Measure(Node node, float width) =>
        new Vector2(Columns, Lines(node)) * (Cell + new Vector2(Gap))
        - new Vector2(Gap)
        + Padding * 2;

    internal override void Arrange(Node node, Vector2 size)
    {
        int i = 0;
        foreach (var c in node.Children)
            if (c.Active)
            {
                Put(
                    node,
                    c,
                    Cell,
                    Padding + new Vector2(i % Columns, i / Columns) * (Cell + new Vector2(Gap))
                );
                i++;
            }
    }
}
