namespace Hemline;

/// <summary>Shows a video, with the game silent meanwhile, and reports to the event system.</summary>
public sealed class ZuzuRewardedAds(QXPAds videos, ZuzuEventSystem events) : IZuzuService
{
    public bool IsAdReady => videos.IsReady;
    public bool IsAdPlaying { get; private set; }

    internal void Setup() => videos.ReadyEvent += events.OnRewardedAdReady;

    /// <summary>One that does not start is closed, without a reward, before this returns.</summary>
    public bool ShowAd()
    {
        events.PauseGameMusicEventNotification(
            ZuzuEventSystem.PlaysMusic,
            true,
            ZuzuEventSystem.MUSIC_PAUSE_CALLER_REWARDED_ADS
        );
        if (!videos.Show("zuzu", OnClosed))
            return false;
        IsAdPlaying = true;
        events.OnRewardedAdWillShow();
        return true;
    }

    void OnClosed(bool shouldReward)
    {
        events.OnRewardedAdDidClose();
        IsAdPlaying = false;
        events.OnRewardedAdVerdict(shouldReward);
    }
}
