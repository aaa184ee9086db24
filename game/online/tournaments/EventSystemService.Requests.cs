/*
 * Sends the tournament requests and turns their replies into promises. The three requests go
 * through Ask, which starts the routine, logs the reply, puts the sync on hold after a failure if
 * told to, and settles the promise with what the given reader makes of the JSON. Registration
 * takes a further step: the row from the server is put into the store and the record is then read
 * back from eventStateModel. The leaderboard requests take the bucket from that same model, so
 * they depend on a registration that has been kept.
 */
using Newtonsoft.Json.Linq;

namespace Hemline;

/// <summary>A part of a tournament's leaderboard.</summary>
public sealed class EventLeaderboardData
{
    /// <summary>The player's rank is -1 when she is not on the list.</summary>
    public int rank = -1;
    public List<LeaderboardPlayerData>? leaderboardData;
}

// Entering a tournament, and reading its leaderboard.
public sealed partial class EventSystemService
{
    [Inject]
    ConnectionHandler connectionHandler = null!;

    [Inject]
    IRoutineRunner routineRunner = null!;

    [Inject]
    ModelSyncService modelSyncService = null!;

    [Inject]
    SyncStore store = null!;

    [Inject]
    SocialStateModel socialStateModel = null!;

    [Inject]
    PlayerInfoService playerInfoService = null!;

    /// <summary>Without a tournament there is nothing to ask: this promise is never settled.</summary>
    public Promise<EventStateData> RegisterToEvent() => new();

    public Promise<EventStateData> RegisterToEvent(string eventID) =>
        Ask(
                ServerRequest.EventSystemRegistration(eventID, socialStateModel.GetPlayerName()),
                "HandleRegisterToEventResponse",
                static json => SyncReply.SharedRow(EventStateData.Table, json)
            )
            .Next(KeepRegistration);

    /// <summary>This promise is never rejected: a failed request gives an empty board, and leaves the sync alone.</summary>
    public Promise<EventLeaderboardData> GetTopLeaderboard(string eventID)
    {
        // A promise of its own stands between, because the one from Ask can be rejected. Both
        // outcomes resolve this one; after a failure the board has rank -1 and a null list.
        var promise = new Promise<EventLeaderboardData>();
        var request = ServerRequest.GetTopLeaderboard(
            eventID,
            eventStateModel.GetPlayerBucket(eventID)
        );
        Ask(request, "HandleGetTopLeaderboardResponse", ReadTop, holdsSync: false)
            .Then(promise.Resolve)
            .Fail(_ => promise.Resolve(new()));
        return promise;
    }

    /// <summary>
    /// Without a record of this tournament the model answers 0 for both bucket and score, and the
    /// request is sent with these. Unlike GetTopLeaderboard, a failure here reaches the caller and
    /// holds the sync.
    /// </summary>
    public Promise<EventLeaderboardData> GetRankAndNeighbours(string eventID) =>
        Ask(
            ServerRequest.GetRankAndNeighbours(
                eventID,
                eventStateModel.GetPlayerBucket(eventID),
                eventStateModel.GetEventScore(eventID)
            ),
            "HandleGetRankAndNeighboursResponse",
            static json => new EventLeaderboardData
            {
                leaderboardData = json.Needed("neighborsLeaderboard")
                    .To<List<LeaderboardPlayerData>>(),
                rank = (int)json.Needed("rank"),
            }
        );

    Promise<EventStateData> KeepRegistration(ReceivedRow row)
    {
        // The row must be stored before the lookup below, which finds the record through the model
        // and not in the reply. If the model still has none, the promise is rejected.
        store.KeepShared([row]);
        if (eventStateModel.GetEvent(row.Id) is { } item)
            return Promise<EventStateData>.Resolved(item);
        Log.Error("HandleRegisterToEventResponse : Could not load new registered event", Tag);
        return ServerPromises.Rejected<EventStateData>("Could not load event");
    }

    EventLeaderboardData ReadTop(JToken json)
    {
        var players = json.Needed("topLeaderboard").To<List<LeaderboardPlayerData>>();
        // The ids are compared as text, so playerId is formatted first. A player outside the top
        // list gives null here, which becomes rank -1.
        var own = players.Find(player => $"{player.playerId}" == playerInfoService.PlayerId);
        return new() { leaderboardData = players, rank = own?.rank ?? -1 };
    }

    /// <param name="handler">The reply stands in the log under this name.</param>
    /// <param name="holdsSync">A failure puts the sync on hold.</param>
    Promise<T> Ask<T>(
        ServerRequest request,
        string handler,
        Func<JToken, T> read,
        bool holdsSync = true
    )
    {
        // The promise is returned before the reply is there; Handle settles it later from the
        // routine.
        var promise = new Promise<T>();
        routineRunner.StartRoutine(connectionHandler.SendRequest(request, Handle));
        return promise;

        void Handle(RequestResult result, string response)
        {
            ServerPromises.LogReply(Tag, handler, result, response);
            // This comes before Settle, so the sync has already been told of the error when the
            // promise's listeners run.
            if (result != RequestResult.Ok && holdsSync)
                modelSyncService.HandleErrorResponse(result, response);
            promise.Settle(result, response, read);
        }
    }
}
