using static System.MathF;

namespace Bake;

/// <summary>
/// "skirt" and rows of height, middle, half width and half depth, from the waist down. "waves=11" rolls the hem, "deep" so much
/// (pleats are too fine for a mesh: draw them). "round" is what is left of that at the hem: on the floor, each deep fold is a step.
/// "moves" is its share in the movement of the legs, "swings" how much of the rest hangs free, "knees" how far it bends with them. A wide
/// one hangs before a leg that steps forward: with much of its movement it would stand out.
/// </summary>
sealed class SkirtFeature : Feature
{
    /// <summary>So far above the hem folds begin to flatten where it goes "round".</summary>
    const float Settling = 0.50f;

    public override string Word => "skirt";

    public override void Add(Cloth cloth, Step step)
    {
        var loft = step.Loft(step.Number("cap", 10));
        float top = step.Rows.Max(r => r[0]) / 1000,
            low = step.Rows.Min(r => r[0]) / 1000,
            waves = step.Number("waves", 0),
            deep = step.Length("deep", 9),
            round = step.Length("round", deep * 1000),
            from = step.Length("from", top * 1000 - 40),
            to = step.Length("to", low * 1000 + (top - low) * 400);
        Field fold = waves > 0 ? p => Wave(Atan2(p.X, p.Z), waves) : _ => 0;
        float flat = 1 / Sqrt(1 + Slope(step) * Slope(step));
        float Depth(float high) =>
            Fields.Mix(round, deep, Fields.Step(low, low + Settling, high))
            * Fields.Step(from, to, high);
        Field skirt = p => loft.Distance(p.X, p.Y, p.Z, Depth(p.Y) * fold(p)) * flat;
        cloth.Join(skirt, step.Length("soft", 12));

        cloth.Reach(low, top);
        if (waves > 0)
            cloth.Cell = new(
                step.Length("cell", 10.5f),
                step.Length("tall", 10.5f),
                step.Length("cell", 10.5f)
            );
        cloth.Clings = step.Has("clings");
        cloth.Skirt = step.Number("moves", 0.8f);
        cloth.Swing = step.Number("swings", 0.5f);
        cloth.Knees = step.Number("knees", cloth.Clings ? 0.85f : cloth.Knees);
        if (Slope(step) > 0.14f)
            cloth.Flare ??= new(new(step.Rows.Select(r => (r[0] / 1000, Radius(r)))));
    }

    static float Radius(float[] row) => (row[2] + row[3]) / 2000;

    static float Slope(Step step)
    {
        float[] top = step.Rows.MaxBy(r => r[0])!,
            low = step.Rows.MinBy(r => r[0])!;
        return Max(0, (Radius(low) - Radius(top)) / ((top[0] - low[0]) / 1000));
    }

    /// <summary>Uneven, as cloth falls: two wave lengths that drift against each other.</summary>
    static float Wave(float angle, float count) =>
        0.75f * Cos(angle * count + 0.5f * Sin(angle * 2 + 1))
        + 0.25f * Cos(angle * (count + 4) + 2);
}
