using System.Numerics;
using static System.MathF;

namespace Bake;

/// <summary>"collar 32 22": folded over in two halves along a round neck: its width, and how much longer its points are.</summary>
sealed class CollarFeature : Feature
{
    const int Along = 13,
        Across = 5;

    /// <summary>How high it stands at the neck before it folds over.</summary>
    const float Stand = 0.015f;

    /// <summary>How much higher it stands at the nape.</summary>
    const float Behind = 0.022f;

    public override string Word => "collar";

    public override void Add(Cloth cloth, Step step)
    {
        float width = step.Length(0),
            point = step.Length(1, 0),
            gap = step.Number("gap", 0.045f);
        var neck = cloth.Neck ?? throw step.Fault("a collar needs 'neck round' before it");
        var thread = Sewing.ThreadOf(step);
        cloth.Finish.Add(sewing =>
        {
            foreach (int side in (ReadOnlySpan<int>)[1, -1])
                sewing.Sheet(Half(sewing.Solid, neck, side, width, point, gap), thread, 0.0045f);
        });
    }

    static Vector3[,] Half(
        Field solid,
        NeckLine neck,
        int side,
        float width,
        float point,
        float gap
    )
    {
        const float shoulder = 0.58f;
        var points = new Vector3[Along, Across];
        for (int i = 0; i < Along; i++)
        {
            float u = i / (Along - 1f),
                near = u < shoulder ? 1 - u / shoulder : 0,
                angle = u < shoulder
                    ? Max(u / shoulder * PI / 2, gap)
                    : PI - (1 - u) / (1 - shoulder) * PI / 2;
            var start = neck.On(solid, angle * side);
            var (sin, cos) = SinCos(angle);
            var away =
                u < shoulder
                    ? new Vector3(
                        side * Fields.Mix(1, 0.50f, near),
                        -Fields.Mix(0.35f, 0.86f, near),
                        0.3f * near
                    )
                    : new Vector3(side * sin, -0.55f + 0.3f * cos, 0.8f * cos);
            away = Vector3.Normalize(away) * (width + point * Pow(near, 2.2f));
            var fold =
                start
                + Vector3.UnitY
                    * (
                        Fields.Mix(Stand, 0.004f, near * near)
                        + Behind * Fields.Step(shoulder * 0.6f, 1, u)
                    )
                + solid.Normal(start, 0.01f) * 0.004f;
            var edge = solid.Onto(start + away, 0.0065f);
            points[i, 1] = fold - away * 0.06f;
            // Its inside closes towards the front, where an open neck would show it as a thorn.
            points[i, 0] = Vector3.Lerp(
                points[i, 1],
                solid.Onto(start, -0.003f) - away * 0.10f,
                Min(1, i / 3f)
            );
            for (int j = 2; j < Across; j++)
            {
                var at = Vector3.Lerp(fold, edge, Fields.Mix(0.16f, 1, (j - 2f) / (Across - 3)));
                points[i, j] = solid.Onto(
                    at,
                    Max(solid(at) + (j < Across - 1 ? 0.002f : 0), 0.0065f)
                );
            }
        }
        return points;
    }
}
