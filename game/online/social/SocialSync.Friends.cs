using Newtonsoft.Json.Linq;

namespace Hemline;

// The requests about friends and their scores.
public sealed partial class SocialSync
{
    const string LastScoresKey = "rslt_";

    [Inject]
    RelationshipScoreStateModel relationshipScoreStateModel = null!;

    [Inject]
    GeneralParameterConfigModel generalParameterConfigModel = null!;

    [Inject]
    RelationshipsScoresUpdateSignal relationshipsScoresUpdateSignal = null!;

    public void RefreshRelationships() =>
        routineRunner.StartRoutine(
            connectionHandler.SendRequest(
                ServerRequest.RefreshRelationships(),
                static (_, _) => { }
            )
        );

    public void RefreshRelationsScores(string levelConfigId)
    {
        if (!int.TryParse(levelConfigId, out _))
            Log.Error(
                $"SocialSync.RefreshRelationsScores - cannot get score for a non-numeric level config id. levelConfigId={levelConfigId}"
            );
        bool isDue = IsDue(levelConfigId);
        if (!HelmSettingsData.Instance.SocialScoreRefreshCoolDownEnabled)
            NoteRefresh("Cooldown is disabled");
        else if (!isDue)
        {
            NoteRefresh("Skipping scores refresh...");
            return;
        }
        NoteRefresh("Attempting to refresh friends scores");
        routineRunner.StartRoutine(
            connectionHandler.SendRequest(
                ServerRequest.GetRelationshipsScores(levelConfigId),
                (result, response) =>
                    HandleGetRelationshipsScoresResponse(levelConfigId, result, response)
            )
        );
    }

    bool IsDue(string levelConfigId)
    {
        bool isMissing = relationshipScoreStateModel.GetScores(levelConfigId) is null;
        if (isMissing)
            NoteRefresh("No scores found for level");

        _ = long.TryParse(
            QXPlayerPrefs.GetValue(LastScoresKey + levelConfigId, "0"),
            out long last
        );
        float interval = generalParameterConfigModel.GetFloat("RelationsScoreRequestInterval", 1);
        bool isOld = Clock.UtcNow.ToFileTimeUtc() - last > (double)interval * TimeSpan.TicksPerHour;
        if (isOld)
            NoteRefresh("Relations score request interval time passed");
        return isMissing || isOld;
    }

    /// <summary>A failed request begins a cool-down too.</summary>
    void HandleGetRelationshipsScoresResponse(
        string levelConfigId,
        RequestResult result,
        string response
    )
    {
        QXPlayerPrefs.SetValue(LastScoresKey + levelConfigId, $"{Clock.UtcNow.ToFileTimeUtc()}");
        QXPlayerPrefs.Save();
        if (result != RequestResult.Ok)
        {
            Log.Plain("error getting relationships scores", Tag);
            return;
        }
        Log.Plain(
            $"HandleGetRelationshipsScoresResponse (result={result})\nresponse={ServerReply.ForLog(response, 200)}",
            Tag
        );
        if (!ServerReply.TryRead("scores", response, ReadScores, out var rows))
            Log.Warning("relationships scores response bad format A", Tag);
        else if (rows.Count > 0)
        {
            store.KeepShared(rows);
            relationshipsScoresUpdateSignal.Dispatch([.. rows.Select(static row => row.Id)]);
        }
    }

    static List<ReceivedRow> ReadScores(JToken json) =>
        [
            .. json.AsArray()
                .Select(static row =>
                    SyncReply.SharedRow(RelationshipScoreStateData.TABLE_NAME, row)
                ),
        ];

    static void NoteRefresh(string text) =>
        Log.Plain($"SocialSync.RefreshRelationsScores - {text}", Tag);
}
