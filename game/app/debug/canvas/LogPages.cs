using SkiaSharp;

namespace Hemline;

/// <summary>The last pages of a log, and which of their lines a reader has chosen to see.</summary>
public sealed class LogPages
{
    const int MAX_PAGES = 8,
        MaxLines = 100;

    public static readonly SKColor Yellow = new(255, 235, 4);

    readonly List<List<string>> pages = [];

    /// <summary>A filter works on the newest page as it was when the filter was first set.</summary>
    List<string>? filtered;
    string filter = "";
    int current = -1;

    public int Count => pages.Count;
    public string Indicator => $"{current + 1}/{Count}";
    public bool IsFiltering => filtered is not null;

    public static string Coloured(string text, SKColor colour) =>
        $"<color=#{colour.ColorToHex()}>{text}</color>";

    public void AddStringBuilder()
    {
        bool isPaging = current < Count - 1;
        pages.Add([]);
        if (Count > MAX_PAGES)
        {
            pages.RemoveAt(0);
            current = Math.Max(0, current - 1);
        }
        if (!isPaging)
            current = Count - 1;
    }

    public void AppendLine(string line)
    {
        if (Count == 0 || pages[^1].Count > MaxLines)
            AddStringBuilder();
        pages[^1].Add(line);
    }

    public void Turn(int by) => current = Math.Clamp(current + by, 0, Count - 1);

    public void UpdateFilter(string text)
    {
        filter = text;
        filtered =
            text == ""
                ? null
                : filtered ?? [.. pages[^1].SelectMany(static line => line.Split('\n'))];
    }

    /// <param name="marksOnly">Lines outside the filter stay, and those inside it turn yellow.</param>
    public string Text(bool marksOnly)
    {
        var lines =
            filtered is null ? pages[current]
            : marksOnly
                ? filtered.Select(line => IsLineInFilter(line) ? Coloured(line, Yellow) : line)
            : filtered.Where(IsLineInFilter);
        return string.Concat(lines.Select(static line => line + "\n"));
    }

    bool IsLineInFilter(string line) => line.Contains(filter, StringComparison.OrdinalIgnoreCase);
}
