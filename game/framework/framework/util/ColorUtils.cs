/*
 * Converts colours to and from hex text and derives opposites and greys from them. Both greys
 * weigh the channels into one brightness, squeeze it into a narrow band and keep the opacity.
 */
using System.Globalization;
using SkiaSharp;

namespace Hemline;

public static class ColorUtils
{
    /// <summary>"FF7F00", or "FF7F003F" with its opacity.</summary>
    public static string ToHex(this SKColor colour, bool withAlpha = false) =>
        $"{colour.Red:X2}{colour.Green:X2}{colour.Blue:X2}{(withAlpha ? colour.Alpha.ToString("X2", CultureInfo.InvariantCulture) : "")}";

    /// <summary>
    /// SKColor.Parse expects the opacity first, so the last two of eight digits move to the front:
    /// "FF7F003F" becomes "3FFF7F00".
    /// </summary>
    public static SKColor HexToColor(string hex) =>
        SKColor.Parse(hex.Length == 8 ? hex[6..] + hex[..6] : hex);

    public static SKColor Opposite(this SKColor colour) =>
        new(
            (byte)(255 - colour.Red),
            (byte)(255 - colour.Green),
            (byte)(255 - colour.Blue),
            colour.Alpha
        );

    /// <summary>A light grey of the same brightness.</summary>
    public static SKColor RGB2GRAY(this SKColor colour) =>
        Grey(colour, (Brightness(colour) * .3f + .42f) * 255);

    /// <summary>A dark grey of the same brightness.</summary>
    public static SKColor RGB2GRAYBlack(this SKColor colour) =>
        Grey(colour, (Brightness(colour) * .3f + .35f) * .5f * 255);

    /// <summary>
    /// The weights add up to 1, so the result runs from 0 for black to 1 for white.
    /// </summary>
    static float Brightness(SKColor colour) =>
        (.3f * colour.Red + .59f * colour.Green + .11f * colour.Blue) / 255;

    /// <summary>
    /// The cast drops the fraction: white in RGB2GRAY gives 183.6 and becomes 183.
    /// </summary>
    static SKColor Grey(SKColor colour, float level) =>
        new((byte)level, (byte)level, (byte)level, colour.Alpha);
}
