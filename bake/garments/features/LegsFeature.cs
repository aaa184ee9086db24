using static System.MathF;

namespace Bake;

/// <summary>
/// "legs" and rows of height, middle to the side, middle to the front, half width, half depth, roundness. "joined" for shorts that end
/// at the crotch: skin would show in a cleft between them.
/// </summary>
sealed class LegsFeature : Feature
{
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
        // Thighs that touch would be one piece of cloth, and a web between them once they part.
        float crotch = cloth.Body.Crotch;
        if (!step.Has("joined"))
            cloth.Part(p => 0.0055f - float.Hypot(p.X, Max(0, p.Y - crotch)));
        cloth.Trousers = true;
        cloth.Cell = new(0.010f, 0.013f, 0.010f);
        cloth.Reach(step.Rows.Min(r => r[0]) / 1000, 1.1f);
    }

    /// <summary>Cloth gathers at the knee and on the shoe.</summary>
    static float Near(float y, float at) => Exp(-(y - at) * (y - at) / 0.0081f);
}
