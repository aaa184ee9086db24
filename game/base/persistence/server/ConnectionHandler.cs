using System.Collections;
using System.Globalization;
using System.Text;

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

/// <summary>What to ask: a path below the server's address, and a body when something is sent.</summary>
public sealed record ServerRequest(string Name, string Path, string? Body = null)
{
    public static readonly ServerRequest GetVersion = new("GetVersionRequest", "version");
}

/// <summary>
/// Speaks with the game server. A request never throws: it ends with one call that carries the result and the reply's text.
/// When the server cannot be reached or fails, it is asked three times in all.
/// </summary>
public class ConnectionHandler(IGameDB? gameDB = null)
{
    const string Tag = "ConnectionHandler",
        StatusHeader = "QXSTATUS",
        ErrorInside = "{\"error\":{";
    const int MaxRequestRetries = 3;
    const float RequestFailWaitTime = .5f;

    readonly DataElement connection = GameApplication.GetConfiguration(nameof(connection));

    string Setting(string key, string otherwise) =>
        connection.ContainsKey(key) ? (string)connection[key] : otherwise;

    public IEnumerator SendRequest(ServerRequest request, Action<RequestResult, string> callback)
    {
        for (int attempt = 1; ; attempt++)
        {
            var reply = Send(request);
            yield return reply;
            var result = Evaluate(reply);
            if (result == RequestResult.CantReachServer && !Device.IsOnline)
                result = RequestResult.NoInternet;
            bool isFinal =
                result
                is not (
                    RequestResult.NoInternet
                    or RequestResult.CantReachServer
                    or RequestResult.InternalServerError
                );
            if (!isFinal)
            {
                yield return Wait.Seconds(RequestFailWaitTime);
                Log.Plain(
                    $"Request [{request.Name}] failed with result [{result}] retrying #{attempt}"
                );
                if (attempt < MaxRequestRetries)
                    continue;
                Log.Plain(
                    $"Failed to perform request {MaxRequestRetries} times. Canceling request."
                );
            }
            callback(result, reply.Bytes.Length > 0 ? reply.Text : reply.Error ?? "");
            yield break;
        }
    }

    WebReply Send(ServerRequest request)
    {
        var address = Setting("server", "") + request.Path;
        var headers = new Dictionary<string, string>
        {
            ["token"] = gameDB?.LoadSyncInfo("token") ?? "",
            ["clientVersion"] = Setting("clientVersion", "1.0"),
            ["clientConfigVersion"] = Setting("clientConfigVersion", "1.0"),
            ["Content-Type"] = "application/json",
        };
        // The token is a key to the player's account: it stays out of the log.
        Log.Plain(
            $"SERVER REQUEST: {request.Name}{(request.Body is null ? " (GET) " : " (POST) ")}info: \nUrl={address}\nBody: {request.Body ?? "none"}",
            Tag
        );
        return request.Body is null
            ? Web.Get(address, headers)
            : Web.Post(address, Encoding.UTF8.GetBytes(request.Body), headers);
    }

    static RequestResult Evaluate(WebReply reply)
    {
        if (reply.Status == 0)
            return RequestResult.CantReachServer;
        if (reply.Text.Contains(ErrorInside))
            return RequestResult.OkWithErrorInside;
        int status =
            reply.Headers.TryGetValue(StatusHeader, out var own)
            && int.TryParse(own, CultureInfo.InvariantCulture, out int named)
                ? named
            : Enum.IsDefined((RequestResult)reply.Status) ? reply.Status
            : (int)RequestResult.InternalServerError;
        return status == (int)RequestResult.Continue ? RequestResult.Ok : (RequestResult)status;
    }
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

    /// <summary>The record under "error"; empty when the reply has none that can be read.</summary>
    public static ServerErrorData Read(string reply)
    {
        try
        {
            return Json.Read<ServerErrorData>(
                    Newtonsoft.Json.Linq.JObject.Parse(reply)["error"]?.ToString() ?? "{}"
                ) ?? new();
        }
        catch (Newtonsoft.Json.JsonException fault)
        {
            Log.Error($"an error of the server cannot be read: {fault.Message}");
            return new();
        }
    }
}
