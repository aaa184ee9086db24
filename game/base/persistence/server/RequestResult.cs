namespace Hemline;

/// <summary>How a request to the game server ended. The server may also name another number.</summary>
public enum RequestResult
{
    NoInternet = 0,

    /// <summary>The reply carries an error record.</summary>
    OkWithErrorInside = 1,
    CantReachServer = 2,
    ClientUpdateRequired = 17,
    Continue = 100,
    Ok = 200,
    MovedPermanently = 301,
    BadRequest = 400,
    UnAuthorized = 401,
    NotFound = 404,
    InternalServerError = 500,
}

/// <summary>What went wrong, in the server's words.</summary>
public sealed class ServerErrorData
{
    public string message = "";
    public string type = "";
    public int code;
    public string title = "";
    public string when = "";

    public override string ToString() =>
        $"ServerErrorData: message={message} type={type} code={code} title={title} when={when}";

    /// <summary>Reads the record under "error". It is empty when the reply has none that can be read.</summary>
    public static ServerErrorData Read(string reply) =>
        ServerReply.TryRead(
            "an error",
            reply,
            static json => json.Needed("error").To<ServerErrorData>(),
            out var error
        )
            ? error
            : new();
}
