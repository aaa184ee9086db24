/*
 * Sends one uiInteraction event with four text parameters. Click and Impression share Interaction
 * and differ only in the action and the type: a button for a click, a popUp for an impression.
 */
namespace Hemline;

/// <summary>What the bars and rewards tell analytics.</summary>
static class EconomyReport
{
    public static void Click(string name, string place) =>
        Interaction("click", name, place, "button");

    public static void Impression(string name, string place) =>
        Interaction("impression", name, place, "popUp");

    static void Interaction(string action, string name, string place, string type) =>
        KivoSignals.GameDDNASingle.Dispatch(
            DDNAType.uiInteraction,
            new()
            {
                ["UIAction"] = action,
                ["UIName"] = name,
                ["UILocation"] = place,
                ["UIType"] = type,
            }
        );
}
