using System.Numerics;
using static System.MathF;
using static Bake.Fields;

namespace Bake;

/// <summary>Locks that lie smooth over the head, and are wound to corkscrews from the height of the eyes on.</summary>
/// <param name="flow">Where the hair goes, from the parting to the tips.</param>
/// <param name="radius">Of one curl.</param>
/// <param name="look">How much light a place gets, and how much of its strands are there.</param>
sealed class Ringlets(
    HairMesh hair,
    Flow flow,
    float radius,
    Func<float, float, (float Light, float Thick)> look
)
{
    const int Count = 18;

    public void Grow()
    {
        float[] borders =
        [
            .. Enumerable
                .Range(0, Count + 1)
                .Select(i => (i + (i % Count == 0 ? 0 : hair.Random(-0.2f, 0.2f))) / Count),
        ];
        for (int i = 0; i < Count; i++)
            Grow(borders[i], borders[i + 1]);
        // dark hair closes the gaps between them
        flow.Volume(
            hair,
            Flow.Evenly(13, 0.05f, 0.95f),
            Flow.Evenly(7, 0.30f, 0.96f),
            4,
            (g, t) => (Mix(0.8f, 0.4f, Step(0.3f, 0.6f, t)), Step(1, 0.85f, t)),
            -0.009f,
            0.003f
        );
    }

    /// <summary>
    /// One lock, and the outer half of the curl that it becomes: turns swell and sink aslant, and the grooves between them are dark. The inner
    /// half is never seen.
    /// </summary>
    void Grow(float left, float right)
    {
        const int turn = 4; // rows to a turn
        float middle = (left + right) / 2,
            begin = Hanging(middle),
            end = hair.Random(0.96f, 1.04f),
            start = hair.Random(0, Tau),
            pitch = Max(radius, 0.009f) * hair.Random(2.9f, 3.5f),
            tone = hair.Random(0.90f, 1),
            length = Vector3.Distance(flow.At(middle, begin), flow.At(middle, end));
        int way = middle < 0.5f ? 1 : -1,
            first = hair.Strands.Vertices.Count;
        float[] rows =
        [
            .. Enumerable.Range(0, 9).Select(j => begin * Pow(j / 9f, 1.2f)),
            .. Flow.Evenly((int)(length / pitch * turn) + 2, begin, end),
        ];
        foreach (var (j, t) in rows.Index())
        {
            float down = Max(0, (t - begin) / (end - begin)),
                wound = Step(0, 0.22f, down),
                half = Vector3.Distance(flow.At(left, t), flow.At(right, t)) / 2,
                size =
                    Math.Clamp(half * 1.1f, radius * 0.75f, radius * 1.3f)
                    * (1 - 0.40f * down * down * down);
            Vector3 along = flow.Along(middle, t),
                normal = flow.Normal(middle, t),
                across = flow.Across(middle, t),
                // the whole curl swings a little too
                core =
                    flow.At(middle, t)
                    + across * (0.004f * Sin(start + down * 9))
                    - normal * (size * 0.15f);
            foreach (var (k, g) in ((int, float)[])[(-1, left), (0, middle), (1, right)])
            {
                var (sin, cos) = SinCos(k * 1.8f);
                var (slope, swell) = SinCos(start + j * Tau / turn - way * k * 1.7f);
                var away = normal * cos + across * sin;
                // each has rows of its own: their edges lie under their neighbours, or light would shine through
                float under = Abs(k) * Step(0, 0.08f, t);
                var at =
                    flow.At(g + k * under * 0.06f * (right - left), t) - normal * (under * 0.0008f);
                var smooth = flow.Normal(g, t) + 0.5f * Vector3.Normalize(flow.Outwards(at));
                float groove = Mix(1, 0.45f, Step(0.6f, -0.9f, swell)) * (k == 0 ? 1 : 0.8f);
                var (light, thick) = look(g, t);
                hair.Strands.Add(
                    hair.Corner(
                        Vector3.Lerp(at, core + away * (size * (1 + 0.25f * swell)), wound),
                        Vector3.Normalize(
                            Vector3.Lerp(smooth, away + along * (0.30f * slope), wound)
                        ),
                        Vector3.Normalize(along + across * (way * 0.3f * wound)),
                        new(4 * g, Mix(0.14f, 0.86f, t)),
                        light * Mix(1, tone * groove, wound),
                        thick: thick * Step(1.02f, 0.90f, down)
                    )
                );
            }
        }
        hair.Strands.Grid(first, rows.Length, 3);
    }

    /// <summary>The share of a way from which on hair hangs. What lies over the ear goes back first.</summary>
    float Hanging(float g)
    {
        float high = hair.Random(1.69f, 1.73f),
            t = 0.1f;
        while (t < 0.8f && (flow.At(g, t).Y > high || flow.Along(g, t).Y > -0.8f))
            t += 0.01f;
        return t;
    }
}
