namespace Hemline;

/// <summary>A tab of the cheat panel. A feature may bring one of its own; tabs stand by their order, then by their title.</summary>
public sealed record CheatPage(string Title, int Order = 100)
{
    public static readonly CheatPage Purse = new(nameof(Purse), 1),
        Career = new(nameof(Career), 2),
        Wardrobe = new(nameof(Wardrobe), 3),
        Checks = new(nameof(Checks), 4),
        Clock = new(nameof(Clock), 5);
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

/// <summary>Refuses a cheat. The message goes to the info line, or fails the tour.</summary>
public sealed class CheatRefusal(string message) : FormatException(message);
