using System.Numerics;
using static System.MathF;

namespace Bake;

/// <summary>"collar 32 22": folded over in two halves along a round neck: its width, and how much longer its points are.</summary>
sealed class CollarFeature : Feature
{
    const int along = 17,
        across = 5;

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
            foreach (var side in (ReadOnlySpan<int>)[1, -1])
                sewing.Sheet(Half(sewing.Solid, neck, side, width, point, gap), thread, 0.0030f);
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
        var points = new Vector3[along, across];
        for (int i = 0; i < along; i++)
        {
            float u = i / (along - 1f),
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
            for (int j = 0; j < across; j++)
            {
                float t = j / (across - 1f),
                    roll = 0.0050f + 0.0045f * Sin(PI * Min(1, 0.15f + t * 0.85f)) * (1 - 0.4f * t);
                points[i, j] =
                    j == 0
                        ? start + new Vector3(0, 0.0035f, 0)
                        : solid.Onto(start + away * t, roll);
            }
        }
        return points;
    }
}
