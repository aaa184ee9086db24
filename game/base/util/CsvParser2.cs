using System.Text;

namespace Hemline;

/// <summary>
/// Reads sheets that come from outside, the way a spreadsheet writes them: a quote counts only at a value's beginning,
/// and an empty line is a row without values. The game's own tables go through <see cref="Csv"/>, which knows their line numbers.
/// </summary>
public sealed class CsvParser2
{
    /// <summary>For parsers that are made of this one: <see cref="Parse"/> trims nothing and reads all columns.</summary>
    public bool TrimTrailingEmptyLines { get; set; }

    /// <inheritdoc cref="TrimTrailingEmptyLines"/>
    public int MaxColumnsToRead { get; set; }

    enum State
    {
        LineStart,
        ValueStart,
        Value,
        QuotedValue,
        Quote,
    }

    public static string[][] Parse(string text)
    {
        var rows = new List<string[]>();
        var row = new List<string>();
        var value = new StringBuilder();
        var state = State.LineStart;
        using var lines = new StringReader(text);
        while (lines.ReadLine() is { } line)
        {
            foreach (char sign in line)
                state = (state, sign) switch
                {
                    (State.QuotedValue, '"') => State.Quote,
                    (State.QuotedValue, _) => AddChar(sign, state),
                    (_, ',') => AddValue(),
                    (State.Quote, _) => AddChar(sign, State.QuotedValue),
                    (not State.Value, '"') => State.QuotedValue,
                    _ => AddChar(sign, State.Value),
                };
            if (state == State.QuotedValue)
                value.Append("\r\n");
            else
                state = AddLine();
        }
        if (state == State.QuotedValue)
            AddLine();
        return [.. rows];

        State AddChar(char sign, State next)
        {
            value.Append(sign);
            return next;
        }

        State AddValue()
        {
            row.Add(value.ToString());
            value.Clear();
            return State.ValueStart;
        }

        State AddLine()
        {
            if (state != State.LineStart)
                AddValue();
            rows.Add([.. row]);
            row.Clear();
            return State.LineStart;
        }
    }
}
