/*
 * Joins a cone from near the neck to the end of the shoulder into the cloth's shape, mirrored by
 * the absolute X so that one cone serves both sides.
 */
using System.Numerics;

namespace Bake;

/// <summary>"shoulder": padded, as in jackets. "up" and "out" draw it into a point beyond the arm.</summary>
sealed class ShoulderFeature : Feature
{
    public override string Word => "shoulder";

    public override void Add(Cloth cloth, Step step)
    {
        var body = cloth.Body;
        float up = step.Length("up", 0),
            thick = step.Length("thick", 33);
        var neck =
            new Vector3(0.052f, 1.438f, -0.022f)
                * new Vector3(body.Shoulder.X / Body.Woman.Shoulder.X, 1, 1)
            + new Vector3(0, body.Shoulder.Y - 1.402f, 0);
        if (up > 0)
            neck = new(body.Shoulder.X - 0.045f, body.Shoulder.Y + 0.012f, -0.020f);
        var end = body.Shoulder + new Vector3(0.012f + step.Length("out", 0), 0.017f + up, -0.002f);
        // Thick is in metres but a default is given in millimetres, so 1045 makes the tip 4.5%
        // thicker: 33 mm becomes about 34.5 mm.
        float tip = step.Length("tip", thick * 1045);
        cloth.Join(
            p => Fields.Cone(p with { X = MathF.Abs(p.X) }, neck, end, thick, tip),
            step.Length("soft", 14)
        );
    }
}
