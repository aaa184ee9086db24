using System.Numerics;

namespace Engine;

/// <summary>Children side by side. One that is "tall" fills the row's height.</summary>
public class Row : Arranger
{
    public float Gap;

    /// <summary>Across the line: 0 top or left, 1 bottom or right.</summary>
    public float Align = .5f;

    /// <summary>Along the line, when there is room to spare: 0 at the start, 1 at the end.</summary>
    public float Pack;

    private protected virtual bool Down => false;

    public override Vector2 Measure(float width)
    {
        var inner = new Vector2(Down && !float.IsNaN(width) ? width - Padding.Across : 0, 0);
        var sum = Content(inner);
        return sum + new Vector2(Padding.Across, Padding.Upright);
    }

    Vector2 Content(Vector2 inner)
    {
        var sum = Vector2.Zero;
        int count = 0;
        foreach (var child in Node.Children)
            if (Counts(child))
            {
                var size = Layout.Measure(child, inner);
                sum = Down
                    ? new(MathF.Max(sum.X, size.X), sum.Y + size.Y)
                    : new(sum.X + size.X, MathF.Max(sum.Y, size.Y));
                count++;
            }
        float gaps = Gap * Math.Max(0, count - 1);
        return Down ? sum with { Y = sum.Y + gaps } : sum with { X = sum.X + gaps };
    }

    internal override void Arrange(Node node, Vector2 size)
    {
        var inner = size - new Vector2(Padding.Across, Padding.Upright);
        var across = Down ? inner with { Y = 0 } : inner with { X = 0 };
        var at = new Vector2(Padding.Left, Padding.Top);
        if (Pack > 0)
            at += (Down ? Vector2.UnitY : Vector2.UnitX) * (inner - Content(across)) * Pack;
        foreach (var child in node.Children)
        {
            if (!Counts(child))
                continue;
            var own = Layout.Measure(child, across);
            var spare = (inner - own) * Align;
            Layout.Put(node, child, own, at + (Down ? spare with { Y = 0 } : spare with { X = 0 }));
            if (Down)
                at.Y += own.Y + Gap;
            else
                at.X += own.X + Gap;
        }
    }
}

/// <summary>Children one below the other. One that is "wide" fills the column's width.</summary>
public class Column : Row
{
    private protected override bool Down => true;
}
