using System.Numerics;
using static System.MathF;
using static Bake.Fields;

namespace Bake;

/// <summary>A bun: one broad strand wound round a ball from the head to its top. Each turn begins where the one below it ends, so no gap can show.</summary>
sealed class Coil
{
    /// <summary>The turn in which it comes out of the hair below, and the last one, which ends on top.</summary>
    const float First = 0.5f,
        Last = 4;

    /// <summary>Places across the strand: it bends most beside its neighbours.</summary>
    static readonly float[] across = [0, 0.08f, 0.28f, 0.5f, 0.72f, 0.92f, 1],
        more = [0, 0.05f, 0.16f, 0.32f, 0.5f, 0.68f, 0.84f, 0.95f, 1];

    /// <summary>It is rounder. A head with two buns has no triangles for that.</summary>
    public bool Fine { get; init; }

    readonly Vector3 centre,
        x,
        y,
        top;
    readonly float size;

    /// <param name="knot">The direction in which it sits on the head.</param>
    /// <param name="size">Its radius.</param>
    public Coil(Scalp scalp, Vector3 knot, float size)
    {
        this.size = size;
        top = knot;
        centre = scalp.On(knot, size * 0.42f);
        // it begins behind, and two of them are wound like mirrors
        int side = knot.X < 0 ? -1 : 1;
        x = Vector3.Normalize(
            Vector3.Cross(Vector3.UnitY, knot) * side + new Vector3(0, 0, -1e-3f)
        );
        y = Vector3.Cross(knot, x) * side;
    }

    public void Grow(HairMesh hair)
    {
        int around = hair.Coarse ? 8
            : Fine ? 30
            : 22,
            first = hair.Strands.Vertices.Count;
        float[] places =
            hair.Coarse ? [0, 0.5f, 1]
            : Fine ? more
            : across;
        // a whole number of them to a turn, so that edges meet corner to corner
        float[] turns = Flow.Evenly((int)((Last - First) * around) + 1, First, Last);
        foreach (float turn in turns)
        foreach (float aside in places)
            hair.Strands.Add(Corner(hair, turn, aside));
        hair.Strands.Grid(first, turns.Length, places.Length);
    }

    /// <param name="aside">0 at its lower edge, 1 at its upper one.</param>
    Vertex Corner(HairMesh hair, float turn, float aside)
    {
        const float near = 0.01f;
        var (sin, cos) = SinCos(turn * Tau);
        Vector3 along = y * cos - x * sin,
            up = At(turn, Min(1, aside + near)) - At(turn, Max(0, aside - near)),
            at = At(turn, aside),
            away = Vector3.Normalize(at - centre),
            normal = Vector3.Cross(along, up);
        // at the top both edges meet
        normal = normal.LengthSquared() < 1e-12f ? away : Vector3.Normalize(normal);
        if (Vector3.Dot(normal, away) < 0)
            normal = -normal;
        return hair.Corner(
            at,
            Vector3.Normalize(normal + 0.4f * away),
            along,
            new(0.8f * aside, Mix(0.14f, 0.86f, turn / Last)),
            // dark between the turns
            Mix(0.55f, 1, Sqrt(4 * aside * (1 - aside)))
        );
    }

    Vector3 At(float turn, float aside)
    {
        // in degrees above the ball's middle
        static float Edge(float turn) => Mix(-62, 90, Math.Clamp((turn - 1) / (Last - 1), 0, 1));
        float lower = Edge(turn),
            upper = Edge(turn + 1);
        var (high, far) = SinCos(Mix(lower, upper, aside) * PI / 180);
        var (sin, cos) = SinCos(turn * Tau);
        return centre
            + ((x * cos + y * sin) * far + top * (0.92f * high))
                * (size * (0.94f + 0.007f * (upper - lower) * aside * (1 - aside)));
    }
}
