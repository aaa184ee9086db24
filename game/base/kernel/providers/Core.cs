/*
 * Contracts for the publisher's core services, crash notes, analytics and advertising milestones,
 * each with a stand-alone implementation that needs no outside service. These null classes answer
 * at once with a neutral result, and several write the call to the log so that it can be followed
 * in a run. Callers can thus use the interfaces without asking whether a real service is present.
 */
namespace Hemline;

/// <summary>Starts the publisher's services.</summary>
public interface IZuzuCoreInitializer
{
    Promise Init();
}

public sealed class NullZuzuCoreInitializer : IZuzuCoreInitializer
{
    /// <summary>
    /// Already resolved, so a start that waits for the services goes on instead of hanging.
    /// </summary>
    public Promise Init() => Promise.Resolved();
}

public interface IZuzuCoreServices
{
    /// <summary>True: the publisher's services took the press of the back key.</summary>
    bool OnBackPressed();
}

public sealed class NullZuzuCoreServices : IZuzuCoreServices
{
    /// <summary>
    /// False leaves the key press to the game: BackButtonService then asks its own listeners.
    /// </summary>
    public bool OnBackPressed() => false;
}

public interface ICrashTools
{
    /// <summary>Keeps a line for the report of a crash.</summary>
    void AddBreadCrumb(string text);
    void ClearAllBreadCrumbs();
}

/// <summary>
/// Writes each crumb to the log and stores none, so clearing has nothing to empty and just leaves a
/// line as well.
/// </summary>
public sealed class NullZuzuCrashTools : ICrashTools
{
    public void AddBreadCrumb(string text) =>
        Log.Plain($"NullZuzuCrashTools.AddBreadCrumb: {text}");

    public void ClearAllBreadCrumbs() => Log.Plain("NullZuzuCrashTools.ClearAllBreadCrumbs");
}

public interface IAnalyticsService
{
    long Targets { get; set; }
    void LogEvent(string eventName, Dictionary<string, object?> parameters, bool isTimed = false);
    void LogEvent(
        long targets,
        string eventName,
        Dictionary<string, object?> parameters,
        bool isTimed = false
    );
    void EndLogEvent(string eventName, Dictionary<string, object?> parameters);
}

/// <summary>Reports to the game server.</summary>
public interface IHelmAnalyticsProvider
{
    void ReviveReport(
        string levelId,
        bool videoAvailable,
        bool lifeAvailable,
        bool videoUsed,
        bool lifeUsed,
        int reviveCounter,
        int popupType
    );
    void LevelReport(string levelId, bool won, bool firstTime, bool firstWin, int score);
    void CinemaReport(
        string seriesId,
        string episodeId,
        string actionType,
        int duration,
        string completedStatus
    );
    void CustomReport(string endPoint, string data);
}

public static class AnalyticsTargets
{
    public const long ANALYTICS_TARGET_FLURRY = 0;
    public const long ANALYTICS_TARGET_QX_ANALYTICS = 1;
    public const long ANALYTICS_TARGET_DELTA_DNA = 2;

    /// <summary>The services' own events.</summary>
    public const long ANALYTICS_ZUZU_INTERNAL_TARGETS = ANALYTICS_TARGET_QX_ANALYTICS;
}

/// <summary>
/// Implements both analytics interfaces, so one object can stand for the two. Its log lines carry
/// the event name or the ids, not the full set of arguments; look at the caller when a parameter is
/// in doubt.
/// </summary>
public sealed class NullAnalyticsProvider : IAnalyticsService, IHelmAnalyticsProvider
{
    /// <summary>
    /// Holds what was set, but no method here reads it: events are logged whatever the targets are.
    /// </summary>
    public long Targets { get; set; }

    public void LogEvent(
        string eventName,
        Dictionary<string, object?> parameters,
        bool isTimed = false
    ) => Log.Plain($"NullAnalyticsProvider - LogEvent : {eventName}");

    /// <summary>
    /// Drops the targets and uses the shorter overload, so an event leaves one line of the same
    /// form whichever overload was called.
    /// </summary>
    public void LogEvent(
        long targets,
        string eventName,
        Dictionary<string, object?> parameters,
        bool isTimed = false
    ) => LogEvent(eventName, parameters, isTimed);

    public void EndLogEvent(string eventName, Dictionary<string, object?> parameters) =>
        Log.Plain($"NullAnalyticsProvider - EndLogEvent : {eventName}");

    public void ReviveReport(
        string levelId,
        bool videoAvailable,
        bool lifeAvailable,
        bool videoUsed,
        bool lifeUsed,
        int reviveCounter,
        int popupType
    ) => Log.Plain($"NullAnalyticsProvider - ReviveReport : {levelId}");

    public void LevelReport(string levelId, bool won, bool firstTime, bool firstWin, int score) =>
        Log.Plain($"NullAnalyticsProvider - LevelReport : {levelId}");

    public void CinemaReport(
        string seriesId,
        string episodeId,
        string actionType,
        int duration,
        string completedStatus
    ) => Log.Plain($"NullAnalyticsProvider - CinemaReport : {seriesId},{episodeId}");

    /// <summary>
    /// Unlike the other reports, this one writes its whole payload, so the log line grows with the
    /// data.
    /// </summary>
    public void CustomReport(string endPoint, string data) =>
        Log.Plain($"NullAnalyticsProvider - CustomReport : {endPoint},{data}");
}

/// <summary>Milestones for the publisher's advertising.</summary>
public interface IAppsFlyer
{
    bool LogEvent(string eventName, Dictionary<string, string> parameters);
}

public sealed class NullZuzuAppsFlyer : IAppsFlyer
{
    /// <summary>
    /// False without a log line: the milestone went nowhere, and the log won't show that it was
    /// reported.
    /// </summary>
    public bool LogEvent(string eventName, Dictionary<string, string> parameters) => false;
}
