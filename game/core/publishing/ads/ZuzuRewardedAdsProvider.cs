/*
 * Offers the publisher's rewarded videos as promises and signals. ShowAd hands out the current
 * promise and starts the service; the verdict arrives in OnClosed, which sets up a new promise
 * before it announces the result. Init must have subscribed first, or no verdict gets through.
 */
namespace Hemline;

public sealed class RewardedAdWillShowSignal : Signal;

/// <summary>Whether it was watched to its end.</summary>
public sealed class RewardedAdClosedSignal : Signal<bool>;

public sealed class ZuzuRewardedAdsProvider(
    RewardedAdReadySignal rewardedAdReadySignal,
    RewardedAdWillShowSignal rewardedAdWillShowSignal,
    RewardedAdClosedSignal rewardedAdClosedSignal
) : IRewardedAds
{
    Promise<bool> adClosedPromise = new();

    static ZuzuRewardedAds? Service => ZUZUMgr.Instance.GetRewardedAdsService();

    public bool IsAdReady => Service?.IsAdReady == true;
    public bool IsAdPlaying => Service?.IsAdPlaying == true;

    [PostConstruct]
    void Init()
    {
        var events = ZuzuEventSystem.Instance;
        events.onRewardedAdIsReadyEvent += () => rewardedAdReadySignal.Dispatch(true);
        events.onRewardedAdIsNotReadyEvent += () => rewardedAdReadySignal.Dispatch(false);
        events.onRewardedAdWillShowEvent += rewardedAdWillShowSignal.Dispatch;
        events.onRewardedAdDidClosedWithResultEvent += OnClosed;
    }

    /// <summary>A request during a video fails alone: who watches keeps her reward.</summary>
    public Promise<bool> ShowAd()
    {
        Log.Plain("ZuzuRewardedAdsProvider.ShowAd");
        // A missing service doesn't match the pattern either, so it is refused in the same way.
        if (Service is not { IsAdPlaying: false } service)
        {
            Promise<bool> refused = new();
            refused.Reject(
                new InvalidOperationException(
                    "Attempted to show a rewarded video while a video is playing"
                )
            );
            return refused;
        }
        // Taken before the call, because a video that doesn't start is closed before ShowAd
        // returns. OnClosed has then replaced the field, and reading it afterwards would give the
        // caller the next video's promise.
        var promise = adClosedPromise;
        service.ShowAd();
        return promise;
    }

    void OnClosed(bool watched)
    {
        Log.Plain(
            $"ZuzuRewardedAdsProvider.onRewardedAdDidClosedWithResultEvent - Ad watched:{watched}"
        );
        (var ended, adClosedPromise) = (adClosedPromise, new());
        // The field already holds a new promise, so a listener may ask for another video at once.
        rewardedAdClosedSignal.Dispatch(watched);
        ended.Resolve(watched);
    }
}
