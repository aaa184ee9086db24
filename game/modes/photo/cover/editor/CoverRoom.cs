using System.Numerics;

namespace Hemline;

/// <summary>Finds room beside the model for the lines of a cover. It counts in canvas units, downwards from the page's upper edge.</summary>
sealed class CoverRoom
{
    const int Cell = 4,
        Step = 12;
    const float Gap = 14,
        Opaque = 60;

    readonly Vector2 page;

    /// <summary>How many cells above and to the left of each are hers.</summary>
    readonly int[,] hers;

    public CoverRoom(Texture shot, Vector2 page)
    {
        this.page = page;
        int wide = (int)page.X / Cell,
            high = (int)page.Y / Cell;
        hers = new int[wide + 1, high + 1];
        for (int x = 1; x <= wide; x++)
        for (int y = 1; y <= high; y++)
        {
            int column = (int)((x - .5f) / wide * shot.Width),
                row = (int)((1 - (y - .5f) / high) * shot.Height);
            hers[x, y] =
                hers[x - 1, y]
                + hers[x, y - 1]
                - hers[x - 1, y - 1]
                + (shot[column, row].Alpha > Opaque ? 1 : 0);
        }
    }

    /// <summary>Where lines that stand below each other cover least of her, without straying far from their places.</summary>
    /// <param name="lines">Their places and sizes, the uppermost first.</param>
    /// <param name="top">No line stands higher,</param>
    /// <param name="bottom">and none reaches lower.</param>
    /// <returns>The upper edge of each; they stay where they are when they do not fit.</returns>
    public float[] Place(IReadOnlyList<(Vector2 At, Vector2 Size)> lines, float top, float bottom)
    {
        float least = float.PositiveInfinity;
        float[] best = [.. lines.Select(static line => line.At.Y)],
            tried = new float[lines.Count];
        Try(0, top, 0);
        return best;

        void Try(int index, float from, float cost)
        {
            if (cost >= least)
                return;
            if (index == lines.Count)
            {
                least = cost;
                tried.CopyTo(best, 0);
                return;
            }
            var (at, size) = lines[index];
            for (float y = from; y + size.Y <= bottom; y += Step)
            {
                tried[index] = y;
                float strays = MathF.Abs(y - at.Y) / page.Y;
                Try(
                    index + 1,
                    y + size.Y + Gap,
                    cost + Covered(at with { Y = y }, size) + strays / 4
                );
            }
        }
    }

    /// <summary>Which share of a rectangle is hers.</summary>
    float Covered(Vector2 at, Vector2 size)
    {
        int Column(float x) => Math.Clamp((int)(x / Cell), 0, hers.GetLength(0) - 1);
        int Row(float y) => Math.Clamp((int)(y / Cell), 0, hers.GetLength(1) - 1);
        int left = Column(at.X),
            right = Column(at.X + size.X),
            above = Row(at.Y),
            below = Row(at.Y + size.Y),
            count = hers[right, below] - hers[left, below] - hers[right, above] + hers[left, above];
        return count / MathF.Max(1, (right - left) * (below - above));
    }
}
