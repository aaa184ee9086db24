using static System.MathF;

namespace Bake;

/// <summary>"stand 1500 10": cloth that stands round the neck up to this height at this distance; "roll" lets it bulge.</summary>
sealed class StandFeature : Feature
{
    public override string Word => "stand";

    public override void Add(Cloth cloth, Step step)
    {
        var body = cloth.Body;
        float top = step.Length(0) + body.Rise + 0.020f,
            grow = step.Length(1),
            roll = step.Length("roll", 0),
            lean = step.Number("lean", -0.2f);
        cloth.Join(
            p =>
            {
                float bulge =
                    roll
                    * Pow(Max(0, Sin(PI * Math.Clamp((p.Y - top + 0.042f) / 0.052f, 0, 1))), 0.6f);
                return Max(body.NeckDistance(p) - grow - bulge, p.Y - top - 0.020f);
            },
            0.008f
        );
        cloth.Cut(p => top - p.Y + lean * p.Z);
        cloth.Detail = p => p.Y > top - 0.12f ? 4 : 1;
        cloth.Reach(1, top + 0.02f);
    }
}
