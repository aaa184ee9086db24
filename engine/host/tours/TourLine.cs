/*
 * Cuts a command into words and reads them by index as text, number, span of time or date, with
 * the invariant culture. Word 0 is the command itself, and Driven, TourEyes and TourHand read on
 * from there. The indexer, Number, Span and Date throw FormatException for a word that is missing
 * or does not parse; IsQuoted and IsNumber answer false past the end, so callers can probe for
 * optional words.
 */
using System.Globalization;
using System.Text;

namespace Engine;

/// <summary>One command of a tour, cut into words; what stood in quotes is one word.</summary>
public sealed class TourLine
{
    readonly List<(string Text, bool Quoted)> words = [];

    public TourLine(string text)
    {
        var word = new StringBuilder();
        // While open is false there is no word to add, so spaces in a row make no empty words. A
        // closing quote adds its word regardless, so "" counts as an empty word.
        bool quoted = false,
            open = false;
        foreach (char c in text)
            if (c == '"')
            {
                if (quoted)
                    words.Add((word.ToString(), true));
                word.Clear();
                quoted = !quoted;
                open = false;
            }
            else if (!quoted && char.IsWhiteSpace(c))
            {
                if (open)
                    words.Add((word.ToString(), false));
                word.Clear();
                open = false;
            }
            else
            {
                word.Append(c);
                open = true;
            }
        if (quoted)
            throw new FormatException("a quote is not closed");
        if (open)
            words.Add((word.ToString(), false));
    }

    /// <summary>
    /// Keeps the quoted marks, so that after Rest a quoted name is still searched as shown text.
    /// </summary>
    TourLine(IEnumerable<(string, bool)> some) => words.AddRange(some);

    /// <summary>The line without its first word.</summary>
    public TourLine Rest => new(words.Skip(1));

    public int Count => words.Count;
    public string this[int index] =>
        index < words.Count
            ? words[index].Text
            : throw new FormatException("something is missing at the end");

    public bool IsQuoted(int index) => index < words.Count && words[index].Quoted;

    /// <summary>
    /// Empty when the index lies past the end, where the indexer would throw.
    /// </summary>
    public string[] From(int index) => [.. words.Skip(index).Select(w => w.Text)];

    public bool IsNumber(int index) =>
        index < words.Count
        && float.TryParse(
            words[index].Text,
            NumberStyles.Float,
            CultureInfo.InvariantCulture,
            out _
        );

    public float Number(int index) =>
        IsNumber(index)
            ? float.Parse(words[index].Text, CultureInfo.InvariantCulture)
            : throw new FormatException($"'{this[index]}' is no number");

    /// <summary>"90", "2.5s", "6m", "+3h", "2d"</summary>
    public TimeSpan Span(int index)
    {
        // "+3h" becomes "3h": the unit h gives 3600 and "3" is parsed, which makes 10800 seconds.
        // With a digit at the end, as in "90", nothing is cut off and the number counts seconds.
        string text = this[index].TrimStart('+');
        char unit = text.Length > 0 ? text[^1] : ' ';
        double scale = unit switch
        {
            'm' => 60,
            'h' => 3600,
            'd' => 86400,
            _ => 1,
        };
        return double.TryParse(
            char.IsDigit(unit) ? text : text[..^1],
            NumberStyles.Float,
            CultureInfo.InvariantCulture,
            out double value
        )
            ? TimeSpan.FromSeconds(value * scale)
            : throw new FormatException(
                $"'{this[index]}' is no span of time: 90, 2.5s, 6m, 3h, 2d"
            );
    }

    /// <summary>"2026-03-01 09:00", two words.</summary>
    public DateTime Date(int index) =>
        DateTime.TryParseExact(
            $"{this[index]} {(Count > index + 1 ? this[index + 1] : "00:00")}",
            ["yyyy-MM-dd HH:mm", "yyyy-MM-dd HH:mm:ss"],
            CultureInfo.InvariantCulture,
            DateTimeStyles.None,
            out var date
        )
            ? date
            : throw new FormatException("a date looks like 2026-03-01 09:00");
}
