using System.Numerics;
using static System.MathF;
using static Bake.Fields;

namespace Bake;

/// <summary>Short at the sides, with longer hair combed over the top.</summary>
public sealed record ShortHair
{
    /// <summary>How far the hair on top lies to the side, and how high it stands over the forehead.</summary>
    public float Sweep { get; init; }
    public float Up { get; init; }
    public float Wave { get; init; }

    public void Grow(HairMesh hair)
    {
        Sides(hair);
        Top(hair);
        for (var i = 0; i < 22; i++)
            Loose(hair, i);
    }

    static void Sides(HairMesh hair)
    {
        const int rows = 7;
        var points = new Vector3[Scalp.Round.Length, rows];
        foreach (var (i, azimuth) in Scalp.Round.Index())
        {
            var low = Scalp.HairLine(azimuth);
            Vector3 root = Scalp.Direction(azimuth, low),
                crown = Scalp.Direction(azimuth, 80);
            for (var j = 0; j < rows; j++)
            {
                var t = j / (rows - 1f);
                points[i, j] = hair.Scalp.On(
                    Scalp.Between(root, crown, t),
                    0.0014f + 0.0065f * Sqrt(Min(1, t / 0.6f))
                );
            }
        }
        hair.Sheet(points, 3, 0, 0.8f);
    }

    /// <summary>From the hair line at <paramref name="azimuth"/> over the crown, so far above the skin.</summary>
    Vector3 OverTop(HairMesh hair, float azimuth, float t, float lift)
    {
        Vector3 root = Scalp.Direction(azimuth, Max(9, Scalp.HairLine(azimuth)) + 1),
            end = Vector3.Normalize(
                new Vector3(Sweep * 0.85f + 0.35f * Sin(azimuth * PI / 180), 0.42f, -0.85f)
            );
        var high =
            (0.010f + 0.024f * Up * Exp(-Pow((t - 0.24f) / 0.30f, 2)))
            * (1 - 0.9f * Pow(azimuth / 66, 2))
            * Sqrt(Sin(PI * Min(1, 0.02f + t * 0.95f)));
        // beside the head it sinks into the short hair
        var above =
            Mix(0.002f, 0.006f, Step(0, 0.2f, t))
            - 0.007f * Step(42, 66, Abs(azimuth))
            - 0.011f * Step(0.72f, 1, t);
        return hair.Scalp.On(Scalp.Between(root, end, t), above + high + lift);
    }

    void Top(HairMesh hair)
    {
        const int strands = 21,
            rows = 11;
        var points = new Vector3[strands, rows];
        for (var i = 0; i < strands; i++)
        for (var j = 0; j < rows; j++)
        {
            var t = j / (rows - 1f);
            points[i, j] = OverTop(
                hair,
                Mix(-64, 64, i / (strands - 1f)),
                t,
                (0.0016f * Sin(i * 2.3f) + 0.001f * Sin(i * 5.1f + t * 4)) * Step(0, 0.25f, t)
            );
        }
        hair.Sheet(points, 2, 0.01f, 0.95f);
    }

    /// <summary>Slender locks that part from the rest, or it would be a helmet.</summary>
    void Loose(HairMesh hair, int number)
    {
        float azimuth = Mix(-58, 58, number * 0.618f % 1),
            own = hair.Random(),
            begin = number % 3 == 0 ? 0.02f : 0.10f + 0.42f * hair.Random(),
            length = 0.36f + 0.16f * hair.Random(),
            drift = hair.Random(-5, 5);
        var path = new Vector3[9];
        for (var j = 0; j < path.Length; j++)
        {
            var t = j / 8f;
            path[j] = OverTop(
                hair,
                azimuth + drift * t,
                begin + length * t,
                Mix(-0.003f, 0.0002f + 0.0015f * own, Step(0, 0.6f, t)) - 0.002f * t * t * t
            );
            path[j] +=
                new Vector3(Sin(t * 7 + own * 6), 0.6f * Cos(t * 7 + own * 6), 0) * (Wave * t);
        }
        hair.Add(
            new(path, t => 0.0085f * (0.6f + 0.4f * Step(0, 0.3f, t)) * (1 - 0.9f * t * t))
            {
                Arch = 0.0022f,
                Root = 0.02f,
                Tip = 0.97f,
            }
        );
    }
}
