namespace Hemline;

/// <summary>What is said in a call, up to the question that ends it.</summary>
/// <param name="Caller">Her name as it is shown.</param>
/// <param name="Lines">The last one is the question.</param>
/// <param name="Yes">Text key of the button that accepts.</param>
public sealed record CallScript(string Caller, List<PhoneLine> Lines, string Yes)
{
    const string Start = "game_txt_common_start";

    /// <summary>The designer of the runway events.</summary>
    public const string Showman = "game_txt_npc_tovasdel";

    /// <summary>Text key of the button that puts the job off.</summary>
    public const string No = "game_txt_common_later";

    /// <summary>A yes costs so much energy.</summary>
    public int Energy { get; init; }

    /// <summary>Analytics hears of a question of its own, not of a last line that stands in for one.</summary>
    public bool IsQuestionCounted { get; init; } = true;

    public static CallScript Talk(
        string caller,
        IEnumerable<string> hers,
        string answer,
        string yes = Start
    ) => new(caller, [.. PhoneLine.Said(hers, mine: false), new(answer, IsMine: true)], yes);

    /// <summary>A client offers a job of the magazine. Null when its row has too few lines.</summary>
    public static CallScript? Offer(IMission mission, OfferConfig? row) =>
        row is { DialogsDesigner: { Count: >= 2 } hers }
            ? Talk(mission.ClientBean?.ClientName ?? "", hers.Take(3), row.DialogsPlayer)
            : null;

    /// <summary>Somebody tells of an event that lasts for days. Null when its row has too few lines.</summary>
    public static CallScript? Event(string caller, List<string>? lines) =>
        lines is { Count: >= 5 } ? Talk(Language.Get(caller), lines.Take(4), lines[4]) : null;
}
