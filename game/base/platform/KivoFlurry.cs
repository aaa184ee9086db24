/*
 * Hands events to the analytics service for a single target, with an empty dictionary for null
 * parameters; without a service, nothing is logged.
 */
namespace Hemline;

/// <summary>Tells the publisher's analytics what happened.</summary>
public static class KivoFlurry
{
    public static void LogEventDeltaDNA(
        string eventName,
        Dictionary<string, object?>? parameters = null
    ) =>
        KivoRoot
            .GetInstance<IAnalyticsService>()
            ?.LogEvent(AnalyticsTargets.ANALYTICS_TARGET_DELTA_DNA, eventName, parameters ?? []);
}
