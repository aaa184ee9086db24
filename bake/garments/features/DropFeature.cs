using static System.MathF;

namespace Bake;

/// <summary>"drop 1368 1350": cut level below the shoulders, through the sleeves too. "slant" tilts it.</summary>
sealed class DropFeature : Feature
{
    public override string Word => "drop";

    public override void Add(Cloth cloth, Step step)
    {
        float front = step.Length(0),
            back = step.Length(1, step.Number(0)),
            slant = step.Number("slant", 0);
        cloth.Cut(p =>
            (Fields.Mix(back, front, Fields.Step(-0.04f, 0.04f, p.Z)) + slant * p.X - p.Y)
            / Sqrt(1 + slant * slant)
        );
        cloth.Reach(1, Max(front, back) + Abs(slant) * 0.15f + 0.02f);
    }
}
