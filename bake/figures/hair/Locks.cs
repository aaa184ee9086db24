using System.Numerics;
using static System.MathF;
using static Bake.Fields;

namespace Bake;

/// <summary>
/// Locks side by side that make the whole surface of a flow. At the crown they are one smooth cap; on their way down each swells between seams
/// that it shares with its neighbours, so no gap and no cut edge can show. In a crowd the bare surface is enough.
/// </summary>
public sealed record Locks
{
    /// <summary>Enough rows for a way that turns gently.</summary>
    public const int UsualRows = 36;

    public required int Count { get; init; }

    /// <summary>The last are as wide as the first: both halves begin at the same places, and must meet there corner to corner.</summary>
    public bool Mirrored { get; init; }

    /// <summary>How often the picture of strands goes round.</summary>
    public float Repeats { get; init; } = 4;

    /// <summary>How much light a place gets, and how much of its strands are there: 1 all, 0 none.</summary>
    public required Func<float, float, (float Light, float Thick)> Look { get; init; }

    /// <summary>How far their middles stand out.</summary>
    public float High { get; init; } = 0.002f;

    /// <summary>So many corners from the middle of each to its seam: what stands out far must be round.</summary>
    public int Half { get; init; } = 1;

    /// <summary>How round each is lit.</summary>
    public float Relief { get; init; } = 0.65f;

    /// <summary>How much light there is between them.</summary>
    public float Seams { get; init; } = 0.80f;

    /// <summary>How much the roots are lit as the round head is, and not as the slope in which they rise.</summary>
    public float Rooted { get; init; } = 0.5f;

    /// <summary>
    /// The share of their length in which they shine as if they left the line of their roots at a right angle: so both sides of a parting do
    /// alike.
    /// </summary>
    public float Squared { get; init; } = 0.3f;

    /// <summary>The share of their length in which they are one smooth cap.</summary>
    public float Smooth { get; init; } = 0.10f;

    /// <summary>
    /// Where it is tied: it shines almost as if it went there straight. Its ways bend together round the ear, where their light would be a bright
    /// seam.
    /// </summary>
    public Vector3? Tied { get; init; }

    /// <summary>They stand out from the roots on, the wide ones most, as a comb leaves them.</summary>
    public bool Combed { get; init; }

    /// <summary>How much narrower their tips are.</summary>
    public float Pointed { get; init; }

    /// <summary>
    /// So far the outermost reach under their neighbours where they begin to part, in shares of their half width: what lies behind would else
    /// shine through as a row of dots, where the seam is open less than a pixel wide. The others reach a third as far.
    /// </summary>
    public float Overlap { get; init; }

    /// <summary>The share of their length in which they part, each with a length of its own. Nothing shines through their seams above.</summary>
    public float Parted { get; init; } = 0.28f;

    /// <summary>How much longer or shorter than the others one may be, in shares of its length.</summary>
    public float Uneven { get; init; }

    /// <summary>The share of their length in which they thin out.</summary>
    public float Ends { get; init; } = 0.04f;

    /// <summary>Adds dark hair under them. A crowd does without.</summary>
    public Action Lining { get; init; } = () => { };

    /// <summary>Where each share of the locks lies, if not evenly.</summary>
    public Func<float, float> Spread { get; init; } = x => x;

    /// <summary>So many rows there are to choose from. A way that turns sharply needs them close together.</summary>
    public int Rows { get; init; } = UsualRows;

    /// <summary>Rows that lie so close to the line between their neighbours are left out.</summary>
    public float Error { get; init; } = 0.0010f;

    /// <summary>
    /// The share of their length that is the outline of the head. It has more rows there; narrow locks do without corners between their seams.
    /// </summary>
    public float Crown { get; init; }

    /// <summary>How much closer its rows follow the shape.</summary>
    public float Outline { get; init; } = 0.35f;

    /// <summary>So many triangles they may have: rows are left out until they fit, or none can go.</summary>
    public int Most { get; init; } = int.MaxValue;

    /// <summary>
    /// So far corners may lie from the line between others of their column to be left out, as most can on a short way beside long ones. Only for
    /// locks that stay one surface down to their tips: the seams of others would crack.
    /// </summary>
    public float Slack { get; init; }

    /// <summary>
    /// How much hair there is at this share of the way from a parting. Both sides meet in it: a line of bare skin would be thinner than a pixel
    /// from some steps away, and a row of dots; much thinner roots would be stitches in black hair.
    /// </summary>
    public static float FromParting(float t) => Mix(0.76f, 1, Step(0, 0.015f, t));

    public void Grow(HairMesh hair, Flow flow)
    {
        if (hair.Coarse)
            flow.Volume(
                hair,
                Flow.Evenly(25),
                Flow.Evenly(15),
                Repeats,
                (g, t) => (Look(g, t).Light, t < 1 ? 1 : 0.3f),
                // the few corners of a head in a crowd come through thinner hair
                0.0045f,
                0.0045f
            );
        else
            GrowEach(hair, flow);
    }

    void GrowEach(HairMesh hair, Flow flow)
    {
        float[] borders = new float[Count + 1],
            phases = new float[Count + 1];
        for (int i = 0; i <= Count; i++)
        {
            borders[i] = Spread((i + (i % Count == 0 ? 0 : hair.Random(-0.28f, 0.28f))) / Count);
            phases[i] = hair.Random(0, Tau);
            if (Mirrored && i > Count / 2)
                borders[i] = 1 - borders[Count - i];
        }
        if (Mirrored)
            borders[Count / 2] = 0.5f;
        float Border(int i, float t) =>
            borders[i]
            + (i % Count == 0 ? 0 : 0.30f / Count * Sin(phases[i] + 3 * t) * Step(0.1f, 0.6f, t));
        float[] kept = Kept((i, t) => flow.At(Border(i, t), t));
        Lining();
        for (int i = 0; i < Count; i++)
            AddLock(
                hair,
                flow,
                kept,
                t => Border(i, t),
                t => Border(i + 1, t),
                Min(i, Count - 1 - i) < 3 ? Overlap : 0.3f * Overlap,
                // over the forehead all corners are needed: it is the outline from aside, and short hair would come through
                Half > 1
                || Min(i, Count - 1 - i) < 3
                    ? 0
                    : kept.Count(s => s <= Crown)
            );
    }

    /// <summary>The same rows for all, or their seams would crack.</summary>
    /// <param name="at">A place on one of the seams.</param>
    float[] Kept(Func<int, float, Vector3> at)
    {
        float Down(int row) => (1 - Ends) * row / (Rows - 1);
        int crown = (int)Round(Crown / (1 - Ends) * (Rows - 1));
        IEnumerable<float> Lines(int from, int to, float error) =>
            Sparse
                .Lines(to - from + 1, Count + 1, (j, i) => at(i, Down(from + j)), error)
                .Select(j => Down(from + j));
        for (float error = Error; ; error *= 1.1f)
        {
            float[] above = crown > 0 ? [.. Lines(0, crown, Outline * error)] : [0],
                below = [.. Lines(crown, Rows - 1, error).Skip(1), 1];
            if (
                4 * Half * Count * (below.Length + above.Length / (Half > 1 ? 1 : 2)) <= Most
                || error > Sparse.Longest // no row is left out for more
            )
                return [.. above, .. below];
        }
    }

    void AddLock(
        HairMesh hair,
        Flow flow,
        float[] rows,
        Func<float, float> left,
        Func<float, float> right,
        float overlap,
        int smooth
    )
    {
        float parting = 1 - Parted,
            end = 1 + Uneven * hair.Random(-1, 1),
            tone = hair.Random(0.92f, 1),
            wide = Count * (right(0.5f) - left(0.5f)),
            // narrow ones beside the face are flatter, or light would make stripes of them
            size = Combed ? 0.7f * wide : Min(1, wide * wide),
            swell = High * hair.Random(0.7f, 1.2f) * size,
            tip = Pointed * hair.Random(0.3f, 1.7f);
        // so many corners from the middle to a seam: what stands out that early must be round
        int half = Combed ? 2 : Half,
            first = hair.Strands.Vertices.Count;
        foreach (float s in rows)
        {
            float t = s <= parting ? s : Mix(parting, end, (s - parting) / Parted),
                relief = Combed ? Step(0, 0.16f, t) : Step(Smooth, Smooth + 0.40f, t),
                narrow =
                    tip * Pow(Step(parting, 1.05f, s), 2f)
                    - overlap * Step(parting, parting + 0.05f, s),
                middle = (left(t) + right(t)) / 2;
            for (int k = -half; k <= half; k++)
            {
                float x = k / (float)half,
                    // counted from the seam, where neighbours' corners must be the very same
                    g = Mix(x < 0 ? left(t) : right(t), middle, 1 - Abs(x) * (1 - narrow));
                Vector3 at = flow.At(g, t),
                    normal = flow.Normal(g, t);
                var (light, thick) = Look(g, s);
                // where it thins out behind, it lies flat on what is below
                float raised = Combed ? relief * Mix(1, thick, Step(0.2f, 0.5f, t)) : relief;
                var lit = Vector3.Normalize(
                    normal
                        + (Mix(Rooted, 0.5f, Step(0.05f, 0.45f, t)) + Rim(g, t))
                            * Vector3.Normalize(flow.Outwards(at))
                        + flow.Across(g, t) * (x * Relief * raised * size)
                );
                var along = Tied is { } knot
                    ? Vector3.Lerp(flow.Along(g, t), Vector3.Normalize(knot - at), 0.6f)
                    : Shining(flow, g, t);
                hair.Strands.Add(
                    hair.Corner(
                        at
                            + normal
                                * ((1 - x * x) * swell * raised * (1 - 0.6f * Step(0.7f, 1, s))),
                        lit,
                        Vector3.Normalize(along - lit * Vector3.Dot(along, lit)),
                        new(Repeats * g, Mix(0.14f, 0.86f, t)),
                        light * Mix(1, Mix(tone, Seams, x * x), raised),
                        thick: thick
                    )
                );
            }
        }
        if (Slack > 0)
            hair.SparseGrid(first, rows.Length, 2 * half + 1, Slack, rows.Count(s => s < 0.1f));
        else
            hair.SmoothGrid(first, rows.Length, 2 * half + 1, smooth);
    }

    /// <summary>
    /// Beside the face, where hair rises steeply from the skin, it is lit as the round head is: its narrow locks would have dark creases between
    /// them.
    /// </summary>
    float Rim(float g, float t) =>
        Mirrored ? 3 * Step(0.14f, 0.04f, Min(g, 1 - g)) * Step(0.85f, 0.6f, t) : 0;

    /// <summary>The way along the strands that their shine follows.</summary>
    Vector3 Shining(Flow flow, float g, float t)
    {
        var along = flow.Along(g, t);
        if (t >= Squared)
            return along;
        var straight = Vector3.Cross(
            flow.Across(g, 0),
            Vector3.Normalize(flow.Outwards(flow.At(g, 0)))
        );
        straight *= Sign(Vector3.Dot(straight, along));
        return Vector3.Normalize(Vector3.Lerp(straight, along, Step(0, Squared, t)));
    }
}
