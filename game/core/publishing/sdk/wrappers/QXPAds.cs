/*
 * Shows one kind of ad through the native bridge and turns its messages back into a ready event, a
 * pause of the music and an answer to whoever asked for the ad. One class serves all kinds: an
 * AdKind supplies the names of the service, its methods and its messages. Show stores the caller's
 * callback, and Receive runs it when the kind's closed message comes.
 */
namespace Hemline;

/// <summary>The four kinds of ads differ only in the names of their calls and messages.</summary>
public sealed record AdKind(
    string Service,
    string Show,
    string IsReady,
    string Loaded,
    string Shown,
    string Closed,
    string Delegate
)
{
    /// <summary>
    /// The seven arguments are all strings, so a swapped pair still compiles. Message names have to
    /// differ between kinds, as Receive tells by them whose ad is meant.
    /// </summary>
    public static readonly AdKind Interstitial =
            new(
                NativeNames.Interstitials,
                "show",
                "isReady",
                "OnInterstitialLoaded",
                "OnInterstitialShown",
                "OnInterstitialClosed",
                "InterstitialsDelegate"
            ),
        Stand =
            new(
                NativeNames.Promotion,
                "showStand",
                "isStandReady",
                "OnPromotionLoaded",
                "OnPromotionShown",
                "OnPromotionClosed",
                "PromotionDelegate"
            ),
        CrossPromotion =
            new(
                NativeNames.CrossPromotion,
                "show",
                "isReady",
                "OnCrossPromotionReady",
                "OnCrossPromotionShown",
                "OnCrossPromotionClosed",
                "CrossPromotionDelegate"
            ),
        Video =
            new(
                NativeNames.RewardedAds,
                "show",
                "isReady",
                "OnRewardedAdsReady",
                "OnRewardedAdsShown",
                "OnRewardedAdsClosed",
                "RewardedAdsDelegate"
            );
}

public sealed class QXPAds(INativeBridge bridge, AdKind kind, QXPSoundMgr sound)
    : QXPWrapper(bridge, kind.Service)
{
    Action<bool>? onClosed;

    /// <summary>One was loaded, or could not be.</summary>
    public event Action<bool>? ReadyEvent;

    public bool IsReady => IsThere && Call(kind.IsReady) is true;

    /// <param name="closed">Hears whether the ad has earned a reward. When none can be shown it hears false at once, before the answer.</param>
    public bool Show(string location, Action<bool> closed)
    {
        if (Call(kind.Show, location) is true)
        {
            onClosed = closed;
            return true;
        }
        closed(false);
        return false;
    }

    protected internal override bool Receive(string message, string? text)
    {
        if (message == kind.Loaded || message == kind.Closed) // "InterstitialsDelegate::OnLoaded"
            Log.Plain($"{kind.Delegate}::{message.Replace("Interstitial", "")}: {text}");
        if (message == kind.Loaded)
            ReadyEvent?.Invoke(Flag(text, "loaded"));
        else if (message == kind.Closed)
        {
            PauseMusic(false);
            (var closed, onClosed) = (onClosed, null);
            // Only a video can earn a reward; the other kinds answer false whatever the text says.
            closed?.Invoke(kind == AdKind.Video && Flag(text, "shouldReward"));
        }
        else if (message == kind.Shown)
            PauseMusic(true);
        else
            return false;
        return true;
    }

    void PauseMusic(bool pause)
    {
        // A stand leaves the music alone, and cross promotion pauses it under the same caller as
        // an interstitial.
        if (kind == AdKind.Video)
            sound.PauseGameMusic(pause, QXPSoundMgr.Caller.REWARDED_ADS);
        else if (kind != AdKind.Stand)
            sound.PauseGameMusic(pause, QXPSoundMgr.Caller.INTERSTITIAL);
    }
}
