/*
 * Two commands that open the popup of a location and stay retained until it closes.
 * ShowInterstitialCommand turns the popup's two callbacks into signals. ShowAppShelfCommand hides
 * a banner on opening and requests it again on closing.
 */
namespace Hemline;

/// <summary>Every request ends with one "shown" and then one "done", whether there was an ad or not.</summary>
public sealed class ShowInterstitialCommand(
    ApplicationLocation? location,
    ILocationManager locationManager,
    InterstitialShownSignal interstitialShownSignal,
    InterstitialDoneSignal interstitialDoneSignal
) : GameCommand
{
    public override void Execute()
    {
        logger.Log(Tag, "Attempting to show Interstitial");
        var place = location ?? ApplicationLocation.SceneTransitions;
        var popupHandle = locationManager.Get(place);
        Retain();
        // With no popup to call back, both steps are run by hand, so listeners still get their
        // signals and Release matches the Retain above.
        if (popupHandle is NullPopupHandle)
        {
            OnLocationResult(new(place));
            OnClosed(new(place));
            return;
        }
        // Subscribed before Open, so that a close during the opening is not missed.
        popupHandle.Closed.AddOnce(OnClosed);
        popupHandle.Open(OnLocationResult);
    }

    void OnLocationResult(LocationResult result)
    {
        logger.Log(Tag, $"OnLocationResult:{result.success}");
        interstitialShownSignal.Dispatch(result);
    }

    void OnClosed(LocationResult result)
    {
        interstitialDoneSignal.Dispatch(result);
        Release();
    }
}

/// <summary>The publisher's other games. Banners make way for them.</summary>
public sealed class ShowAppShelfCommand(
    ILocationManager locationManager,
    IBannerAds bannerAds,
    RequestBannersSignal requestBannersSignal
) : Command
{
    /// <summary>
    /// Carries the answer from OnShown to OnClosed: only a banner that this command hid is
    /// requested again.
    /// </summary>
    bool bannersWereShown;

    public override void Execute()
    {
        CoreLogger.LogDebug("ShowAppShelfCommand : Attempting to show app shelf");
        // Leaves before Retain, so there is nothing to release.
        if (!locationManager.IsReady(ApplicationLocation.MoreApps))
        {
            Log.Warning("ShowAppShelfCommand - Will not show app shelf, location not ready");
            return;
        }
        Retain();
        var popupHandle = locationManager.Get(ApplicationLocation.MoreApps);
        popupHandle.Closed.AddOnce(OnClosed);
        popupHandle.Open(OnShown);
    }

    void OnShown(LocationResult result)
    {
        // A failed opening leaves the banner alone, and closing then requests none.
        bannersWereShown = result.success && bannerAds.IsShowing;
        if (bannersWereShown)
            bannerAds.Hide();
    }

    void OnClosed(LocationResult result)
    {
        if (bannersWereShown)
            requestBannersSignal.Dispatch();
        Release();
    }
}
