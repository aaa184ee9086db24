using System.Numerics;
using static System.MathF;

namespace Bake;

/// <summary>
/// A wide skirt laid flat, as a part of a ring, so that flowers on it stay round. Where it swells or narrows they become larger or smaller,
/// never askew.
/// </summary>
public sealed class Flare
{
    const int Parts = 80;

    readonly Curve far;

    /// <summary>The ring's whole turn in turns of the skirt.</summary>
    readonly float share;

    /// <param name="radius">Half the skirt's width at each height.</param>
    public Flare(Curve radius)
    {
        (Top, float low) = (radius.To, radius.From);
        Widest = radius[low];
        float step = (Top - low) / Parts,
            length = 0;
        float Side(int i) =>
            Sqrt(step * step + Sq(radius[Top - i * step] - radius[Top - (i - 1) * step]));
        for (int i = 1; i <= Parts; i++)
            length += Side(i);
        share = Max(0.05f, (radius[low] - radius[Top]) / length);

        float[] grown = new float[Parts + 1];
        float sizes = 0;
        for (int i = 1; i <= Parts; i++)
        {
            float here = radius[Top - (i - 0.5f) * step];
            grown[i] = grown[i - 1] + share * Side(i) / here;
            sizes += grown[i] - Log(here) + Log(share);
        }
        // So that the pattern has its own size in the middle of the skirt.
        float first = Exp(-sizes / Parts);
        far = new(
            Enumerable.Range(0, Parts + 1).Select(i => (Top - i * step, first * Exp(grown[i])))
        );
    }

    public float Top { get; }
    public float Widest { get; }

    public Vector2 Place(float angle, float height)
    {
        var (sin, cos) = SinCos(angle * share);
        return new(far[height] * sin, -far[height] * cos);
    }

    static float Sq(float x) => x * x;
}
