/*
 * Creates, stores and looks up requests between players, and decides which are new and which are
 * too old. Sending saves a row for each receiver first, then asks the network for a single notice.
 * A change of status works on a copy of the row, which goes back through Save. After a sync,
 * ValidateAfterSync signals the rows that wait for this player. Lookups through Existing log an
 * error for an unknown id and then answer with a fallback. Age is tested only when
 * HasRequestExpired is called.
 */
using System.Globalization;

namespace Hemline;

/// <summary>Keeps the requests that the player has sent and received.</summary>
public sealed class RequestStateModel(
    ServerTime serverTime,
    RequestReceivedSignal requestReceivedSignal,
    ISocialNetworkService socialNetwork,
    RelationshipStateModel relationships,
    GeneralParameterConfigModel parameters,
    PlayerInfoService playerInfo
) : SharedStateModel<RequestStateData>
{
    /// <summary>
    /// NewId counts upward from FirstNumber, so its first range is 100 to 998.
    /// </summary>
    const int FirstNumber = 100,
        Numbers = 899;

    /// <summary>
    /// Counted afresh from the stored rows at each read, so it drops as soon as a stored row leaves
    /// Sent.
    /// </summary>
    public int NewRequestsCount => _sharedStateItems.Count(IsNew);
    public bool HasNewRequests => NewRequestsCount > 0;

    /// <summary>Stores one request for each receiver, and has the network show all of them one notice.</summary>
    public bool CreateAppRequest(List<string> receiverIds, Orvell.RequestType type)
    {
        // Gets one entry for each receiver, in the same order. A friend without a network id adds
        // an empty text.
        var recipients = new List<string>();
        foreach (string receiver in receiverIds)
        {
            recipients.Add(relationships.GetFriendFBNetworkId(receiver));
            Log.Plain(
                $"{Tag} - AppReques of type {type} is sent from: {playerInfo.PlayerId} to: {receiver}"
            );
            // The status is not set, so it is Sent, the first value of the enum; IsNew and
            // RequestsManager rely on that. The date is written in the invariant culture because
            // HasRequestExpired reads it back in the same one.
            Save(
                new()
                {
                    id = NewId(type),
                    sender = playerInfo.PlayerId,
                    receiver = receiver,
                    requestNetworkId = socialNetwork.UserId,
                    type = type,
                    createDate = serverTime.GetLocalTime().ToString(CultureInfo.InvariantCulture),
                }
            );
        }
        Log.Plain($"{recipients.Count}");
        // The texts come from the game's parameters, such as SendGiftMessage and SendGiftTitle for
        // a gift, with the English words as defaults. The type failed gives two empty texts.
        var (message, title) = Notice(type);
        socialNetwork.FacebookNotificationRequest(message, title, null, recipients);
        return true;
    }

    public bool UpdateAppRequestStatus(string requestId, RequestStatus status)
    {
        // This is a copy, so setting the status changes nothing in the store until Save takes it.
        // For an unknown id the error is logged and nothing is saved.
        if (GetAppRequestData(requestId) is not { } request)
            return false;
        request.status = status;
        Log.Plain($"{Tag} - AppRequest status update sent to: {requestId}. New status: {status}");
        return Save(request);
    }

    /// <summary>
    /// A received request no longer counts as new, and RequestsManager starts to list its sender.
    /// </summary>
    public bool MarkReceivedRequest(string requestId) =>
        UpdateAppRequestStatus(requestId, RequestStatus.Received);

    /// <summary>
    /// A claimed request is no longer open, so RequestsManager does not count it when it looks for
    /// friends who must get no second one.
    /// </summary>
    public bool ClaimReceivedRequest(string requestId) =>
        UpdateAppRequestStatus(requestId, RequestStatus.Claimed);

    /// <summary>A request that is too old is marked so by this question, even a claimed one. One without a readable date never is.</summary>
    public bool HasRequestExpired(string requestId)
    {
        // Find is used without Existing, so a missing request gives a null date, fails to parse
        // and answers false with no error logged.
        if (
            !DateTime.TryParse(
                Find(requestId)?.createDate,
                CultureInfo.InvariantCulture,
                out var created
            )
        )
            return false;
        // TotalHours counts whole days too, where Hours would start again at 0 each day. With a
        // limit of 48, an age of exactly 48 hours is still valid and 48.5 is not. Without the
        // parameter the limit is 0.
        if (
            (serverTime.GetLocalTime() - created).TotalHours
            <= parameters.GetInt("RequestExpirationTime", 0)
        )
            return false;
        UpdateAppRequestStatus(requestId, RequestStatus.Expired);
        return true;
    }

    /// <summary>The answer is true for a request that does not exist.</summary>
    public bool CheckRequestStatus(string requestId, RequestStatus status) =>
        Existing(requestId) is not { } request || request.status == status;

    /// <summary>
    /// Callers get a copy and may change it freely; UpdateAppRequestStatus depends on this.
    /// </summary>
    public RequestStateData? GetAppRequestData(string requestId) =>
        (RequestStateData?)Existing(requestId)?.Clone();

    public string? GetSender(string requestId) => Existing(requestId)?.sender;

    public string? GetReceiver(string requestId) => Existing(requestId)?.receiver;

    public string? GetCreateDate(string requestId) => Existing(requestId)?.createDate;

    /// <summary>
    /// Gives the enum's name, such as "gift". The parameter sets it apart from the GetType that
    /// each object has.
    /// </summary>
    public string? GetType(string requestId) => Existing(requestId)?.type.ToString();

    /// <summary>
    /// An unknown request counts as expired here, while CheckRequestStatus agrees to whichever
    /// status it is asked about.
    /// </summary>
    public RequestStatus GetStatus(string requestId) =>
        Existing(requestId)?.status ?? RequestStatus.Expired;

    /// <summary>Tells what a player asked for first. It takes the sender's id, not a request's.</summary>
    public Orvell.RequestType GetRequestType(string senderId) =>
        Complain(_sharedStateItems.Find(request => request.sender == senderId), senderId)?.type
        ?? Orvell.RequestType.failed;

    public bool IsPlayerID(string id)
    {
        Log.Plain($"{Tag} - Comparing friendID: {id} to playerID: {playerInfo.PlayerId}! ");
        return id == playerInfo.PlayerId;
    }

    protected override bool ValidateAfterSync()
    {
        Log.Plain($"{Tag}: Dispatched RequestReceivedSignal");
        // The pattern matches only a list with at least one element, so listeners never get an
        // empty one. A request is carried again at each call until its status leaves Sent.
        if (GetAllSharedState().FindAll(IsNew) is [_, ..] received)
            requestReceivedSignal.Dispatch(received);
        return true;
    }

    /// <summary>
    /// The receiver must be tested, since the player's own outgoing requests lie in the same store
    /// and start as Sent too.
    /// </summary>
    bool IsNew(RequestStateData request) =>
        request.receiver == playerInfo.PlayerId && request.status == RequestStatus.Sent;

    RequestStateData? Existing(string id) => Complain(Find(id), id);

    /// <summary>
    /// Hands back what it was given, so that callers can log and go on in one expression.
    /// GetRequestType passes a sender's id, which is then the id in the log.
    /// </summary>
    RequestStateData? Complain(RequestStateData? found, string id)
    {
        if (found is null)
            Log.Error($"{Tag}: RequestStateData for ID: {id} is does not exist!");
        return found;
    }

    /// <summary>Draws an id that no request has. When all numbers of this second are taken, the number grows longer.</summary>
    string NewId(Orvell.RequestType type)
    {
        string stem = string.Create(
            CultureInfo.InvariantCulture,
            $"{Clock.Now:yyyyMMdd_hhmmss}_{type}_"
        );
        var taken = _sharedStateItems.Select(static request => request.id).ToHashSet();
        int count = Numbers;
        // Must run before the draw below, which would not end if each number were taken. When 100
        // to 998 are all used, count grows from 899 to 8990 and the range reaches 9089.
        while (Enumerable.Range(FirstNumber, count).All(number => taken.Contains(stem + number)))
            count *= 10;
        while (true)
            if (
                stem + Chance.Range(FirstNumber, FirstNumber + count) is var id
                && !taken.Contains(id)
            )
                return id;
    }

    (string Message, string Title) Notice(Orvell.RequestType type) =>
        type switch
        {
            Orvell.RequestType.invite => Words(
                "Invite",
                "Invite friends to play together!",
                "Invite friends"
            ),
            Orvell.RequestType.gift => Words("SendGift", "Send gift to friends!", "Send gift"),
            Orvell.RequestType.askFor => Words(
                "AskForHelp",
                "Ask your friends for lives!",
                "Ask friends"
            ),
            _ => ("", ""),
        };

    (string, string) Words(string key, string message, string title) =>
        (
            parameters.GetString(key + "Message", message),
            parameters.GetString(key + "Title", title)
        );
}
