/*
 * Turns each report into a kind and a JSON text and starts a routine that hands them to the
 * ConnectionHandler. Report puts the player and version fields in front of a report's own fields,
 * while CustomReport goes straight to Send with the caller's text as it is. Nothing is returned,
 * so a caller does not learn whether a report went out.
 */
using System.Globalization;

namespace Hemline;

/// <summary>Reports to the game server. One about a level whose id is no number is dropped.</summary>
public sealed class HelmAnalyticsProvider(IGameDB gameDB, IRoutineRunner routineRunner)
    : IHelmAnalyticsProvider
{
    /// <summary>
    /// Created by the first report and then shared by the later ones.
    /// </summary>
    ConnectionHandler? connection;

    public void LevelReport(string levelId, bool won, bool firstTime, bool firstWin, int score)
    {
        // The id arrives as text but is sent as a number: "12" becomes 12, while "bonus" or "12.5"
        // ends the method without a report.
        if (int.TryParse(levelId, CultureInfo.InvariantCulture, out int level))
            Report(
                HelmAnalyticsEventType.LevelReport,
                ("level", level),
                ("win", won),
                ("firstTime", firstTime),
                ("firstWin", firstWin),
                ("score", score)
            );
    }

    /// <summary>
    /// "nothingUsed" is derived here, true only when neither a video nor a life was used; what was
    /// merely available does not matter.
    /// </summary>
    public void ReviveReport(
        string levelId,
        bool videoAvailable,
        bool lifeAvailable,
        bool videoUsed,
        bool lifeUsed,
        int reviveCounter,
        int popupType
    )
    {
        if (int.TryParse(levelId, CultureInfo.InvariantCulture, out int level))
            Report(
                HelmAnalyticsEventType.ReviveReport,
                ("level", level),
                ("videoAvailable", videoAvailable),
                ("lifeAvailable", lifeAvailable),
                ("videoUsed", videoUsed),
                ("lifeUsed", lifeUsed),
                ("nothingUsed", !videoUsed && !lifeUsed),
                ("ReviveCounter", reviveCounter),
                ("popupType", popupType)
            );
    }

    /// <summary>
    /// The ids stay text here, so no report is dropped for its id.
    /// </summary>
    public void CinemaReport(
        string seriesId,
        string episodeId,
        string actionType,
        int duration,
        string completedStatus
    ) =>
        Report(
            HelmAnalyticsEventType.CinemaReport,
            ("seriesId", seriesId),
            ("episodeId", episodeId),
            ("actionType", actionType),
            ("duration", duration),
            ("completedStatus", completedStatus)
        );

    public void CustomReport(string endPoint, string data) =>
        Send(HelmAnalyticsEventType.CustomReport, data, endPoint);

    void Send(HelmAnalyticsEventType kind, string data, string? endPoint = null) =>
        routineRunner.StartRoutine(
            (connection ??= new(gameDB)).SendAnalyticsReport(kind, data, endPoint)
        );

    /// <summary>
    /// The common fields are read anew for each report, and a player without a stored id is
    /// reported as "0".
    /// </summary>
    void Report(HelmAnalyticsEventType kind, params (string, object?)[] own) =>
        Send(
            kind,
            QXPJson.Write([
                ("playerId", QXPlayerPrefs.GetValue("playerId", "0")),
                ("createdDate", gameDB.LoadSyncInfo("createdDate")),
                ("configVersion", gameDB.LoadSyncInfo("configVersion")),
                ("platform", "Android"),
                .. own,
            ])
        );
}
