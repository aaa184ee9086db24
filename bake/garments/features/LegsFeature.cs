using static System.MathF;

namespace Bake;

/// <summary>
/// "legs" and rows of height, middle to the side, middle to the front, half width, half depth, roundness.
/// </summary>
sealed class LegsFeature : Feature
{
    /// <summary>
    /// How much further cloth behind and between the thighs stands off the skin, by the height above the hip joint: it bridges the hollows above and
    /// below the seat and flattens what is between. Else the seat would end in a corner. At the sides, the same would dent the hips.
    /// </summary>
    static readonly Curve seat = new([
        (-0.22f, 0),
        (-0.12f, 0.007f),
        (-0.02f, -0.0025f),
        (0.055f, 0.007f),
        (0.105f, 0),
    ]);

    public override string Word => "legs";

    public override void Add(Cloth cloth, Step step)
    {
        var loft = new Loft(10, [.. step.Rows]);
        float crease = step.Length("wrinkles", 3);
        cloth.Join(
            p =>
            {
                float side = Abs(p.X),
                    leg =
                        loft.Distance(side, p.Y, p.Z)
                        - crease * Sin(p.Y * 70 + p.Z * 30) * (Near(p.Y, 0.50f) + Near(p.Y, 0.08f)),
                    other = loft.Distance(-side, p.Y, p.Z);
                return other < 0.05f ? Fields.Join(leg, other, 0.004f) : leg;
            },
            step.Length("soft", 20)
        );
        float hip = cloth.Body.Thigh.Y;
        cloth.Widen(p =>
        {
            float side = Fields.Step(0.05f, 0.11f, Abs(p.X));
            return seat[p.Y - hip]
                * Fields.Step(
                    float.Lerp(0.06f, -0.01f, side),
                    float.Lerp(-0.02f, -0.06f, side),
                    p.Z
                );
        });
        // Thighs that touch would be one piece of cloth, and a web between them once they part.
        float crotch = cloth.Body.Crotch;
        cloth.Part(p => 0.0055f - float.Hypot(p.X, Max(0, p.Y - crotch)));
        cloth.Trousers = true;
        cloth.Cell = new(0.010f, 0.013f, 0.010f);
        cloth.Reach(step.Rows.Min(r => r[0]) / 1000, 1.1f);
    }

    /// <summary>Cloth gathers at the knee and on the shoe.</summary>
    static float Near(float y, float at) => Exp(-(y - at) * (y - at) / 0.0081f);
}
