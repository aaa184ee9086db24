/*
 * Builds a tube of cloth, open underneath, that follows the neck line. Add needs cloth.Neck from
 * an earlier step and stops with a fault without it; the shape itself waits in cloth.Finish. There
 * the neck gives a ring of points, each of which gets a radius and a cross-section, and the
 * sections together become one sheet.
 */
using System.Numerics;
using static System.MathF;

namespace Bake;

/// <summary>
/// "roll 9 26": cloth that lies round the neck in a thick roll, of this radius in front and that one behind: the rim of a hood, a cowl, a
/// fur collar. "tall" stretches it upwards, "gap" leaves it open in front.
/// </summary>
sealed class RollFeature : Feature
{
    const int Along = 23,
        Around = 7;

    public override string Word => "roll";

    public override void Add(Cloth cloth, Step step)
    {
        float front = step.Length(0),
            back = step.Length(1),
            tall = step.Number("tall", 1),
            gap = step.Number("gap", 0);
        var neck = cloth.Neck ?? throw step.Fault("a roll needs 'neck round' before it");
        var thread = Sewing.ThreadOf(step);
        cloth.Finish.Add(sewing =>
        {
            var ring = neck.Ring(sewing.Solid, gap, Tau - gap, Along);
            var middles = new Vector3[Along];
            var points = new Vector3[Along, Around];
            for (int i = 0; i < Along; i++)
            {
                // The sine is 0 at both ends in front and 1 at the back, so "roll 9 26" goes from
                // 9 mm to 26 mm and back. Abs matters: rounding can make the last sine slightly
                // negative, and its power would be NaN.
                float radius = Fields.Mix(front, back, Pow(Abs(Sin(PI * i / (Along - 1))), 0.7f));
                if (gap > 0 && i is 0 or Along - 1)
                    radius *= 0.3f;
                // Without a gap both ends meet in front. One shared direction gives them the same
                // tilt, where one-sided differences would leave a step.
                bool closes = gap == 0 && i is 0 or Along - 1;
                var forward = closes
                    ? Vector3.UnitX
                    : Vector3.Normalize(
                        ring[Math.Min(Along - 1, i + 1)] - ring[Math.Max(0, i - 1)]
                    );
                var up = Vector3.Normalize(
                    sewing.Solid.Normal(ring[i], 0.02f) + Vector3.UnitY * 0.5f
                );
                var away = Vector3.Normalize(Vector3.Cross(forward, up));
                middles[i] = ring[i] + (away * 0.55f + up * (0.5f * tall)) * radius;
                for (int j = 0; j < Around; j++)
                {
                    // The arc covers about 283 degrees, and what stays open faces the cloth.
                    var (sin, cos) = SinCos(Fields.Mix(-0.9f, PI + 0.9f, j / (Around - 1f)));
                    points[i, j] = middles[i] + (up * (sin * tall) - away * cos) * radius;
                }
            }
            sewing.Sheet(
                points,
                thread,
                0,
                at => at - middles.MinBy(m => Vector3.DistanceSquared(m, at))
            );
            sewing.Outlines.Add([.. Enumerable.Range(0, Along).Select(i => points[i, Around - 1])]);
        });
    }
}
