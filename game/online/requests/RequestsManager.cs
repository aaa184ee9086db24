namespace Hemline;

/// <summary>Sends requests for views. A friend who still has an open one of a kind gets no second.</summary>
public sealed class RequestsManager(
    RequestStateModel requests,
    IGameDB gameDB,
    PlayerInfoService playerInfo,
    RelationshipStateModel relationships
)
{
    /// <summary>Answers how many friends got a new request.</summary>
    public int SendRequest(List<string> friendIds, Orvell.RequestType type)
    {
        var waiting = gameDB
            .LoadSharedState<RequestStateData>()
            .Where(request => request.sender == playerInfo.PlayerId && request.type == type)
            .Where(static request => request.status is RequestStatus.Sent or RequestStatus.Received)
            .Select(static request => request.receiver);
        var receivers = friendIds.Except(waiting).ToList();
        if (receivers.Count > 0)
            requests.CreateAppRequest(receivers, type);
        return receivers.Count;
    }

    public int SendAllFriendsRequest(Orvell.RequestType type) =>
        SendRequest(relationships.FriendIds, type);

    /// <summary>Tells whether the player has sent a friend a request of that kind that now has that status.</summary>
    public bool HasRequestTo(string friendId, Orvell.RequestType type, RequestStatus status) =>
        requests
            .GetAllSharedState()
            .Exists(request =>
                (request.sender, request.receiver, request.type, request.status)
                == (playerInfo.PlayerId, friendId, type, status)
            );

    public bool UpdateRequestStatus(string id, RequestStatus status) =>
        requests.UpdateAppRequestStatus(id, status);

    public bool CheckStatus(string id, RequestStatus status) =>
        requests.CheckRequestStatus(id, status);

    public bool IsPlayerID(string id)
    {
        bool isPlayer = requests.IsPlayerID(id);
        Log.Plain($"RequestManagerServiceView: This is {(isPlayer ? "" : "NOT ")}player id.");
        return isPlayer;
    }

    /// <summary>Lists the friends who have asked for help.</summary>
    public List<string> RequestsReceivedMessages() => Senders(Orvell.RequestType.askFor);

    /// <summary>Lists the friends whose gifts wait to be claimed.</summary>
    public List<string> RequestClaimMessages() => Senders(Orvell.RequestType.gift);

    List<string> Senders(Orvell.RequestType type) =>
        requests
            .GetAllSharedState()
            .FindAll(request => request.status == RequestStatus.Received && request.type == type)
            .ConvertAll(static request => request.sender);
}
