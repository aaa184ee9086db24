using System.Numerics;
using static System.MathF;

namespace Bake;

/// <summary>
/// "frill 620 70 30": a gathered strip sewn on round the trunk at this height, so long, its edge standing so far out. "waves" and "deep"
/// curl it; "lean" lowers it in front; "puff" lets it stand off at once and then fall, as stiff tulle does; "fringe=60" cuts it into so many
/// strands. "baubles=6" hangs so many from its edge, the first "turn" degrees from the front.
/// </summary>
sealed class FrillFeature : Feature
{
    const float Bauble = 0.016f;

    /// <summary>From this length on it is a tier, and the cloth below it is left out.</summary>
    const float Tier = 0.2f;

    public override string Word => "frill";

    public override void Add(Cloth cloth, Step step)
    {
        float height = step.Length(0),
            length = step.Length(1),
            stand = step.Length(2, 12),
            waves = step.Number("waves", 18),
            deep = step.Length("deep", 9),
            lean = step.Length("lean", 0),
            slant = step.Number("slant", 0);
        int strands = (int)step.Number("fringe", 0),
            rows = (int)step.Number("rows", 4),
            baubles = (int)step.Number("baubles", 0);
        float turn = step.Number("turn", 0) / 360;
        var thread = Sewing.ThreadOf(step);
        bool puff = step.Has("puff");

        float Top(float angle) => height - lean * (1 + Cos(angle)) / 2 + slant * Sin(angle) * 0.15f;

        Vector3 At(Sewing sewing, float angle, float down)
        {
            float top = Top(angle);
            var start = sewing.Round(angle, top, 0.0015f);
            var below = sewing.Round(angle, top - length * down, 0.003f);
            var (sin, cos) = SinCos(angle);
            var out2 = new Vector3(sin, 0, cos);
            float away =
                Max(Vector3.Dot(below - start, out2), -0.02f)
                + stand * (puff ? Sin(down * PI / 2) : Pow(down, 0.8f))
                + deep * Sin(angle * waves) * down;
            return start
                + new Vector3(0, -length * (puff ? 1 - Cos(down * PI / 2) : down), 0)
                + out2 * away;
        }

        float Below(Vector3 at) => Top(Atan2(at.X, at.Z)) - at.Y;

        bool isTier = length >= Tier && !puff && strands == 0;
        float hidden = length - stand - 0.008f; // one looks in under its edge about as far as that stands out
        if (isTier)
            cloth.Seams.AddRange(Below, at => Below(at) - hidden);
        cloth.Finish.Add(sewing =>
        {
            // it stands out towards sleeves that begin on the arm, and would be torn off by them
            var bones = cloth.Rigging(arms: cloth.Sleeve is not { From: > 0 });
            if (strands > 0)
                for (int i = 0; i < strands; i++)
                {
                    var points = new Vector3[2, rows];
                    for (int j = 0; j < rows; j++)
                    {
                        float down = j / (rows - 1f),
                            half = (0.47f - 0.30f * down * down) / strands * Tau,
                            middle = (i + 0.5f) / strands * Tau;
                        points[0, j] = At(sewing, middle - half, down * (i % 2 == 0 ? 1 : 0.93f));
                        points[1, j] = At(sewing, middle + half, down * (i % 2 == 0 ? 1 : 0.93f));
                    }
                    sewing.Sheet(points, thread, 0, bones: bones);
                }
            else
            {
                if (isTier)
                    sewing.CutAway(at => Below(at) > -0.001f && Below(at) < hidden + 0.001f);
                int parts = (int)Max(36, waves * 4);
                var points = new Vector3[parts + 1, rows];
                float[,] light = new float[parts + 1, rows];
                for (int i = 0; i <= parts; i++)
                for (int j = 0; j < rows; j++)
                {
                    float angle = i * Tau / parts,
                        down = j / (rows - 1f);
                    points[i, j] = At(sewing, angle, down);
                    light[i, j] = Light(angle * waves, down);
                }
                sewing.Sheet(points, thread, 0, light: light, bones: bones);
                for (int i = 0; i < baubles; i++)
                {
                    // every other point is there in a crowd too
                    int part = (int)(parts * (turn + i / (float)baubles) / 2) * 2 % parts;
                    var (sin, cos) = SinCos(part * Tau / parts);
                    sewing.Bead(
                        points[part, rows - 1] + new Vector3(sin, -0.5f, cos) * (0.5f * Bauble),
                        new(Bauble),
                        i % 2 == 0 ? Thread.Trim : Thread.Metal,
                        bones: bones
                    );
                }
            }
        });
    }

    /// <summary>The seam gathers a frill, so its folds are darkest there, and each lies in the shade of its neighbours.</summary>
    /// <param name="wave">Where on its wave: it stands out most at a quarter turn.</param>
    /// <param name="down">How far from the seam to the edge.</param>
    internal static float Light(float wave, float down) =>
        0.97f - (0.30f + 0.35f * down) * (0.5f - 0.5f * Sin(wave)) - 0.2f * (1 - down);
}
