using static System.MathF;

namespace Bake;

/// <summary>
/// "second 1120 1500": between these heights the cloth is of the second colour. "slant" tilts the band, "point" lets it dip in the
/// middle; "ahead" measures from back to front instead, for the caps of shoes.
/// </summary>
sealed class SecondFeature : Feature
{
    public override string Word => "second";

    public override void Add(Cloth cloth, Step step)
    {
        float from = step.Length(0),
            to = step.Length(1),
            slant = step.Number("slant", 0),
            point = step.Number("point", 0);
        var ahead = step.Has("ahead");
        var before = cloth.Second;
        cloth.Second = p =>
        {
            var at = ahead ? p.Z + slant * p.Y : p.Y + slant * p.X - point * Abs(p.X);
            return Max(Min(at - from, to - at), before?.Invoke(p) ?? -1);
        };
    }
}
