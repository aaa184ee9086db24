/*
 * Blends are pure functions on colour vectors, with no shared state. Two merely multiply channels;
 * the ReplaceHue overloads all end in the last one, which splits a colour into its weakest and
 * strongest channel with Span, adjusts these, and rebuilds it with Paint under the new hue.
 * Hsl2Rgb ends in Paint too, so both routes return opacity 1.
 */
using System.Numerics;

namespace Hemline;

/// <summary>Mixes colours: red, green, blue and opacity from 0 to 1. Hues go from 0 to 1 as well.</summary>
public static class KivoColorBlend
{
    public delegate Vector4 BlendAlgorithm(Vector4 a, Vector4 b);

    public static Vector4 Multiply(Vector4 a, Vector4 b) => a * b;

    /// <summary>
    /// Setting b's opacity to 1 keeps the opacity of a.
    /// </summary>
    public static Vector4 Multiply_NoAlpha(Vector4 a, Vector4 b) => a * (b with { W = 1 });

    public static Vector4 ReplaceHue(Vector4 a, Vector4 b) =>
        ReplaceHue(a, KivoColorConvert.Rgb2Hsl(b).X);

    /// <summary>
    /// These limits switch both fixes off: no saturation is below 0 and no value exceeds
    /// float.MaxValue.
    /// </summary>
    public static Vector4 ReplaceHue(Vector4 colour, float hue) =>
        ReplaceHue(colour, hue, Vector3.Zero, new(float.MaxValue));

    public static Vector4 ReplaceHue(
        Vector4 a,
        Vector4 b,
        Vector3 saturationFix,
        Vector3 lightFix
    ) => ReplaceHue(a, KivoColorConvert.Rgb2Hsl(b).X, saturationFix, lightFix);

    /// <summary>A saturation below its fix's x, and a value above its fix's x, become y times themselves and z more.</summary>
    public static Vector4 ReplaceHue(
        Vector4 colour,
        float hue,
        Vector3 saturationFix,
        Vector3 lightFix
    )
    {
        var (low, value) = KivoColorConvert.Span(colour);
        // Saturation here is relative to the strongest channel, unlike Rgb2Hsl's. Black would
        // divide by zero, so it counts as 0.
        float saturation = value > 0 ? (value - low) / value : 0;
        if (saturation < saturationFix.X)
            saturation = saturationFix.Z + saturationFix.Y * saturation;
        if (value > lightFix.X)
            value = lightFix.Z + lightFix.Y * value;
        // Undoes the saturation formula: value 0.8 with saturation 0.75 gives a weakest channel of
        // 0.2.
        return KivoColorConvert.Paint(hue, value * (1 - saturation), value);
    }
}

/// <summary>Converts between red, green and blue, and hue, saturation and lightness; all from 0 to 1.</summary>
public static class KivoColorConvert
{
    public static Vector4 Hsl2Rgb(Vector3 hsl) => Hsl2Rgb(hsl.X, hsl.Y, hsl.Z);

    public static Vector4 Hsl2Rgb(float hue, float saturation, float lightness)
    {
        float high =
            lightness < .5f
                ? lightness * (1 + saturation)
                : lightness + saturation - lightness * saturation;
        // Lightness is midway between both channels: saturation 0.5 and lightness 0.4 give high
        // 0.6, low 0.2.
        return Paint(hue, 2 * lightness - high, high);
    }

    public static Vector3 Rgb2Hsl(Vector4 colour)
    {
        var (low, high) = Span(colour);
        float delta = high - low,
            lightness = (high + low) / 2;
        // Greys have no hue, and would divide by zero below.
        if (delta == 0)
            return new(0, 0, lightness);
        // Red's sector can go negative: (1, 0, 0.5) gives -0.5, which wraps to hue 0.917.
        float sixths =
            colour.X == high ? (colour.Y - colour.Z) / delta
            : colour.Y == high ? 2 + (colour.Z - colour.X) / delta
            : 4 + (colour.X - colour.Y) / delta;
        return new(
            sixths < 0 ? sixths / 6 + 1 : sixths / 6,
            delta / (lightness < .5f ? high + low : 2 - high - low),
            lightness
        );
    }

    internal static (float Low, float High) Span(Vector4 c) =>
        (MathF.Min(c.X, MathF.Min(c.Y, c.Z)), MathF.Max(c.X, MathF.Max(c.Y, c.Z)));

    /// <summary>The colour of a hue whose weakest and strongest channels are these.</summary>
    internal static Vector4 Paint(float hue, float low, float high) =>
        new(
            H2Rgb(low, high, hue + 1f / 3),
            H2Rgb(low, high, hue),
            H2Rgb(low, high, hue - 1f / 3),
            1
        );

    /// <summary>
    /// Paint's shifts by a third can leave 0 to 1, so Floor wraps them: -0.25 becomes 0.75.
    /// </summary>
    static float H2Rgb(float low, float high, float hue) =>
        (hue - MathF.Floor(hue)) switch
        {
            < 1f / 6 and var h => low + (high - low) * 6 * h,
            < 1f / 2 => high,
            < 2f / 3 and var h => low + (high - low) * (2f / 3 - h) * 6,
            _ => low,
        };
}
