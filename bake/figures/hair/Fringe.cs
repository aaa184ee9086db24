using System.Numerics;
using static System.MathF;
using static Bake.Fields;

namespace Bake;

/// <summary>Locks over the forehead from the front of the crown. Angles in degrees.</summary>
public sealed record Fringe
{
    public float Wide { get; init; } = 58;

    /// <summary>Elevation of the tips in the middle.</summary>
    public float Low { get; init; } = 7;
    public float Volume { get; init; } = 0.018f;
    public float Sweep { get; init; }

    /// <summary>How much the tips part in the middle, as a curtain does.</summary>
    public float Part { get; init; }
    public int Locks { get; init; } = 13;

    public void Grow(HairMesh hair)
    {
        for (var i = 0; i < Locks; i++)
        {
            var azimuth = Mix(-Wide, Wide, i / (Locks - 1f));
            var low =
                Low
                - 3
                - 10 * Pow(Abs(azimuth) / 60, 2)
                + hair.Random(-0.8f, 0.8f)
                + Part * Exp(-azimuth * azimuth / 400)
                // swept hair comes from where there is least of it
                + 15 * Step(-0.1f, 1, azimuth / Wide * -Sign(Sweep));
            Vector3 root = Scalp.Direction(azimuth * 0.55f - Sweep * 0.5f, 66),
                tip = Scalp.Direction(azimuth + Sweep + Sign(azimuth) * Part * 0.6f, low);
            var own = hair.Random(-0.0007f, 0.0007f) + i % 2 * 0.0012f;
            var path = new Vector3[9];
            for (var j = 0; j < path.Length; j++)
            {
                var t = j / 8f;
                path[j] = hair.Scalp.On(
                    Scalp.Between(root, tip, t),
                    Mix(0.006f, Volume, Step(0, 0.5f, t)) + own * t * t - 0.005f * t * t * t
                );
            }
            hair.Add(
                new(path, t => 0.0135f * (0.7f + 0.3f * Step(0, 0.4f, t)) * (1 - 0.12f * Pow(t, 5)))
                {
                    Arch = 0.002f,
                    Root = 0.012f,
                    Tip = 1, // the strands' own fine tips end it, not the lock's outline
                }
            );
        }
    }
}
