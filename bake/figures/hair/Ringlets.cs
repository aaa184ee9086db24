using System.Numerics;
using static System.MathF;
using static Bake.Fields;

namespace Bake;

/// <summary>Hair that lies smooth over the head, and hangs from the height of the eyes on in whole corkscrews.</summary>
/// <param name="flow">Where the hair goes, from the parting to the tips.</param>
/// <param name="radius">Of one curl.</param>
/// <param name="look">How much light a place gets, and how much of its strands are there.</param>
/// <param name="spread">Where each share of the locks over the head lies.</param>
sealed class Ringlets(
    HairMesh hair,
    Flow flow,
    float radius,
    Func<float, float, (float Light, float Thick)> look,
    Func<float, float> spread
)
{
    const int Count = 13;

    /// <summary>More rows to a curl would be too many triangles.</summary>
    const int Most = 27;

    public void Grow()
    {
        // dark hair closes the gaps between the curls
        flow.Volume(
            hair,
            Flow.Evenly(13, 0.03f, 0.97f),
            Flow.Evenly(8, 0.22f, 0.96f),
            4,
            (g, t) =>
                (
                    Mix(0.8f, 0.5f, Step(0.3f, 0.6f, t)),
                    // beside the face one sees past the curls to its end
                    Max(
                        Step(0.84f, 0.66f, t),
                        Step(0.46f, 0.38f, Abs(g - 0.5f)) * Step(0.97f, 0.89f, t)
                    )
                ),
            -0.006f,
            0.003f
        );
        for (int i = 0; i < Count; i++)
            Curl((i + 0.5f) / Count, i % 2 == 0);
        Cap();
    }

    /// <summary>The smooth hair, which thins out over the locks that become curls.</summary>
    void Cap()
    {
        const int guides = 29,
            steps = 20;
        float End(float g) => Min(1, Hanging(g) + 0.06f);
        new Locks
        {
            Count = 14,
            Look = (g, t) =>
            {
                var (light, thick) = look(g, t * End(g));
                return (light, thick * Step(1, 0.82f, t));
            },
            Rooted = 6,
            Smooth = 0.45f,
            Spread = spread,
            High = 0.003f,
            Parted = 0.18f,
            Ends = 0.18f,
            Error = 0.0008f,
        }.Grow(
            hair,
            new(
                Flow.Evenly(guides)
                    .Select(g =>
                        Flow.Evenly(steps, 0, End(g)).Select(t => flow.At(g, t)).ToArray()
                    ),
                steps
            )
        );
    }

    /// <summary>
    /// A lock of the smooth hair that becomes a thick strand, and winds round the way of its hair. It becomes thin towards its tip, where its
    /// hairs end one after another.
    /// </summary>
    /// <param name="above">It lies over its neighbours.</param>
    void Curl(float g, bool above)
    {
        // the inner side is only seen beside the face
        float[] around = g is < 0.1f or > 0.9f
            ? Flow.Evenly(6, -PI, PI)
            : Flow.Evenly(4, -2.0f, 2.0f);
        float hanging = Hanging(g),
            begin = hanging - 0.08f,
            end = hair.Random(0.95f, 1.04f),
            start = hair.Random(0, Tau),
            tone = hair.Random(0.88f, 1),
            length = Vector3.Distance(flow.At(g, begin), flow.At(g, end)),
            smooth = Vector3.Distance(flow.At(g, begin), flow.At(g, hanging)),
            // a turn of fewer rows would have corners
            pitch = Max(radius * hair.Random(3.4f, 3.9f), length * 7.5f / Most),
            fine = Step(0.20f, 0.30f, length),
            taper = Mix(0.040f, 0.14f, fine),
            tip = radius * Mix(0.35f, 0.15f, fine);
        int way = g < 0.5f ? 1 : -1,
            rows = Math.Clamp((int)(length / pitch * 8), 4, Most),
            first = hair.Strands.Vertices.Count;
        // as wide as its share of the smooth hair, whose edge is lower over an ear
        (float G, float Lower)[] beside =
        [
            .. around
                .Select(angle => Math.Clamp(g - 0.56f / Count * angle / around[^1], 0, 1))
                .Select(at => (at, Hanging(at) - hanging)),
        ];
        for (int j = 0; j < rows; j++)
        {
            float down = j / (rows - 1f),
                t = Mix(begin, end, down),
                left = length * (1 - down),
                hangs = length * down - smooth,
                free = Step(0, 0.05f, hangs),
                size =
                    Mix(radius, tip, Pow(Max(0, 1 - left / taper), 2))
                    * Sqrt(1 - 0.97f * Pow(Max(0, 1 - left / tip), 2)),
                swing = radius * 0.55f * Step(0, 0.08f, hangs) * Step(1.1f, 0.7f, down),
                // well under the smooth hair, until that thins out
                under = Mix(0.008f, above ? 0.0010f : 0.0022f, Step(-0.035f, -0.005f, hangs));
            Vector3 along = flow.Along(g, t),
                normal = flow.Normal(g, t),
                across = Vector3.Normalize(Vector3.Cross(along, normal));
            var (sin, cos) = SinCos(start + way * down * length / pitch * Tau);
            var winding = normal * cos + across * sin;
            var core = flow.At(g, t) + winding * swing - normal * (radius * (above ? 0.5f : 0.68f));
            // strands run round with the turn
            var strand = Vector3.Normalize(
                along + (across * cos - normal * sin) * (way * 0.9f * free)
            );
            foreach (var (i, angle) in around.Index())
            {
                var (up, aside) = SinCos(angle);
                var away = normal * aside + across * up;
                float outside = 0.5f + 0.5f * Vector3.Dot(away, winding),
                    shade = tone * Mix(0.55f, 1, outside) * Mix(0.7f, 1, Step(-0.6f, 0.4f, aside));
                var (flat, lit) = Smooth(beside[i].G, t + beside[i].Lower, under);
                hair.Strands.Add(
                    hair.Corner(
                        Vector3.Lerp(flat, core + away * size, free),
                        Vector3.Normalize(Vector3.Lerp(lit, away, free)),
                        strand,
                        // its hairs are as fine as those of the smooth hair
                        new(4 * g + 0.15f * angle, Mix(0.14f, 0.86f, t)),
                        look(g, t).Light * Mix(1, shade, free),
                        thick: Mix(0.25f, 1, Step(0, 0.020f, left))
                    )
                );
            }
        }
        hair.Strands.Grid(first, rows, around.Length);
    }

    /// <summary>A place so far under the smooth hair, and how it is lit.</summary>
    (Vector3 At, Vector3 Lit) Smooth(float g, float t, float under)
    {
        Vector3 normal = flow.Normal(g, t),
            at = flow.At(g, t) - normal * under;
        return (at, Vector3.Normalize(normal + 0.5f * Vector3.Normalize(flow.Outwards(at))));
    }

    /// <summary>The share of a way from which on hair hangs, with no step from one way to the next.</summary>
    float Hanging(float g) =>
        Flow.Evenly(3, g - 0.04f, g + 0.04f).Average(near => Leaves(Math.Clamp(near, 0, 1)));

    /// <summary>Where a way leaves the head. What lies over the ear goes back first.</summary>
    float Leaves(float g)
    {
        float t = 0.1f;
        while (t < 0.8f && (flow.At(g, t).Y > 1.71f || flow.Along(g, t).Y > -0.8f))
            t += 0.01f;
        return t;
    }
}
