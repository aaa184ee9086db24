/*
 * Turns a wheel state into the matching popup, after reporting the click. Both entrances share one
 * path and differ in the prefix of the reported name.
 */
namespace Hemline;

/// <summary>Opens the wheel that a button offers, and tells analytics of the click.</summary>
static class WheelDoor
{
    public static WheelPopup? OpenInFrenzy(WheelState state, object place) =>
        Open(state, place, "frenzy_");

    public static WheelPopup? Open(WheelState state, object place, string prefix = "")
    {
        // Leaves before the report, so a button that shows no wheel yet counts no click.
        if (state == WheelState.None)
            return null;
        // A countdown is reported under the daily wheel's name; in the frenzy the golden one gets
        // "frenzy_" in front.
        DDNA.Click(
            prefix
                + (
                    state == WheelState.Gold
                        ? DDNASceneName.wheel_golden
                        : DDNASceneName.wheel_daily
                ),
            place
        );
        return state switch
        {
            WheelState.Daily => GameSpinWheelPopupControl.Create(),
            WheelState.Gold => GamePremiumWheelPopup.Create("BtnPremiumWheel"),
            _ => GameNoneWheelPopup.Create(),
        };
    }
}
