/*
 * Converts colours between bytes, hex text and hue, saturation and value, derives opposites and
 * greys, and fills textures. No method keeps state. GetHue's rule for red carries over into
 * ColorToHSV, and ColorFromHSV accepts it, since 360 and 0 give the same colour there.
 */
using System.Globalization;
using SkiaSharp;

namespace Hemline;

public static class ColorUtils
{
    /// <summary>"FF7F00", or "FF7F003F" with its opacity.</summary>
    public static string ColorToHex(this SKColor colour, bool withAlpha = false) =>
        $"{colour.Red:X2}{colour.Green:X2}{colour.Blue:X2}{(withAlpha ? colour.Alpha.ToString("X2", CultureInfo.InvariantCulture) : "")}";

    /// <summary>Throws a FormatException for anything but six or eight digits.</summary>
    public static SKColor HexToColor(string hex) =>
        Convert.FromHexString(hex.Length > 8 ? hex[..8] : hex) switch
        {
            [var r, var g, var b] => new(r, g, b),
            [var r, var g, var b, var a] => new(r, g, b, a),
            _ => throw new FormatException($"'{hex}' is no colour"),
        };

    /// <summary>
    /// Opacity comes first here but last in SKColor. Each part is expected from 0 to 255, as the
    /// casts to a byte can hold no more.
    /// </summary>
    public static SKColor FromArgb(int alpha, int red, int green, int blue) =>
        new((byte)red, (byte)green, (byte)blue, (byte)alpha);

    /// <summary>The caller applies the change.</summary>
    public static void SetTextureColor(Texture texture, SKColor colour)
    {
        for (int x = 0; x < texture.Width; x++)
        for (int y = 0; y < texture.Height; y++)
            texture[x, y] = colour;
    }

    /// <summary>The hue in degrees. Red is 360: 0 means a grey.</summary>
    public static float GetHue(this SKColor colour)
    {
        colour.ToHsv(out float hue, out float saturation, out _);
        // Saturation tells the two apart, as ToHsv gives hue 0 for red and for greys alike.
        return saturation > 0 && hue == 0 ? 360 : hue;
    }

    /// <summary>Saturation and value from 0 to 1.</summary>
    public static void ColorToHSV(
        SKColor colour,
        out double hue,
        out double saturation,
        out double value
    )
    {
        // ToHsv gives percentages, hence the division by 100.
        colour.ToHsv(out _, out float percent, out float bright);
        (hue, saturation, value) = (colour.GetHue(), percent / 100.0, bright / 100.0);
    }

    /// <summary>
    /// Each channel is the same curve, shifted along the hue. For hue 120 with full saturation and
    /// value the sectors are 1, 5 and 3; the clamp gives 1, 0 and 1, and so 0, 255, 0: green.
    /// Saturation and value must lie from 0 to 1 for the result to fit a byte.
    /// </summary>
    public static SKColor ColorFromHSV(double hue, double saturation, double value)
    {
        return new(Channel(5), Channel(3), Channel(1));

        byte Channel(int shift)
        {
            // The remainder keeps its sign in C#, so 6 is added and it is taken again: hue -120
            // with shift 1 gives -1, then 5.
            double sector = ((shift + hue / 60) % 6 + 6) % 6;
            return (byte)
                Math.Round(
                    255 * value * (1 - saturation * Math.Clamp(Math.Min(sector, 4 - sector), 0, 1))
                );
        }
    }

    /// <summary>
    /// Opacity stays, and a second call gives the first colour back.
    /// </summary>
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
    /// The weights add up to 1, so black gives 0 and white 1.
    /// </summary>
    static float Brightness(SKColor colour) =>
        (.3f * colour.Red + .59f * colour.Green + .11f * colour.Blue) / 255;

    /// <summary>
    /// The cast drops the fraction. RGB2GRAY thus runs from 107 for black to 183 for white,
    /// RGB2GRAYBlack from 44 to 82.
    /// </summary>
    static SKColor Grey(SKColor colour, float level) =>
        new((byte)level, (byte)level, (byte)level, colour.Alpha);
}
