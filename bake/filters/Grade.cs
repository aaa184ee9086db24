/*
 * Reads one filter's settings from a line of text and applies them to single colours. The
 * constructor parses them once and reports mistakes while keeping defaults; Of then changes
 * nothing in the object, and FilterBaker calls it for each cell of its table. A line without
 * settings leaves colours as they are.
 */
using System.Globalization;

namespace Bake.Filters;

/// <summary>What a filter does to colours, in the order in which a photographer would.</summary>
sealed class Grade
{
    readonly float light,
        contrast,
        colour,
        warmth,
        fade;
    readonly SkiaSharp.SKColor shadows,
        lights;
    readonly float tint;

    public Grade(TextLine line)
    {
        var said = new Dictionary<string, string>();
        // Settings are pairs of name and value from the third word on; if a name comes twice, the
        // last value counts.
        for (int i = 2; i + 1 < line.Words.Length; i += 2)
            said[line.Words[i]] = line.Words[i + 1];
        light = Number("light", 0);
        contrast = Number("contrast", 0);
        colour = Number("colour", 1);
        warmth = Number("warmth", 0);
        fade = Number("fade", 0);
        tint = Number("tint", 0);
        shadows = Colour("shadows");
        lights = Colour("lights");
        // Number and Colour remove each name they look up, so what remains is unknown. This must
        // stay behind the last lookup.
        foreach (string word in said.Keys)
            line.Report($"nothing is called '{word}' here");

        float Number(string name, float otherwise) =>
            !said.Remove(name, out string? text) ? otherwise
            : float.TryParse(text, CultureInfo.InvariantCulture, out float number) ? number
            : Fault(text, otherwise);
        SkiaSharp.SKColor Colour(string name) =>
            !said.Remove(name, out string? text) ? new(128, 128, 128)
            : SkiaSharp.SKColor.TryParse(text, out var hue) ? hue
            : Fault(text, new SkiaSharp.SKColor(128, 128, 128));
        T Fault<T>(string text, T otherwise)
        {
            line.Report($"'{text}' is no value");
            return otherwise;
        }
    }

    public SkiaSharp.SKColor Of(float red, float green, float blue)
    {
        Span<float> c = [red, green, blue];
        Span<float> dark = [shadows.Red / 255f, shadows.Green / 255f, shadows.Blue / 255f];
        Span<float> bright = [lights.Red / 255f, lights.Green / 255f, lights.Blue / 255f];
        Span<float> warm = [1 + .08f * warmth, 1, 1 - .2f * warmth];
        // Taken from the untouched input, so the weights for shadows and lights don't shift while
        // the channels are worked on.
        float grey = .3f * red + .59f * green + .11f * blue;
        for (int i = 0; i < 3; i++)
        {
            float x = (grey + (c[i] - grey) * colour) * warm[i];
            // Clamping first keeps negative numbers out of Pow. A light of 0.5 gives the exponent
            // 0.7, which lifts 0.25 to about 0.38.
            x = MathF.Pow(Math.Clamp(x, 0, 1), 1 - light * .6f);
            // An S-curve keeps black black and white white
            x += contrast * (x * x * (3 - 2 * x) - x);
            // Shadows take on one colour, lights are seen through the other
            x += tint * (dark[i] - .35f) * .7f * MathF.Pow(1 - grey, 2);
            float toned = x * (1 + tint * .6f * grey * (bright[i] - 1));
            // Fade lifts black and lowers white: at 0.5, 0 becomes 0.2 and 1 becomes 0.9.
            c[i] = fade * .4f + toned * (1 - fade * .6f);
        }
        return new(Byte(c[0]), Byte(c[1]), Byte(c[2]));
    }

    static byte Byte(float part) => (byte)MathF.Round(Math.Clamp(part, 0, 1) * 255);
}
