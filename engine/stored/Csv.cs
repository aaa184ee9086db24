using System.Text;

namespace Engine;

/// <summary>Sheets as text: commas between cells, double quotes around cells that hold commas, quotes or line ends.</summary>
public static class Csv
{
    /// <summary>The rows with the line each begins at. Empty lines are left out.</summary>
    public static IEnumerable<(int Line, string[] Cells)> Rows(string text)
    {
        var cells = new List<string>();
        var cell = new StringBuilder();
        int line = 1;
        int start = 1;
        bool quoted = false;
        for (int at = 0; at < text.Length; at++)
        {
            char sign = text[at];
            if (sign == '\n')
                line++;
            if (quoted && sign == '"' && at + 1 < text.Length && text[at + 1] == '"')
                cell.Append(text[++at]);
            else if (sign == '"')
                quoted = !quoted;
            else if (quoted || sign is not (',' or '\n' or '\r'))
                cell.Append(sign);
            else if (sign != '\r')
                cells.Add(Take(cell));
            if (sign != '\n' || quoted)
                continue;
            if (cells is not [""])
                yield return (start, [.. cells]);
            cells.Clear();
            start = line;
        }
        if (cell.Length > 0 || cells.Count > 0)
            yield return (start, [.. cells, Take(cell)]);
    }

    public static string Cell(string text) =>
        text.AsSpan().IndexOfAny(",\"\n\r") < 0 ? text : $"\"{text.Replace("\"", "\"\"")}\"";

    static string Take(StringBuilder cell)
    {
        string text = cell.ToString();
        cell.Clear();
        return text;
    }
}
