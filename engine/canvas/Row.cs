using System.Numerics;

namespace Engine;

/// <summary>Children side by side. One that is "tall" fills the row's height. What has no width leaves no gap.</summary>
public class Row : Arranger
{
    public float Gap;

    /// <summary>Where the parts stand across the line: 0 top or left, 1 bottom or right. Rows begin with the middle, columns with the left.</summary>
    public float Align = .5f;

    /// <summary>Where the parts stand along the line, when there is room to spare: 0 at the start, 1 at the end.</summary>
    public float Pack;

    private protected virtual bool Down => false;

    Vector2 Way => Down ? Vector2.UnitY : Vector2.UnitX;

    float Along(Vector2 size) => Down ? size.Y : size.X;

    public override Vector2 Measure(float width)
    {
        var room = new Vector2(Down && !float.IsNaN(width) ? width - Padding.Across : 0, 0);
        var (length, breadth, _) = Survey(room);
        if (length == 0 && breadth == 0)
            return default; // an empty row takes no room, padding included
        return (Down ? new Vector2(breadth, length) : new(length, breadth))
            + new Vector2(Padding.Across, Padding.Upright);
    }

    /// <summary>Length and breadth of all children, and how many shares of the rest they ask for.</summary>
    (float Length, float Breadth, float Shares) Survey(Vector2 room)
    {
        float length = 0,
            breadth = 0,
            shares = 0;
        foreach (var child in Node.Children)
        {
            if (!Counts(child))
                continue;
            var size = Layout.Measure(child, room);
            float own = Along(size),
                share = Along(child.Box!.Share);
            breadth = MathF.Max(breadth, Down ? size.X : size.Y);
            shares += share;
            if (own > 0 || share > 0)
                length += own + Gap;
        }
        return (MathF.Max(0, length - Gap), breadth, shares);
    }

    internal override void Arrange(Node node, Vector2 size)
    {
        var inner = size - new Vector2(Padding.Across, Padding.Upright);
        var room = inner - Way * inner;
        var (length, _, shares) = Survey(room);
        float rest = MathF.Max(0, Along(inner) - length + SharedLength(room));
        var at = new Vector2(Padding.Left, Padding.Top);
        if (shares == 0)
            at += Way * rest * Pack;
        foreach (var child in node.Children)
        {
            if (!Counts(child))
                continue;
            var own = Layout.Measure(child, room);
            if (Along(child.Box!.Share) is > 0 and var share)
                own += Way * (rest * share / shares - Along(own));
            var spare = (inner - own) * Align;
            Layout.Put(node, child, own, at + spare - Way * spare);
            if (Along(own) > 0)
                at += Way * (Along(own) + Gap);
        }
    }

    /// <summary>What those with a share measure by themselves: it is given out anew.</summary>
    float SharedLength(Vector2 room)
    {
        float length = 0;
        foreach (var child in Node.Children)
            if (Counts(child) && Along(child.Box!.Share) > 0)
                length += Along(Layout.Measure(child, room));
        return length;
    }
}

/// <summary>Children one below the other. One that is "wide" fills the column's width.</summary>
public class Column : Row
{
    public Column() => Align = 0;

    private protected override bool Down => true;
}
