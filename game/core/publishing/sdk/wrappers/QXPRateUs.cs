/*
 * Handles the button that leads to the store page. It checks the connection once, logs an
 * analytics event that fits the answer, and then either shows the offline popup or asks the native
 * launcher to open the page.
 */
namespace Hemline;

public sealed class QXPRateUs(INativeBridge bridge, QXPCore core)
    : QXPWrapper(bridge, NativeNames.Launcher)
{
    const string NotConnected = "QXPRateUsNotConnectedCanvas",
        Event = "rateUsButton";
    const long AllTargets = 7;

    /// <summary>Leads to the game's page in its store.</summary>
    public void Button()
    {
        Log.Plain("QXPRateUs::Button:");
        bool isOnline = core.IsConnectedToTheInternet;
        string response = isOnline ? "rate" : "NA";
        if (isOnline)
            Log.Plain("QXPRateUs::GoToRateFromButton:");
        Log.Plain($"QXPRateUs::LogPopUpEvent:eventName={Event} response={response}");
        // Logged before the branch, so offline presses are counted too. Online gives showrateus
        // true, noInternet false and response "rate"; offline gives false, true and "NA".
        core.Analytics.LogEvent(
            AllTargets,
            Event,
            new()
            {
                ["showrateus"] = isOnline,
                ["never"] = false,
                ["later"] = false,
                ["noInternet"] = !isOnline,
                ["response"] = response,
            },
            zuzuEvent: true
        );
        if (!isOnline)
        {
            // Offline, the launcher is not called at all.
            KivoMainController.ShowPopup(NotConnected);
            return;
        }
        Log.Plain("QXPRateUs::GoToRate:");
        Call("OpenAppImpl", "google", "RateUs");
    }
}
