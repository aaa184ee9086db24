/*
 * Runs named countdowns and stopwatches and turns them into text for display. StartTimer files a
 * TickerObject under its id and starts a CountDown routine, which checks the clock about once a
 * second and dispatches TimerLoopCompleteSignal at zero. The routine and the public methods share
 * that object: its stop flag is how StopTimer ends a routine already under way. Stopwatches need
 * no routine, since they are read on demand.
 */
using System.Collections;

namespace Hemline;

/// <summary>One running countdown.</summary>
public sealed class TickerObject
{
    /// <summary>
    /// Seen by the routine when it next wakes, so a stopped countdown ends without a signal.
    /// </summary>
    public bool stop;
    public float timeLeft;

    public int minutes => WholeSeconds / 60;
    public int seconds => WholeSeconds % 60;
    public string timerCounter => $"{minutes:0}:{seconds:00}";

    /// <summary>
    /// Rounds up, so 59.2 seconds show as "1:00" and zero shows only when the time is up. Minutes
    /// run past 60: 3600 seconds show as "60:00".
    /// </summary>
    int WholeSeconds => (int)MathF.Ceiling(timeLeft);
}

/// <summary>Keeps countdowns and stopwatches by name. A new one takes the place of one with the same id.</summary>
public sealed partial class TickerService(
    ServerTime serverTime,
    NetworkCheck networkCheck,
    IRoutineRunner routineRunner,
    TimerLoopCompleteSignal onTimerLoopCompleteSignal,
    RewardConfigModel rewardConfigModel,
    RewardStateModel rewardStateModel,
    EventConfigModel eventConfigModel
)
{
    public const string EnergyTimerID = "energyTimer",
        RewardTimerID = "rewardTimer";
    /// <summary>
    /// As an id in the two running checks, this asks whether there is at least one; do not name a
    /// timer so.
    /// </summary>
    const string Any = "any";
    const int MinutesOfDay = 24 * 60;

    readonly Dictionary<string, TickerObject> runningTickers = [];
    readonly Dictionary<string, StopwatchObject> runningStopwatches = [];

    public void StartTimer(float startingSeconds, string id, bool looping)
    {
        // The old routine holds its own ticker, so it must be flagged here; otherwise it would go
        // on and signal the same id.
        StopTimer(id);
        var ticker = runningTickers[id] = new() { timeLeft = startingSeconds };
        routineRunner.StartRoutine(CountDown(ticker, id, looping ? startingSeconds : null));
    }

    public void StopTimer(string id)
    {
        if (runningTickers.Remove(id, out var ticker))
            ticker.stop = true;
    }

    /// <summary>
    /// The ids are copied first, because StopTimer removes entries from the dictionary.
    /// </summary>
    public void StopAllTimers() => runningTickers.Keys.ToList().ForEach(StopTimer);

    public string TimerCounter(string id) => Ticker(id)?.timerCounter ?? Idle(id, "00:00");

    public string TimerCounterInSeconds(string id) =>
        Ticker(id) is { } ticker ? $"{(int)ticker.timeLeft}" : Idle(id, "0");

    /// <summary>
    /// Whole days only: 47 hours are 2820 minutes and give "1D left". Below 1440 minutes the clock
    /// text is used.
    /// </summary>
    public string TimeInDays(string id) =>
        Ticker(id) is { minutes: >= MinutesOfDay } ticker
            ? $"{ticker.minutes / MinutesOfDay}D left"
            : TimerCounter(id);

    public bool IsTimerRunning(string id) =>
        id == Any ? runningTickers.Count > 0 : runningTickers.ContainsKey(id);

    public bool IsStopwatchRunning(string id) =>
        id == Any ? runningStopwatches.Count > 0 : runningStopwatches.ContainsKey(id);

    public void StartStopwatch(string id)
    {
        runningStopwatches[id] = new() { id = id };
        runningStopwatches[id].stopwatch.Start();
    }

    public string StopwatchCounter(string id) =>
        runningStopwatches.TryGetValue(id, out var watch)
            ? $"{watch.stopwatch.Elapsed.TotalSeconds:0.0}"
            : "-";

    public void StopStopwatch(string id)
    {
        if (runningStopwatches.Remove(id, out var watch))
            watch.stopwatch.Stop();
    }

    TickerObject? Ticker(string id) => runningTickers.GetValueOrDefault(id);

    /// <summary>
    /// The text for an id with no countdown; the reward and energy timers have their own.
    /// </summary>
    static string Idle(string id, string otherwise) =>
        id switch
        {
            RewardTimerID => " ",
            EnergyTimerID => "Full",
            _ => otherwise,
        };

    /// <summary>The server's clock counts while there is a network, else the device's. Readings of different clocks are never compared.</summary>
    IEnumerator CountDown(TickerObject ticker, string id, float? lap)
    {
        (bool IsOnline, DateTime Time)? last = null;
        while (!ticker.stop)
        {
            bool isOnline = networkCheck.HasInternetConnection();
            var now = isOnline
                ? serverTime.GetLocalTime()
                : serverTime.TruncateMillisecs(Clock.Now);
            // False on the first pass and whenever the network has come or gone, so the time of
            // that step is not taken off.
            if (last?.IsOnline == isOnline)
                ticker.timeLeft -= (float)(now - last.Value.Time).TotalSeconds;
            last = (isOnline, now);
            if (ticker.timeLeft <= 0)
            {
                // Set before the dispatch, so a listener reads the new lap or 0. A lap starts at
                // its full length, whatever the last step overshot.
                ticker.timeLeft = lap ?? 0;
                ticker.stop = lap is null;
                onTimerLoopCompleteSignal.Dispatch(id);
            }
            yield return Wait.Seconds(1);
        }
        // A listener or caller may have started a new countdown under this id, and only the
        // routine's own entry may be removed. A finished countdown stays listed until this point,
        // about a second after its signal.
        if (Ticker(id) == ticker)
            runningTickers.Remove(id);
    }
}
