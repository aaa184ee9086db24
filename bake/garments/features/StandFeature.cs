using System.Numerics;
using static System.MathF;

namespace Bake;

/// <summary>"stand 1500 10": cloth that stands round the neck up to this height at this distance; "roll" lets it bulge, and turn in to the neck above.</summary>
sealed class StandFeature : Feature
{
    /// <summary>How far a roll reaches down, and how near to the neck it ends above: nobody looks into it from the side.</summary>
    const float High = 0.044f,
        Close = 0.006f;

    public override string Word => "stand";

    public override void Add(Cloth cloth, Step step)
    {
        var body = cloth.Body;
        float top = step.Length(0) + body.Rise + 0.020f,
            grow = step.Length(1),
            roll = step.Length("roll", 0),
            lean = step.Number("lean", -0.2f);
        float Edge(Vector3 at) => top - at.Y + lean * at.Z;
        cloth.Join(
            p =>
            {
                float below = Math.Clamp(Edge(p) / High, 0, 1),
                    bulge = roll * Pow(Max(0, Sin(PI * below)), 0.6f),
                    away = roll > 0 ? Fields.Mix(Min(grow, Close), grow, below) : grow;
                return Max(body.NeckDistance(p) - away - bulge, p.Y - top - 0.020f);
            },
            0.008f
        );
        cloth.Cut(Edge);
        cloth.Detail = p => p.Y > top - 0.12f ? 4 : 1;
        cloth.Reach(1, top + 0.02f);
    }
}
