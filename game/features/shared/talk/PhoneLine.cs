namespace Hemline;

/// <summary>One line of a talk on the phone.</summary>
/// <param name="Text">A text key, or the words themselves.</param>
/// <param name="IsMine">The player speaks it.</param>
public sealed record PhoneLine(string Text, bool IsMine = false)
{
    /// <summary>The caller has a fright if the player lets this line stand.</summary>
    public bool IsScary { get; init; }

    /// <summary>The next line follows her tap at once.</summary>
    public bool IsAnsweredAtOnce { get; init; }

    /// <summary>The texts that are not empty, as one speaker's lines.</summary>
    public static IEnumerable<PhoneLine> Said(IEnumerable<string> texts, bool mine) =>
        texts.Where(static text => text != "").Select(text => new PhoneLine(text, mine));

    /// <summary>The talk of a challenge: both speak twice, and the player's second turn is one line.</summary>
    public static List<PhoneLine> Of(ChallengeDialog talk, bool isFirstChallenge)
    {
        List<PhoneLine> second = [.. Said(talk.Npc2Dialogs, mine: false)];
        if (isFirstChallenge && second.Count > 0)
            second[^1] = second[^1] with { IsScary = true };
        return
        [
            .. Said(talk.Npc1Dialogs, mine: false),
            .. Said(talk.Player1Dialogs, mine: true),
            .. second,
            .. Said(talk.Player2Dialogs, mine: true).Take(1),
        ];
    }
}
