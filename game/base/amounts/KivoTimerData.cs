using System.Globalization;
using Newtonsoft.Json;

namespace Hemline;

public interface IKivoTimerData
{
    bool IsTiming { get; }
    DateTime TargetTime { get; }
    TimeSpan IntervalTime { get; }
    bool IsTargetReached { get; }
    int FinishCount { get; }
    void ChangeInterval(TimeSpan interval, bool changeTarget);
    void ChangeNotificationText(string? text);
}

/// <summary>A countdown that is stored, not ticked: it goes on while the game is closed, and tells nobody when it ends.</summary>
public class KivoTimerData : IKivoTimerData
{
    public bool IsTiming { get; private set; }
    public DateTime TargetTime { get; private set; }
    public int FinishCount { get; private set; }
    public string? NotificationText { get; private set; }

    /// <summary>How the interval is stored; a text that is none changes nothing.</summary>
    public string IntervalString
    {
        get => IntervalTime.ToString("c", CultureInfo.InvariantCulture);
        set
        {
            if (TimeSpan.TryParse(value, CultureInfo.InvariantCulture, out var interval))
                IntervalTime = interval;
        }
    }

    public KivoTimerData() { }

    public KivoTimerData(TimeSpan interval, string? notificationText = null)
    {
        IntervalTime = interval;
        NotificationText = notificationText;
    }

    [JsonIgnore]
    public TimeSpan IntervalTime { get; private set; }

    [JsonIgnore]
    public bool IsTargetReached => !IsTiming || Clock.Now >= TargetTime;

    public bool StartTimer()
    {
        IsTiming = true;
        TargetTime = Clock.Now + IntervalTime;
        return true;
    }

    public void FinishTimer()
    {
        IsTiming = false;
        TargetTime = Clock.Now;
        FinishCount++;
    }

    /// <summary>A running countdown counts as reached at once.</summary>
    public void ReachTargetNow() => TargetTime = Clock.Now;

    public void ChangeTarget(DateTime target) => TargetTime = target;

    public void ChangeTarget(TimeSpan by) => TargetTime += by;

    public void ChangeInterval(TimeSpan interval, bool changeTarget)
    {
        if (changeTarget && IsTiming)
            TargetTime += interval - IntervalTime;
        IntervalTime = interval;
    }

    public void ChangeNotificationText(string? text) => NotificationText = text;

    public void ResetFinishCount() => FinishCount = 0;

    /// <summary>A copy without the count and the text.</summary>
    public KivoTimerData Clone() =>
        new(IntervalTime) { IsTiming = IsTiming, TargetTime = TargetTime };
}
