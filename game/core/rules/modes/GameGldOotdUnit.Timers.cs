namespace Hemline;

/// <summary>The two waits of an outfit of the day: until the invitation lapses, and from the post to the result.</summary>
public sealed partial class GameGldOotdUnit
{
    const int ScoreSteps = 10;

    static readonly TimeSpan debugExpiration = TimeSpan.FromMinutes(3),
        debugWait = TimeSpan.FromMinutes(1);

    /// <summary>The hours count from this morning's opening, and for the first challenge from now. False when they count already.</summary>
    public bool StartTimerForExpiration(OotdBean bean)
    {
        if (bean is not { IsExpirationTimerStarted: false, ConfigBean: { } row })
            return false;
        var now = GameGlobalData.Now;
        bool isDebug = OotdOverallData.IsOotdDebug;
        var open = isDebug ? debugExpiration : TimeSpan.FromHours(row.ExpirationTime);
        var gone = isDebug || bean.IsFirstMission ? default : now.TimeOfDay - opening;
        bean.ShouldFinishTime = now + open;
        bean.IsExpirationTimerStarted = true;
        StartTimer(bean, open - gone, "");
        return true;
    }

    /// <summary>Posts the look, once.</summary>
    public void ChallengeAccept(OotdBean bean)
    {
        if (bean is not { State: < OotdState.TimerStart, ConfigBean: { } row })
            return;
        DDNA.Send(DDNAType.missionCompleted);
        var wait = TimeSpan.FromHours(row.WaitTime);
        bean.State = OotdState.TimerStart;
        bean.ShouldFinishTimeAfterPrize = GameGlobalData.Now + wait;
        StartTimer(
            bean,
            OotdOverallData.IsOotdDebug ? debugWait : wait,
            GLDSync.Notification.GetNoticication(NotificationID.OOTDPRIZE)
        );
    }

    void StartTimer(OotdBean bean, TimeSpan length, string? notification)
    {
        var timer = Owner.TimerUnit.GetTimerData(bean.TimerID);
        timer?.ChangeInterval(length, false);
        timer?.ChangeNotificationText(notification);
        Owner.TimerUnit.StartTimer(bean.TimerID, save: true);
    }

    /// <summary>Gives the player the likes of this moment, and sorts the board. The caller saves.</summary>
    public void ChangeRankData(OotdBean bean)
    {
        Owner.RoleProfileUnit.MainRoleProfile.OotdRankScore = bean
            is {
                State: not OotdState.TimerEnd,
                Timer: { IsTargetReached: false } timer,
                ConfigBean: { } row
            }
            ? ScoreWhileWaiting(
                bean,
                (timer.TargetTime - GameGlobalData.Now).TotalHours / row.WaitTime
            )
            : bean.rankTargetScore;
        Owner.RoleProfileUnit.RefreshRoleRanking();
    }

    /// <summary>The likes rise by a tenth of their way as soon as a tenth of the wait has begun.</summary>
    /// <param name="left">The share of the wait that is still to come.</param>
    public static int ScoreWhileWaiting(OotdBean bean, double left)
    {
        int steps = ScoreSteps - (int)(ScoreSteps * Math.Clamp(left, 0, 1));
        int way = bean.rankEndScore - bean.rankStartScore;
        Log.Plain(
            $"start : {bean.rankStartScore} target:{bean.rankEndScore} progress:{steps / (float)ScoreSteps} interval:{way}"
        );
        return bean.rankStartScore + steps * way / ScoreSteps;
    }
}
