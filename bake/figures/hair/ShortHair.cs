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
    }

    static void Sides(HairMesh hair)
    {
        const int rows = 7;
        var points = new Vector3[Scalp.Round.Length, rows];
        foreach (var (i, azimuth) in Scalp.Round.Index())
        {
            float low = Scalp.HairLine(azimuth);
            Vector3 root = Scalp.Direction(azimuth, low),
                crown = Scalp.Direction(azimuth, 80);
            for (int j = 0; j < rows; j++)
            {
                float t = j / (rows - 1f);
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
        float high =
            (0.010f + 0.024f * Up * Exp(-Pow((t - 0.24f) / 0.30f, 2)))
            * (1 - 0.9f * Pow(azimuth / 66, 2))
            * Sqrt(Sin(PI * Min(1, 0.02f + t * 0.95f)));
        // beside the head it sinks into the short hair
        float above =
            Mix(0.002f, 0.006f, Step(0, 0.2f, t))
            - 0.007f * Step(42, 66, Abs(azimuth))
            - 0.011f * Step(0.72f, 1, t);
        return hair.Scalp.On(Scalp.Between(root, end, t), above + high + lift);
    }

    void Top(HairMesh hair)
    {
        const int guides = 17;
        const float ends = 0.30f;
        var flow = new Flow(
            Enumerable
                .Range(0, guides)
                .Select(i =>
                    Enumerable
                        .Range(0, 16)
                        .Select(j => OverTop(hair, Mix(-64, 64, i / (guides - 1f)), j / 15f, 0))
                        .ToArray()
                ),
            30
        );
        float Sides(float g) => Mix(0.45f, 1, Step(0, 0.08f, 0.5f - Abs(g - 0.5f)));
        if (hair.Coarse)
        {
            flow.Volume(
                hair,
                [.. Enumerable.Range(0, 11).Select(i => i / 10f)],
                [.. Enumerable.Range(0, 7).Select(j => j / 6f)],
                2,
                (g, t) => (1, 1)
            );
            return;
        }
        flow.Volume(
            hair,
            [.. Enumerable.Range(0, 13).Select(i => i / 12f)],
            [.. Enumerable.Range(0, 9).Select(j => j / 8f)],
            2,
            (g, t) => (0.80f, Step(-0.04f, 0.09f, t) * Step(1, 0.8f, t) * Sides(g)),
            -0.0015f,
            0.0012f
        );
        flow.Locks(
            hair,
            15,
            22,
            2,
            (g, t) =>
                (
                    Mix(0.78f, 1, Step(0, 0.25f, t)),
                    Step(-0.04f, 0.09f, t) * Step(1, 1 - ends, t) * Sides(g)
                ),
            0.0032f,
            0.75f,
            0.06f,
            g => -Abs(g - 0.5f),
            ends
        );
    }
}
