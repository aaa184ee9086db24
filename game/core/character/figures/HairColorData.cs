using System.Globalization;
using System.Numerics;
using SkiaSharp;

namespace Hemline;

/// <summary>The thirty colours of hair, the same numbers everywhere: swatches, dyes, and the looks of people.</summary>
public sealed class HairColorData
{
    /// <summary>The numbers of those that one is born with, from black to blond.</summary>
    public static readonly int[] Natural = [22, 23, 24, 21, 20, 3, 1, 25, 26, 4];

    static HairColorData? instance;

    public static HairColorData Instance =>
        instance ??= new(Files.Text("figures/hair_dyes.csv") ?? "");

    public List<HairPaintingData> paintingDatas { get; } = [];

    /// <summary>What the colour looks like on its button.</summary>
    public List<SKColor> Swatches { get; } = [];

    internal HairColorData(string sheet)
    {
        foreach (var (_, cells) in Csv.Rows(sheet).Skip(1))
        {
            float Number(int column) => float.Parse(cells[column], CultureInfo.InvariantCulture);
            Vector3 Three(int column) =>
                new(Number(column), Number(column + 1), Number(column + 2));
            paintingDatas.Add(
                new()
                {
                    index = (int)Number(0),
                    replaceHue = cells[4] == "yes",
                    hue = Number(5),
                    saturationFix = Three(6),
                    lightFix = Three(9),
                }
            );
            var swatch = Three(1) * 255;
            Swatches.Add(
                new(
                    (byte)MathF.Round(swatch.X),
                    (byte)MathF.Round(swatch.Y),
                    (byte)MathF.Round(swatch.Z)
                )
            );
        }
    }

    /// <summary>How a colour of hair tints the skin between the roots: duller, since no strands shine there.</summary>
    public static Vector4 OnScalp(Vector4 hair) =>
        new(SkinTone.Dull(hair.AsVector3(), 0.78f), hair.W);

    /// <summary>The entry with this number, or null.</summary>
    public HairPaintingData? GetPaintData(int number) =>
        number >= 1 && number <= paintingDatas.Count ? paintingDatas[number - 1] : null;
}
