using System.Numerics;
using static System.MathF;
using static Bake.Fields;

namespace Bake;

/// <summary>Locks that lie smooth over the head, and are wound to corkscrews from the height of the eyes on.</summary>
/// <param name="flow">Where the hair goes, from the parting to the tips.</param>
/// <param name="radius">Of one curl.</param>
/// <param name="light">How much of it a place gets.</param>
sealed class Ringlets(HairMesh hair, Flow flow, float radius, Func<float, float, float> light)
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
        // those behind first, or soft tips before them would hide them
        foreach (int i in Enumerable.Range(0, Count).OrderBy(i => Abs(i - (Count - 1) / 2f)))
            Grow(borders[i], borders[i + 1]);
        // dark hair closes the gaps between them: last, so that its soft end hides none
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

    /// <summary>The outer half of a curl: its turns swell and sink aslant, and the grooves between them are dark. The inner half is never seen.</summary>
    void Grow(float left, float right)
    {
        const int turn = 4; // rows to a turn
        float middle = (left + right) / 2,
            high = hair.Random(1.69f, 1.73f),
            wind = 0.1f;
        // hair over the ear goes back before it hangs
        while (
            wind < 0.8f && (flow.At(middle, wind).Y > high || flow.Along(middle, wind).Y > -0.8f)
        )
            wind += 0.01f;
        float end = hair.Random(0.96f, 1.04f),
            start = hair.Random(0, Tau),
            pitch = Max(radius, 0.006f) * hair.Random(2.9f, 3.5f),
            tone = hair.Random(0.90f, 1);
        int way = middle < 0.5f ? 1 : -1,
            turns =
                (int)(Vector3.Distance(flow.At(middle, wind), flow.At(middle, end)) / pitch * turn),
            first = hair.Strands.Vertices.Count;
        float[] rows =
        [
            .. Enumerable.Range(0, 11).Select(j => wind * Pow(j / 11f, 1.2f)),
            .. Enumerable.Range(0, turns + 1).Select(j => Mix(wind, end, j / (float)turns)),
        ];
        foreach (var (j, t) in rows.Index())
        {
            float s = Max(0, (t - wind) / (end - wind)),
                wound = Step(0, 0.22f, s),
                wide = Vector3.Distance(flow.At(left, t), flow.At(right, t)) / 2,
                size =
                    Math.Clamp(wide * 1.1f, radius * 0.75f, radius * 1.3f)
                    * (1 - 0.40f * s * s * s);
            Vector3 along = flow.Along(middle, t),
                normal = flow.Normal(middle, t),
                across = flow.Across(middle, t),
                // the whole curl swings a little too
                core =
                    flow.At(middle, t)
                    + across * (0.004f * Sin(start + s * 9))
                    - normal * (size * 0.15f);
            for (int k = -1; k <= 1; k++)
            {
                float g = Mix(middle, k < 0 ? left : right, Abs(k));
                var (sin, cos) = SinCos(k * 1.8f);
                var (slope, swell) = SinCos(start + j * Tau / turn - way * k * 1.7f);
                var away = normal * cos + across * sin;
                var flat = flow.Normal(g, t);
                hair.Strands.Add(
                    hair.Corner(
                        Vector3.Lerp(
                            flow.At(g, t) + flat * (k == 0 ? 0.0015f * Step(0, 0.3f, t) : 0),
                            core + away * (size * (1 + 0.25f * swell)),
                            wound
                        ),
                        Vector3.Normalize(
                            Vector3.Lerp(
                                flat + 0.5f * Vector3.Normalize(HairMesh.Outwards(flow.At(g, t))),
                                away + along * (0.40f * slope),
                                wound
                            )
                        ),
                        Vector3.Normalize(along + across * (way * 0.6f * wound)),
                        new(4 * g, Mix(0.14f, 0.86f, t)),
                        light(g, t)
                            * Mix(
                                1,
                                tone
                                    * Mix(1, 0.36f, Step(0.6f, -0.9f, swell))
                                    * (k == 0 ? 1 : 0.8f),
                                wound
                            ),
                        thick: Step(1.02f, 0.90f, s)
                    )
                );
            }
        }
        hair.Strands.Grid(first, rows.Length, 3);
    }
}
