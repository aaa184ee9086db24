using System.Net;
using System.Text.RegularExpressions;
using static Hemline.ConnectionHandler;

namespace Hemline;

/// <summary>What to ask the game server: a path below its address, and a body when something is sent. The requests stand below.</summary>
/// <param name="Name">The request has this name in the log.</param>
public sealed partial record ServerRequest(Enum Type, string Name, string Path, string? Body = null)
{
    /// <summary>A request that posts nothing else posts one blank.</summary>
    public const string EmptyBody = " ";

    /// <summary>The log shows this for the body; null for none.</summary>
    public string? LoggedBody { get; init; } = Body == EmptyBody ? "" : Body;

    /// <summary>So many seconds the server has for its answer.</summary>
    public float Patience { get; init; } = Web.Patience;

    static string Player => "players/" + Safe(SyncKeys.StoredPlayerId);

    /// <summary>The start of the game waits for it.</summary>
    public static ServerRequest GetVersion() =>
        new(RequestType.GetVersion, "GetVersionRequest", "version") { Patience = 3 };

    public static ServerRequest GetServerTime() =>
        new(RequestType.GetServerTime, "GetServerTime", "serverTime");

    public static ServerRequest GetCountry() =>
        new(RequestType.GetCountry, "GetCountryRequest", "country");

    public static ServerRequest Login() =>
        new(
            RequestType.Login,
            "LoginRequest",
            $"players/login?playerId={Safe(SyncKeys.StoredPlayerId)}&platform=Android",
            EmptyBody
        )
        {
            LoggedBody = null,
        };

    public static ServerRequest GetData(IGameDB gameDB) =>
        new(RequestType.GetData, "GetDataRequest", $"{Player}?{Since(gameDB, withConfig: true)}");

    public static ServerRequest SyncData(IGameDB gameDB, string data) =>
        new(
            RequestType.SyncData,
            "SaveRequest",
            $"{Player}?{Since(gameDB, withConfig: false)}",
            data
        );

    public static ServerRequest UploadConfig(string table, string data) =>
        new(
            RequestType.UploadConfig,
            "UploadConfigDataRequest",
            $"admin/gamedata/{Safe(table)}",
            data
        )
        {
            LoggedBody = data[..Math.Min(data.Length, 100)],
        };

    public static ServerRequest ConnectToSocialNetwork(SocialConnectData data) =>
        new(
            RequestType.ConnectToSocialNetwork,
            "ConnectToNetworkRequest",
            $"{Player}/socialstate?type={data.network}&id={Safe(data.userId)}&socialToken={Safe(data.userToken)}"
                + $"&playerName={Escaped(data.userName)}&playerEmail={Escaped(data.email)}&playerImage={Escaped(data.photoUrl)}",
            data.firstTimeConnect ? "FirstTimeConnect" : null
        );

    public static ServerRequest GetAvatar(string playerId) =>
        new(RequestType.GetAvatar, "GetAvatarRequest", $"players/{Safe(playerId)}/avatar");

    /// <summary>The server spells the path so.</summary>
    public static ServerRequest GetRelationshipsScores(string levelConfigId) =>
        new(
            RequestType.GetRelationshipsScores,
            "GetRelationshipsScoresRequest",
            $"{Player}/realtionshipsScore/{Safe(levelConfigId)}"
        );

    public static ServerRequest RefreshRelationships() =>
        new(
            RequestType.RefreshRelationships,
            "RefreshRelationshipsRequest",
            $"{Player}/refreshRelationships",
            EmptyBody
        );

    public static ServerRequest PushNotificationData(string pushToken) =>
        new(
            RequestType.PushNotificationData,
            "GetTokenRequest",
            $"{Player}/pushToken?registerToken={Safe(pushToken)}"
        );

    public static ServerRequest EventSystemRegistration(string eventId, string? playerName) =>
        new(
            RequestType.EventSystemRegistration,
            "RegisterEventRequest",
            $"events/{Safe(eventId)}/{Player}?playerName={Escaped(playerName)}",
            EmptyBody
        );

    public static ServerRequest GetTopLeaderboard(string eventId, int bucket) =>
        new(
            RequestType.GetTopLeaderboardRequest,
            "TopEventLeaderboardRequest",
            $"events/{Safe(eventId)}/bucket/{bucket}/leaderboard/top"
        );

    public static ServerRequest GetRankAndNeighbours(string eventId, int bucket, int score) =>
        new(
            RequestType.GetRankAndNeighboursRequest,
            "RankAndNeighboursRequest",
            $"events/{Safe(eventId)}/bucket/{bucket}/leaderboard/neighbors?score={score}"
        );

    /// <summary>Writes a text of the player as a form does: a blank becomes a plus.</summary>
    public static string Escaped(string? text) => WebUtility.UrlEncode(text ?? "");

    /// <summary>Writes an id as it is, but for the signs that would end it or change the address.</summary>
    public static string Safe(string? id) =>
        Altering().Replace(id ?? "", static sign => Uri.EscapeDataString(sign.Value));

    static string Since(IGameDB gameDB, bool withConfig)
    {
        string Stored(string key) => Safe(gameDB.LoadSyncInfo(key));

        return $"lastStateUpdate={Stored(SyncKeys.LastStateUpdate)}"
            + (withConfig ? $"&lastConfigUpdate={Stored(SyncKeys.LastConfigUpdate)}" : "")
            + $"&lastSharedUpdate={Stored(SyncKeys.LastSharedStateUpdate)}"
            + $"&maxProgress={Stored(SyncKeys.MaxProgress)}";
    }

    [GeneratedRegex(@"[%&#+?/\\\s]")]
    private static partial Regex Altering();
}

/// <summary>The names under which the sync remembers things, and under which the server sends them.</summary>
public static class SyncKeys
{
    public const string PlayerId = "playerId",
        Token = "token",
        LastStateUpdate = "lastStateUpdate",
        LastConfigUpdate = "lastConfigUpdate",
        LastSharedStateUpdate = "lastSharedStateUpdate",
        CreatedDate = "createdDate",
        MaxProgress = "maxProgress",
        ServerTime = "serverTime";

    /// <summary>The id of a player whom the server does not know yet.</summary>
    public const string NoPlayer = "0";

    public static string StoredPlayerId
    {
        get => QXPlayerPrefs.GetValue(PlayerId, NoPlayer);
        set
        {
            QXPlayerPrefs.SetValue(PlayerId, value);
            Settings.SaveNow(); // a game that is killed must not come back as somebody else
        }
    }
}
