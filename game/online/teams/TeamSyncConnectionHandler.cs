/*
 * Turns a request type and a loose set of arguments into one ServerRequest, then passes it to the
 * SendRequest overload that takes a finished request. The player's name and picture come from the
 * social state, and the team of a score update from the team state. What comes back is a routine
 * that the caller must run, and the reply arrives through the callback.
 */
using System.Collections;
using static Hemline.ServerRequest;

namespace Hemline;

/// <summary>Speaks with the game server about teams.</summary>
public sealed class TeamSyncConnectionHandler(
    IGameDB gameDB,
    TeamStateModel teamStateModel,
    SocialStateModel socialStateModel
) : ConnectionHandler(gameDB)
{
    public enum TeamRequestType
    {
        /// <summary>
        /// The members after this one count up from 1, so JoinTeam is 2 and UpdateScore is 8. A
        /// member put in between shifts the numbers of those behind it.
        /// </summary>
        AddTeam = 1,
        JoinTeam,
        GetTeamsByName,
        GetTeamLeaderboard,
        GetPlayersLeaderboard,
        GetTop,
        GetTeam,
        UpdateScore,
    }

    /// <summary>
    /// Both values are escaped because they stand in a query string, where a bare &amp; in a name
    /// would begin another parameter.
    /// </summary>
    string PlayerQuery =>
        $"playerName={Escaped(socialStateModel.GetPlayerName())}&playerImage={Escaped(socialStateModel.GetProfileImage().value)}";

    /// <summary>Each type of request takes from the arguments what it needs.</summary>
    public IEnumerator SendRequest(
        TeamRequestType type,
        Action<RequestResult, string> callback,
        int score = 0,
        TeamData? teamData = null,
        string name = "",
        bool flag = false
    )
    {
        // Built for every type, even those that do not use it, so a null teamData has to pass
        // here.
        string team = $"teams/{Safe(teamData?.id)}";
        // The last arm serves UpdateScore and also any type without an arm of its own. It takes
        // the team from teamStateModel and ignores teamData.
        ServerRequest request = type switch
        {
            TeamRequestType.AddTeam => new(
                type,
                "AddTeamRequest",
                $"teams?{PlayerQuery}",
                Ascii(teamData)
            )
            {
                LoggedBody = "",
            },
            TeamRequestType.JoinTeam => new(
                type,
                "JoinTeamRequest",
                $"{team}/players?{PlayerQuery}",
                EmptyBody
            ),
            TeamRequestType.GetTeamsByName => new(
                type,
                "GetTeamsByNameRequest",
                $"teams?query={Escaped(name)}"
            ),
            TeamRequestType.GetTeamLeaderboard => new(
                type,
                "GetTopTeamsRequest",
                $"teams/leaderboard?rankChange={flag}"
            ),
            TeamRequestType.GetPlayersLeaderboard => new(
                type,
                "GetTopPlayersRequest",
                $"{team}/leaderboard"
            ),
            TeamRequestType.GetTop => new(
                type,
                "GetTopRequest",
                $"{team}/top?country={Safe(teamData?.teamInfo.countryId)}"
            ),
            TeamRequestType.GetTeam => new(type, "GetTeamRequest", team),
            _ => new(
                type,
                "UpdateScoreRequest",
                $"teams/{Safe(teamStateModel.GetTeamId())}/score?score={score}",
                EmptyBody
            ),
        };
        // There is no yield in this method, so the address and body are fixed at the call, and
        // only the sending waits for the routine.
        return SendRequest(request, callback);
    }

    /// <summary>The server reads a new team as ASCII, so other letters travel as JSON escapes.</summary>
    static string Ascii(TeamData? team) =>
        string.Concat(
            Json.Write(team).Select(static c => char.IsAscii(c) ? $"{c}" : $"\\u{(int)c:x4}")
        );
}
