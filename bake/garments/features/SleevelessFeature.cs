/*
 * Shapes the arm openings with one field for cloth.Cut, which keeps cloth where the field is
 * positive, so the step's optional length, taken off at the end, cuts away more.
 */
using static System.MathF;

namespace Bake;

/// <summary>"sleeveless": cut by a slanted plane inside the shoulder. A number widens the arm hole.</summary>
sealed class SleevelessFeature : Feature
{
    public override string Word => "sleeveless";

    public override void Add(Cloth cloth, Step step)
    {
        var body = cloth.Body;
        float wide = step.Length(0, 0);
        cloth.Cut(p =>
        {
            p.X = Abs(p.X);
            // Lifts the field lower down, sparing the sides: 0.25 under the shoulder it adds 0.4.
            float below = Max(0, body.Shoulder.Y - 0.15f - p.Y) * 4,
                plane =
                    body.Shoulder.X - 0.028f + Max(0, body.Shoulder.Y - 0.045f - p.Y) * 0.9f - p.X;
            return Fields.Join(
                    plane + below,
                    (body.ArmDistance(p) - body.TorsoDistance(p) + 0.010f) * 1.2f + below,
                    0.030f
                )
                + 0.002f
                - wide;
        });
    }
}
