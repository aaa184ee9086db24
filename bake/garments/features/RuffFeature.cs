/*
 * Builds a wavy strip of cloth that starts at the neck line and runs outwards over the shoulders.
 * Add needs cloth.Neck from an earlier step, and leaves the sheet to cloth.Finish. Each point of
 * the neck's ring starts one row across the frill, whose height follows a sine round the neck.
 */
using System.Numerics;
using static System.MathF;

namespace Bake;

/// <summary>"ruff 30": a gathered frill along a round neck, so wide. "waves" and "deep" curl it, "gap" leaves it open in front.</summary>
sealed class RuffFeature : Feature
{
    public override string Word => "ruff";

    public override void Add(Cloth cloth, Step step)
    {
        float width = step.Length(0),
            waves = step.Number("waves", 16),
            deep = step.Length("deep", 6),
            gap = step.Number("gap", 0);
        var neck = cloth.Neck ?? throw step.Fault("a ruff needs 'neck round' before it");
        var thread = Sewing.ThreadOf(step);
        cloth.Finish.Add(sewing =>
        {
            const int across = 4;
            // Eight steps to a wave: 16 waves give 128 steps, and one point more to end the ring.
            int along = Math.Max(20, (int)waves * 8); // fewer make its edge look torn
            var solid = sewing.Solid;
            var line = neck.Ring(solid, gap, Tau - gap, along + 1);
            var points = new Vector3[along + 1, across];
            float[,] light = new float[along + 1, across];
            for (int i = 0; i <= along; i++)
            {
                float wave = (gap + i * (Tau - 2 * gap) / along) * waves;
                var forward = line[Math.Min(along, i + 1)] - line[Math.Max(0, i - 1)];
                Vector3 Away(Vector3 at) =>
                    Vector3.Normalize(Vector3.Cross(forward, solid.Normal(at, 0.003f)));
                // The first column is tucked under the cloth and darkened, so the frill seems to
                // come out of it.
                points[i, 0] = sewing.Inside(line[i] - Away(line[i]) * 0.004f);
                light[i, 0] = 0.6f;
                var at = line[i];
                for (int j = 1; j < across; j++)
                {
                    float t = (j - 1) / (across - 2f);
                    // Step by step over the shoulder, as cloth lies.
                    if (j > 1)
                        at = solid.Onto(at + Away(at) * (width / (across - 2)), 0.002f);
                    // Only the position moves along the cloth; the height is added apart. With
                    // deep at 6 mm the inner edge stays at 3 mm while the outer one swings between
                    // 7 and 19 mm.
                    points[i, j] = solid.Onto(at, 0.003f + 0.004f * t + deep * (1 + Sin(wave)) * t);
                    light[i, j] = FrillFeature.Light(wave, t);
                }
            }
            sewing.Sheet(points, thread, 0, light: light, unseen: Sewing.UnseenNear);
        });
    }
}
