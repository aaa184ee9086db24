/*
 * Makes its node visible and tappable by whether the MoreApps location is ready. Refresh asks the
 * location manager and passes the answer to Offer, which alone changes the node. That happens at
 * registration, a limited number of times in a timed routine, and when another location closes.
 * Regained focus with a connection calls Offer directly, without asking the manager.
 */
using System.Collections;

namespace Hemline;

/// <summary>Shows the button beside it while the publisher's other games can be shown.</summary>
public sealed class MoreAppsButtonView : MainView
{
    /// <summary>Off: it stays to be seen, and only takes no taps.</summary>
    public bool hideIfNotReady = true;
    public float checkShowAvailabilityLoopLength = 2;
    public int _maxRefreshAttempts = 3;

    [Inject]
    RequestAppShelfSignal requestAppShelfSignal = null!;

    [Inject]
    SoundManager soundManager = null!;

    [Inject]
    NetworkCheck networkCheck = null!;

    [Inject]
    ILocationManager locationManager = null!;

    [Inject]
    LocationClosedSignal locationClosedSignal = null!;

    protected override void OnRegister()
    {
        base.OnRegister();
        Refresh();
        // A length of zero or less turns the repeated checks off.
        if (checkShowAvailabilityLoopLength > 0)
            StartRoutine(KeepChecking());
    }

    protected override void AddListeners()
    {
        base.AddListeners();
        Listen(locationClosedSignal, OnLocationClosed);
        Host.Current.Focused += OnAppFocus;
        Host.Current.Paused += OnAppPause;
    }

    protected override void RemoveListeners()
    {
        // Mirrors AddListeners; a handler left on the host would go on calling a view that is
        // gone.
        Host.Current.Focused -= OnAppFocus;
        Host.Current.Paused -= OnAppPause;
        base.RemoveListeners();
    }

    IEnumerator KeepChecking()
    {
        // Because of <=, a maximum of 3 gives four checks, by default after 2, 4, 6 and 8 seconds.
        for (int attempts = 0; attempts <= _maxRefreshAttempts; attempts++)
        {
            yield return Wait.Seconds(checkShowAvailabilityLoopLength);
            Refresh();
        }
    }

    void OnLocationClosed(LocationResult result)
    {
        Log.Plain(
            $"MoreAppsButtonView.OnLocationClosed {result.location} - Refreshing more apps button visibility"
        );
        // Closing MoreApps itself leaves the button as it was.
        if (result.location != ApplicationLocation.MoreApps)
            Refresh();
    }

    /// <summary>
    /// Resuming counts as gaining focus; pausing ends up as a loss of focus, which does nothing.
    /// </summary>
    void OnAppPause(bool paused) => OnAppFocus(!paused);

    void OnAppFocus(bool focused)
    {
        if (focused && networkCheck.HasInternetConnection())
            Offer(true);
    }

    void Refresh()
    {
        bool ready = locationManager.IsReady(ApplicationLocation.MoreApps);
        if (!ready)
            Log.Plain(
                hideIfNotReady
                    ? "MoreAppsButtonView - Hiding more apps since it is not ready"
                    : "MoreAppsButtonView - More apps set to non-interactable since it is not ready"
            );
        Offer(ready);
    }

    void Offer(bool ready)
    {
        var fade = KivoLoad.GetOrAddComponent<Fade>(Node);
        // Not ready gives alpha 0 if hideIfNotReady is on, else alpha 1 with taps refused below.
        // Ready gives alpha 1 either way.
        fade.Blocks = ready || !hideIfNotReady;
        fade.Alpha = fade.Blocks ? 1 : 0;
        Node.Get<Control>()?.Interactable = ready;
    }

    public void OnClick()
    {
        soundManager.PlaySound(SoundMapping.Map.GeneralButtonClick, SoundLayer.Main);
        requestAppShelfSignal.Dispatch();
    }
}
