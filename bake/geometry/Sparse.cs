using System.Numerics;

namespace Bake;

/// <summary>Finds the lines of a grid that its shape needs: one that lies almost straight between its neighbours can be left out.</summary>
public static class Sparse
{
    /// <summary>Even a straight strip needs corners this often, to bend with the body.</summary>
    public const float Longest = 0.07f;

    /// <summary>The fewest lines, first and last among them, that leave no other point further than <paramref name="error"/> away.</summary>
    /// <param name="at">A point by its line and its place on that line.</param>
    public static int[] Lines(int lines, int points, Func<int, int, Vector3> at, float error)
    {
        // the sum of the errors decides between equally few lines
        var best = new (int Count, float Error, int From)[lines];
        for (int to = 1; to < lines; to++)
        {
            best[to] = (best[to - 1].Count + 1, best[to - 1].Error, to - 1);
            for (int from = to - 2; from >= 0; from--)
            {
                float off = Off(from, to, points, at);
                if (off > error)
                    break;
                var way = (best[from].Count + 1, best[from].Error + off * off, from);
                if (way.CompareTo(best[to]) < 0)
                    best[to] = way;
            }
        }
        int[] kept = new int[best[^1].Count + 1];
        for (int i = kept.Length - 1, line = lines - 1; i > 0; i--, line = best[line].From)
            kept[i] = line;
        return kept;
    }

    public static (int[] Rows, int[] Columns) Grid(Vector3[,] points, float error)
    {
        int rows = points.GetLength(0),
            columns = points.GetLength(1);
        return (
            Lines(rows, columns, (i, j) => points[i, j], error),
            Lines(columns, rows, (j, i) => points[i, j], error)
        );
    }

    static float Off(int from, int to, int points, Func<int, int, Vector3> at)
    {
        float most = 0;
        for (int j = 0; j < points; j++)
        {
            Vector3 start = at(from, j),
                way = at(to, j) - start;
            if (way.Length() > Longest)
                return float.MaxValue;
            for (int i = from + 1; i < to; i++)
            {
                var point = at(i, j) - start;
                float share = Vector3.Dot(point, way) / MathF.Max(way.LengthSquared(), 1e-12f);
                most = MathF.Max(most, Vector3.Distance(point, way * Math.Clamp(share, 0, 1)));
            }
        }
        return most;
    }
}
