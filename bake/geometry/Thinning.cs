/*
 * Thins a triangle mesh by collapsing edges, cheapest first, where the cost comes from the
 * quadrics of the planes round both ends. The constructor sums those planes per point, adds
 * holding planes along open edges and offers each edge to the queue. Run takes edges out, MayGo
 * checks them, and Collapse merges the second end into the first and offers the edges round it
 * anew. Outdated offers stay queued and are told by their version numbers. Result copies the
 * living triangles into a new Surface.
 */
using System.Numerics;

namespace Bake;

/// <summary>
/// Fewer triangles for the same shape: the edge whose loss shows least goes first. Borders keep to their own points, since a newly
/// found one would jut out of a hem.
/// </summary>
public sealed class Thinning
{
    /// <summary>
    /// Copies, since Collapse moves points and rewrites corners in place. Triangle t has its
    /// corners at 3t to 3t + 2.
    /// </summary>
    readonly Vector3[] points;
    readonly int[] corners;
    readonly Quadric[] errors;
    readonly bool[] alive,
        border;
    /// <summary>
    /// Goes up when a point moves and is -1 once it is merged away; an offer counts only while both
    /// its versions still match.
    /// </summary>
    readonly int[] version;
    /// <summary>
    /// The triangles at each point. Collapse takes dead ones out, because MayGo counts what it
    /// finds here.
    /// </summary>
    readonly List<int>[] around;
    readonly PriorityQueue<(int A, int B, int VersionA, int VersionB, Vector3 To), double> queue =
        new();
    /// <summary>
    /// MayGo fills both, and the Collapse right after it reads them to find the neighbours, so
    /// nothing may clear them in between.
    /// </summary>
    readonly HashSet<int> nearA = [],
        nearB = [];
    int left;

    /// <param name="surface">What to thin; it stays as it is.</param>
    /// <param name="triangles">How many shall remain.</param>
    /// <param name="detail">More than 1 keeps more triangles at a place.</param>
    /// <param name="hold">How firmly open edges keep their line.</param>
    public static Surface To(
        Surface surface,
        int triangles,
        Field? detail = null,
        float hold = 30
    ) =>
        surface.Triangles <= triangles
            ? surface
            : new Thinning(surface, detail, hold).Run(triangles);

    Thinning(Surface surface, Field? detail, float hold)
    {
        points = [.. surface.Points];
        corners = [.. surface.Corners];
        errors = new Quadric[points.Length];
        border = new bool[points.Length];
        version = new int[points.Length];
        around = new List<int>[points.Length];
        for (int i = 0; i < around.Length; i++)
            around[i] = new(8);
        left = surface.Triangles;
        alive = new bool[left];
        Array.Fill(alive, true);

        for (int t = 0; t < left; t++)
        {
            int a = corners[3 * t],
                b = corners[3 * t + 1],
                c = corners[3 * t + 2];
            // Its length is twice the triangle's area, hence the half in the weight. A triangle
            // with next to no area is not normalized, as that could divide by zero.
            var normal = Vector3.Cross(points[b] - points[a], points[c] - points[a]);
            float size = normal.Length();
            if (size > 1e-12f)
                normal /= size;
            double weight = size * 0.5 + 1e-9;
            if (detail is not null)
                weight *= detail((points[a] + points[b] + points[c]) / 3);
            var plane = Quadric.Plane(normal, points[a], weight);
            foreach (int corner in (ReadOnlySpan<int>)[a, b, c])
            {
                errors[corner] += plane;
                around[corner].Add(t);
            }
        }
        // Must come before the offers, which read errors and border.
        foreach (var (a, b, c) in surface.OpenEdges())
            Hold(a, b, c, hold);
        var seen = new HashSet<(int, int)>();
        for (int t = 0; t < left; t++)
        for (int e = 0; e < 3; e++)
        {
            var edge = Surface.Edge(corners[3 * t + e], corners[3 * t + (e + 1) % 3]);
            if (seen.Add(edge))
                Offer(edge.Item1, edge.Item2);
        }
    }

    /// <summary>Two planes through an open edge keep it where it is, across the surface and, more loosely, along it.</summary>
    void Hold(int a, int b, int beside, float hold)
    {
        // Set before the early return, so that an edge too degenerate for planes still counts as
        // border.
        border[a] = border[b] = true;
        var along = points[b] - points[a];
        var normal = Vector3.Cross(along, points[beside] - points[a]);
        // Lies in the surface at right angles to the edge. It is zero when the three points are in
        // line, and normalizing it would then give NaN.
        var across = Vector3.Cross(along, normal);
        if (across.Length() < 1e-14f)
            return;
        // Squared length, to compare with the areas that weigh the other planes: an edge of 0.01
        // with a hold of 30 weighs 0.003.
        float weight = along.LengthSquared() * hold;
        var planes =
            Quadric.Plane(Vector3.Normalize(across), points[a], weight)
            + Quadric.Plane(Vector3.Normalize(normal), points[a], weight * 0.35f);
        errors[a] += planes;
        errors[b] += planes;
    }

    void Offer(int a, int b)
    {
        if (a > b)
            (a, b) = (b, a);
        var sum = errors[a] + errors[b];
        var to = Target(a, b, sum);
        // Already squared, so the term below grows with the fourth power of the length and hardly
        // counts beside a real error.
        float length = Vector3.DistanceSquared(points[a], points[b]);
        // short edges first where the surface is flat and every error is nothing
        queue.Enqueue(
            (a, b, version[a], version[b], to),
            Math.Max(0, sum.Error(to)) + 5e-6 * length * length + 1e-14
        );
    }

    Vector3 Target(int a, int b, in Quadric sum)
    {
        Vector3 from = points[a],
            to = points[b],
            middle = (from + to) / 2;
        // With one end on the border, that end stays put and the inner one comes to it.
        if (border[a] != border[b])
            return border[a] ? from : to;
        double errorFrom = sum.Error(from),
            errorTo = sum.Error(to);
        if (border[a])
            return errorFrom < errorTo ? from : to;
        // On nearly flat ground the best point may lie far off, so it counts only within one edge
        // length of the middle.
        if (sum.Best() is { } best && Vector3.Distance(best, middle) <= Vector3.Distance(from, to))
            return best;
        double errorMiddle = sum.Error(middle);
        return errorMiddle <= errorFrom && errorMiddle <= errorTo ? middle
            : errorFrom < errorTo ? from
            : to;
    }

    Surface Run(int triangles)
    {
        // A refused edge returns only when a collapse beside it offers it again, so the queue can
        // run dry above the goal. An inner edge takes two triangles with it: 101 with a goal of
        // 100 ends at 99.
        while (left > triangles && queue.TryDequeue(out var edge, out _))
            if (
                version[edge.A] == edge.VersionA
                && version[edge.B] == edge.VersionB
                && MayGo(edge.A, edge.B, edge.To)
            )
                Collapse(edge.A, edge.B, edge.To);
        return Result();
    }

    bool MayGo(int a, int b, Vector3 to)
    {
        nearA.Clear();
        nearB.Clear();
        // Triangles that have both ends. An inner edge has two, and then the ends must share just
        // the two points opposite; a and b themselves are never in both sets.
        int shared = 0;
        foreach (int t in around[a])
        {
            bool both = false;
            for (int e = 0; e < 3; e++)
            {
                int v = corners[3 * t + e];
                if (v != a)
                    nearA.Add(v);
                both |= v == b;
            }
            if (both)
                shared++;
        }
        foreach (int t in around[b])
            for (int e = 0; e < 3; e++)
                if (corners[3 * t + e] != b)
                    nearB.Add(corners[3 * t + e]);
        // more common neighbours than triangles: the surface would fold onto itself; two borders: it would be pinched
        if (
            shared == 0
            || nearA.Count(nearB.Contains) != shared
            || (shared == 2 && border[a] && border[b])
        )
            return false;
        return StaysSound(a, a, b, to) && StaysSound(b, a, b, to);
    }

    /// <summary>No triangle round the point may turn over or become a sliver.</summary>
    bool StaysSound(int moved, int a, int b, Vector3 to)
    {
        foreach (int t in around[moved])
        {
            int i = corners[3 * t],
                j = corners[3 * t + 1],
                k = corners[3 * t + 2];
            // This triangle vanishes in the collapse, so its shape does not matter.
            if ((i == a || j == a || k == a) && (i == b || j == b || k == b))
                continue;
            Vector3 p = i == moved ? to : points[i],
                q = j == moved ? to : points[j],
                r = k == moved ? to : points[k],
                before = Vector3.Cross(points[j] - points[i], points[k] - points[i]),
                after = Vector3.Cross(q - p, r - p);
            float sizeBefore = before.Length(),
                size = after.Length();
            // Below 0.4 the normal has turned by more than about 66 degrees.
            if (size < 1e-11f || Vector3.Dot(before, after) < 0.4f * sizeBefore * size)
                return false;
            float longest = MathF.Max(
                Vector3.DistanceSquared(p, q),
                MathF.Max(Vector3.DistanceSquared(q, r), Vector3.DistanceSquared(r, p))
            );
            // Size over the longest side squared is height over longest side, about 0.87 when
            // equilateral. A triangle that was thin already may pass if it keeps four fifths of
            // its area.
            if (size / longest < 0.08f && size < sizeBefore * 0.8f)
                return false;
        }
        return true;
    }

    void Collapse(int a, int b, Vector3 to)
    {
        points[a] = to;
        errors[a] += errors[b];
        version[a]++;
        // Offers carry versions from 0 up, so none that names b can match again.
        version[b] = -1;
        border[a] |= border[b];
        foreach (int t in around[b])
        {
            var corner = corners.AsSpan(3 * t, 3);
            if (corner.Contains(a))
            {
                if (alive[t])
                    left--;
                alive[t] = false;
            }
            else
            {
                corner.Replace(b, a);
                around[a].Add(t);
            }
        }
        around[b].Clear();
        around[a].RemoveAll(t => !alive[t]);
        foreach (int near in nearA.Concat(nearB))
            if (near != a && near != b)
                around[near].RemoveAll(t => !alive[t]);
        nearA.Clear();
        foreach (int t in around[a])
            for (int e = 0; e < 3; e++)
                if (corners[3 * t + e] != a)
                    nearA.Add(corners[3 * t + e]);
        // Only edges at a have a new cost; those between its neighbours keep their offers.
        foreach (int near in nearA)
            Offer(a, near);
    }

    Surface Result()
    {
        var result = new Surface();
        // New number of each old point, -1 until a living triangle uses it; points that none uses
        // are left out.
        int[] ids = new int[points.Length];
        Array.Fill(ids, -1);
        for (int t = 0; t < alive.Length; t++)
        {
            if (!alive[t])
                continue;
            for (int e = 0; e < 3; e++)
            {
                int v = corners[3 * t + e];
                if (ids[v] < 0)
                {
                    ids[v] = result.Points.Count;
                    result.Points.Add(points[v]);
                }
                result.Corners.Add(ids[v]);
            }
        }
        return result;
    }
}
