using System.Numerics;

namespace Bake;

/// <summary>Points and triangles on the way from a field to a mesh.</summary>
public sealed class Surface
{
    public List<Vector3> Points = [];
    public List<int> Corners = [];

    public int Triangles => Corners.Count / 3;

    public void Triangle(int a, int b, int c)
    {
        Corners.Add(a);
        Corners.Add(b);
        Corners.Add(c);
    }

    /// <summary>Joins two rings with any number of corners, each sorted by angle.</summary>
    public void Zip(List<int> upper, List<int> lower, Field angle, bool turned)
    {
        float Turn(List<int> ring, int i) =>
            angle(Points[ring[i % ring.Count]]) + i / ring.Count * MathF.Tau;
        for (int i = 0, j = 0; i < upper.Count || j < lower.Count; )
        {
            int a = upper[i % upper.Count],
                b = lower[j % lower.Count],
                next = j == lower.Count
                || i < upper.Count && Turn(upper, i + 1) < Turn(lower, j + 1)
                    ? upper[++i % upper.Count]
                    : lower[++j % lower.Count];
            if (turned)
                Triangle(a, b, next);
            else
                Triangle(a, next, b);
        }
    }

    /// <summary>Adds a ring round an arm, and joins it to the one above.</summary>
    /// <param name="above">Sorted by angle; empty for the first.</param>
    /// <param name="points">As they lie on the left arm, sorted too.</param>
    /// <param name="side">1 for the left arm, -1 for the right one.</param>
    public List<int> Ring(List<int> above, IEnumerable<Vector3> points, Body body, int side)
    {
        int first = Points.Count;
        Points.AddRange(points.Select(point => point * new Vector3(side, 1, 1)));
        List<int> ring = [.. Enumerable.Range(first, Points.Count - first)];
        if (above.Count > 0)
            Zip(above, ring, body.ArmAngle, side < 0);
        return ring;
    }

    /// <summary>The three sides of each triangle, in its direction.</summary>
    public IEnumerable<(int From, int To)> Sides() => Sides(Corners);

    public static IEnumerable<(int From, int To)> Sides(IReadOnlyList<int> corners)
    {
        for (int i = 0; i < corners.Count; i++)
            yield return (corners[i], corners[Next(i)]);
    }

    /// <summary>Edges that belong to one triangle only, in its direction, with the triangle's third corner.</summary>
    public List<(int From, int To, int Beside)> OpenEdges() => OpenEdges(Corners);

    public static List<(int From, int To, int Beside)> OpenEdges(IReadOnlyList<int> corners)
    {
        var uses = Sides(corners).CountBy(side => Edge(side.From, side.To)).ToDictionary();
        var open = new List<(int, int, int)>();
        for (int i = 0; i < corners.Count; i++)
            if (uses[Edge(corners[i], corners[Next(i)])] == 1)
                open.Add((corners[i], corners[Next(i)], corners[Next(Next(i))]));
        return open;
    }

    /// <summary>The points of all open edges.</summary>
    public HashSet<int> Border() => [.. OpenEdges().SelectMany(e => new[] { e.From, e.To })];

    /// <summary>Drops crumbs: pieces smaller than <paramref name="share"/> of the biggest one.</summary>
    public Surface WithoutCrumbs(float share = 0.08f)
    {
        int[] group = Enumerable.Range(0, Points.Count).ToArray();
        int Find(int x)
        {
            while (group[x] != x)
                x = group[x] = group[group[x]];
            return x;
        }
        for (int i = 0; i < Corners.Count; i += 3)
            group[Find(Corners[i + 1])] = group[Find(Corners[i + 2])] = Find(Corners[i]);
        var sizes = Corners.CountBy(Find).ToDictionary();
        float least = sizes.Count == 0 ? 0 : sizes.Values.Max() * share;
        var kept = new Surface { Points = Points };
        for (int i = 0; i < Corners.Count; i += 3)
            if (sizes[Find(Corners[i])] > least)
                kept.Triangle(Corners[i], Corners[i + 1], Corners[i + 2]);
        return kept;
    }

    /// <summary>Pulls the inner points back onto the field, as thinning leaves them a little beside it. Borders stay.</summary>
    public void Settle(Field field, int steps = 2, float reach = 0.006f)
    {
        var border = Border();
        var points = Points.ToArray();
        Parallel.For(
            0,
            points.Length,
            i =>
            {
                if (!border.Contains(i))
                    points[i] = field.Project(points[i], steps, reach);
            }
        );
        Points = [.. points];
    }

    internal static (int, int) Edge(int a, int b) => a < b ? (a, b) : (b, a);

    static int Next(int corner) => corner % 3 == 2 ? corner - 2 : corner + 1;
}
