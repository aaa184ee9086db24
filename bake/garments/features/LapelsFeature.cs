using System.Numerics;
using static System.MathF;

namespace Bake;

/// <summary>
/// "lapels 60": turned back along an open front and round the neck, in two sheets with a notch between them. "low" is where they begin,
/// "peak" draws the notch up, "shawl" leaves it out.
/// </summary>
sealed class LapelsFeature : Feature
{
    public override string Word => "lapels";

    public override void Add(Cloth cloth, Step step)
    {
        if (cloth.Edge is null || cloth.Neck is null)
            throw step.Fault("lapels need 'neck round' and 'open' before them");
        float width = step.Length(0),
            low = step.Length("low", 1104),
            peak = step.Number("peak", 0.42f);
        var thread = Sewing.ThreadOf(step);
        cloth.Finish.Add(sewing =>
        {
            float root = cloth.NeckRoot - 0.004f,
                notch = root - 0.066f * cloth.Body.Shoulder.X / Body.Woman.Shoulder.X;
            foreach (int side in (ReadOnlySpan<int>)[1, -1])
            {
                sewing.Sheet(
                    Lapel(sewing.Solid, cloth.Edge, side, low, notch, width, peak),
                    thread,
                    0.005f
                );
                sewing.Sheet(
                    Collar(cloth, sewing, cloth.Edge, cloth.Neck, side, notch, root, width),
                    thread,
                    0.005f
                );
            }
        });
    }

    static Vector3[,] Lapel(
        Field solid,
        Curve edge,
        int side,
        float low,
        float notch,
        float width,
        float peak
    )
    {
        const int along = 11,
            across = 4;
        var points = new Vector3[along, across];
        for (int i = 0; i < along; i++)
        {
            float t = i / (along - 1f),
                y = Fields.Mix(low, notch, t),
                wide = width * Pow(Fields.Step(-0.08f, 0.95f, t), 0.85f) + 0.001f;
            var start = solid.Onto(new(edge[y] - 0.002f, y, 0.15f), 0.002f);
            var away = Vector3.Normalize(new Vector3(1, 0.10f + peak * t * t, -0.25f)) * wide;
            // Above, the collar ends below it: at the same height its corners would come through.
            float over = 0.0030f * Fields.Step(0.75f, 0.95f, t);
            for (int j = 0; j < across; j++)
                points[i, j] = Sided(
                    solid.Onto(start + away * (j / 3f), Roll(0.0060f + over, 0.0060f, j / 3f)),
                    side
                );
        }
        return points;
    }

    /// <summary>
    /// Keeps its distance from the neck all the way round: up the opening, then along the ring to the back. There it begins inside the
    /// jacket, whose edge would be a bright line before the dark.
    /// </summary>
    static Vector3[,] Collar(
        Cloth cloth,
        Sewing sewing,
        Curve edge,
        NeckLine neck,
        int side,
        float notch,
        float root,
        float width
    )
    {
        const int along = 15,
            across = 4;
        const float turn = 0.30f,
            shirt = 0.012f;
        var solid = sewing.Solid;
        var line = new Vector3[along];
        for (int i = 0; i < along; i++)
        {
            float t = i / (along - 1f),
                y = Fields.Mix(notch - 0.005f, root - 0.030f, t / turn);
            line[i] =
                t < turn
                    ? solid.Onto(new(edge[y] - 0.002f, y, 0.14f), 0.002f)
                    : neck.On(solid, Fields.Mix(1.15f, PI, (t - turn) / (1 - turn)), 0.002f);
        }
        for (int round = 0; round < 8; round++)
        for (int i = 1; i < along; i++)
        {
            // At the nape the other half goes on.
            var next = i < along - 1 ? line[i + 1] : line[i - 1] * new Vector3(-1, 1, 1);
            line[i] = solid.Onto(line[i] * 0.5f + (line[i - 1] + next) * 0.25f, 0.002f);
        }
        int inner = sewing.Far ? 0 : 1; // from afar every other column goes, and the fold must stay
        var points = new Vector3[along, across + inner];
        for (int i = 0; i < along; i++)
        {
            float wide = Fields.Mix(width * 0.62f, 0.044f, Fields.Step(0, 0.5f, i / (along - 1f)));
            var forward = Vector3.Normalize(
                line[Math.Min(along - 1, i + 1)] - line[Math.Max(0, i - 1)]
            );
            var at = line[i];
            for (int j = 0; j < across; j++)
            {
                if (j > 0)
                    at = solid.Onto(
                        at
                            + Vector3.Normalize(Vector3.Cross(forward, solid.Normal(at, 0.003f)))
                                * (wide / 3),
                        0.002f
                    );
                var laid = solid.Onto(at, Roll(0.0070f, 0.0050f, j / 3f));
                // It climbs the neck behind, and leaves room for a shirt's collar only.
                float near = Pow(1 - j / 3f, 1.5f);
                laid.Y +=
                    (
                        0.010f * Fields.Step(turn, 0.7f, i / (along - 1f))
                        + 0.008f * Fields.Step(0.6f, 1, i / (along - 1f))
                    ) * near;
                var outwards = Vector3.Normalize(new(laid.X, 0, laid.Z + 0.018f));
                laid -=
                    outwards
                    * Math.Clamp(cloth.Body.NeckDistance(laid) - shirt, 0, 0.030f)
                    * Fields.Step(turn * 0.5f, turn * 1.5f, i / (along - 1f))
                    * near;
                // On its way to the neck it must not sink into the jacket's own shoulder, which ends there.
                float least = Fields.Mix(
                    -0.001f,
                    0.007f,
                    Fields.Step(-0.012f, 0.002f, cloth.Kept(laid))
                );
                if (solid(laid) < least)
                    laid = solid.Onto(laid, least);
                points[i, j + inner] = i == along - 1 ? laid with { X = 0 } : Sided(laid, side);
            }
            if (inner == 0)
                continue;
            float deep = 0.014f * Fields.Step(turn * 0.7f, turn * 1.3f, i / (along - 1f));
            var inside = sewing.Inside(line[i] - Vector3.UnitY * deep);
            points[i, 0] = i == along - 1 ? inside with { X = 0 } : Sided(inside, side);
        }
        return points;
    }

    static Vector3 Sided(Vector3 at, int side) => at with { X = at.X * side };

    /// <summary>Cloth that is turned over lies highest near its fold.</summary>
    static float Roll(float least, float more, float t) =>
        least + more * Sin(PI * Min(1, t * 0.8f + 0.2f));
}
