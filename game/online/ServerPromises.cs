using Newtonsoft.Json.Linq;

namespace Hemline;

/// <summary>A request has failed. The message is the server's reply, or what kept it from coming.</summary>
public sealed class ServerFault(string message) : Exception(message);

/// <summary>Turns the end of a request into the end of a promise.</summary>
static class ServerPromises
{
    /// <summary>Resolves with what the reply holds. A failed request, or a reply that cannot be read, rejects with the reply's text.</summary>
    public static void Settle<T>(
        this Promise<T> promise,
        RequestResult result,
        string response,
        Func<JToken, T> read
    )
    {
        if (
            result == RequestResult.Ok
            && ServerReply.TryRead(typeof(T).Name, response, read, out var value)
        )
            promise.Resolve(value);
        else
            promise.Reject(new ServerFault(response));
    }

    /// <summary>Gives a promise of what follows from another's value. A rejection is passed on.</summary>
    public static Promise<TNext> Next<T, TNext>(this Promise<T> first, Func<T, Promise<TNext>> next)
    {
        var promise = new Promise<TNext>();
        first
            .Then(value => next(value).Then(promise.Resolve).Fail(promise.Reject))
            .Fail(promise.Reject);
        return promise;
    }

    public static Promise<T> Rejected<T>(string message)
    {
        var promise = new Promise<T>();
        promise.Reject(new ServerFault(message));
        return promise;
    }

    /// <summary>Writes a request's end to the log, under the name of whoever handles it.</summary>
    public static void LogReply(
        string tag,
        string handler,
        RequestResult result,
        string response
    ) => Log.Plain($"{handler} (result={result})\nresponse={ServerReply.ForLog(response)}", tag);
}
