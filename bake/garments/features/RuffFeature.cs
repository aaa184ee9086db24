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
            up = step.Number("up", 0),
            gap = step.Number("gap", 0);
        bool stands = up > 0;
        var neck = cloth.Neck ?? throw step.Fault("a ruff needs 'neck round' before it");
        var thread = Sewing.ThreadOf(step);
        cloth.Finish.Add(sewing =>
        {
            const int across = 3;
            int along = Math.Max(20, (int)waves * 6); // fewer make its edge look torn
            var solid = sewing.Solid;
            var line = neck.Ring(solid, gap, Tau - gap, along + 1);
            var points = new Vector3[along + 1, across];
            float[,] light = new float[along + 1, across];
            for (int i = 0; i <= along; i++)
            {
                float angle = gap + i * (Tau - 2 * gap) / along;
                var forward = line[Math.Min(along, i + 1)] - line[Math.Max(0, i - 1)];
                var (sin, cos) = SinCos(angle);
                var at = line[i];
                for (int j = 0; j < across; j++)
                {
                    float t = j / (across - 1f),
                        curl = deep * (1 + Sin(angle * waves)) * t;
                    // Each fold lies in the shade of its neighbours, deepest where it is gathered.
                    light[i, j] =
                        0.97f
                        - 0.15f * (1 - t)
                        - (0.15f + 0.2f * t) * (0.5f - 0.5f * Sin(angle * waves));
                    if (stands)
                        points[i, j] = line[i] + Vector3.Normalize(new(sin, up, cos)) * (width * t);
                    else
                    {
                        // Step by step over the shoulder, as cloth lies.
                        if (j > 0)
                            at = solid.Onto(
                                at
                                    + Vector3.Normalize(
                                        Vector3.Cross(forward, solid.Normal(at, 0.003f))
                                    ) * (width / (across - 1)),
                                0.002f
                            );
                        points[i, j] = solid.Onto(at, 0.003f + 0.004f * t + curl);
                    }
                }
            }
            sewing.Sheet(points, thread, 0, light: light, unseen: Sewing.UnseenNear);
        });
    }
}
