using System.Runtime.InteropServices;

namespace Hemline;

/// <summary>
/// A clock that was ahead leaves times behind that would lock a mode until it has caught up; so does each autumn, by an hour. Therefore no
/// countdown is longer than its interval, and nothing was done later than now.
/// </summary>
public sealed partial class GameGLDTimerUnit
{
    /// <summary>Clocks are corrected by moments all the time.</summary>
    static readonly TimeSpan slack = TimeSpan.FromSeconds(1);

    /// <summary>No clock is right that is still before it. A career may also have begun on one that was years ahead.</summary>
    static readonly DateTime gameWasMade = new(2026, 1, 1);

    /// <summary>As after its battery went flat. It will be put right; until then events keep their ends, since most of them never come again.</summary>
    public bool IsLongBehind =>
        GameGlobalData.Now < gameWasMade && GameGlobalData.Now.AddYears(1) < Owner.installTime;

    void CorrectTimes()
    {
        var now = GameGlobalData.Now;
        if (
            CorrectCountdowns(now)
            | CorrectLastTimes(now)
            | (!IsLongBehind && CorrectPictures(now))
        )
            Owner.SaveStates();
    }

    static bool IsOfEvent(GameGLDTimerID id) =>
        id
            is GameGLDTimerID.TimeLimit
                or (>= GameGLDTimerID.FestivalOffer and <= GameGLDTimerID.FashionTourHard);

    bool CorrectCountdowns(DateTime now)
    {
        bool isCorrected = false;
        foreach (var (id, hours) in lengths)
        {
            if (Running(id) is not { } timer || IsLongBehind && IsOfEvent(id))
                continue;
            // A tour's jobs follow each other without a gap, and their intervals add up.
            bool isJob =
                id is >= GameGLDTimerID.FashionTourEasy and <= GameGLDTimerID.FashionTourHard;
            var longest = isJob ? TimeSpan.FromHours(hours) : timer.IntervalTime;
            if (timer.TargetTime - now - slack <= longest)
                continue;
            timer.ChangeTarget(now + longest);
            announced.Remove(id);
            isCorrected = true;
        }
        return isCorrected;
    }

    bool CorrectLastTimes(DateTime now)
    {
        var wheel = GLDStateModel2.SpinWheelData;
        var begun = IsLongBehind ? DateTime.MaxValue : now;
        return Limit(ref GLDStateModel.TimeLimitData.LastFinishTime, now)
            | Limit(ref GLDStateModel2.FashionTourData.LastStartTime, begun)
            | Limit(ref GLDStateModel2.ColoringData.LastStartTime, begun)
            | Limit(ref wheel.DailySpinPlayTime, now)
            | Limit(ref wheel.NextDailySpinTime, now.Date.AddDays(1));
    }

    /// <summary>The pictures to colour keep the ends of their periods themselves.</summary>
    bool CorrectPictures(DateTime now)
    {
        bool isCorrected = false;
        var ends = CollectionsMarshal.AsSpan(GLDStateModel2.ColoringData.SubMissionFreshTime);
        foreach (var picture in GLDStateModel2.ColoringData.CurBean?.CurColoringPictureBeans ?? [])
            if (picture.ConfigBean is { } row)
                isCorrected |= Limit(ref ends[(int)row.MissionType], now.AddHours(row.ExpiredTime));
        return isCorrected;
    }

    static bool Limit(ref long ticks, DateTime latest)
    {
        if (ticks - latest.Ticks <= slack.Ticks)
            return false;
        ticks = latest.Ticks;
        return true;
    }

    static bool Limit(ref DateTime time, DateTime latest)
    {
        if (time - latest <= slack)
            return false;
        time = latest;
        return true;
    }
}
