/*
 * Checks a tour's claims about the running game: its scene, its nodes and their text, inspected
 * state and the log. Driven calls Expect for one immediate answer, and Check again after each
 * frame for "until", with an end that leaves out the trailing seconds. Check picks the question by
 * word 1 and steps no frame itself. A missing word or a bad number throws FormatException, which
 * Driven turns into the answer.
 */
using System.Globalization;
using System.Text;

namespace Engine;

/// <summary>What a tour expects to see: answers null when it is so, else what is there instead.</summary>
sealed class TourEyes(Host host, LogKeeper log)
{
    readonly Finder finder = new(host.World);

    public string? Expect(TourLine line) => Check(line, line.Count);

    /// <summary>Reads the words from 1 up to, not including, the end.</summary>
    public string? Check(TourLine line, int end)
    {
        switch (line[1])
        {
            case "scene":
                string now = host.Scenes.Current?.Name ?? "none";
                return now == line[2] ? null : $"the scene is {now}";
            case "closed":
                return host.IsOver ? null : "the game goes on";
            case "shown":
                return IsShown(line)
                    ? null
                    : $"'{line[2]}' is not on the screen{finder.Nearest(line[2])}";
            case "hidden":
                return IsShown(line) ? $"'{line[2]}' is on the screen" : null;
            case "count":
                int count = finder.All(line[2]).Count;
                return count == line.Number(3) ? null : $"there are {count}";
            case "text":
                return Text(line, end);
            case "value":
                return Value(line);
            case "state":
                // Several paths joined by + are compared as one text: "expect state R a+b 5 7 or
                // nothing nothing" holds when a is 5 and b is 7, or when neither is there.
                string wanted = string.Join(' ', line.From(4)[..(end - 4)]);
                string found = string.Join(
                    ' ',
                    line[3].Split('+').Select(path => Inspect.State(line[2], path) ?? "nothing")
                );
                return wanted.Split(" or ").Contains(found) ? null : $"it is {found}";
            case "no" when line[2] == "log":
                return log.Has(line[3]) ? $"the log says: {log.Last(line[3])}" : null;
            // In quotes, "once" is a text to look for, and falls through to the next case.
            case "log" when line[2] == "once" && !line.IsQuoted(2):
                return log.Count(line[3]) is not 1 and var times
                    ? $"the log says so {times} times"
                    : null;
            case "log":
                // Every second word is only a joining word: in log "a" then "b", the parts are a
                // and b, and they must be logged in that order.
                var parts = line.From(2)[..(end - 2)].Where((_, i) => i % 2 == 0);
                return log.MissingOf(parts) is { } missing
                    ? $"the log lacks \"{missing}\"; it ends: {log.Tail(3)}"
                    : null;
            default:
                return $"expect knows no '{line[1]}'";
        }
    }

    /// <summary>
    /// Finder leaves out inactive and faded nodes, but a node that is covered or outside the screen
    /// still counts here. "cell[3]" asks for at least three.
    /// </summary>
    bool IsShown(TourLine line) => finder.First(line, 2) is not null;

    string? Text(TourLine line, int end)
    {
        string wanted = string.Join(' ', line.From(3)[..(end - 3)]);
        if (finder.First(line, 2) is not { } node)
            return $"'{line[2]}' is not on the screen{finder.Nearest(line[2])}";
        string text = Finder.TextBelow(node);
        return text == wanted ? null : $"it says \"{text}\"";
    }

    /// <summary>expect value labCash > 300</summary>
    string? Value(TourLine line)
    {
        if (finder.First(line, 2) is not { } node)
            return $"'{line[2]}' is not on the screen{finder.Nearest(line[2])}";
        // Only digits, points and minus signs are kept, so "1,250 gold" is read as 1250. A text
        // without digits fails to parse and is quoted in the answer.
        var digits = new StringBuilder();
        foreach (char c in Finder.TextBelow(node))
            if (char.IsDigit(c) || c is '.' or '-')
                digits.Append(c);
        if (
            !double.TryParse(
                digits.ToString(),
                NumberStyles.Float,
                CultureInfo.InvariantCulture,
                out double value
            )
        )
            return $"it says \"{Finder.TextBelow(node)}\"";
        double other = line.Number(4);
        bool holds = line[3] switch
        {
            ">" => value > other,
            "<" => value < other,
            ">=" => value >= other,
            "<=" => value <= other,
            "=" => value == other,
            _ => throw new FormatException($"'{line[3]}' compares nothing: > < >= <= ="),
        };
        return holds ? null : $"it is {value.ToString(CultureInfo.InvariantCulture)}";
    }
}
