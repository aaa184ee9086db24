using System.Numerics;

namespace Engine;

/// <summary>Children in equal cells: from left to right in a fixed number of columns, or from top to bottom in a fixed number of rows.</summary>
public sealed class Grid : Arranger
{
    public Vector2 Cell = new(100);
    public Vector2 Gap;

    /// <summary>0: as many as fit into the width.</summary>
    public int Columns;

    /// <summary>More than 0: the grid grows to the right instead of down.</summary>
    public int Rows;

    int Count
    {
        get
        {
            int count = 0;
            foreach (var child in Node.Children)
                if (Counts(child))
                    count++;
            return count;
        }
    }

    int Across(float width) =>
        Columns > 0 ? Columns
        : float.IsNaN(width) ? Math.Max(1, Count)
        : Math.Max(1, (int)((width - Padding.Across + Gap.X + .01f) / (Cell.X + Gap.X)));

    public override Vector2 Measure(float width)
    {
        int count = Count,
            lines = Rows > 0 ? Rows : Across(width),
            others = (count + lines - 1) / lines;
        var (across, down) = Rows > 0 ? (others, lines) : (lines, others);
        return Vector2.Max(Vector2.Zero, new Vector2(across, down) * (Cell + Gap) - Gap)
            + new Vector2(Padding.Across, Padding.Upright);
    }

    /// <summary>The middle of a cell in the grid's own coordinates, whether a child lies there or not.</summary>
    public Vector2 CellPosition(int index)
    {
        var size = Node.Size;
        var middle = Corner(index, size.X) + Cell / 2;
        return new(
            middle.X - Node.Box!.Pivot.X * size.X,
            (1 - Node.Box.Pivot.Y) * size.Y - middle.Y
        );
    }

    Vector2 Corner(int index, float width)
    {
        int lines = Rows > 0 ? Rows : Across(width);
        var place =
            Rows > 0
                ? new Vector2(index / lines, index % lines)
                : new(index % lines, index / lines);
        return new Vector2(Padding.Left, Padding.Top) + place * (Cell + Gap);
    }

    internal override void Arrange(Node node, Vector2 size)
    {
        int index = 0;
        foreach (var child in node.Children)
            if (Counts(child))
            {
                var box = child.Box!;
                box.From = new(0, 1);
                box.To = new(0, 1);
                box.Width = Cell.X;
                box.Height = Cell.Y;
                Layout.Put(node, child, Cell, Corner(index++, size.X));
            }
    }
}
