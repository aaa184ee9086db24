using System.Numerics;
using static System.MathF;
using static Bake.Fields;

namespace Bake;

/// <summary>Hair combed over the head to where it is tied: all to one knot, or from a parting to a knot behind each ear.</summary>
public static class DrawnHair
{
    /// <summary>Where plaits and balls of curls sit on both sides of a parting.</summary>
    public static Vector3 BehindEar(int side) => Scalp.Direction(side * 122, -30);

    public static void Back(HairMesh hair, Vector3 knot, float volume)
    {
        var flow = new Flow(
            Scalp.Round.Select(azimuth =>
                Flow.Evenly(18).Select(t => ToKnot(hair, knot, volume, azimuth, t)).ToArray()
            ),
            30
        )
        {
            Close = true,
        };
        new Locks
        {
            Count = 26,
            Slack = 0.0007f,
            // the way to the nape is long
            Error = knot.Y < 0 ? 0.0008f : 0.0005f,
            Repeats = 5,
            Look = (g, t) =>
                (
                    Mix(0.88f, 1, Step(0, 0.14f, t)) * Mix(1, 0.62f, Step(0.86f, 1, t)),
                    Step(-0.03f, 0.07f, t)
                ),
            // light alone sets them apart: if they stood out, the outline would have a corner at each
            High = 0.0002f,
            Spread = flow.Evened(),
            Tied = knot.Y < 0 ? hair.Scalp.On(knot, 0) : null,
        }.Grow(hair, flow);
        if (knot.Y < 0)
            HairCap.Sideburns(hair);
    }

    static Vector3 ToKnot(HairMesh hair, Vector3 knot, float volume, float azimuth, float t)
    {
        var root = Scalp.Direction(azimuth, Root(hair, knot, azimuth));
        var at = knot.Y < 0 ? OverCrown(root, knot, azimuth, t) : Upwards(root, knot, azimuth, t);
        float behind = knot.Y < 0 ? 0 : Step(95, 150, Abs(azimuth)),
            high = Scalp.Elevation(at) - Scalp.Low(Scalp.Azimuth(at)),
            // from the nape up it is round at once
            grown = Mix(
                Step(0, 0.36f, t) * Step(-10, 40, high),
                1 - Pow(1 - Min(1, t / 0.40f), 1.7f),
                behind
            );
        return hair.Scalp.Dome(
            at,
            0.0007f + 0.0022f * Step(0, 0.16f, t),
            grown,
            volume + 0.007f * Step(0.8f, 1, t)
        );
    }

    /// <summary>
    /// The elevation of its roots. To a knot at the nape hair goes over the ear: what grows before that, further down, would lie on the rest like
    /// a flap.
    /// </summary>
    static float Root(HairMesh hair, Vector3 knot, float azimuth)
    {
        float line = Scalp.HairLine(azimuth),
            aside = Abs(azimuth);
        return knot.Y < 0 && !hair.Coarse && aside is > 49 and < 95
            ? Max(line, Mix(0, -8, (aside - 49) / 46))
            : line;
    }

    /// <summary>Hair from before the ear stays before that from above it, or it would lie on it like a flap.</summary>
    static Vector3 Upwards(Vector3 root, Vector3 knot, float azimuth, float t)
    {
        var middle = Scalp.Between(Scalp.Direction(azimuth, Scalp.Low(azimuth)), knot, 0.35f);
        return Scalp.Over(root, middle, knot, t, 0.97f);
    }

    /// <summary>Hair from the forehead goes over the crown, not round the ears, to a knot at the nape.</summary>
    static Vector3 OverCrown(Vector3 root, Vector3 knot, float azimuth, float t)
    {
        float front = 0.5f + 0.5f * Cos(azimuth * PI / 180);
        var middle = Vector3.Normalize(
            // not from the hair line itself: where that bends round the ear, ways would cross
            Scalp.Direction(azimuth, Scalp.Low(azimuth))
                + knot * 1.02f
                + new Vector3(0, 2 * front, -0.6f * front)
        );
        return Scalp.Over(root, middle, knot, t, 0.98f);
    }

    /// <summary>Parted in the middle from the forehead to the nape.</summary>
    public static void InTwo(HairMesh hair)
    {
        foreach (int side in (int[])[1, -1])
            new Locks
            {
                Count = 10,
                Repeats = 3,
                Error = 0.0008f,
                Look = (g, t) =>
                    (
                        Mix(0.82f, 1, Step(0, 0.10f, t)) * Mix(1, 0.7f, Step(0.86f, 1, t)),
                        Min(Locks.FromParting(t), Step(-0.03f, 0.025f, Min(g, 1 - g)))
                    ),
                Rooted = 6,
                High = 0.0014f,
            }.Grow(
                hair,
                new(
                    Flow.Evenly(15)
                        .Select(u =>
                            Flow.Evenly(18).Select(t => ToEar(hair, side, u, t)).ToArray()
                        ),
                    30
                )
            );
        HairCap.Grow(hair, [1, -1], 0);
    }

    /// <param name="u">0 along the hair line over the ear, 1 along the nape.</param>
    static Vector3 ToEar(HairMesh hair, int side, float u, float t)
    {
        Vector3 root = Vector3.Normalize(
                Scalp.Direction(0, Mix(27.5f, 230, Pow(u, 1.15f))) with
                {
                    // in a crowd one would see through between both sides
                    X = hair.Coarse ? side * -0.03f : 0,
                }
            ),
            by = Scalp.Direction(side * Mix(50, 160, u), Mix(4, -46, u * u) + 30 * Sin(PI * u)),
            knot = BehindEar(side),
            way = Scalp.Over(root, by, knot, t),
            border = Vector3.Lerp(root, Scalp.OverEar(side, t), Step(0, 0.35f, t));
        way = Vector3.Normalize(
            Vector3.Lerp(way, Vector3.Normalize(border), 1 - Step(0, 0.34f, u))
        );
        // it lies on the whole round of the skull, a little thicker over the ears
        float inside = Scalp.Inside(way),
            thick =
                0.0024f * Step(0, 6, inside)
                - 0.0010f * Step(10, 25, inside)
                + 0.0080f * Step(0.05f, 0.6f, t) * Step(1.2f, 0.7f, t) * Step(0, 30, inside);
        return hair.Scalp.On(way, 0.0017f + thick);
    }
}
