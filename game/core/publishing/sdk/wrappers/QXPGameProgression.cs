/*
 * Builds the named values of a few progress events and sends them to analytics. Each public method
 * writes a warning to the log, fills in the event's own values and hands them to Report, which
 * merges the caller's extra values and logs the event for a single target. A level-up goes on to
 * tell the core the new level.
 */
using Values = System.Collections.Generic.Dictionary<string, object?>;

namespace Hemline;

/// <summary>The publisher's standard events of progress. Each use is noted in the log, for those who look for double reports.</summary>
public sealed class QXPGameProgression(QXPCore core)
{
    public void MissionStarted(
        string id,
        string name,
        string type,
        string? startedType,
        Values? more
    )
    {
        Note("DDNAEvents:MissionStarted");
        Report(
            "missionStarted",
            new()
            {
                ["missionID"] = id,
                ["missionName"] = name,
                ["missionType"] = type,
                ["missionStartedType"] = startedType,
            },
            more
        );
    }

    /// <summary>
    /// Has no values of its own, so the event carries just what the caller passes in more.
    /// </summary>
    public void MissionComplete(Values? more)
    {
        Note("DDNAEventsMissionComplete");
        Report("missionCompleted", [], more);
    }

    public void LevelUp(string skin, string name, int level, Values? more)
    {
        Note("DDNAEvents:LevelUp");
        Report(
            "levelUp",
            new()
            {
                ["skinName"] = skin,
                ["levelUpName"] = name,
                ["userLevel"] = level,
            },
            more
        );
        // The core gets the level by itself as well, after the event has been logged.
        core.ReportLevel(level);
    }

    static void Note(string what) => Log.Warning($"{what} used from GameProgression plugin");

    /// <summary>
    /// Writes the extras into the given dictionary, so callers pass a fresh one. An extra with the
    /// same key wins: "userLevel" 5 with an extra "userLevel" 6 is sent as 6. Null extras add
    /// nothing.
    /// </summary>
    internal void Report(string name, Values values, Values? more)
    {
        foreach (var (key, value) in more ?? [])
            values[key] = value;
        core.Analytics.LogEvent(AnalyticsTargets.ANALYTICS_TARGET_DELTA_DNA, name, values);
    }
}
