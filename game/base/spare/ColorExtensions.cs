/*
 * Writes a colour as hex text through ColorToHex, leaving the alpha out unless asked.
 */
using SkiaSharp;

namespace Hemline.Spare;

public static class ColorExtensions
{
    public static string ToHex(this SKColor colour, bool withAlpha = false) =>
        colour.ColorToHex(withAlpha);
}
