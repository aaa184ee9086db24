/*
 * Reports one level event and up to three bonus mission events, as long as IsEligible holds. Init
 * fixes the dates of the second and third day of play, subscribes to the game's events and checks
 * at once for anything still due. What was counted and sent lives in the saved AppsflyerData, so
 * it outlasts a restart.
 */
namespace Hemline;

/// <summary>Milestones of a player's second and third day, each reported once.</summary>
public sealed class GameAppsflyerMgr(GameGLDControl game, KivoGlobalRecordModel record)
{
    const int TargetLevel = 5;
    static readonly int[] missionCounts = [2, 3, 4];

    GameAppsflyerData Data => game.gldStateModel2.AppsflyerData;
    int Level => game.MissionUnit.GetCurLevel();

    /// <summary>The second day of play counts; the third only for those who had come far by then.</summary>
    bool IsEligible =>
        record.SessionNumber >= 2
        && !IsToday(game.installTime.Ticks)
        && (IsToday(Data.secDate) || IsToday(Data.thirdDate) && Data.isReached);

    static bool IsToday(long ticks) => GameDataExtension.IsSameDay(GameGlobalData.Now, new(ticks));

    /// <summary>Called at every start, when the career is ready.</summary>
    public void Init()
    {
        // Init must run once for each manager; a second call would subscribe again and count every
        // mission twice.
        game.LevelRaised += CheckAndSendLevelEvent;
        game.BonusMissionFinished += AddMissionCount;
        // Days of play count, not calendar days: installed on Monday and next started on
        // Wednesday, Wednesday is the second day. The date is never overwritten afterwards.
        if (Data.secDate == 0 && !IsToday(game.installTime.Ticks))
        {
            Data.secDate = GameGlobalData.Now.Ticks;
            game.SaveState2();
        }
        else if (Data is { secDate: not 0, thirdDate: 0 } && !IsToday(Data.secDate))
        {
            Data.thirdDate = GameGlobalData.Now.Ticks;
            // Fixed at the first start of the third day; reaching level 5 later that day does not
            // change it.
            Data.isReached = Level >= TargetLevel;
            game.SaveState2();
        }
        CheckAndSendLevelEvent();
        CheckAndSendBonusMissionEvent();
    }

    void CheckAndSendLevelEvent()
    {
        Note($"level {Level}, sent: {Data.isSend}, eligible: {IsEligible}");
        // Sending stands last, so it is tried only when the rest holds. A failed send leaves
        // isSend false, and the next level or start tries again.
        if (
            Level < TargetLevel
            || Data.isSend
            || !IsEligible
            || !LogAppsFlyerEvent("High_Lvl", "Level")
        )
            return;
        Data.isSend = true;
        game.SaveState2();
    }

    /// <summary>
    /// Missions count on days that are not eligible too, so three finished on the first day can
    /// send the events for 2 and 3 on the second.
    /// </summary>
    void AddMissionCount()
    {
        Data.missionCount++;
        game.SaveState2();
        CheckAndSendBonusMissionEvent();
    }

    void CheckAndSendBonusMissionEvent()
    {
        Note($"bonus missions {Data.missionCount}, eligible: {IsEligible}");
        foreach (int count in missionCounts)
        {
            string name = $"bonus_missions_{count}_d2";
            if (
                Data.missionCount < count
                || Data.sendEvent.Contains(name)
                || !IsEligible
                || !LogAppsFlyerEvent(name)
            )
                continue;
            Data.sendEvent.Add(name);
            game.SaveState2();
        }
    }

    /// <param name="called">What the log calls the event, if not by its name.</param>
    static bool LogAppsFlyerEvent(string name, string? called = null)
    {
        // Without a service the result is null, which counts as not sent.
        bool isSent = ZUZUMgr.Instance.GetAppsFlyerService()?.LogEvent(name) == true;
        Note($"send {called ?? name} event: {isSent}");
        return isSent;
    }

    static void Note(string text) => KivoNative.Log($"[AppsFlyer]GameAppsflyerMgr- {text}");
}
