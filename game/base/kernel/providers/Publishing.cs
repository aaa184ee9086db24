/*
 * Contracts for the publisher's full-screen offers, rewarded videos, banners and rating dialog,
 * each with a null implementation for a game without them. How a null class answers matters to the
 * caller's flow: some promises are resolved at once, others stay pending, and code placed behind a
 * pending one doesn't run. The location signals carry a LocationResult to whoever listens.
 */
namespace Hemline;

/// <summary>How the show of a publisher's screen went.</summary>
public sealed record LocationResult(
    ApplicationLocation? location,
    bool sourceAssigned = false,
    bool success = false,
    bool playsMusic = false,
    string message = ""
);

/// <summary>Carries how the publisher's screen did.</summary>
public sealed class LocationLoadedSignal : Signal<LocationResult>;

public sealed class LocationShownSignal : Signal<LocationResult>;

public sealed class LocationClosedSignal : Signal<LocationResult>;

/// <summary>Full-screen offers of the publisher at named moments.</summary>
public interface ILocationManager
{
    LocationLoadedSignal locationLoadedSignal { get; set; }
    LocationClosedSignal locationClosedSignal { get; set; }
    bool IsViewVisible { get; }
    bool IsReady(ApplicationLocation location);
    IPopupHandle Get(ApplicationLocation location);
    Promise<LocationResult> Show(ApplicationLocation location);
}

public sealed class NullLocations : ILocationManager
{
    /// <summary>
    /// Nothing here settles this promise, and every Show returns the same one. Callbacks from
    /// repeated calls therefore gather on a single object for as long as this one lives.
    /// </summary>
    readonly Promise<LocationResult> never = new();

    public LocationLoadedSignal locationLoadedSignal { get; set; } = new();
    public LocationClosedSignal locationClosedSignal { get; set; } = new();
    public bool IsViewVisible => false;

    /// <summary>
    /// Callers that ask first learn that there is nothing to show and can avoid waiting on Show.
    /// </summary>
    public bool IsReady(ApplicationLocation location) => false;

    /// <summary>
    /// Gives a handle rather than null, and a new one on each call.
    /// </summary>
    public IPopupHandle Get(ApplicationLocation location) => new NullPopupHandle();

    public Promise<LocationResult> Show(ApplicationLocation location) => never;
}

public interface IRewardedAds
{
    bool IsAdReady { get; }
    bool IsAdPlaying { get; }

    /// <summary>Answers whether the video was watched to its end.</summary>
    Promise<bool> ShowAd();
}

public sealed class NullRewardedAds : IRewardedAds
{
    /// <summary>
    /// Ready although no video exists, so the places that offer one stay open; ShowAd then decides
    /// the outcome.
    /// </summary>
    public bool IsAdReady => true;
    public bool IsAdPlaying => false;

    /// <summary>
    /// Resolved at once with false, meaning not watched to the end: the caller's flow continues,
    /// but a reward tied to true isn't given.
    /// </summary>
    public Promise<bool> ShowAd() => Promise<bool>.Resolved(false);
}

/// <summary>Strips along an edge of the screen.</summary>
public interface IBannerAds
{
    bool IsShowing { get; }
    bool IsAlignedToTop { get; }
    bool IsActive { get; }
    float GetAdHeight();
    float GetAdHeightInPercentage();
    Promise Show();
    Promise Hide();
}

/// <summary>Says that banners show, with no height: whoever makes room for them loses nothing. No promise of it is ever kept.</summary>
public sealed class NullBannerAds : IBannerAds
{
    public bool IsShowing => true;
    public bool IsAlignedToTop => false;
    /// <summary>
    /// False while IsShowing is true, so the two can't be used in place of each other.
    /// </summary>
    public bool IsActive => false;

    public float GetAdHeight() => 0;

    public float GetAdHeightInPercentage() => 0;

    /// <summary>
    /// A new pending promise for each call, unlike the shared one in NullLocations.
    /// </summary>
    public Promise Show() => new();

    public Promise Hide() => new();
}

public enum RateUsDialogResult
{
    Rate,
    Later,
    Close,
}

public interface IRateUsService
{
    bool SmallSatisfactionPointReached();
    bool LargeSatisfactionPointReached();
    bool ShouldShowRateUs();
    void Show(bool userAction);
    void DialogResultEvent(RateUsDialogResult result, bool neverShow, bool userAction);
    void SetActive(bool active);
}

public sealed class NullRateUsService : IRateUsService
{
    public bool SmallSatisfactionPointReached() => No(nameof(SmallSatisfactionPointReached));

    public bool LargeSatisfactionPointReached() => No(nameof(LargeSatisfactionPointReached));

    public bool ShouldShowRateUs() => No(nameof(ShouldShowRateUs));

    /// <summary>
    /// The false that No returns is discarded here; the call serves for its log line.
    /// </summary>
    public void Show(bool userAction) => No(nameof(Show));

    public void DialogResultEvent(RateUsDialogResult result, bool neverShow, bool userAction) =>
        Log.Plain("Obsolete function call");

    public void SetActive(bool active) => No(nameof(SetActive));

    /// <summary>
    /// Logs the name of the member that was asked and answers false, which keeps each question
    /// above to one expression and the rating dialog closed.
    /// </summary>
    static bool No(string asked)
    {
        Log.Plain($"NullRateUsService : {asked}");
        return false;
    }
}
