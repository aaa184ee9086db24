using System.Numerics;
using static System.MathF;

namespace Bake;

/// <summary>
/// Works out how much light gets into every corner of a room: from all around, and from the sun outside. Rays ask what stands in the
/// way, in a tree of boxes round the triangles.
/// </summary>
sealed class Daylight
{
    const int Rays = 48,
        SunRays = 12,
        Leaf = 6;
    const float Far = .9f;

    readonly Vector3[] points;
    readonly int[] order;
    readonly List<(Vector3 Low, Vector3 High, int From, int To, int Other)> boxes = [];

    Daylight(IEnumerable<Draft> drafts)
    {
        points =
        [
            .. drafts.SelectMany(d => d.Triangles.Select(corner => d.Vertices[corner].Place)),
        ];
        order = [.. Enumerable.Range(0, points.Length / 3)];
        Split(0, order.Length);
    }

    /// <param name="solid">What stands in the way of light.</param>
    /// <param name="sun">The way to it.</param>
    public static void Fill(IReadOnlyCollection<Draft> lit, IEnumerable<Draft> solid, Vector3 sun)
    {
        var light = new Daylight(solid);
        foreach (var draft in lit)
        {
            var vertices = draft.Vertices.ToArray();
            Parallel.For(
                0,
                vertices.Length,
                i =>
                {
                    var at = vertices[i].Place + vertices[i].Normal * .004f;
                    float own = (vertices[i].Colour & 255) / 255f;
                    vertices[i].Colour =
                        vertices[i].Colour & 0x00FFFF00
                        | Draft.Colour(
                            own * light.Open(at, vertices[i].Normal),
                            0,
                            0,
                            light.Sunny(at, vertices[i].Normal, sun)
                        );
                }
            );
            draft.Vertices = [.. vertices];
        }
    }

    int Split(int from, int to)
    {
        Vector3 low = new(float.MaxValue),
            high = new(float.MinValue);
        for (int i = from; i < to; i++)
        for (int k = 0; k < 3; k++)
        {
            low = Vector3.Min(low, points[order[i] * 3 + k]);
            high = Vector3.Max(high, points[order[i] * 3 + k]);
        }
        int own = boxes.Count;
        boxes.Add((low, high, from, to, -1));
        if (to - from <= Leaf)
            return own;
        var size = high - low;
        int axis =
            size.X > size.Y && size.X > size.Z ? 0
            : size.Y > size.Z ? 1
            : 2;
        order.AsSpan(from, to - from).Sort((a, b) => Sum(a, axis).CompareTo(Sum(b, axis)));
        int middle = (from + to) / 2;
        Split(from, middle);
        int other = Split(middle, to);
        boxes[own] = (low, high, from, to, other);
        return own;
    }

    float Sum(int triangle, int axis) =>
        points[triangle * 3][axis]
        + points[triangle * 3 + 1][axis]
        + points[triangle * 3 + 2][axis];

    float Open(Vector3 at, Vector3 normal)
    {
        var side = Vector3.Normalize(
            Vector3.Cross(normal, Abs(normal.Y) > .9f ? Vector3.UnitX : Vector3.UnitY)
        );
        var other = Vector3.Cross(normal, side);
        float dark = 0;
        for (int i = 0; i < Rays; i++)
        {
            float up = Sqrt(1 - (i + .5f) / Rays),
                flat = Sqrt(1 - up * up);
            var (sin, cos) = SinCos(i * 2.39996f);
            float free = Free(at, normal * up + (side * cos + other * sin) * flat, Far);
            dark += (1 - free / Far) * (1 - free / Far);
        }
        return 1 - .8f * dark / Rays;
    }

    float Sunny(Vector3 at, Vector3 normal, Vector3 sun)
    {
        if (Vector3.Dot(normal, sun) <= 0)
            return 1; // dark by itself
        var side = Vector3.Normalize(Vector3.Cross(sun, Vector3.UnitX));
        var other = Vector3.Cross(sun, side);
        int lit = 0;
        for (int i = 0; i < SunRays; i++)
        {
            var (sin, cos) = SinCos(i * 2.39996f);
            float wide = .05f * Sqrt((i + .5f) / SunRays);
            if (Free(at, Vector3.Normalize(sun + (side * cos + other * sin) * wide), 5) >= 5)
                lit++;
        }
        return lit / (float)SunRays;
    }

    /// <summary>How far a ray gets.</summary>
    float Free(Vector3 from, Vector3 way, float far)
    {
        Span<int> next = stackalloc int[64];
        int count = 1;
        next[0] = 0;
        var over = Vector3.One / way;
        while (count > 0)
        {
            int number = next[--count];
            var (low, high, first, last, other) = boxes[number];
            Vector3 a = (low - from) * over,
                b = (high - from) * over,
                near = Vector3.Min(a, b),
                away = Vector3.Max(a, b);
            if (
                Max(0, Max(near.X, Max(near.Y, near.Z)))
                > Min(far, Min(away.X, Min(away.Y, away.Z)))
            )
                continue;
            if (other >= 0)
            {
                next[count++] = number + 1;
                next[count++] = other;
                continue;
            }
            for (int i = first; i < last; i++)
                far = Min(far, Hit(order[i] * 3, from, way));
        }
        return far;
    }

    float Hit(int triangle, Vector3 from, Vector3 way)
    {
        var corner = points[triangle];
        Vector3 b = points[triangle + 1] - corner,
            c = points[triangle + 2] - corner,
            across = Vector3.Cross(way, c);
        float area = Vector3.Dot(b, across);
        if (Abs(area) < 1e-12f)
            return float.MaxValue;
        var to = from - corner;
        float u = Vector3.Dot(to, across) / area;
        if (u is < 0 or > 1)
            return float.MaxValue;
        var over = Vector3.Cross(to, b);
        float v = Vector3.Dot(way, over) / area,
            distance = Vector3.Dot(c, over) / area;
        return v < 0 || u + v > 1 || distance < 1e-4f ? float.MaxValue : distance;
    }
}
