using SkiaSharp;

namespace Engine;

/// <summary>How high something lies above what is behind it. Each one costs a tenth of a millisecond without a graphics card: cards yes, list rows no.</summary>
public readonly record struct Shadow(float Drop, float Blur, SKColor Colour)
{
    static readonly Dictionary<string, Shadow> named = new() { ["none"] = default };

    /// <summary>The style sheet names its shadows.</summary>
    public static void Name(string name, Shadow shadow) => named[name] = shadow;

    public static Shadow Parse(string name) =>
        named.TryGetValue(name, out var shadow)
            ? shadow
            : throw new FormatException($"no shadow '{name}': {string.Join(", ", named.Keys)}");
}
