using static System.MathF;

namespace Bake;

/// <summary>"hem 965": where the cloth ends below. "slant" lowers it to the figure's left, "back" behind, "arc" at the sides;
/// "scallops=12 deep=30" hang below it, or with a depth below 0 are cut out of it and leave points.</summary>
sealed class HemFeature : Feature
{
    public override string Word => "hem";

    public override void Add(Cloth cloth, Step step)
    {
        float height = step.Length(0),
            slant = step.Number("slant", 0),
            back = step.Length("back", 0),
            arc = step.Length("arc", 0),
            waves = step.Number("scallops", 0),
            deep = step.Length("deep", 0);
        cloth.Cut(p =>
        {
            float below =
                p.Y
                - height
                + slant * p.X
                + back * Fields.Step(0.06f, -0.10f, p.Z)
                - arc * Fields.Step(0.06f, 0.15f, Abs(p.X));
            below += deep * Abs(Sin(Atan2(p.X, p.Z) * waves / 2));
            // Arms hang lower than a short jacket ends.
            return cloth.Sleeves && below < 0 ? MathF.Max(below, cloth.OfArm(p)) : below;
        });
        cloth.Reach(height - MathF.Max(back, 0) - Max(deep, 0) - Abs(slant) * 0.3f, 1.2f);
    }
}

/// <summary>"top 1098": where skirts and trousers end above.</summary>
sealed class TopFeature : Feature
{
    public override string Word => "top";

    public override void Add(Cloth cloth, Step step)
    {
        float height = step.Length(0);
        cloth.Cut(p => height - p.Y);
        cloth.Reach(1, height);
    }
}
