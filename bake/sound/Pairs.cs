/*
 * Splits the rest of a line into names with values and hands them out by name. Each read takes its
 * pair away, so what is left at the end is what nobody knows. Callers must therefore read
 * everything they understand first and call Close last.
 */
using System.Globalization;

namespace Bake.Sounds;

/// <summary>Names and values in turn, such as "fade .3 low 4000". Reports what nobody asked for.</summary>
sealed class Pairs
{
    readonly TextLine line;
    readonly Dictionary<string, string> values = [];

    public Pairs(TextLine line, int from)
    {
        // If a name comes twice, the later value wins.
        this.line = line;
        for (int i = from; i + 1 < line.Words.Length; i += 2)
            values[line.Words[i]] = line.Words[i + 1];
        if ((line.Words.Length - from) % 2 != 0)
            line.Report($"'{line.Words[^1]}' has no value");
    }

    /// <summary>
    /// Only looks: the pair stays and must still be read before Close.
    /// </summary>
    public bool Has(string name) => values.ContainsKey(name);

    public string Word(string name, string otherwise) =>
        values.Remove(name, out string? text) ? text : otherwise;

    public float Number(string name, float otherwise)
    {
        // Taken out before it is parsed, so a bad value is reported once and not again by Close.
        if (!values.Remove(name, out string? text))
            return otherwise;
        if (
            float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out float number)
        )
            return number;
        line.Report($"'{text}' is no number");
        return otherwise;
    }

    public Glide Moving(string name, Glide otherwise)
    {
        if (!values.Remove(name, out string? text))
            return otherwise;
        if (Glide.TryParse(text, out var glide))
            return glide;
        line.Report($"'{text}' is no value");
        return otherwise;
    }

    public void Close()
    {
        foreach (string name in values.Keys)
            line.Report($"nothing is called '{name}' here");
    }
}
