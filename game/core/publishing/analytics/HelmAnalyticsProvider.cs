using System.Globalization;

namespace Hemline;

/// <summary>Reports to the game server. One about a level whose id is no number is dropped.</summary>
public sealed class HelmAnalyticsProvider(IGameDB gameDB, IRoutineRunner routineRunner)
{
    ConnectionHandler? connection;

    public void LevelReport(string levelId, bool won, bool firstTime, bool firstWin, int score)
    {
        if (int.TryParse(levelId, CultureInfo.InvariantCulture, out int level))
            Report(
                "levelReport",
                ("level", level),
                ("win", won),
                ("firstTime", firstTime),
                ("firstWin", firstWin),
                ("score", score)
            );
    }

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
                "reviveReport",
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

    public void CinemaReport(
        string seriesId,
        string episodeId,
        string actionType,
        int duration,
        string completedStatus
    ) =>
        Report(
            "cinemaReport",
            ("seriesId", seriesId),
            ("episodeId", episodeId),
            ("actionType", actionType),
            ("duration", duration),
            ("completedStatus", completedStatus)
        );

    public void CustomReport(string endPoint, string data)
    {
        if (endPoint == "")
            Log.Error("Custom end point missing for a custom analytics report");
        else
            routineRunner.StartRoutine(
                (connection ??= new(gameDB)).SendRequest(
                    new("AnalyticsReport", endPoint, data),
                    static (_, _) => { }
                )
            );
    }

    void Report(string kind, params (string, object?)[] own) =>
        CustomReport(
            "analytics/" + kind,
            QXPJson.Write([
                ("playerId", QXPlayerPrefs.GetValue("playerId", "0")),
                ("createdDate", gameDB.LoadSyncInfo("createdDate")),
                ("configVersion", gameDB.LoadSyncInfo("configVersion")),
                ("platform", "Android"),
                .. own,
            ])
        );
}
