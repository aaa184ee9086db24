/*
 * Lists the wheel commands of the cheat panel and carries them out on the live game state. Each
 * row pairs a command with its fields and a handler, which receives the typed words in field
 * order.
 */
namespace Hemline;

/// <summary>The wheels' page of the cheat panel.</summary>
sealed class WheelCheats : Cheats
{
    public override CheatPage Page { get; } = new("Wheels");

    public override IEnumerable<Cheat> Rows =>
        [
            new(
                "SetUpWheels",
                "Open the wheels without waiting for a daily gift",
                Silent(static _ => Game.SpinWheelUnit.InitSpinState())
            ),
            new(
                "WheelDrawn",
                "Saved draws of the daily and the golden wheel",
                Silent(SetDraw),
                new CheatField("slot, from 0"),
                new CheatField("golden slot", "-1")
            ),
            new(
                "OpenWheel",
                "Open a wheel, due or not",
                Silent(OpenWheel),
                CheatField.OneOf(["Daily", "Gold", "Countdown"])
            ),
            new("WheelGroupZ", "Store group Z", Silent(SetGroupZ), CheatField.OneOf(["on", "off"])),
        ];

    static void OpenWheel(string[] words)
    {
        ClosePanel();
        // The word must match a WheelState name exactly, since Enum.Parse minds the case and
        // throws on an unknown name. The choices offered in Rows therefore have to follow the
        // enum.
        WheelDoor.Open(Enum.Parse<WheelState>(words[0]), DDNASceneName.home_scene);
    }

    static void SetDraw(string[] words)
    {
        Game.SpinWheelUnit.Data.DailySpinRewardIndex = Number(
            words[0],
            "ERROR : a slot is a number"
        );
        // With the second word left out, the golden wheel keeps its saved slot; -1 is
        // WheelDay.NoSlot and clears it.
        if (words.Length > 1)
            Game.SpinWheelUnit.Data.PremiumSpinRewardIndex = Number(
                words[1],
                "ERROR : a slot is a number"
            );
        Game.SaveState2();
    }

    /// <summary>
    /// Group Z goes off for the single word "off"; any other input, even none, turns it on.
    /// </summary>
    static void SetGroupZ(string[] words) => GameGlobalData.IAP_Z = words is not ["off"];
}
