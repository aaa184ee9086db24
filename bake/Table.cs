/*
 * Parses comma-separated text in one pass of the constructor: Split cuts each line into values,
 * and each line after the heading becomes a dictionary in Rows, in the order of the text.
 */
using System.Text;

namespace Bake;

/// <summary>A table of content/tables: rows of named values.</summary>
public sealed class Table
{
    public List<IReadOnlyDictionary<string, string>> Rows { get; } = [];

    public Table(string text)
    {
        string[]? names = null;
        foreach (string line in text.Split('\n'))
        {
            if (line.Trim().Length == 0)
                continue;
            var values = Split(line.TrimEnd('\r'));
            // The first line that isn't blank names the columns. Zip stops at the shorter side, so
            // a short line lacks the last keys, and surplus values are dropped.
            if (names is null)
                names = [.. values];
            else
                Rows.Add(names.Zip(values).ToDictionary(p => p.First, p => p.Second));
        }
    }

    /// <summary>Commas part the values, except inside quotes.</summary>
    static List<string> Split(string line)
    {
        var values = new List<string>();
        var value = new StringBuilder();
        bool quoted = false;
        foreach (char c in line)
            if (c == '"')
                quoted = !quoted;
            else if (c == ',' && !quoted)
            {
                values.Add(value.ToString());
                value.Clear();
            }
            else
                value.Append(c);
        // No comma follows the last value, so it is added here: a,"b,c" gives a and b,c without
        // the quotes.
        values.Add(value.ToString());
        return values;
    }
}
