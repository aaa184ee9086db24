/*
 * Pairs two ends that stay settable and are stored as given, neither sorted nor checked; the
 * sealed classes fix the type, and some add what only they need.
 */
using System.Numerics;
using SkiaSharp;

namespace Hemline;

/// <summary>From one value to another; either may be the greater. Views write "10 20".</summary>
public class KivoRange<T>(T from, T to)
{
    public T From { get; set; } = from;
    public T To { get; set; } = to;

    public override string ToString() => $"[KivoRange: From={From}, To={To}]";
}

public sealed class KivoIntRange(int from, int to) : KivoRange<int>(from, to);

public sealed class KivoFloatRange(float from, float to) : KivoRange<float>(from, to)
{
    /// <summary>
    /// In a range from 0 to 1, 1.5 becomes 1 and -0.2 becomes 0; a value on either end stays.
    /// </summary>
    public float Clamp(float value) =>
        value < From ? From
        : value > To ? To
        : value;

    /// <summary>
    /// Splits at each single space, so two spaces in a row make three pieces and throw.
    /// </summary>
    public static KivoFloatRange Parse(string text) =>
        text.Split(' ') is [var from, var to]
            ? new(float.Parse(from), float.Parse(to))
            : throw new FormatException($"'{text}': two numbers");
}

public sealed class KivoColorRange(SKColor from, SKColor to) : KivoRange<SKColor>(from, to);

public sealed class KivoVector3Range(Vector3 from, Vector3 to) : KivoRange<Vector3>(from, to)
{
    /// <summary>For views, which fill what they name.</summary>
    KivoVector3Range()
        : this(Vector3.One, Vector3.One) { }
}
