/*
 * Works out how long the next gift and the end of a tournament are away, and starts a one-shot
 * countdown for each. The waits come from the reward and event models and are measured against the
 * server time. A wait of 0 means that the moment has come, and no countdown is started. The
 * countdowns themselves run in the other half of the class.
 */
namespace Hemline;

public sealed partial class TickerService
{
    const string Gifts = "gifts",
        EventTag = "<color=blue>EventTimer: </color>";

    /// <summary>
    /// Reads the clock anew at each use, so two reads in one method can differ slightly.
    /// </summary>
    double SecondsSinceGift =>
        (serverTime.GetLocalTime() - rewardStateModel.LastClaimed(Gifts)).TotalSeconds;

    [PostConstruct]
    public void Init() => StartRewardTimer();

    /// <summary>Counts down to the next gift, unless one is due.</summary>
    public void StartRewardTimer()
    {
        if (!HelmSettingsData.Instance.IsRewardSystemEnabled)
            return;
        Log.Plain("Init", "<color=yellow>RewardTimer</color>");
        if (RewardTimerCooldown() is > 0 and var left)
            StartTimer(left, RewardTimerID, looping: false);
    }

    public float RewardTimerCooldown()
    {
        float delay = GetRewardDelayInSeconds();
        Log.Plain(
            $"{rewardStateModel.LastClaimed(Gifts)}",
            "<color=yelow>RewardTimer: Last rewarded date </color> "
        );
        Log.Plain($"{delay}", "<color=yelow>RewardTimer: Reward cooldown </color> ");
        Log.Plain($"{SecondsSinceGift}", "<color=yelow>RewardTimer: Difference in time </color>");
        if (RewardTimerExpired())
        {
            Log.Plain("Timer expired", "<color=yelow> RewardTimer: </color>");
            return 0;
        }
        // With a wait of 3600 seconds and a claim 600 seconds ago, 3000 are left.
        float left = delay - (float)SecondsSinceGift;
        Log.Plain($"{left}", "<color=yelow>RewardTimer: New time </color>");
        return left;
    }

    /// <summary>A gift that was claimed in this very second has its whole wait before it.</summary>
    public bool RewardTimerExpired() =>
        SecondsSinceGift < 0 || SecondsSinceGift >= GetRewardDelayInSeconds();

    /// <summary>
    /// When there is no reward entry or no wait for the next reward, the delay is 1 second.
    /// </summary>
    public float GetRewardDelayInSeconds() =>
        (float)(
            rewardConfigModel
                .GetById(Gifts)
                ?.WaitBefore(rewardStateModel.NextReward(Gifts))
                ?.TotalSeconds
            ?? 1
        );

    /// <summary>Counts down to the end of a tournament, under its id.</summary>
    public void StartEventTimer(string eventId)
    {
        Log.Plain("Start", "<color=blue>EventTimer </color>");
        if (EventTimerCooldown(eventId) is > 0 and var left)
            StartTimer(left, eventId, looping: false);
    }

    public float EventTimerCooldown(string eventId)
    {
        // The end date is converted first, so that both sides of the subtraction are in local
        // time.
        var end = serverTime.ToLocal(eventConfigModel.GetEventEndDate(eventId));
        float left = (float)(end - serverTime.GetLocalTime()).TotalSeconds;
        Log.Plain($"{end}", $"{EventTag} End Event Date");
        Log.Plain($"{left}", $"{EventTag} Difference in time");
        if (left > 0)
            Log.Plain($"{left}", $"{EventTag} New time");
        else
            Log.Plain($"Event {eventId} expired!", EventTag);
        // An event that ended 30 seconds ago gives 0, not -30.
        return Math.Max(0, left);
    }
}
