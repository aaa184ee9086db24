using SkiaSharp;

namespace Engine;

public static class Colours
{
    public static SKColor Mix(this SKColor from, SKColor to, float part) =>
        new(
            Mix(from.Red, to.Red, part),
            Mix(from.Green, to.Green, part),
            Mix(from.Blue, to.Blue, part),
            Mix(from.Alpha, to.Alpha, part)
        );

    static byte Mix(byte from, byte to, float part) => (byte)(from + (to - from) * part + .5f);

    /// <summary>Takes a part of the light away; opacity stays.</summary>
    public static SKColor Darker(this SKColor colour, float part) =>
        colour.Mix(SKColors.Black.WithAlpha(colour.Alpha), part);

    /// <summary>The same colour with a part of its opacity.</summary>
    public static SKColor Fade(this SKColor colour, float part) =>
        colour.WithAlpha((byte)(colour.Alpha * Math.Clamp(part, 0, 1)));
}
