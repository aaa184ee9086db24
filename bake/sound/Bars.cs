namespace Bake.Sounds;

/// <summary>One sign of a bar: when it begins and how long it lasts, in beats.</summary>
readonly record struct Cell(string Sign, double Beat, double Length);

/// <summary>
/// Bars between strokes. The signs of a bar share its time evenly, those in brackets share the time of one. "-" holds the sign before,
/// "." rests, "%" says the bar before again.
/// </summary>
static class Bars
{
    public static List<List<string>> Split(IEnumerable<string> words)
    {
        var bars = new List<List<string>>();
        string text = string.Join(' ', words)
            .Replace("(", " ( ")
            .Replace(")", " ) ")
            .Trim()
            .Trim('|');
        foreach (string bar in text.Split('|'))
        {
            var signs = bar.Split(' ', StringSplitOptions.RemoveEmptyEntries).ToList();
            bars.Add(signs is ["%"] && bars.Count > 0 ? bars[^1] : signs);
        }
        return bars;
    }

    /// <summary>As many bars as asked for; a shorter pattern begins again.</summary>
    public static List<Cell> Cells(List<List<string>> bars, int count, int beats)
    {
        var cells = new List<Cell>();
        for (int bar = 0; bar < count; bar++)
            Share(bars[bar % bars.Count], bar * beats, beats, cells);
        return cells;
    }

    static void Share(List<string> signs, double beat, double length, List<Cell> cells)
    {
        var groups = new List<List<string>>();
        for (int i = 0; i < signs.Count; i++)
        {
            if (signs[i] != "(")
            {
                groups.Add([signs[i]]);
                continue;
            }
            int end = signs.IndexOf(")", i);
            end = end < 0 ? signs.Count : end;
            groups.Add(signs[(i + 1)..end]);
            i = end;
        }
        double part = length / Math.Max(1, groups.Count);
        foreach (var group in groups)
        {
            if (group.Count > 1)
                Share(group, beat, part, cells);
            else if (group is ["-"] && cells.Count > 0)
                cells[^1] = cells[^1] with { Length = cells[^1].Length + part };
            else if (group.Count == 1)
                cells.Add(new(group[0], beat, part));
            beat += part;
        }
    }
}
