/*
 * Holds a value that moves from one number to another and then stays there, and reads it from
 * text. A plain number converts to a glide that stands still, so callers can pass either.
 */
using System.Globalization;

namespace Bake.Sounds;

/// <summary>A value that may move while a note sounds: "4000", or "4000>600/.25" for a fall within a quarter of a second.</summary>
readonly record struct Glide(float From, float To, float Seconds)
{
    public static implicit operator Glide(float still) => new(still, still, 0);

    public float At(float seconds)
    {
        // Also catches a glide of 0 seconds, which would otherwise divide by zero.
        if (seconds >= Seconds)
            return To;
        float way = seconds / Seconds;
        // Between positive ends it moves by equal ratios, as the ear hears pitch: "4000>600/.25"
        // is at about 1549 after .125 seconds. Zero or negative ends allow no ratio, so those move
        // in a straight line.
        return From > 0 && To > 0 ? From * MathF.Pow(To / From, way) : From + (To - From) * way;
    }

    public static bool TryParse(string text, out Glide glide)
    {
        glide = default;
        string[] ends = text.Split('>', '/');
        float[] numbers = new float[ends.Length];
        for (int i = 0; i < ends.Length; i++)
            if (
                !float.TryParse(
                    ends[i],
                    NumberStyles.Float,
                    CultureInfo.InvariantCulture,
                    out numbers[i]
                )
            )
                return false;
        // Two numbers lack either an end or a time and are refused.
        glide = numbers.Length switch
        {
            1 => numbers[0],
            3 => new Glide(numbers[0], numbers[1], numbers[2]),
            _ => default,
        };
        return numbers.Length is 1 or 3;
    }
}
