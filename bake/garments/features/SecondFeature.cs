using static System.MathF;

namespace Bake;

/// <summary>
/// "second 1120 1500": between these heights the cloth is of the second colour. "slant" tilts the band, "point" lets it dip in the
/// middle; "wide" makes it a panel on the front, which "flare" widens downwards. "ahead" measures from back to front, for caps of shoes.
/// </summary>
sealed class SecondFeature : Feature
{
    public override string Word => "second";

    public override void Add(Cloth cloth, Step step)
    {
        float from = step.Length(0),
            to = step.Length(1),
            slant = step.Number("slant", 0),
            point = step.Number("point", 0),
            wide = step.Length("wide", 0),
            flare = step.Number("flare", 0);
        Field way = step.Has("ahead")
            ? p => p.Z + slant * p.Y
            : p => p.Y + slant * p.X - point * Abs(p.X);
        float Half(float height) => wide + flare * (to - height);
        Field[] band = [p => way(p) - from, p => to - way(p)];
        cloth.Second.Add(
            wide == 0 ? band : [.. band, p => Half(p.Y) - p.X, p => Half(p.Y) + p.X, p => p.Z]
        );
    }
}
