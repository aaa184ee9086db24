/*
 * Sends achievement events to analytics under fixed keys, so that callers cannot spell them
 * differently.
 */
namespace Hemline;

/// <summary>What the challenges and the league tell analytics in the same words.</summary>
static class ChallengeReport
{
    public const string Currency = "virtualCurrency";

    public static void Achievement(string id, string name) =>
        DDNA.Send(
            DDNAType.achievement,
            new() { ["achievementID"] = id, ["achievementName"] = name }
        );

    /// <summary>
    /// Beyond id and name, this form reports the item received; the amount is sent as a number, not
    /// as text.
    /// </summary>
    public static void Achievement(
        string id,
        string name,
        string itemType,
        string itemName,
        int amount
    ) =>
        DDNA.Send(
            DDNAType.achievement,
            new()
            {
                ["achievementID"] = id,
                ["achievementName"] = name,
                ["itemType"] = itemType,
                ["itemName"] = itemName,
                ["itemAmount"] = amount,
            }
        );
}
