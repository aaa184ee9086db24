using System.Numerics;
using static System.MathF;
using static Bake.Fields;

namespace Bake;

/// <summary>
/// The ways of a head of hair, side by side: one smooth field from which every layer is taken. First the closed volume, then broad locks that
/// swell out of it, then thin strands that leave it. In head space.
/// </summary>
public sealed class Flow
{
    readonly Vector3[][] ways;

    /// <param name="guides">From one end of the hair to the other; each from root to tip.</param>
    /// <param name="steps">So many even steps each is cut into.</param>
    /// <param name="calm">How often neighbours are evened out below the head, where each was laid on the body by itself.</param>
    public Flow(IEnumerable<Vector3[]> guides, int steps = 40, int calm = 0)
    {
        ways = [.. guides.Select(guide => Even(guide, steps))];
        for (int round = 0; round < calm; round++)
        {
            var before = Array.ConvertAll(ways, way => (Vector3[])way.Clone());
            for (int i = 1; i < ways.Length - 1; i++)
            for (int j = 0; j <= steps; j++)
                ways[i][j] = Vector3.Lerp(
                    before[i][j],
                    (before[i - 1][j] + before[i + 1][j]) / 2,
                    0.5f * Step(0.35f, 0.6f, j / (float)steps)
                );
        }
    }

    static Vector3[] Even(Vector3[] path, int steps)
    {
        float[] lengths = new float[path.Length];
        for (int j = 1; j < path.Length; j++)
            lengths[j] = lengths[j - 1] + Vector3.Distance(path[j], path[j - 1]);
        var even = new Vector3[steps + 1];
        for (int j = 0, i = 0; j <= steps; j++)
        {
            float at = lengths[^1] * j / steps;
            while (i < path.Length - 2 && lengths[i + 1] < at)
                i++;
            even[j] = Vector3.Lerp(
                path[i],
                path[i + 1],
                Math.Clamp((at - lengths[i]) / Max(lengths[i + 1] - lengths[i], 1e-6f), 0, 1)
            );
        }
        return even;
    }

    /// <summary>A place of the volume's surface.</summary>
    /// <param name="g">0 the first way, 1 the last.</param>
    /// <param name="t">0 the root, 1 the tip; a little beyond it goes straight on.</param>
    public Vector3 At(float g, float t)
    {
        float f = Math.Clamp(g, 0, 1) * (ways.Length - 1);
        int i = Math.Min((int)f, ways.Length - 2);
        f -= i;
        Vector3 a = On(ways[Math.Max(0, i - 1)], t),
            b = On(ways[i], t),
            c = On(ways[i + 1], t),
            d = On(ways[Math.Min(ways.Length - 1, i + 2)], t);
        return b + 0.5f * f * (c - a + f * (2 * a - 5 * b + 4 * c - d + f * (3 * (b - c) + d - a)));
    }

    static Vector3 On(Vector3[] way, float t)
    {
        float f = t * (way.Length - 1);
        int i = Math.Clamp((int)f, 0, way.Length - 2);
        return way[i] + (way[i + 1] - way[i]) * (f - i);
    }

    public Vector3 Along(float g, float t) =>
        Vector3.Normalize(At(g, t + 0.02f) - At(g, Max(0, t - 0.02f)) + new Vector3(0, -1e-6f, 0));

    public Vector3 Across(float g, float t, float reach = 0.02f)
    {
        var across = At(Min(1, g + reach), t) - At(Max(0, g - reach), t);
        return across.LengthSquared() < 1e-10f
            ? Vector3.Normalize(Vector3.Cross(HairMesh.Outwards(At(g, t)), Along(g, t)))
            : Vector3.Normalize(across);
    }

    /// <summary>Out of the volume.</summary>
    public Vector3 Normal(float g, float t)
    {
        var away = Vector3.Normalize(HairMesh.Outwards(At(g, t)));
        var normal = Vector3.Cross(Across(g, t), Along(g, t));
        if (normal.LengthSquared() < 1e-6f)
            return away;
        normal = Vector3.Normalize(normal);
        return Vector3.Dot(normal, away) < 0 ? -normal : normal;
    }

    /// <summary>The closed volume.</summary>
    /// <param name="columns">Where its columns lie.</param>
    /// <param name="light">Of a place, and how much of its strands are there: 1 all, 0 none.</param>
    public void Volume(
        HairMesh hair,
        float[] columns,
        float[] rows,
        float repeats,
        Func<float, float, (float Light, float Thick)> look,
        float lift = 0,
        float error = 0.0007f
    )
    {
        var points = new Vector3[columns.Length, rows.Length];
        for (int i = 0; i < columns.Length; i++)
        for (int j = 0; j < rows.Length; j++)
            points[i, j] = At(columns[i], rows[j]);
        var (across, down) = Sparse.Grid(points, error);
        int first = hair.Strands.Vertices.Count;
        foreach (float g in across.Select(i => columns[i]))
        foreach (float t in down.Select(j => rows[j]))
        {
            var normal = Normal(g, t);
            var at = At(g, t);
            var (light, thick) = look(g, t);
            hair.Strands.Add(
                hair.Corner(
                    at + normal * lift,
                    Vector3.Normalize(normal + 0.5f * Vector3.Normalize(HairMesh.Outwards(at))),
                    Along(g, t),
                    new(repeats * g, Mix(0.14f, 0.86f, t)),
                    light,
                    thick: thick
                )
            );
        }
        hair.Strands.Grid(first, across.Length, down.Length);
    }

    /// <summary>
    /// Locks side by side that make the whole surface. At the crown they are one smooth cap; on their way down each swells between seams that it
    /// shares with its neighbours, so no gap and no cut edge can show.
    /// </summary>
    /// <param name="look">How much light a place gets, and how much of its strands are there: 1 all, 0 none.</param>
    /// <param name="high">How far their middles stand out.</param>
    /// <param name="pointed">How much narrower their tips are.</param>
    /// <param name="uneven">How much longer or shorter than the others one may be, in shares of its length.</param>
    /// <param name="ends">The share of their length in which they thin out.</param>
    /// <param name="order">What lies behind comes first, or soft ends before it would hide it.</param>
    /// <param name="spread">Where each share of the locks lies, if not evenly.</param>
    /// <returns>Where the triangles of locks from the order 0 on begin.</returns>
    public int Locks(
        HairMesh hair,
        int count,
        int rows,
        float repeats,
        Func<float, float, (float Light, float Thick)> look,
        float high,
        float pointed,
        float uneven,
        Func<float, float> order,
        float ends,
        float error = 0.0010f,
        Func<float, float>? spread = null
    )
    {
        const float even = 0.8f; // from here on each has a length of its own
        float[] borders = new float[count + 1],
            phases = new float[count + 1];
        for (int i = 0; i <= count; i++)
        {
            borders[i] = (spread ?? (x => x))(
                (i + (i % count == 0 ? 0 : hair.Random(-0.28f, 0.28f))) / count
            );
            phases[i] = hair.Random(0, Tau);
        }
        float Border(int i, float t) =>
            borders[i]
            + (i % count == 0 ? 0 : 0.30f / count * Sin(phases[i] + 3 * t) * Step(0.1f, 0.6f, t));
        // the same rows for all, or their seams would crack
        int[] kept = Sparse.Lines(
            rows,
            count + 1,
            (j, i) => At(Border(i, j / (rows - 1f)), j / (rows - 1f)),
            error
        );
        int front = -1;
        foreach (
            int i in Enumerable
                .Range(0, count)
                .OrderBy(i => order((borders[i] + borders[i + 1]) / 2))
        )
        {
            if (front < 0 && order((borders[i] + borders[i + 1]) / 2) >= 0)
                front = hair.Strands.Triangles.Count;
            float end = 1 + uneven * hair.Random(-1, 1),
                tone = hair.Random(0.92f, 1),
                swell = high * hair.Random(0.7f, 1.2f),
                tip = pointed * hair.Random(0.3f, 1.7f);
            int first = hair.Strands.Vertices.Count;
            foreach (float s in kept.Select(j => (1 - ends) * j / (rows - 1f)).Append(1))
            {
                float t = s < even ? s : Mix(even, end, (s - even) / (1 - even)),
                    relief = Step(0.10f, 0.50f, t),
                    narrow = tip * Pow(Step(0.72f, 1.05f, s), 1.3f),
                    left = Border(i, t),
                    right = Border(i + 1, t),
                    middle = (left + right) / 2;
                for (int k = -1; k <= 1; k++)
                {
                    float g = k == 0 ? middle : Mix(k < 0 ? left : right, middle, narrow);
                    Vector3 at = At(g, t),
                        normal = Normal(g, t),
                        across = Across(g, t);
                    var (light, thick) = look(g, s);
                    hair.Strands.Add(
                        hair.Corner(
                            at
                                + normal
                                    * (k == 0 ? swell * relief * (1 - 0.6f * Step(0.7f, 1, s)) : 0),
                            Vector3.Normalize(
                                normal
                                    + 0.5f * Vector3.Normalize(HairMesh.Outwards(at))
                                    + across * (k * 0.65f * relief)
                            ),
                            Along(g, t),
                            new(repeats * g, Mix(0.14f, 0.86f, t)),
                            light * Mix(1, k == 0 ? tone : 0.80f, relief),
                            thick: thick
                        )
                    );
                }
            }
            hair.Strands.Grid(first, kept.Length + 1, 3);
        }
        return front < 0 ? hair.Strands.Triangles.Count : front;
    }
}
