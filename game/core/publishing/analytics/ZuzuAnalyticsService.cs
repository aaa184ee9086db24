using Values = System.Collections.Generic.Dictionary<string, object?>;

namespace Hemline;

/// <summary>The last step before the publisher's analytics: events, and questions for a decision.</summary>
public sealed class ZuzuAnalyticsService(QXPCore core, ZuzuEventSystem events) : IZuzuService
{
    const double Patience = 4;

    internal void Setup() =>
        core.Analytics.OnDeltaDnaReadyEvent += _ => events.OnConfigurationLoaded();

    /// <param name="zuzuEvent">The event is the services' own, not the game's.</param>
    public void LogEvent(
        long targets,
        string name,
        Values? values,
        bool timed = false,
        bool zuzuEvent = false
    ) => core.Analytics.LogEvent(targets, name, values, timed, zuzuEvent);

    /// <summary>An event that carries only texts always goes to the first target.</summary>
    public void LogEvent(string name, Dictionary<string, string>? texts, bool timed = false) =>
        LogEvent(
            1,
            name,
            texts?.ToDictionary(pair => pair.Key, pair => (object?)pair.Value),
            timed
        );

    public void EndLogEvent(string name, Values? values) =>
        core.Analytics.EndLogEvent(name, values);

    /// <summary>The answer comes as the event system's <see cref="ZuzuEventSystem.OnRequestEngagementCompleteEvent"/>.</summary>
    public bool RequestEngagement(string decisionPoint, Values? values) =>
        core.Analytics.CallDecisionPoint(
            decisionPoint,
            values,
            (point, answer) =>
                events.OnRequestEngagementComplete(
                    QXPJson.Write(("parameters", answer ?? []), ("decisionPoint", point))
                ),
            Patience
        );

    // The publisher's standard events of progress.

    public void LogComplexEvent(string name, Values? values) =>
        LogEvent(AnalyticsTargets.ANALYTICS_TARGET_DELTA_DNA, name, values);

    public void ReachedMainScreen(Values? more) => LogComplexEvent("mainScreen", more);

    public void TutorialStep(bool mandatory, int id, string tutorial, string step, Values? more) =>
        core.GameProgression.Report(
            "tutorialStep",
            new()
            {
                ["stepType"] = mandatory ? "mandatory" : "optional",
                ["tutorialStepID"] = id,
                ["tutorialName"] = tutorial,
                ["tutorialStepName"] = step,
            },
            more
        );

    /// <param name="more">How it was started may stand here, under "missionStartedType".</param>
    public void MissionStarted(int id, string name, string type, Values? more)
    {
        more = new(more ?? []);
        string? startedType = more.Remove("missionStartedType", out object? how)
            ? how as string
            : "NA";
        core.GameProgression.MissionStarted($"{id}", name, type, startedType, more);
    }

    public void MissionComplete(Values? more) => core.GameProgression.MissionComplete(more);

    public void LevelUp(string skin, string name, int level, Values? more) =>
        core.GameProgression.LevelUp(skin, name, level, more);
}
