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

    public void Grow(HairMesh hair)
    {
        Sides(hair);
        Top(hair);
    }

    /// <summary>How far the short hair stands off the skin, from the hair line up.</summary>
    static float Low(float t) => 0.0014f + 0.0035f * Sqrt(t);

    /// <summary>How much of the short hair's upper part lies in the shade of the longer hair: beside the face, where that is combed to.</summary>
    float Shade(float azimuth) => Step(116, 80, Abs(azimuth)) * Step(-29, 0, azimuth * Sign(Sweep));

    void Sides(HairMesh hair)
    {
        var flow = new Flow(
            Scalp.Round.Select(azimuth =>
            {
                // combed back, as the hair on top is
                float aside = 0.75f * (180 - Abs(azimuth)) * Step(0, 50, Abs(azimuth));
                Vector3 root = Scalp.Direction(azimuth, Scalp.HairLine(azimuth)),
                    end = Scalp.Direction(azimuth + Sign(azimuth) * aside, Scalp.Low(azimuth) + 62);
                return Flow.Evenly(12)
                    .Select(t => hair.Scalp.On(Scalp.Between(root, end, t), Low(t)))
                    .ToArray();
            }),
            20
        );
        flow.Volume(
            hair,
            Flow.Evenly(hair.Coarse ? 17 : Scalp.Round.Length),
            hair.Coarse ? Flow.Evenly(4) : [0, 0.07f, .. Flow.Evenly(6, 1 / 6f)],
            3,
            (g, t) =>
            {
                float azimuth = Scalp.Round[(int)Round(g * (Scalp.Round.Length - 1))],
                    upper = Mix(0.84f, 0.66f, Shade(azimuth));
                // about the ear it grows dense at once: from the front one would see through it past the temple
                float soft = Mix(
                        0.16f,
                        0.06f,
                        Step(62, 69, Abs(azimuth)) * Step(105, 95, Abs(azimuth))
                    ),
                    least = Mix(
                        0.07f,
                        0.8f,
                        Step(76, 83, Abs(azimuth)) * Step(105, 85, Abs(azimuth))
                    );
                return (Mix(0.86f, upper, Step(0.05f, 0.42f, t)), Mix(least, 1, Min(1, t / soft)));
            },
            error: 0
        );
    }

    /// <summary>From the hair line over the crown and down to the nape, where it ends together with the short hair.</summary>
    /// <param name="x">From -1 at the figure's right temple to 1 at her left.</param>
    Vector3 OverTop(HairMesh hair, float x, float t)
    {
        float azimuth = 64 * x,
            // no comb leaves it even
            uneven = 0.6f * Sin(7.5f * x + 0.8f) + 0.4f * Sin(13 * x + 2),
            // from the middle behind
            aside = -60 * x - 12 * Sweep;
        Vector3 root = Scalp.Direction(
                azimuth,
                Max(9, Scalp.HairLine(azimuth)) + 2 + 1.5f * uneven
            ),
            over = Vector3.Normalize(
                new(0.45f * Sweep + 0.85f * Sin(azimuth * PI / 180), 0.85f, -0.30f)
            ),
            end = Scalp.Direction(180 + aside, Scalp.HairLine(180 - Abs(aside)) + 1);
        float high =
                (0.007f + 0.022f * Up * Exp(-Pow((t - 0.19f) / 0.19f, 2)))
                * (1 + 0.28f * uneven)
                * (1 - 0.9f * x * x)
                * Step(0, 0.20f, t)
                * Step(1.05f, 0.45f, t),
            // the short hair under it must not come through
            least = Step(0.40f, 0.62f, t) * (0.0024f + Low(Min(1, 3 * (1 - t))));
        return hair.Scalp.On(
            Scalp.Over(root, over, end, t),
            Max(
                least,
                Mix(0.0012f, 0.007f - 0.0025f * x * x * x * x, Step(0, 0.12f, t))
                    - 0.005f * Step(0.6f, 1, t)
                    + high
            )
        );
    }

    void Top(HairMesh hair)
    {
        const int guides = 17;
        const float ends = 0.08f;
        var flow = new Flow(
            Enumerable
                .Range(0, guides)
                .Select(i =>
                    Enumerable
                        .Range(0, 24)
                        .Select(j => OverTop(hair, Mix(-1, 1, i / (guides - 1f)), j / 23f))
                        .ToArray()
                ),
            30
        );
        float Sides(float g) => Step(-0.02f, 0.17f, 0.5f - Abs(g - 0.5f));
        new Locks
        {
            Count = 15,
            Repeats = 2,
            Look = (g, t) =>
                (
                    Mix(0.78f, 1, Step(0, 0.25f, t)) * Mix(1, 0.82f, Step(0.65f, 0.95f, t)),
                    Step(-0.02f, 0.045f, t) * Step(1, 1 - ends, t) * Sides(g)
                ),
            High = 0.0030f,
            Combed = true,
            Ends = ends,
            Lining = () =>
                flow.Volume(
                    hair,
                    Flow.Evenly(13),
                    Flow.Evenly(9),
                    2,
                    (g, t) => (0.80f, Step(0, 0.06f, t) * Step(0.95f, 0.85f, t) * Sides(g)),
                    -0.0010f,
                    0.0012f
                ),
        }.Grow(hair, flow);
    }
}
