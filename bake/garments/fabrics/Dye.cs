/*
 * Colour arithmetic on the eight-bit channels, shared by the brands, motifs, prints and weaves to
 * derive their lighter, darker and thinner shades.
 */
using SkiaSharp;

namespace Bake;

static class Dye
{
    /// <summary>
    /// A t of 0 gives the first colour and 1 the second; black mixed 0.35 towards white becomes 89.
    /// The result is opaque whatever the alpha of either, so Thin has to come after Mix, Lighter or
    /// Darker.
    /// </summary>
    public static SKColor Mix(this SKColor a, SKColor b, float t) =>
        new(
            (byte)(a.Red + (b.Red - a.Red) * t),
            (byte)(a.Green + (b.Green - a.Green) * t),
            (byte)(a.Blue + (b.Blue - a.Blue) * t)
        );

    public static SKColor Lighter(this SKColor c, float t) => c.Mix(SKColors.White, t);

    public static SKColor Darker(this SKColor c, float t) => c.Mix(new(20, 16, 28), t);

    public static SKColor Thin(this SKColor c, float opacity) =>
        c.WithAlpha((byte)Math.Clamp(opacity * 255, 0, 255));

    public static float Light(this SKColor c) =>
        (c.Red * 0.30f + c.Green * 0.59f + c.Blue * 0.11f) / 255;

    /// <summary>How bright a colour is as light adds up, not as the eye sees it.</summary>
    public static float Brightness(this SKColor c)
    {
        static float Linear(byte value) => MathF.Pow(value / 255f, 2.2f);
        return 0.30f * Linear(c.Red) + 0.59f * Linear(c.Green) + 0.11f * Linear(c.Blue);
    }

    public static string Hex(this SKColor c) => $"{c.Red:X2}{c.Green:X2}{c.Blue:X2}";
}
