using System.Numerics;
using static System.MathF;
using static Bake.Fields;

namespace Bake;

/// <summary>
/// The ways of hair from root to tip, side by side: one smooth field from which every layer of it is taken, so that layers neither cross nor
/// leave a hole. In head space.
/// </summary>
public sealed class Flow
{
    readonly Vector3[][] ways;

    /// <summary>The last way is the first one again, as on a bundle of hair or round the whole hair line.</summary>
    readonly bool closed;

    /// <summary>From what the hair lies on to one of its places. It lies on the head where nothing else is said.</summary>
    public Func<Vector3, Vector3> Outwards { get; init; } = HairMesh.Outwards;

    /// <summary>It lies on the head everywhere, and never turns away from it as hair does that hangs.</summary>
    public bool Close { get; init; }

    /// <param name="guides">From one end of the hair to the other; each from root to tip.</param>
    /// <param name="steps">So many even steps each is cut into.</param>
    /// <param name="calm">How often neighbours are evened out below the head, where each was laid on the body by itself.</param>
    public Flow(IEnumerable<Vector3[]> guides, int steps = 40, int calm = 0)
    {
        ways = [.. guides.Select(guide => Even(guide, steps))];
        closed = Vector3.Distance(ways[0][steps / 2], ways[^1][steps / 2]) < 1e-5f;
        for (int round = 0; round < calm; round++)
        {
            var before = Array.ConvertAll(ways, way => (Vector3[])way.Clone());
            for (int i = 1; i < ways.Length - 1; i++)
            for (int j = 0; j <= steps; j++)
            {
                Vector3 one = before[i - 1][j],
                    other = before[i + 1][j];
                // where they part before and behind a shoulder, their middle lies in it
                ways[i][j] = Vector3.Lerp(
                    before[i][j],
                    (one + other) / 2,
                    0.5f
                        * Step(0.35f, 0.6f, j / (float)steps)
                        * Step(0.14f, 0.09f, Vector3.Distance(one, other))
                );
            }
        }
    }

    /// <summary>The same line in steps of equal length.</summary>
    public static Vector3[] Even(Vector3[] path, int steps)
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
        float f = (closed ? g - Floor(g) : Math.Clamp(g, 0, 1)) * (ways.Length - 1);
        int i = Math.Min((int)f, ways.Length - 2);
        f -= i;
        return Bend(On(Way(i - 1), t), On(ways[i], t), On(ways[i + 1], t), On(Way(i + 2), t), f);
    }

    Vector3[] Way(int i)
    {
        int last = ways.Length - 1;
        return ways[closed ? (i + last) % last : Math.Clamp(i, 0, last)];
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
        var across = At(g + reach, t) - At(g - reach, t);
        return across.LengthSquared() < 1e-10f
            ? Vector3.Normalize(Vector3.Cross(Outwards(At(g, t)), Along(g, t)))
            : Vector3.Normalize(across);
    }

    /// <summary>Out of the volume.</summary>
    public Vector3 Normal(float g, float t)
    {
        var away = Vector3.Normalize(Outwards(At(g, t)));
        var normal = Vector3.Cross(Across(g, t), Along(g, t));
        if (normal.LengthSquared() < 1e-6f)
            return away;
        normal = Vector3.Normalize(normal) * Side;
        float outwards = Vector3.Dot(normal, away);
        // over the ear, ways that lie close to the head cross, and have no side of their own
        if (Close)
            return Vector3.Normalize(Vector3.Lerp(away, normal, Step(0.5f, 0.85f, outwards)));
        // roots can lie the other way round where a parting ends
        return outwards < -0.68f ? -normal : normal;
    }

    /// <summary>
    /// On which side of the surface its outside is, judged by all of it: hair that turns in to the cheek faces the head, and would else break
    /// where it begins to.
    /// </summary>
    float Side =>
        side ??= Sign(
            (
                from g in Evenly(12, 0.04f, 0.96f)
                from t in Evenly(6, 0.15f, 0.85f)
                select Vector3.Dot(
                    Vector3.Cross(Across(g, t), Along(g, t)),
                    Vector3.Normalize(Outwards(At(g, t)))
                )
            ).Sum()
        );

    float? side;

    /// <summary>Spreads columns so that they lie as far apart wherever ways fan out, and none makes a corner in the outline.</summary>
    public Func<float, float> Evened()
    {
        const int parts = 100;
        float[] sums = new float[parts + 1];
        for (int i = 0; i < parts; i++)
            sums[i + 1] =
                sums[i]
                + Evenly(8, 0.15f, 0.85f)
                    .Max(t => Vector3.Distance(At(i / (float)parts, t), At((i + 1f) / parts, t)));
        return share =>
        {
            float sum = share * sums[^1];
            int i = Math.Clamp(Array.FindLastIndex(sums, s => s <= sum), 0, parts - 1);
            return (i + (sum - sums[i]) / (sums[i + 1] - sums[i])) / parts;
        };
    }

    /// <summary>So many numbers from one to another, at even distances.</summary>
    public static float[] Evenly(int count, float from = 0, float to = 1) =>
        [.. Enumerable.Range(0, count).Select(i => Mix(from, to, i / (count - 1f)))];

    /// <summary>The closed volume.</summary>
    /// <param name="columns">Where its columns lie.</param>
    /// <param name="look">The light of a place, and how much of its strands are there: 1 all, 0 none.</param>
    /// <param name="lift">How far it lies outside of the ways.</param>
    /// <param name="tips">The share of that which is left at their tips.</param>
    /// <param name="lit">How all of it lies for the light, if not as it does.</param>
    public void Volume(
        HairMesh hair,
        float[] columns,
        float[] rows,
        float repeats,
        Func<float, float, (float Light, float Thick)> look,
        float lift = 0,
        float error = 0.0007f,
        float tips = 1,
        (Vector3 Normal, Vector3 Along)? lit = null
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
                    at + normal * (lift * Mix(1, tips, Step(0.85f, 1, t))),
                    lit?.Normal
                        ?? Vector3.Normalize(normal + 0.5f * Vector3.Normalize(Outwards(at))),
                    lit?.Along ?? Along(g, t),
                    new(repeats * g, Mix(0.14f, 0.86f, t)),
                    light,
                    thick: thick
                )
            );
        }
        hair.Strands.Grid(first, across.Length, down.Length);
    }
}
