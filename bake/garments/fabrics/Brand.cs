using SkiaSharp;

namespace Bake;

/// <summary>A brand's hand: the shades it dyes, its accents, its print and its metal, by which one knows its clothes.</summary>
public sealed record Brand(int Shade, SKColor Accent, SKColor Second, string Print, SKColor Metal)
{
    static readonly string[] shades = ["soft", "clear", "deep", "bright"];

    public static readonly Brand None = new(
        0,
        SKColors.White,
        new(0xE0, 0xC8, 0xB0),
        "dots",
        new(0xD9, 0xB2, 0x6A)
    );

    /// <summary>Reads the brands by their numbers, from lines of number, shades, accent, second accent, print and metal.</summary>
    public static Dictionary<string, Brand> Read(string path, string text) =>
        new Recipe(path, text).Steps.ToDictionary(
            s => s.Word,
            s =>
                Array.IndexOf(shades, s.Text(0)) is >= 0 and var shade
                    ? new Brand(shade, Colour(s, 1), Colour(s, 2), s.Text(3), Colour(s, 4))
                    : throw s.Fault($"there are no '{s.Text(0)}' shades")
        );

    internal static SKColor Colour(Step step, int index) =>
        SKColor.TryParse(step.Text(index), out var colour)
            ? colour
            : throw step.Fault($"'{step.Text(index)}' is no colour");

    /// <summary>The accents as they show on this ground: one that would vanish on it gives way.</summary>
    public Colours On(SKColor ground) => new(ground, Seen(Accent, ground), Seen(Second, ground));

    static SKColor Seen(SKColor colour, SKColor ground)
    {
        int apart =
            Math.Abs(colour.Red - ground.Red)
            + Math.Abs(colour.Green - ground.Green)
            + Math.Abs(colour.Blue - ground.Blue);
        if (apart > 110)
            return colour;
        if (ground.Light() <= 0.68f)
            return ground.Lighter(0.45f);
        // a darker pink or yellow would be brown
        ground.ToHsv(out _, out float saturation, out _);
        return saturation > 15 ? SKColors.White : ground.Darker(0.35f);
    }
}
