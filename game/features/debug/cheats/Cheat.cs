namespace Hemline;

/// <summary>The tabs of the cheat panel, in their order.</summary>
public enum CheatPage
{
    Purse,
    Career,
    Wardrobe,
    Checks,
    Clock,
}

/// <summary>A row of the cheat panel, and the command <c>do Name words…</c> of tours.</summary>
/// <param name="Run">Takes a word for each field. Gives the info line, or null to leave it; throws <see cref="CheatRefusal"/> to say no.</param>
public sealed record Cheat(
    string Name,
    string Title,
    Func<string[], string?> Run,
    params CheatField[] Fields
)
{
    /// <summary>Does nothing while the global developer switch is off.</summary>
    public bool IsGated { get; init; }

    public string? Do(string[] words) =>
        IsGated && !KivoDebugSettingsData.Instance.IsGlobalEnabled ? null : Run(words);
}

/// <param name="Value">What it holds when its page is shown.</param>
public sealed record CheatField(string Hint, string Value = "")
{
    /// <summary>None: the developer types.</summary>
    public string[] Choices { get; init; } = [];

    public static CheatField OneOf(IEnumerable<string> choices) =>
        new("", choices.First()) { Choices = [.. choices] };
}

/// <summary>Its message goes to the info line, or fails the tour.</summary>
public sealed class CheatRefusal(string message) : FormatException(message);
