/*
 * Turns the publisher's ad messages into events, and keeps the game quiet and out of reach of
 * touches while a location or splash is up. ReceiveOfAds picks the handler by the message's name;
 * the banner messages do no more than raise an event. Two things outlive a message: the set of
 * those who hold the music paused, and the shield node. A rewarded ad has its own small state,
 * reset when it is about to show and completed once both its close and its verdict are in.
 */
namespace Hemline;

// What ads report, and what the game does for them meanwhile: it falls silent and takes no touches.
public sealed partial class ZuzuEventSystem
{
    public const string MUSIC_PAUSE_CALLER_LOC_MGR = "locMgr",
        MUSIC_PAUSE_CALLER_SPLASH = "splash",
        MUSIC_PAUSE_CALLER_REWARDED_ADS = "rewardedAds";

    /// <summary>The bits of a location's attributes.</summary>
    public const long HasSource = 1,
        PlaysMusic = 2;

    const string Shield = "publishing/TouchShield";

    readonly HashSet<string> pausers = [];
    Node? shield;
    bool rwClosed;
    /// <summary>
    /// Null means that no verdict has come yet, which must stay distinct from false, the verdict
    /// that nothing was earned.
    /// </summary>
    bool? rewardedResult;

    /// <summary>The location's name and its attributes.</summary>
    public event Action<string?, long>? onLocationLoadedEvent,
        onShownEvent,
        onShownFailedEvent,
        onClosedEvent;

    /// <summary>The location's name and what went wrong.</summary>
    public event Action<string?, string?>? onLocationFailedEvent;
    public event Action<bool>? pauseGameMusicEvent,
        onRewardedAdDidClosedWithResultEvent,
        OnBlockTouchesEvent,
        onBlockTouches;
    public event Action? onRewardedAdIsReadyEvent,
        onRewardedAdIsNotReadyEvent,
        onRewardedAdWillShowEvent,
        onSplashAdded,
        onSplashRemoved,
        onConfigurationLoadedEvent,
        onBannerConfigurationUpdateEvent,
        onBannerFailedEvent,
        onBannerShownEvent,
        onBannerHiddenEvent,
        onBannerWillDisplayEvent,
        onBannerCloseEvent;

    bool ReceiveOfAds(string message, string? text)
    {
        if (
            manager.DebugMode
            && message is "OnLocationLoaded" or "OnShown" or "OnShownFailed" or "OnClosed"
        )
            Log.Plain($"ZuzuEventSystem : TesselLocationMgrDelegate::{message} {text}");
        switch (message)
        {
            case "OnLocationLoaded":
                OnLocationLoaded(text);
                break;
            case "OnLocationFailed":
                OnLocationFailed(text);
                break;
            case "OnShown":
                OnShown(text);
                break;
            case "OnShownFailed":
                Ended(text, onShownFailedEvent);
                break;
            case "OnClosed":
                OnClosed(text);
                break;
            case "OnRewardedAdIsReady":
                OnRewardedAdReady(true);
                break;
            case "OnRewardedAdIsNotReady":
                OnRewardedAdReady(false);
                break;
            case "OnRewardedAdWillShow":
                OnRewardedAdWillShow();
                break;
            case "OnRewardedAdDidClose":
                OnRewardedAdDidClose();
                break;
            case "OnRewardedAdShouldReward":
                OnRewardedAdVerdict(true);
                break;
            case "OnRewardedAdShouldNotReward":
                OnRewardedAdVerdict(false);
                break;
            case "OnSplashAdded":
                OnSplash(true);
                break;
            case "OnSplashRemoved":
                OnSplash(false);
                break;
            case "OnLocMgrConfigurationLoaded":
                onConfigurationLoadedEvent?.Invoke();
                break;
            case "onBannerConfigurationUpdate":
                onBannerConfigurationUpdateEvent?.Invoke();
                break;
            case "onBannerFailed":
                Log.Plain("ZuzuEventSystem: Banners failed !!");
                onBannerFailedEvent?.Invoke();
                break;
            case "onBannerShown":
                onBannerShownEvent?.Invoke();
                break;
            case "onBannerHidden":
                onBannerHiddenEvent?.Invoke();
                break;
            case "onBannerWillDisplay":
                onBannerWillDisplayEvent?.Invoke();
                break;
            case "onBannerClose":
                onBannerCloseEvent?.Invoke();
                break;
            default:
                return false;
        }
        return true;
    }

    public void OnLocationLoaded(string? text)
    {
        var (name, attributes) = Location(text);
        onLocationLoadedEvent?.Invoke(name, attributes);
    }

    public void OnLocationFailed(string? text)
    {
        var told = QXPJson.Read(text) ?? [];
        onLocationFailedEvent?.Invoke(
            told.GetValueOrDefault("location", "") as string,
            told.GetValueOrDefault("zuzuError", "") as string
        );
    }

    public void OnShown(string? text)
    {
        var (name, attributes) = Location(text);
        BlockTouches(true);
        onShownEvent?.Invoke(name, attributes);
    }

    public void OnClosed(string? text)
    {
        // The shield goes before the listeners hear of the close, so a listener that blocks
        // touches anew in its handler keeps its block.
        BlockTouches(false);
        Ended(text, onClosedEvent);
    }

    void OnSplash(bool isShown)
    {
        // Touches are switched first, then the listeners hear, and the music follows. A splash
        // brings no attributes, so PlaysMusic is passed outright to let the music event through.
        BlockTouches(isShown);
        (isShown ? onSplashAdded : onSplashRemoved)?.Invoke();
        PauseGameMusicEventNotification(PlaysMusic, isShown, MUSIC_PAUSE_CALLER_SPLASH);
    }

    void Ended(string? text, Action<string?, long>? listeners)
    {
        var (name, attributes) = Location(text);
        PauseGameMusicEventNotification(attributes, false, MUSIC_PAUSE_CALLER_LOC_MGR);
        listeners?.Invoke(name, attributes);
    }

    /// <summary>
    /// Attributes that are missing or not read as a long give 0: neither bit is set, and no music
    /// event follows. The fallback name serves only for a missing key; a location that is no string
    /// gives null.
    /// </summary>
    static (string? Name, long Attributes) Location(string? text)
    {
        var told = QXPJson.Read(text) ?? [];
        return (
            told.GetValueOrDefault("location", "ErrorLocation") as string,
            told.GetValueOrDefault("attributes") as long? ?? 0
        );
    }

    /// <summary>The music goes on only when the last of those who paused it has let go.</summary>
    public void PauseGameMusicEventNotification(long attributes, bool pause, string caller)
    {
        // While a location is visible the call ends here, for a pause as for a release: the set
        // stays as it is and no event is raised.
        if (manager.IsLocationVisible)
            return;
        if (pause)
            pausers.Add(caller);
        else
            pausers.Remove(caller);
        if (manager.DebugMode)
            foreach (string pauser in pausers)
                Log.Plain($"Current music pause dictionary entry :: {pauser}, True");
        // A pause is passed on each time, a release only once the set is empty. With splash and
        // locMgr both in it, releasing locMgr leaves one entry and raises nothing; releasing
        // splash then empties it and raises false. Attributes of 3 pass the bit test (3 & 2 = 2),
        // attributes of 1 do not (1 & 2 = 0), though the set has changed by then.
        if ((attributes & PlaysMusic) != 0 && (pause || pausers.Count == 0))
            pauseGameMusicEvent?.Invoke(pause);
    }

    /// <summary>One clear sheet over the game: it also covers what appears meanwhile, and no screen's own switches have to be put back.</summary>
    void BlockTouches(bool blocked)
    {
        // The old shield is removed even for a new block, so two blocks in a row leave one shield,
        // and a single unblock lifts it.
        shield.Live()?.Destroy();
        shield = blocked ? KivoLoad.Instantiate(Shield, Host.Current.World.Kept) : null;
        OnBlockTouchesEvent?.Invoke(blocked);
        onBlockTouches?.Invoke(blocked);
    }

    public void OnRewardedAdReady(bool ready) =>
        (ready ? onRewardedAdIsReadyEvent : onRewardedAdIsNotReadyEvent)?.Invoke();

    public void OnRewardedAdWillShow()
    {
        Log.Plain("ZuzuEventSystem::OnRewardedAdWillShow.");
        // Clears what an earlier ad may have left, such as a verdict whose close never came; the
        // next close would otherwise be paired with it.
        rwClosed = false;
        rewardedResult = null;
        onRewardedAdWillShowEvent?.Invoke();
    }

    public void OnRewardedAdVerdict(bool reward)
    {
        Log.Plain($"ZuzuEventSystem::OnRewardedAdShould{(reward ? "" : "Not")}Reward.");
        rewardedResult = reward;
        CompleteRewardedAd();
    }

    public void OnRewardedAdDidClose()
    {
        Log.Plain("ZuzuEventSystem::OnRewardedAdDidClose.");
        rwClosed = true;
        PauseGameMusicEventNotification(PlaysMusic, false, MUSIC_PAUSE_CALLER_REWARDED_ADS);
        CompleteRewardedAd();
    }

    /// <summary>The close and the verdict come in either order.</summary>
    void CompleteRewardedAd()
    {
        const string say = "ZuzuEventSystem::OnRewardedAdDidCloseWithResult";
        // Whichever message comes second gets through. After a close alone the result is still
        // null, so this logs the missing result and waits; the verdict then calls again and
        // passes.
        if (!rwClosed || rewardedResult is not { } reward)
        {
            Log.Plain($"{say} did not get {(rwClosed ? "result" : "close")} yet.");
            return;
        }
        Log.Plain($"{say} got result and close.");
        // Reset before the listeners run, so that one pair gives one event and a handler that
        // starts the next ad does not have its state wiped afterwards. Without listeners the
        // outcome is dropped.
        rwClosed = false;
        rewardedResult = null;
        if (onRewardedAdDidClosedWithResultEvent is null)
            return;
        Log.Plain($"{say} sent {nameof(onRewardedAdDidClosedWithResultEvent)}");
        onRewardedAdDidClosedWithResultEvent(reward);
    }
}
