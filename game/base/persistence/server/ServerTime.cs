/*
 * Keeps a clock that runs on between the server's answers: a base in serverTime plus timeDiff,
 * which the Count routine raises by one each second. Init restores both from the preferences, Set
 * replaces the base and starts the count again, and a pause or quit writes both back.
 * GetTodayStart and IsNewDay build on GetLocalTime; texts come in through Read and go out through
 * ToServerString.
 */
using System.Collections;
using System.Globalization;

namespace Hemline;

/// <summary>The framework's clock: the last time that the server named, and the seconds that the game has run since.</summary>
public sealed class ServerTime(IRoutineRunner routineRunner)
{
    /// <summary>
    /// Tag is also the preference key of the stored time, so a new log tag would lose the saved
    /// clock.
    /// </summary>
    const string Tag = "ServerTime",
        TimeDiff = "ServerTime_TimeDiff";
    const int NewDayHour = 6;

    static readonly Wait second = Wait.Seconds(1);

    [Inject]
    ISyncService syncService = null!;

    [Inject]
    GamePausedSignal gamePausedSignal = null!;

    [Inject]
    GameQuitSignal gameQuitSignal = null!;

    DateTime serverTime;
    TimeSpan timeDiff;
    Routine? loopRoutine;

    /// <summary>Developers move the clock by this.</summary>
    public TimeSpan SkipTimeForDebug { get; set; }

    [PostConstruct]
    void Init()
    {
        (serverTime, timeDiff) = Stored();
        Log.Plain(
            $"Init - Set server time to: {serverTime} Set time diff to: {timeDiff.TotalSeconds}",
            Tag
        );
        ReCalculateTimeDiffFromServer();
        gamePausedSignal.AddListener(OnGamePausedOrQuit);
        gameQuitSignal.AddListener(OnGamePausedOrQuit);
    }

    /// <summary>Takes a time of the server. It throws when the text is no date.</summary>
    public void Set(string serverTime)
    {
        // Read throws before a field has changed, so a bad text leaves the old clock running.
        this.serverTime = Read(serverTime);
        timeDiff = TimeSpan.Zero;
        ReCalculateTimeDiffFromServer();
        Log.Plain($"ServerTime.Set: serverTime={StoredForm(this.serverTime)} timeDiff={timeDiff}");
    }

    /// <summary>Asks the server, and returns at once.</summary>
    public void Refresh() => syncService.GetServerTime();

    /// <summary>
    /// SkipTimeForDebug is added only here and does not reach the stored values.
    /// </summary>
    public DateTime GetLocalTime() => TruncateMillisecs(serverTime + timeDiff + SkipTimeForDebug);

    public DateTime ToLocal(string text) => ToLocal(Read(text));

    public DateTime ToLocal(DateTime time) => TruncateMillisecs(time);

    /// <summary>
    /// Whole seconds lose their empty fraction: 12:00:00 in a zone two hours ahead of UTC becomes
    /// 10:00:00Z.
    /// </summary>
    public string ToServerString(DateTime local) =>
        local.ToUniversalTime().ToString("O", CultureInfo.InvariantCulture).Replace(".0000000", "");

    public string GetAsServerString() => ToServerString(GetLocalTime());

    public DateTime GetDateStart(DateTime time) => time.Date.AddHours(NewDayHour);

    public string GetTodayStart() => ToServerString(GetDateStart(GetLocalTime()));

    public DateTime TruncateMillisecs(DateTime time) =>
        time.AddTicks(-(time.Ticks % TimeSpan.TicksPerSecond));

    public DateTime TruncateTime(DateTime time) => time.Date.AddHours(12);

    public bool IsNewDay(string storedDay)
    {
        var now = GetLocalTime();
        // Counts whole days from the stored start. With 06:00 on the 4th stored, both 05:00 and
        // 08:00 on the 5th give 1, and the hour then decides: false for the first, true for the
        // second. From the 6th on, the hour no longer matters.
        int days = (GetDateStart(now) - Read(storedDay)).Days;
        return days > 1 || days == 1 && now.Hour > NewDayHour;
    }

    /// <summary>Tells what the clock showed when the game last paused or closed.</summary>
    public DateTime GetPersistedServerTime()
    {
        var (time, counted) = Stored();
        return time + counted;
    }

    /// <summary>A text with a zone becomes local time.</summary>
    public static DateTime Read(string text) => DateTime.Parse(text, CultureInfo.InvariantCulture);

    /// <summary>
    /// Carries neither zone nor fraction, so parsing it back yields the same local time,
    /// unconverted.
    /// </summary>
    static string StoredForm(DateTime time) => time.ToString(CultureInfo.InvariantCulture);

    static (DateTime Time, TimeSpan Counted) Stored()
    {
        // With nothing stored the clock begins at DateTime.MinValue. An unreadable text gives the
        // device's time instead, and a negative count becomes 0.
        string text = QXPlayerPrefs.GetValue(Tag, StoredForm(DateTime.MinValue));
        return (
            DateTime.TryParse(text, CultureInfo.InvariantCulture, out var time) ? time : Clock.Now,
            TimeSpan.FromSeconds(Math.Max(0, QXPlayerPrefs.GetValue(TimeDiff, 0)))
        );
    }

    void ReCalculateTimeDiffFromServer()
    {
        // The old routine has to stop first, or two of them would raise timeDiff and the clock
        // would run at double speed.
        routineRunner.StopRoutine(loopRoutine);
        loopRoutine = routineRunner.StartRoutine(Count());
    }

    IEnumerator Count()
    {
        while (true)
        {
            yield return second;
            timeDiff += TimeSpan.FromSeconds(1);
        }
    }

    void OnGamePausedOrQuit()
    {
        // timeDiff only ever holds whole seconds, so the cast drops nothing.
        int seconds = (int)timeDiff.TotalSeconds;
        Log.Plain(
            $"OnGamePaused - Saving Server Time {StoredForm(serverTime)} ,time difference: {seconds}",
            Tag
        );
        QXPlayerPrefs.SetValue(Tag, StoredForm(serverTime));
        QXPlayerPrefs.SetValue(TimeDiff, seconds);
        QXPlayerPrefs.Save();
    }
}
