using System.Numerics;
using static System.MathF;

namespace Bake;

/// <summary>Works out how much light gets into every corner of a room: from all around, and from the sun outside.</summary>
sealed class Daylight(Obstacles obstacles)
{
    const int Rays = 48,
        SunRays = 12;
    const float Far = .9f,
        Near = .004f,
        Hung = .12f,
        Furnished = .45f;

    /// <param name="solid">What stands in the way of light.</param>
    /// <param name="sun">The way to it.</param>
    public static void Fill(IReadOnlyCollection<Draft> lit, IEnumerable<Draft> solid, Vector3 sun)
    {
        var light = new Daylight(new(solid));
        foreach (var draft in lit)
        {
            var vertices = draft.Vertices.ToArray();
            bool[] coarse = Coarse(draft);
            Parallel.For(
                0,
                vertices.Length,
                i =>
                {
                    var normal = vertices[i].Normal;
                    Vector3 Before(float wall) => vertices[i].Place + normal * wall;
                    float own = (vertices[i].Colour & 255) / 255f,
                        sunny = light.Sunny(Before(Near), normal, sun);
                    if (coarse[i] && sunny < 1)
                        sunny = Max(sunny, light.Sunny(Before(Furnished), normal, sun));
                    vertices[i].Colour =
                        vertices[i].Colour & 0x00FFFF00
                        | Draft.Colour(
                            own * light.Open(Before(coarse[i] ? Hung : Near), normal),
                            0,
                            0,
                            sunny
                        );
                }
            );
            draft.Vertices = [.. vertices];
        }
    }

    /// <summary>
    /// The corners of large faces speak for much of a wall. What hangs on it must not darken them, nor what stands at it take their sun, or
    /// its shadow would reach far beside it. So their sun is the brighter of that on the wall and that before the furniture.
    /// </summary>
    static bool[] Coarse(Draft draft)
    {
        var coarse = new bool[draft.Vertices.Count];
        foreach (var (from, to) in Surface.Sides(draft.Triangles))
        {
            Vertex a = draft.Vertices[from],
                b = draft.Vertices[to];
            if (
                Vector3.Distance(a.Place, b.Place) > .15f
                && Vector3.Dot(a.Normal, b.Normal) > .999f
                && Abs(a.Normal.Y) < .1f
            )
                coarse[from] = coarse[to] = true;
        }
        return coarse;
    }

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
            float free = obstacles.Free(at, normal * up + (side * cos + other * sin) * flat, Far);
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
            if (
                obstacles.Free(at, Vector3.Normalize(sun + (side * cos + other * sin) * wide), 5)
                >= 5
            )
                lit++;
        }
        return lit / (float)SunRays;
    }
}
