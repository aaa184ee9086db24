namespace Hemline;

public sealed class QXPRateUs(INativeBridge bridge, QXPCore core)
    : QXPWrapper(bridge, NativeNames.Launcher)
{
    const string NotConnected = "QXPRateUsNotConnectedCanvas";
    const long AllTargets = 7;

    /// <summary>Leads to the game's page in its store.</summary>
    public void Button()
    {
        Log.Plain("QXPRateUs::Button:");
        bool isOnline = core.IsConnectedToTheInternet;
        core.Analytics.LogEvent(
            AllTargets,
            "rateUsButton",
            new()
            {
                ["showrateus"] = isOnline,
                ["never"] = false,
                ["later"] = false,
                ["noInternet"] = !isOnline,
                ["response"] = isOnline ? "rate" : "NA",
            },
            zuzuEvent: true
        );
        if (isOnline)
            Call("OpenAppImpl", "google", "RateUs");
        else
            KivoMainController.ShowPopup(NotConnected);
    }
}
