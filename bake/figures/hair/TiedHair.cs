/*
 * Builds tied hair on a head: a ponytail, a bun or a plait. The hair is first combed to a knot by
 * DrawnHair.Back, except for a plait at one side, and what hangs there is added after. Long shapes
 * begin as a Bezier curve sampled into an array of points, which Settle adjusts before a mesh is
 * built on it. Bundle lays locks round such a core, Plait weaves tubes along it, and both add to
 * the HairMesh passed in.
 */
using System.Numerics;
using static System.MathF;
using static Bake.Fields;

namespace Bake;

/// <summary>What hangs from a knot or is wound round it.</summary>
public static class TiedHair
{
    public static void Ponytail(HairMesh hair, Vector3 knot, float length, float thick)
    {
        DrawnHair.Back(hair, knot, 0.010f);
        // so deep that the tie touches the hair below it, where the head falls away
        var from = hair.Scalp.On(knot, -0.003f);
        // With x left out the tie's axis stays in the middle plane, and it points flatter than the
        // knot does: y 0.5, z -0.8 gives about (0, 0.275, -0.96).
        var way = Vector3.Normalize(new Vector3(0, knot.Y * 0.55f, knot.Z * 1.2f));
        hair.Chain = (
            hair.Body.Head.FromHead(from + way * 0.05f),
            hair.Body.Head.FromHead(from + new Vector3(0.01f, -0.20f, -0.05f))
        );
        Vector3 rise = from + way * 0.105f,
            fall = from + new Vector3(0.030f, -0.04f, -0.066f),
            end = from + new Vector3(0.026f, -length, 0.030f);
        var core = new Vector3[30];
        for (int j = 0; j < core.Length; j++)
        {
            // it bends most where it begins
            float t = Pow(j / (core.Length - 1f), 1.4f);
            core[j] =
                Bezier(from, rise, fall, end, t) - Vector3.UnitX * (0.022f * t * Sin(t * 6.6f));
        }
        // it lies on the back of the head, the nape and the shoulders
        hair.Beside(core, 9, thick * 0.70f);
        hair.Settle(core, thick * 0.50f, 12);
        // The radius starts at 0.42 of thick, narrow enough for the tie, is about 0.80 at t = 0.46
        // and 0.20 at the tip. Here t counts core points, not length, and the points crowd near
        // the tie.
        Bundle(
            hair,
            core,
            t => thick * Mix(0.42f, 1, Step(0.12f, 0.46f, t)) * (1 - 0.80f * Pow(t, 1.8f)),
            12,
            0.007f,
            0.14f,
            // it swings, and bends anywhere
            0.0006f,
            // just behind the tie it turns down
            72
        );
        Band(hair, from + way * 0.022f, way, 0.0212f);
        Wisps(hair);
    }

    /// <summary>Loose hairs at the temples.</summary>
    public static void Wisps(HairMesh hair)
    {
        LooseHairs.Grow(hair, 1, 0.070f, 0.052f);
        LooseHairs.Grow(hair, -1, 0.074f, 0.048f);
    }

    /// <summary>Locks round a core, from which each parts with a tip of its own.</summary>
    static void Bundle(
        HairMesh hair,
        Vector3[] core,
        Func<float, float> radius,
        int locks,
        float high,
        float ends,
        float error,
        int rows = Locks.UsualRows
    )
    {
        // 17 guides are made for 16 places: i % guides gives the last the angle of the first, so
        // the tube closes exactly.
        const int guides = 16;
        const float twist = 0.8f;
        var flow = new Flow(
            Enumerable
                .Range(0, guides + 1)
                .Select(i =>
                    core.Select(
                            (at, j) =>
                            {
                                float t = j / (core.Length - 1f),
                                    turn = i % guides * Tau / guides + twist * t;
                                // The direction comes from both neighbours, and at either end from
                                // the point itself and its one neighbour. Equal points there would
                                // leave nothing to normalise.
                                var along = Vector3.Normalize(
                                    core[Math.Min(core.Length - 1, j + 1)]
                                        - core[Math.Max(0, j - 1)]
                                );
                                // no tied hair ever hangs to the side
                                var across = Vector3.Normalize(Vector3.UnitX - along * along.X);
                                return at
                                    + radius(t)
                                        * (
                                            across * Cos(turn)
                                            + Vector3.Cross(along, across) * (Sin(turn) * 0.82f)
                                        );
                            }
                        )
                        .ToArray()
                ),
            core.Length * rows / Locks.UsualRows
        )
        {
            // Outwards is measured from the nearest core point, not from a place between two, so
            // the core needs points close together. An empty core would throw.
            Outwards = at => at - core.MinBy(place => Vector3.DistanceSquared(place, at)),
        };
        new Locks
        {
            Count = locks,
            Repeats = 2,
            Look = (g, t) => (Mix(0.6f, 1, Step(0, 0.10f, t)), Step(1, 1 - ends, t)),
            High = high,
            Pointed = 0.5f,
            Uneven = 0.05f,
            Ends = ends,
            Rows = rows,
            Error = error,
            Seams = 0.62f,
        }.Grow(hair, flow);
    }

    /// <summary>A dark tie wound round the knot.</summary>
    static void Band(HairMesh hair, Vector3 centre, Vector3 axis, float size)
    {
        const float thick = 0.0058f,
            wide = 0.0085f;
        // axis must have length 1, or y differs in length from x and the ring turns oval. It must
        // not run along x.
        var x = Vector3.Normalize(Vector3.Cross(axis, Vector3.UnitX));
        var y = Vector3.Cross(axis, x);
        Vector3 Out(float around) => x * Cos(around * Tau) + y * Sin(around * Tau);
        var flow = new Flow(
            Flow.Evenly(7)
                .Select(across =>
                {
                    var (sin, cos) = SinCos(across * Tau);
                    return Flow.Evenly(25)
                        .Select(around =>
                            centre + Out(around) * (size + thick * cos) + axis * (wide * sin)
                        )
                        .ToArray();
                }),
            24
        )
        {
            Outwards = at =>
            {
                // level is the part square to the axis. Going size along it finds the nearest
                // place on the ring's middle line, and the way from there points out of the band.
                var level = at - centre - axis * Vector3.Dot(at - centre, axis);
                return at - centre - Vector3.Normalize(level) * size;
            },
        };
        flow.Volume(
            hair,
            Flow.Evenly(hair.Coarse ? 4 : 7),
            Flow.Evenly(hair.Coarse ? 9 : 25),
            1,
            (g, t) => (0.34f, 1),
            error: 0
        );
    }

    public static void Bun(HairMesh hair, Vector3 knot, float size, float volume)
    {
        DrawnHair.Back(hair, knot, volume);
        new Coil(hair.Scalp, knot, size) { Fine = true }.Grow(hair);
        Wisps(hair);
    }

    /// <summary>Plaits from the nape over the shoulder; side 0 makes one on the left from all of the hair.</summary>
    public static void Braid(HairMesh hair, int side, float end, float thick)
    {
        // Side 1 or -1 starts behind an ear and does not draw the hair back here, so two calls can
        // make a pair.
        var knot = side == 0 ? Scalp.Direction(158, -40) : DrawnHair.BehindEar(side);
        if (side == 0)
            DrawnHair.Back(hair, knot, 0.013f);
        int mirror = side < 0 ? -1 : 1;
        // end is a height, the tip's y, not a length as in Ponytail.
        Vector3 from = hair.Scalp.On(knot, 0.004f),
            shoulder = new(mirror * 0.104f, 1.51f, -0.006f),
            collar = new(mirror * 0.092f, 1.44f, 0.085f),
            tip = new(mirror * 0.078f, end, 0.11f);
        Vector3[] spine = [.. Flow.Evenly(34).Select(t => Bezier(from, shoulder, collar, tip, t))];
        hair.Settle(spine, 0.026f, 5);
        Plait(hair, spine, thick, fine: side == 0);
        // The tuft begins 0.006 above the spine's last point, within the plait, and hangs to 0.056
        // below it. Its radius swells from 0.45 of thick to 0.80 near t = 0.65.
        Bundle(
            hair,
            [
                .. Enumerable
                    .Range(0, 8)
                    .Select(j => spine[^1] + new Vector3(0, 0.006f - 0.062f * j / 7f, 0.002f)),
            ],
            t => thick * (0.45f + 0.35f * Sin(t * 2.4f)),
            5,
            0.002f,
            0.4f,
            0.0008f
        );
    }

    /// <summary>Three strands that swing round each other in a figure of eight.</summary>
    static void Plait(HairMesh hair, Vector3[] spine, float thick, bool fine)
    {
        // Points and turns both follow from length / thick, so the weave keeps its proportions:
        // 0.4 long and 0.02 thick gives 40 points and 12.4 radians, about two rounds. The spine
        // must be at least as long as thick, to give two points.
        float length = 0;
        for (int i = 1; i < spine.Length; i++)
            length += Vector3.Distance(spine[i], spine[i - 1]);
        // drawn tight where it begins, thinner towards its end
        static float Narrow(float t) => (1 - 0.30f * t) * Mix(0.55f, 1, Step(0, 0.14f, t));
        float Radius(float t) => thick * 0.90f * Narrow(t) * Step(1.02f, 0.93f, t);
        var paths = new Vector3[3][];
        for (int strand = 0; strand < 3; strand++)
        {
            var path = paths[strand] = new Vector3[(int)(length / thick * 2)];
            for (int j = 0; j < path.Length; j++)
            {
                float t = j / (path.Length - 1f);
                // front points away from an upright line at z = -0.02, so the plait keeps its flat
                // face turned outwards as it passes over the shoulder.
                Vector3 at = HairMesh.Along(spine, t),
                    along = Vector3.Normalize(
                        HairMesh.Along(spine, t + 0.03f) - HairMesh.Along(spine, t - 0.03f)
                    ),
                    front = Vector3.Normalize(at - new Vector3(0, at.Y, -0.02f)),
                    across = Vector3.Normalize(Vector3.Cross(front, along)),
                    deep = Vector3.Cross(along, across);
                float turn = strand * Tau / 3 + t * length * 0.62f / thick,
                    swing = thick * 0.8f * Narrow(t);
                // Depth swings twice for each swing aside, so strands pass without meeting: at
                // turns of 30 and 150 degrees both are 0.5 swing aside, but one is 0.48 swing in
                // front and the other as far behind.
                path[j] =
                    at + across * (swing * Sin(turn)) + deep * (swing * 0.55f * Sin(2 * turn));
            }
        }
        // The paths must all be filled first, for each tube is measured against the other two. The
        // value is the distance to the nearest strand's surface, below 0 inside it, or the trunk's
        // if that is less.
        foreach (var path in paths)
            hair.Tube(
                path,
                Radius,
                fine ? 9 : 6,
                fine ? 0.0009f : 0.0013f,
                at =>
                    paths
                        .Where(other => other != path)
                        .SelectMany(other =>
                            other.Select(
                                (place, j) =>
                                    Vector3.Distance(place, at) - Radius(j / (other.Length - 1f))
                            )
                        )
                        // what lies on the clothes is never seen
                        .Append(hair.Body.Trunk(hair.Body.Head.FromHead(at)) - 0.011f)
                        .Min()
            );
    }
}
