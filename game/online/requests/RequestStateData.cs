namespace Hemline;

public enum RequestStatus
{
    Sent,
    Received,
    Claimed,
    Expired,
}

/// <summary>An invitation, a gift or a call for help from one player to another. The sync carries it to the receiver.</summary>
public sealed class RequestStateData : ISharedData
{
    public string id = "";
    public string sender = "";
    public string receiver = "";

    /// <summary>The sender has this id in the network of friends.</summary>
    public string? requestNetworkId;
    public Orvell.RequestType type;
    public RequestStatus status;
    public GenericPropertyData[]? data;
    public string createDate = "";

    public string GetTableName() => "request_state";

    public string GetId() => id;

    public string ToLogString() =>
        $"[RequestStateData: id={id}, sender={sender}, receiver={receiver}, requestNetworkId={requestNetworkId}, "
        + $"type={type}, status={status}, data={data.ArrayString()}, createDate={createDate}]";

    public object Clone() => Json.Copy(this);
}

/// <summary>A sync has brought requests for the player; carries those that are still new.</summary>
public sealed class RequestReceivedSignal : Signal<List<RequestStateData>>;

public sealed class OnRequestReceivedCommand : GameCommand
{
    public override void Execute() => logger.Log(Tag, nameof(Execute));
}
