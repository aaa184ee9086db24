/*
 * Splits a sound text into blocks of words and reads named values out of a line. Read makes the
 * blocks, each holding its indented lines. A Pairs then takes one line, and its getters remove
 * each value they hand out. Close therefore has to come last: what is still there then was asked
 * for by nobody. Faults go to the content with file and line number, and reading carries on.
 */
using System.Globalization;

namespace Bake.Sounds;

/// <summary>
/// Lines of a sound text, without comments. A line that begins at the margin opens a block, indented ones belong to it.
/// </summary>
sealed record SoundLine(Content Content, string Place, string[] Words)
{
    /// <summary>
    /// One level only: a line indented deeper still lands directly in the block.
    /// </summary>
    public List<SoundLine> Inside { get; } = [];
    public string Name => Words[0];

    /// <summary>The block without comments and spacing.</summary>
    public string Source =>
        string.Join('\n', Inside.Prepend(this).Select(line => string.Join(' ', line.Words)));

    public void Report(string fault) => Content.Report(Place, fault);

    public static List<SoundLine> Read(Content content, string file)
    {
        var blocks = new List<SoundLine>();
        var lines = content.Text(file).Split('\n');
        for (int i = 0; i < lines.Length; i++)
        {
            // The comment goes before the test for blanks, so a line holding only a comment is
            // skipped and Words has at least one entry.
            var text = lines[i].Split("//")[0];
            if (string.IsNullOrWhiteSpace(text))
                continue;
            var words = text.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
            var line = new SoundLine(content, $"{file}:{i + 1}", words);
            // An indented line before the first block becomes a block itself.
            if (char.IsWhiteSpace(text[0]) && blocks.Count > 0)
                blocks[^1].Inside.Add(line);
            else
                blocks.Add(line);
        }
        return blocks;
    }
}

/// <summary>Names and values in turn, such as "fade .3 low 4000". Reports what nobody asked for.</summary>
sealed class Pairs
{
    readonly SoundLine line;
    readonly Dictionary<string, string> values = [];

    public Pairs(SoundLine line, int from)
    {
        this.line = line;
        // "x fade .3 low" from 1 stores fade and stops at low, which the odd count then reports. A
        // name given twice keeps its last value.
        for (int i = from; i + 1 < line.Words.Length; i += 2)
            values[line.Words[i]] = line.Words[i + 1];
        if ((line.Words.Length - from) % 2 != 0)
            line.Report($"'{line.Words[^1]}' has no value");
    }

    /// <summary>
    /// Leaves the value in place, so Close still reports it unless a getter takes it.
    /// </summary>
    public bool Has(string name) => values.ContainsKey(name);

    public string Word(string name, string otherwise) =>
        values.Remove(name, out var text) ? text : otherwise;

    public float Number(string name, float otherwise)
    {
        if (!values.Remove(name, out var text))
            return otherwise;
        // A bad value is already removed here, so Close does not report it a second time.
        if (float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number))
            return number;
        line.Report($"'{text}' is no number");
        return otherwise;
    }

    public Glide Moving(string name, Glide otherwise)
    {
        if (!values.Remove(name, out var text))
            return otherwise;
        if (Glide.TryParse(text, out var glide))
            return glide;
        line.Report($"'{text}' is no value");
        return otherwise;
    }

    public void Close()
    {
        foreach (var name in values.Keys)
            line.Report($"nothing is called '{name}' here");
    }
}
