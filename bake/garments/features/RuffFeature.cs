using System.Numerics;
using static System.MathF;

namespace Bake;

/// <summary>"ruff 30": a gathered frill along a round neck, so wide. "waves" and "deep" curl it, "up" lets it stand, "gap" leaves it open in front.</summary>
sealed class RuffFeature : Feature
{
    public override string Word => "ruff";

    public override void Add(Cloth cloth, Step step)
    {
        float width = step.Length(0),
            waves = step.Number("waves", 16),
            deep = step.Length("deep", 6),
            up = step.Number("up", -0.5f),
            gap = step.Number("gap", 0);
        var neck = cloth.Neck ?? throw step.Fault("a ruff needs 'neck round' before it");
        var thread = Sewing.ThreadOf(step);
        cloth.Finish.Add(sewing =>
        {
            const int across = 4;
            int along = Math.Max(20, (int)waves * 4);
            var points = new Vector3[along + 1, across];
            for (int i = 0; i <= along; i++)
            {
                float angle = gap + i * (Tau - 2 * gap) / along;
                var (sin, cos) = SinCos(angle);
                var start = neck.On(sewing.Solid, angle, 0.001f);
                var away = Vector3.Normalize(new(sin, up, cos)) * width;
                for (int j = 0; j < across; j++)
                {
                    float t = j / (across - 1f),
                        curl = deep * Sin(angle * waves) * t;
                    var at = start + away * t;
                    var least = sewing.Solid.Onto(
                        at,
                        0.004f + 0.006f * t + Max(0, curl + deep * t)
                    );
                    points[i, j] =
                        sewing.Solid(at) > sewing.Solid(least) ? at + Vector3.UnitY * curl : least;
                }
            }
            sewing.Sheet(points, thread, 0);
        });
    }
}
