namespace Bake;

/// <summary>"hang" and rows: cloth that hangs more loosely than the body; "folds" roll it; "moves" as a skirt does.</summary>
sealed class HangFeature : Feature
{
    public override string Word => "hang";

    public override void Add(Cloth cloth, Step step)
    {
        var loft = step.Loft();
        float folds = step.Number("folds", 0),
            deep = step.Length("deep", 10),
            from = step.Length("from", 1050),
            to = step.Length("to", 550);
        Field field =
            folds == 0
                ? p => loft.Distance(p.X, p.Y, p.Z)
                : p =>
                    loft.Distance(
                        p.X,
                        p.Y,
                        p.Z,
                        deep * Fields.Step(from, to, p.Y) * MathF.Cos(MathF.Atan2(p.X, p.Z) * folds)
                    );
        cloth.Join(field, step.Length("soft", 20));
        cloth.Skirt = step.Number("moves", cloth.Skirt);
    }
}
