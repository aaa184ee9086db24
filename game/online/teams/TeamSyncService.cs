/*
 * Answers each question about teams with a promise, which Ask settles from the reply to one
 * request run as a routine. A successful join is also written to TeamStateModel, while scores pass
 * through RecordScore into the player preferences and out on a signal. The list of top teams and
 * the top ids wait for the country code before they ask. Refreshing the top ids and adding points
 * are rejected at once when the player has no team.
 */
using System.Globalization;
using Newtonsoft.Json.Linq;
using static Hemline.TeamSyncConnectionHandler;

namespace Hemline;

/// <summary>Finds teams, joins one, and adds points to it.</summary>
public interface ITeamSyncService
{
    Promise<List<TeamData>> GetTeamsByName(string namePrefix);
    Promise<List<TeamData>> GetTopTeams(bool calcRankChanges);
    Promise<List<TeamStateData>> GetTeamTopPlayers();

    /// <summary>The server has no such request yet: this promise is never settled.</summary>
    Promise<RankChange> CheckRankChanges();
    Promise<TopData> RefreshTopIds();
    Promise<TeamStateData> JoinTeam(string? teamId);

    /// <summary>A rejection carries the last known team score as its message.</summary>
    Promise<TeamData> GetTeamData(string teamId);

    /// <summary>Promises the team's new score.</summary>
    Promise<int> UpdateTeamScore(int scoreToAdd);
    TimeSpan TimeUntilNextTeamScoreReset();
}

/// <inheritdoc cref="ITeamSyncService"/>
public sealed class TeamSyncService(
    TeamStateModel teamStateModel,
    TeamSyncConnectionHandler connectionHandler,
    IRoutineRunner routineRunner,
    RegionalService regionalService,
    ServerTime serverTime,
    GeneralParameterConfigModel generalParameters,
    TeamScoreUpdatedSignal teamScoreUpdatedSignal
) : ITeamSyncService
{
    /// <summary>
    /// RecordScore writes under this key, and GetTeamData reads it back when its request fails.
    /// </summary>
    const string TeamScoreKey = "TeamScore",
        NoTeam = "Error : Attempted to update team score before a team was joined";

    static readonly string Tag = nameof(TeamSyncService).Bold().Colored(Colors.teal);

    /// <summary>
    /// Read once, when the service is built, so a later change of the parameter does not reach the
    /// countdown.
    /// </summary>
    readonly string resetTime = generalParameters.GetString("TeamsResetTime", "00:00:00");

    /// <summary>
    /// Made anew at each use from the state of that moment. Only the id and the country are filled
    /// in, and both may be null while there is no team.
    /// </summary>
    TeamData OwnTeam =>
        new()
        {
            id = teamStateModel.GetTeamId(),
            teamInfo = { countryId = teamStateModel.GetTeamCountry() },
        };

    public Promise<List<TeamData>> GetTeamsByName(string namePrefix) =>
        Ask<List<TeamData>>(
            TeamRequestType.GetTeamsByName,
            "HandleGetTeamsByNameResponse",
            name: namePrefix
        );

    /// <summary>
    /// The country code itself is dropped here. Waiting for it delays the request, and OwnTeam is
    /// read only after it has come.
    /// </summary>
    public Promise<List<TeamData>> GetTopTeams(bool calcRankChanges) =>
        Country()
            .Next(_ =>
                Ask<List<TeamData>>(
                    TeamRequestType.GetTeamLeaderboard,
                    "HandleGetTopTeamsResponse",
                    OwnTeam,
                    flag: calcRankChanges
                )
            );

    public Promise<List<TeamStateData>> GetTeamTopPlayers() =>
        Ask<List<TeamStateData>>(
            TeamRequestType.GetPlayersLeaderboard,
            "HandleGetTopPlayersResponse",
            OwnTeam
        );

    public Promise<RankChange> CheckRankChanges() => new();

    /// <summary>
    /// Team membership is checked before the country is asked for, so a player without a team
    /// causes no request.
    /// </summary>
    public Promise<TopData> RefreshTopIds() =>
        teamStateModel.PlayerHasATeam()
            ? Country()
                .Next(_ =>
                    Ask<TopData>(TeamRequestType.GetTop, "HandleRefreshTopIdsResponse", OwnTeam)
                )
            : ServerPromises.Rejected<TopData>(NoTeam);

    /// <summary>
    /// A null or empty id travels as "0", any other id as it is. The reply goes to SetState, which
    /// fills the player's record, saves it and signals the change.
    /// </summary>
    public Promise<TeamStateData> JoinTeam(string? teamId) =>
        Ask<TeamStateData>(
                TeamRequestType.JoinTeam,
                "HandleJoinTeamResponse",
                new() { id = string.IsNullOrEmpty(teamId) ? "0" : teamId }
            )
            .Then(teamStateModel.SetState);

    public Promise<TeamData> GetTeamData(string teamId)
    {
        // This second promise lets a failure carry another message than the fault from Ask. Its
        // success handler stores and announces the score that came with the team.
        var promise = new Promise<TeamData>().Then(team => RecordScore(team.score));
        // If 120 was the last score recorded, a failed request rejects with the message "120". If
        // none was ever recorded, the message is "0".
        Ask<TeamData>(TeamRequestType.GetTeam, "HandleGetTeamDataResponse", new() { id = teamId })
            .Then(promise.Resolve)
            .Fail(_ =>
                promise.Reject(new ServerFault($"{QXPlayerPrefs.GetValue(TeamScoreKey, 0)}"))
            );
        return promise;
    }

    /// <summary>
    /// The argument is an increment, but the promise yields the number in the reply's score field.
    /// The reader is given explicitly because the default one would turn the whole reply into an
    /// int.
    /// </summary>
    public Promise<int> UpdateTeamScore(int scoreToAdd) =>
        teamStateModel.PlayerHasATeam()
            ? Ask(
                    TeamRequestType.UpdateScore,
                    "HandleUpdateTeamScoreResponse",
                    score: scoreToAdd,
                    read: static json => (int)json.Needed("score")
                )
                .Then(RecordScore)
            : ServerPromises.Rejected<int>(NoTeam);

    public TimeSpan TimeUntilNextTeamScoreReset()
    {
        // The outcome is ignored on purpose of the fallback: text that cannot be parsed leaves
        // reset at zero, which means midnight UTC.
        _ = TimeSpan.TryParse(resetTime, CultureInfo.InvariantCulture, out var reset);
        var left = reset - serverTime.GetLocalTime().ToUniversalTime().TimeOfDay;
        // With a reset at 06:00 and a time of 20:00 UTC, left is -14 hours, and the added day
        // makes it 10. At 04:00 it is 2 hours as it stands, and at 06:00 sharp it is zero.
        return left < TimeSpan.Zero ? left + TimeSpan.FromDays(1) : left;
    }

    Promise<string> Country() =>
        regionalService
            .GetCountryCode()
            .Then(static code => Log.Plain($"CountryCode :{code}", Tag));

    void RecordScore(int score)
    {
        // Stored before the signal goes out, so a listener that reads the preference finds the new
        // score.
        QXPlayerPrefs.SetValue(TeamScoreKey, score);
        teamScoreUpdatedSignal.Dispatch(score);
    }

    /// <param name="handler">The reply stands in the log under this name.</param>
    Promise<T> Ask<T>(
        TeamRequestType type,
        string handler,
        TeamData? team = null,
        int score = 0,
        string name = "",
        bool flag = false,
        Func<JToken, T>? read = null
    )
    {
        // Created before the routine starts, because Handle settles it and may be called as soon
        // as the routine runs.
        var promise = new Promise<T>();
        routineRunner.StartRoutine(
            connectionHandler.SendRequest(type, Handle, score, team, name, flag)
        );
        return promise;

        void Handle(RequestResult result, string response)
        {
            ServerPromises.LogReply(Tag, handler, result, response);
            // Without a reader of its own, a request has its whole reply converted to T.
            promise.Settle(result, response, read ?? ServerReply.To<T>);
        }
    }
}
