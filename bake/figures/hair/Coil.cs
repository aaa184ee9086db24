using System.Numerics;
using static System.MathF;
using static Bake.Fields;

namespace Bake;

/// <summary>A bun: one thick strand wound round a knot, turn upon turn. It comes out of the hair below, and goes in again in the middle.</summary>
sealed class Coil
{
    const int Rows = 44;
    const float Turns = 2.4f;

    static readonly float[] shares = Flow.Evenly(Rows);

    readonly Vector3 centre;
    readonly Vector3[] core;
    readonly float[] thick;

    /// <param name="knot">The direction in which it sits on the head.</param>
    /// <param name="size">Its radius.</param>
    public Coil(Scalp scalp, Vector3 knot, float size)
    {
        centre = scalp.On(knot, size * 0.42f);
        // it begins behind, and two of them are wound like mirrors
        int side = knot.X < 0 ? -1 : 1;
        var x = Vector3.Normalize(
            Vector3.Cross(Vector3.UnitY, knot) * side + new Vector3(0, 0, -1e-3f)
        );
        var y = Vector3.Cross(knot, x) * side;
        core = Array.ConvertAll(
            shares,
            t =>
            {
                float up = Mix(-0.45f, 1.45f, t),
                    high = Sin(up) * 0.85f - 0.5f * Step(0.14f, 0, t) - 0.35f * Step(0.88f, 1, t);
                var (sin, cos) = SinCos(Turns * Tau * t);
                return centre + ((x * cos + y * sin) * Cos(up) + knot * high) * (size * 0.64f);
            }
        );
        thick = Array.ConvertAll(shares, t => size * Mix(0.40f, 0.30f, t) * Step(-0.06f, 0.12f, t));
    }

    public void Grow(HairMesh hair)
    {
        var flow = new Flow(
            // the side towards the middle is never seen
            Flow.Evenly(9, -2.2f, 2.2f)
                .Select(turn => Enumerable.Range(0, Rows).Select(j => Side(j, turn)).ToArray()),
            Rows
        )
        {
            Outwards = at => at - core.MinBy(place => Vector3.DistanceSquared(place, at)),
        };
        flow.Volume(
            hair,
            Flow.Evenly(hair.Coarse ? 4 : 9),
            Flow.Evenly(hair.Coarse ? 20 : Rows),
            1,
            // dark between the turns
            (g, t) => (Mix(0.50f, 1, Step(-0.1f, 0.6f, Free(flow.At(g, t), t))), 1),
            error: 0
        );
    }

    /// <summary>A place on the strand's surface.</summary>
    /// <param name="turn">0 looks away from the middle of the bun.</param>
    Vector3 Side(int j, float turn)
    {
        var along = Vector3.Normalize(core[Math.Min(Rows - 1, j + 1)] - core[Math.Max(0, j - 1)]);
        var away = core[j] - centre;
        away = Vector3.Normalize(away - along * Vector3.Dot(away, along));
        return core[j] + (away * Cos(turn) + Vector3.Cross(along, away) * Sin(turn)) * thick[j];
    }

    /// <summary>How far a place lies outside the turns before and after its own, in shares of their thickness.</summary>
    float Free(Vector3 at, float t) =>
        Enumerable
            .Range(0, Rows)
            .Where(j => Abs(shares[j] - t) > 0.2f)
            .Min(j => Vector3.Distance(core[j], at) / thick[j] - 1);
}
