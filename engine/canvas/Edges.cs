/*
 * Holds four margins and their sums per axis, which a layout takes off a size. Parse reads them
 * from text, and a single number converts by itself.
 */
using System.Globalization;

namespace Engine;

/// <summary>Distances kept at four sides. As text: "16" all around, "24 16" sideways and upright, "8 4 8 12" left, top, right, bottom.</summary>
public readonly record struct Edges(float Left, float Top, float Right, float Bottom)
{
    public float Across => Left + Right;
    public float Upright => Top + Bottom;

    public static implicit operator Edges(float all) => new(all, all, all, all);

    public static Edges Parse(string text)
    {
        // The invariant culture reads "1.5" alike everywhere. Repeated spaces are skipped; empty
        // text gives no numbers and so throws below.
        float[] n = text.Split(' ', StringSplitOptions.RemoveEmptyEntries)
            .Select(t => float.Parse(t, CultureInfo.InvariantCulture))
            .ToArray();
        return n.Length switch
        {
            1 => new Edges(n[0], n[0], n[0], n[0]),
            2 => new Edges(n[0], n[1], n[0], n[1]),
            4 => new Edges(n[0], n[1], n[2], n[3]),
            _ => throw new FormatException($"'{text}': one, two or four numbers"),
        };
    }
}
