/*
 * Sends events to the publisher's analytics service and drops them when there is none.
 * AnalyticsEvents adds the play time and logs through IAnalyticsService; AnalyticsService forwards
 * the event with the given targets, or with its Targets property if the caller names none.
 */
using Values = System.Collections.Generic.Dictionary<string, object?>;

namespace Hemline;

/// <summary>The game's one door to analytics: events go to the publisher, reports to the game server.</summary>
public sealed class AnalyticsService(IHelmAnalyticsProvider helmAnalytics) : IAnalyticsService
{
    static ZuzuAnalyticsService? Publisher => ZUZUMgr.Instance.GetAnalyticsService();

    public long Targets { get; set; }
    public IHelmAnalyticsProvider Reports => helmAnalytics;

    public void LogEvent(string eventName, Values parameters, bool isTimed = false) =>
        LogEvent(Targets, eventName, parameters, isTimed);

    public void LogEvent(long targets, string eventName, Values parameters, bool isTimed = false) =>
        Publisher?.LogEvent(targets, eventName, parameters, isTimed);

    public void EndLogEvent(string eventName, Values parameters) =>
        Publisher?.EndLogEvent(eventName, parameters);
}

/// <summary>
/// A new value needs a name in ToName, or its event goes out with an empty one.
/// </summary>
public enum GeneralAnalyticsEvents
{
    AdShow,
}

public static class GeneralAnalyticsEventsExtensions
{
    /// <summary>Empty for a value that has no name.</summary>
    public static string ToName(this GeneralAnalyticsEvents kind) =>
        kind == GeneralAnalyticsEvents.AdShow ? "ad_show" : "";
}

/// <summary>The framework's own events, each with the minutes played.</summary>
public sealed class AnalyticsEvents(IAnalyticsService analyticsService)
{
    const int MAX_REPORT_MINUTES = 300;

    /// <summary>
    /// Cuts to whole minutes and caps them: 119 seconds give 1, and 20,000 give 300 instead of 333.
    /// </summary>
    public static int GamePlayMinutes =>
        Math.Min((int)(Host.Current.World.RealTime / 60), MAX_REPORT_MINUTES);

    public void ReportGenericEvent(GeneralAnalyticsEvents kind) =>
        ReportGenericEvent(kind.ToName());

    public void ReportGenericEvent(string eventName, Values? more = null)
    {
        // Copies the extras, so the caller's dictionary stays as it was. They must not hold
        // "game_time" themselves: this constructor throws on a duplicate key.
        Values values = new([new("game_time", GamePlayMinutes), .. more ?? []]);
        analyticsService.LogEvent(AnalyticsTargets.ANALYTICS_TARGET_FLURRY, eventName, values);
        if (more is not null)
            foreach (var (key, value) in values)
                Log.Plain($"<color=green>{key} :: {value}</color>");
    }
}
