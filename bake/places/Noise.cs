using System.Numerics;

namespace Bake.Places;

/// <summary>Chance that is the same in every bake: smooth for clouds, waves and stone, and a stream of numbers for each dot of a picture.</summary>
struct Noise(int seed)
{
    uint state = Hash((uint)seed);

    /// <summary>From 0 to 1.</summary>
    public float Next() => (state = Hash(state)) / 4294967296f;

    /// <summary>A point in a cube of side 2 round the origin.</summary>
    public Vector3 Nearby() => new Vector3(Next(), Next(), Next()) * 2 - Vector3.One;

    /// <summary>Blotches about one unit wide with finer ones in them, from 0 to 1.</summary>
    public static float Clouds(Vector2 at, int layers = 3)
    {
        float sum = 0,
            whole = 0;
        for (float share = 1; layers > 0; layers--, share /= 2)
        {
            sum += Smooth(at) * share;
            whole += share;
            at = new Vector2(at.X * 1.9f + at.Y * .8f + 7, at.Y * 1.9f - at.X * .8f);
        }
        return sum / whole;
    }

    static float Smooth(Vector2 at)
    {
        var cell = new Vector2(MathF.Floor(at.X), MathF.Floor(at.Y));
        var t = at - cell;
        t *= t * (new Vector2(3) - 2 * t);
        int x = (int)cell.X,
            y = (int)cell.Y;
        return float.Lerp(
            float.Lerp(Corner(x, y), Corner(x + 1, y), t.X),
            float.Lerp(Corner(x, y + 1), Corner(x + 1, y + 1), t.X),
            t.Y
        );
    }

    static float Corner(int x, int y) => Hash((uint)(x + y * 15731)) / 4294967296f;

    static uint Hash(uint n)
    {
        n = n * 747796405u + 2891336453u;
        n = ((n >> (int)((n >> 28) + 4)) ^ n) * 277803737u;
        return (n >> 22) ^ n;
    }
}
