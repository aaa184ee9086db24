/*
 * Holds the text keys of a phone talk in four lists of at most 2, 1, 3 and 1 lines. Compact drops
 * lines without a text, so a list may be shorter or empty.
 */
namespace Hemline;

/// <summary>A conversation on the phone, in speaking order.</summary>
public abstract class ChallengeDialog
{
    public string Id { get; set; } = "";
    public string ClientId { get; set; } = "";

    [TextKey("npc1", 2, Compact = true)]
    public List<string> Npc1Dialogs { get; set; } = [];

    [TextKey("player1", 1, Compact = true)]
    public List<string> Player1Dialogs { get; set; } = [];

    [TextKey("npc2", 3, Compact = true)]
    public List<string> Npc2Dialogs { get; set; } = [];

    [TextKey("player2", 1, Compact = true)]
    public List<string> Player2Dialogs { get; set; } = [];
}
