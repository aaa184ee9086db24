using System.Numerics;

namespace Hemline;

/// <summary>Lets what lies under a cloth move exactly as the triangle of it that is nearest.</summary>
sealed class ClothGrip
{
    /// <summary>So few triangles are tried one by one.</summary>
    const int Few = 4;

    readonly Vertex[] corners;

    /// <summary>Three corners each, sorted so that one half lies beside the other, and so on down to a few.</summary>
    readonly int[] triangles;

    /// <summary>The boxes round all triangles, and round each half: those of box n are 2n + 1 and 2n + 2.</summary>
    readonly (Vector3 Low, Vector3 High)[] boxes;

    public ClothGrip(MeshData cloth)
    {
        corners = cloth.Vertices;
        triangles = new int[cloth.Triangles.Length];
        int[] order = Enumerable.Range(0, triangles.Length / 3).ToArray();
        int size = 1;
        for (int left = order.Length; left > Few; left = (left + 1) / 2)
            size = 2 * size + 1;
        boxes = new (Vector3, Vector3)[size];
        Sort(cloth.Triangles, order, new float[order.Length], 0, 0, order.Length);
        for (int i = 0; i < order.Length; i++)
            Array.Copy(cloth.Triangles, 3 * order[i], triangles, 3 * i, 3);
    }

    void Sort(int[] all, int[] order, float[] places, int box, int from, int to)
    {
        Vector3 low = new(float.PositiveInfinity),
            high = new(float.NegativeInfinity);
        for (int i = from; i < to; i++)
        for (int k = 0; k < 3; k++)
        {
            var at = corners[all[3 * order[i] + k]].Place;
            (low, high) = (Vector3.Min(low, at), Vector3.Max(high, at));
        }
        boxes[box] = (low, high);
        if (to - from <= Few)
            return;
        var size = high - low;
        int longest =
            size.X > size.Y && size.X > size.Z ? 0
            : size.Y > size.Z ? 1
            : 2;
        for (int i = from; i < to; i++)
            places[i] =
                corners[all[3 * order[i]]].Place[longest]
                + corners[all[3 * order[i] + 1]].Place[longest]
                + corners[all[3 * order[i] + 2]].Place[longest];
        Array.Sort(places, order, from, to - from);
        int middle = (from + to) / 2;
        Sort(all, order, places, 2 * box + 1, from, middle);
        Sort(all, order, places, 2 * box + 2, middle, to);
    }

    /// <param name="vertex">A corner of something else.</param>
    /// <param name="share">How far it gives up its own way.</param>
    /// <param name="sleeves">Sleeves count as well.</param>
    /// <param name="fitted">The same corners as they are worn.</param>
    public void Take(ref Vertex vertex, float share, bool sleeves, Vertex[]? fitted)
    {
        fitted ??= corners;
        var (best, near, parts) = (-1, float.PositiveInfinity, Vector3.Zero);
        var at = vertex.Place;
        Seek(0, 0, triangles.Length / 3);
        if (best >= 0)
            vertex.Follow(
                fitted[triangles[best]],
                fitted[triangles[best + 1]],
                fitted[triangles[best + 2]],
                parts * share
            );

        void Seek(int box, int from, int to)
        {
            if (Away(at, box) >= near)
                return;
            if (to - from > Few)
            {
                int middle = (from + to) / 2;
                bool isNearer = Away(at, 2 * box + 1) < Away(at, 2 * box + 2);
                if (isNearer)
                    Seek(2 * box + 1, from, middle);
                Seek(2 * box + 2, middle, to);
                if (!isNearer)
                    Seek(2 * box + 1, from, middle);
                return;
            }
            for (int i = 3 * from; i < 3 * to; i += 3)
            {
                ref readonly var a = ref corners[triangles[i]];
                if (!sleeves && Garment.IsArm(a))
                    continue;
                var here = Nearest(
                    at - a.Place,
                    corners[triangles[i + 1]].Place - a.Place,
                    corners[triangles[i + 2]].Place - a.Place,
                    out float far
                );
                if (far < near)
                    (best, near, parts) = (i, far, here);
            }
        }
    }

    /// <summary>Whether any triangle lies on the way from one place to another.</summary>
    public bool Crosses(Vector3 from, Vector3 to)
    {
        float length = Vector3.Distance(from, to);
        var ray = new Ray(from, (to - from) / length);
        Vector3 low = Vector3.Min(from, to),
            high = Vector3.Max(from, to);
        return Seek(0, 0, triangles.Length / 3);

        bool Seek(int box, int first, int last)
        {
            if (
                Vector3.GreaterThanAny(boxes[box].Low, high)
                || Vector3.LessThanAny(boxes[box].High, low)
            )
                return false;
            if (last - first > Few)
            {
                int middle = (first + last) / 2;
                return Seek(2 * box + 1, first, middle) || Seek(2 * box + 2, middle, last);
            }
            for (int i = 3 * first; i < 3 * last; i += 3)
                if (
                    ray.Meets(Corner(i), Corner(i + 1), Corner(i + 2), out float far, out _)
                    && far <= length
                )
                    return true;
            return false;
        }
    }

    Vector3 Corner(int number) => corners[triangles[number]].Place;

    /// <summary>The squared distance from a box.</summary>
    float Away(Vector3 at, int box) =>
        (at - Vector3.Clamp(at, boxes[box].Low, boxes[box].High)).LengthSquared();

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
