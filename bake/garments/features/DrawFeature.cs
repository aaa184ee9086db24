namespace Bake;

/// <summary>"draw seam front" and rows of points: a line on the whole piece, drawn by <see cref="Drawing"/>; "draw drape wide=30": a soft fold, by <see cref="Relief"/>.</summary>
sealed class DrawFeature : Feature
{
    public override string Word => "draw";

    public override void Add(Cloth cloth, Step step) => cloth.Drawn.Add(step);
}

/// <summary>"stitched 12": a seam so far inside every edge of the cloth.</summary>
sealed class StitchedFeature : Feature
{
    public override string Word => "stitched";

    public override void Add(Cloth cloth, Step step) => cloth.Stitched = step.Length(0);
}
