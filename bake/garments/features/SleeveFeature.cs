using static System.MathF;

namespace Bake;

/// <summary>
/// "sleeve 155" and rows of the way from the shoulder and the distance to the arm.
/// "ripple" gathers it; "trim" makes it of the second colour.
/// </summary>
sealed class SleeveFeature : Feature
{
    public override string Word => "sleeve";

    public override void Add(Cloth cloth, Step step)
    {
        var body = cloth.Body;
        float length = step.Text(0) == "full"
                ? body.WristAt - 0.010f + step.Length("past", 0)
                : step.Length(0),
            ripple = step.Length("ripple", 0),
            slant = step.Number("slant", 0);
        var grow = step.Curve();
        Field sleeve = p =>
        {
            var (along, side, front) = body.ArmPlace(p);
            var wide = grow[along];
            if (ripple > 0)
                wide +=
                    ripple
                    * Sin(along * 95 + side * 40)
                    * Fields.Step(0.2f, 0.5f, along / length)
                    * Fields.Step(0.9f, 0.8f, along / length);
            return body.Arm.Distance(side, along, front, wide);
        };
        cloth.Join(sleeve, step.Length("soft", 20));
        cloth.Sleeves = true;
        cloth.PaleSleeves = step.Has("trim");
        if (step.Text(0) == "full")
            cloth.Reach(body.Wrist.Y - 0.06f, 1.45f);

        // Only what belongs to the arm ends with the sleeve, not the trunk beside it.
        cloth.Cut(p =>
        {
            var (along, side, _) = body.ArmPlace(p);
            return Max(length + slant * side - along, -cloth.OfArm(p));
        });
    }
}
