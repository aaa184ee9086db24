using System.Numerics;

namespace Hemline;

/// <summary>Lets what lies under a cloth move exactly as the triangle of it that is nearest.</summary>
sealed class ClothGrip
{
    readonly Vertex[] corners;

    /// <summary>Three corners each, and the heights of their middles, lowest first.</summary>
    readonly int[] triangles;
    readonly float[] heights;

    /// <summary>No corner is higher or lower than this from the middle of its triangle.</summary>
    readonly float reach;

    public ClothGrip(MeshData cloth)
    {
        corners = cloth.Vertices;
        heights = new float[cloth.Triangles.Length / 3];
        var order = new int[heights.Length];
        for (var i = 0; i < order.Length; i++)
        {
            float a = Height(cloth.Triangles[3 * i]),
                b = Height(cloth.Triangles[3 * i + 1]),
                c = Height(cloth.Triangles[3 * i + 2]);
            (order[i], heights[i]) = (i, (a + b + c) / 3);
            reach = MathF.Max(reach, MathF.Max(a, MathF.Max(b, c)) - heights[i]);
            reach = MathF.Max(reach, heights[i] - MathF.Min(a, MathF.Min(b, c)));
        }
        Array.Sort(heights, order);
        triangles = new int[cloth.Triangles.Length];
        for (var i = 0; i < order.Length; i++)
            Array.Copy(cloth.Triangles, 3 * order[i], triangles, 3 * i, 3);
    }

    float Height(int corner) => corners[corner].Place.Y;

    /// <param name="vertex">A corner of something else.</param>
    /// <param name="share">How far it gives up its own way.</param>
    /// <param name="sleeves">Sleeves count as well.</param>
    /// <param name="fitted">The same corners as they are worn.</param>
    public void Take(ref Vertex vertex, float share, bool sleeves, Vertex[]? fitted)
    {
        fitted ??= corners;
        var at = vertex.Place;
        var start = Array.BinarySearch(heights, at.Y);
        if (start < 0)
            start = ~start;
        var (best, near, parts) = (-1, float.PositiveInfinity, Vector3.Zero);
        for (var way = -1; way <= 1; way += 2)
        for (var i = way < 0 ? start - 1 : start; i >= 0 && i < heights.Length; i += way)
        {
            var beyond = MathF.Abs(heights[i] - at.Y) - reach;
            if (beyond > 0 && beyond * beyond > near)
                break;
            ref readonly var a = ref corners[triangles[3 * i]];
            if (!sleeves && Garment.IsArm(a))
                continue;
            var here = Nearest(
                at - a.Place,
                corners[triangles[3 * i + 1]].Place - a.Place,
                corners[triangles[3 * i + 2]].Place - a.Place,
                out var far
            );
            if (far < near)
                (best, near, parts) = (3 * i, far, here);
        }
        if (best >= 0)
            vertex.Follow(
                fitted[triangles[best]],
                fitted[triangles[best + 1]],
                fitted[triangles[best + 2]],
                parts * share
            );
    }

    /// <summary>The shares of a triangle's corners in its point nearest to another one; the first corner is the origin.</summary>
    static Vector3 Nearest(Vector3 at, Vector3 b, Vector3 c, out float far)
    {
        float bb = b.LengthSquared(),
            cc = c.LengthSquared(),
            bc = Vector3.Dot(b, c),
            pb = Vector3.Dot(at, b),
            pc = Vector3.Dot(at, c),
            area = bb * cc - bc * bc;
        var (u, v) =
            area > 1e-14f ? ((pb * cc - pc * bc) / area, (pc * bb - pb * bc) / area) : (-1, -1);
        if (u < 0 || v < 0 || u + v > 1)
        {
            // Outside, it is on one of the edges.
            float onB = Math.Clamp(pb / MathF.Max(bb, 1e-12f), 0, 1),
                onC = Math.Clamp(pc / MathF.Max(cc, 1e-12f), 0, 1),
                across = Math.Clamp(
                    Vector3.Dot(at - b, c - b) / MathF.Max((c - b).LengthSquared(), 1e-12f),
                    0,
                    1
                );
            float toB = (at - b * onB).LengthSquared(),
                toC = (at - c * onC).LengthSquared(),
                toOther = (at - Vector3.Lerp(b, c, across)).LengthSquared();
            (u, v) =
                toB <= toC && toB <= toOther ? (onB, 0)
                : toC <= toOther ? (0, onC)
                : (1 - across, across);
        }
        far = (at - b * u - c * v).LengthSquared();
        return new(1 - u - v, u, v);
    }
}
