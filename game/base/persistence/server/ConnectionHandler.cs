/*
 * Sends requests to the game server from coroutines and boils every outcome down to a
 * RequestResult and a text. SendRequest repeats Attempt while the result is worth it; Attempt
 * builds the headers, waits for the reply and passes it to EvaluateRequestStatus. That step
 * separates replies from failures, and for a failure without any content checks whether the
 * network is there at all. Analytics reports take the same path, but once and without a listener.
 */
using System.Collections;
using System.Globalization;
using System.Text;
using System.Text.RegularExpressions;

namespace Hemline;

/// <summary>
/// Speaks with the game server. A request never throws: it ends with one call that carries the result and the reply's text.
/// When the server cannot be reached or fails, it is asked three times in all. Requests may overlap.
/// </summary>
public partial class ConnectionHandler(IGameDB? gameDB = null)
{
    /// <summary>
    /// The values are written out, so a new member in between does not shift the others.
    /// </summary>
    public enum RequestType
    {
        Login = 1,
        GetData = 2,
        SyncData = 3,
        ConnectToSocialNetwork = 5,
        GetVersion = 6,
        GetAvatar = 7,
        UploadConfig = 8,
        GetRelationshipsScores = 9,
        PushNotificationData = 10,
        GetServerTime = 11,
        RefreshRelationships = 12,
        EventSystemRegistration = 13,
        GetTopLeaderboardRequest = 14,
        GetRankAndNeighboursRequest = 15,
        GetCountry = 16,
    }

    /// <summary>
    /// StatusHeader names a reply header whose number takes precedence over the HTTP status.
    /// ErrorInside is searched for as literal text, so a space after a colon would hide an error
    /// from ResultOf.
    /// </summary>
    const string StatusHeader = "QXSTATUS",
        ErrorInside = "{\"error\":{",
        Hidden = "***";
    /// <summary>
    /// Counts all attempts, the first included.
    /// </summary>
    const int MaxRequestRetries = 3;
    /// <summary>
    /// Seconds to wait after each failure worth retrying, the third too: a request that fails three
    /// times spends 1.5 seconds waiting before its callback.
    /// </summary>
    const float RequestFailWaitTime = .5f;

    /// <summary>No honest reply has more bytes, and reading a longer one would hold up a frame.</summary>
    const int LongestReply = 2 << 20;

    static readonly string Tag = "ConnectionHandler".Colored(Colors.green).Bold();

    /// <summary>
    /// The field's name is also the name of the configuration, through nameof; renaming the field
    /// would read another one.
    /// </summary>
    readonly DataElement connection = GameApplication.GetConfiguration(nameof(connection));

    /// <summary>Without a server nothing is sent, and every request ends at once.</summary>
    public bool HasServer => Url != "";

    string Url => Setting("server", "");

    public IEnumerator SendRequest(ServerRequest request, Action<RequestResult, string> callback)
    {
        (RequestResult Result, string Text) last = (
            RequestResult.CantReachServer,
            "no game server is configured"
        );
        // Without a server the loop is never entered, and the callback gets the result set above.
        for (int attempt = 1; HasServer; attempt++)
        {
            // Attempt returns its outcome through the callback, since an iterator has no other
            // result. Each round overwrites the last, so the caller learns of the final one only.
            yield return Attempt(request, (result, text) => last = (result, text));
            if (!IsWorthRetrying(last.Result))
                break;
            yield return Wait.Seconds(RequestFailWaitTime);
            Log.Plain(
                $"Request [{request.Type}] failed with result [{last.Result}] retrying #{attempt}"
            );
            if (attempt == MaxRequestRetries)
            {
                Log.Plain($"Failed to perform request {attempt} times. Canceling request.");
                break;
            }
        }
        callback(last.Result, last.Text);
    }

    /// <summary>Posts a report once. Nobody looks at how that ends.</summary>
    public IEnumerator SendAnalyticsReport(
        HelmAnalyticsEventType type,
        string data,
        string? customEndPoint = null
    )
    {
        // The endpoint given by the caller counts only in the last case; the other reports have
        // fixed paths.
        var (name, path) = type switch
        {
            HelmAnalyticsEventType.LevelReport => ("AnalyticsLevelReport", "analytics/levelReport"),
            HelmAnalyticsEventType.ReviveReport => (
                "AnalyticsReviveReport",
                "analytics/reviveReport"
            ),
            HelmAnalyticsEventType.CinemaReport => (
                "AnalyticsCinemaReport",
                "analytics/cinemaReport"
            ),
            _ => ($"AnalyticsCustomReport(endPoint:{customEndPoint})", customEndPoint),
        };
        // Can be true only for a report without a fixed path. Nothing is sent then.
        if (string.IsNullOrEmpty(path))
            Log.Error("Custom end point missing for a custom analytics report");
        else if (HasServer)
            yield return Attempt(new(type, name, path, data), static (_, _) => { });
    }

    /// <summary>Throws when there is no first letter.</summary>
    public static string FirstCharToUpper(string? text) =>
        string.IsNullOrEmpty(text) ? throw new ArgumentException("ARGH!") : text.ToSentence();

    /// <summary>
    /// Other results, such as UnAuthorized, are answers that asking again would not change.
    /// </summary>
    static bool IsWorthRetrying(RequestResult result) =>
        result
            is RequestResult.NoInternet
                or RequestResult.CantReachServer
                or RequestResult.InternalServerError;

    string Setting(string key, string otherwise) =>
        connection.ContainsKey(key) ? (string)connection[key] : otherwise;

    IEnumerator Attempt(ServerRequest request, Action<RequestResult, string> ended)
    {
        // Null, not emptiness, decides between GET and POST: an empty string is still posted, with
        // a length of 0.
        byte[]? body = request.Body is null ? null : Encoding.UTF8.GetBytes(request.Body);
        // Built anew for each attempt, so a retry carries a token that was stored in the meantime.
        // Without a database the token is empty.
        var headers = new Dictionary<string, string>
        {
            [SyncKeys.Token] = gameDB?.LoadSyncInfo(SyncKeys.Token) ?? "",
            ["clientVersion"] = Setting("clientVersion", "1.0"),
            ["clientConfigVersion"] = Setting("clientConfigVersion", "1.0"),
            ["Content-Length"] = $"{body?.Length ?? 0}",
            ["Content-Type"] = "application/json",
        };
        LogRequest(request, headers);
        var reply = body is null
            ? Web.Get(Url + request.Path, headers, LongestReply, request.Patience)
            : Web.Post(Url + request.Path, body, headers, LongestReply);
        // The reply must have finished before its error, status and bytes are judged.
        yield return reply;
        yield return EvaluateRequestStatus(reply, ended);
    }

    /// <summary>Tokens are keys to the player's accounts, and stay out of the log.</summary>
    void LogRequest(ServerRequest request, Dictionary<string, string> headers)
    {
        var shown = headers.Select(static header =>
            $"\"{header.Key}\"=\"{(header.Key == SyncKeys.Token ? Hidden : header.Value)}\" "
        );
        Log.Plain(
            $"SERVER REQUEST: {request.Name} ({(request.LoggedBody is null ? "GET" : "POST")}) info: "
                + $"\nUrl={Url}{TokenInQuery().Replace(request.Path, Hidden)}"
                + $"\nHeaders: {string.Concat(shown)}\nBody: {request.LoggedBody ?? "none"}",
            Tag
        );
    }

    static IEnumerator EvaluateRequestStatus(WebReply reply, Action<RequestResult, string> ended)
    {
        // A reply marked MovedPermanently is evaluated like a good one even if it carries an
        // error, so that its own status reaches the caller.
        if (reply.Error is null || reply.Status == (int)RequestResult.MovedPermanently)
            ended(ResultOf(reply), reply.Text);
        else if (reply.Bytes.Length > 0)
            ended(RequestResult.InternalServerError, reply.Text);
        else
        {
            // A failure without a single byte may lie with either side, so only here is the
            // network checked. The text passed on is then the error, as there is no reply.
            bool isOnline = false;
            yield return CheckInternetConnection(answer => isOnline = answer);
            Log.Plain(
                $"Request result - {(isOnline ? "can't reach server" : "no internet")}: {reply.Error}"
            );
            ended(isOnline ? RequestResult.CantReachServer : RequestResult.NoInternet, reply.Error);
        }
    }

    static IEnumerator CheckInternetConnection(Action<bool> answered)
    {
        // The device's own answer stands only when no address to check is set. Otherwise the check
        // decides, and any content at all means online.
        bool isOnline = Device.IsOnline;
        if (NetworkCheck.NetworkCheckUrl != "")
        {
            var reply = Web.Touch(NetworkCheck.NetworkCheckUrl);
            yield return reply;
            isOnline = reply.Bytes.Length > 0;
        }
        Log.Plain($"Check internet connection result = {isOnline}");
        answered(isOnline);
    }

    /// <summary>
    /// The order of the tests matters: an error in the text wins over every status, then the status
    /// header over the HTTP status.
    /// </summary>
    static RequestResult ResultOf(WebReply reply)
    {
        if (reply.Text.Contains(ErrorInside))
            return RequestResult.OkWithErrorInside;
        if (reply.Headers.Count == 0)
        {
            Log.Plain(
                "Response has no headers, no error field, no server error item in message (can't identify status) - handling as CantReachServer"
            );
            return RequestResult.CantReachServer;
        }
        if (reply.Headers.TryGetValue(StatusHeader, out string? named))
        {
            // A header that is not a number counts as a failure of the server, and so leads to a
            // retry.
            if (!int.TryParse(named, CultureInfo.InvariantCulture, out int status))
                return RequestResult.InternalServerError;
            // Continue means success here. Other numbers are cast as they are, without the
            // IsDefined test that the HTTP status has to pass below.
            return status == (int)RequestResult.Continue ? RequestResult.Ok : (RequestResult)status;
        }
        if (Enum.IsDefined((RequestResult)reply.Status))
            return (RequestResult)reply.Status;
        Log.Plain(
            $"Got response status: \"{reply.StatusLine}\" (handling as internal server error)"
        );
        return RequestResult.InternalServerError;
    }

    /// <summary>
    /// Matches only the value, as the name stays in the lookbehind:
    /// "?a=1&amp;socialToken=abc&amp;b=2" is logged as "?a=1&amp;socialToken=***&amp;b=2".
    /// </summary>
    [GeneratedRegex("(?<=[?&](socialToken|registerToken)=)[^&]*")]
    private static partial Regex TokenInQuery();
}

/// <summary>
/// CustomReport has no path of its own in SendAnalyticsReport and needs customEndPoint.
/// </summary>
public enum HelmAnalyticsEventType
{
    LevelReport,
    ReviveReport,
    CinemaReport,
    CustomReport,
}
