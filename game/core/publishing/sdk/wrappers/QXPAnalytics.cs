/*
 * Sends analytics events to the native service and asks it for decisions, whose answers come back
 * as messages. CallDecisionPoint keeps the caller's callback in a field, and Receive hands it the
 * decision point and its parameters when the response arrives.
 */
using Values = System.Collections.Generic.Dictionary<string, object?>;

namespace Hemline;

public sealed class QXPAnalytics(INativeBridge bridge) : QXPWrapper(bridge, NativeNames.Analytics)
{
    Action<string?, Values?>? pending;

    public event Action<bool>? OnDeltaDnaReadyEvent;

    /// <param name="zuzuEvent">The services' own, not the game's.</param>
    public void LogEvent(
        long targets,
        string name,
        Values? values,
        bool timed = false,
        bool zuzuEvent = false
    ) => Call("logEvent", targets, name, QXPJson.Write(values), timed, zuzuEvent);

    public void EndLogEvent(string name, Values? values) =>
        Call("endLogEvent", name, QXPJson.Write(values));

    /// <summary>Asks the publisher for a decision. When the question is not taken, an empty answer follows all the same.</summary>
    public bool CallDecisionPoint(
        string point,
        Values? values,
        Action<string?, Values?> respond,
        double seconds
    )
    {
        // Stored before the call, so that a response arriving while the call still runs finds its
        // callback. There is one field, so a second question replaces the callback of the first.
        pending = respond;
        if (Call("requestEngagement", point, QXPJson.Write(values), seconds) is true)
            return true;
        // The empty answer goes through a zero-delay tween instead of a direct call, so the caller
        // has its false before the callback runs.
        Tween
            .Call(
                Host.Current.World.Kept,
                0,
                () =>
                {
                    Log.Warning(
                        $"QXPAnalytics::CallDecisionPointResponseAction: failed to reach DDNA for decision point, calling action for {point}"
                    );
                    pending(point, null);
                }
            )
            .Unscaled();
        return false;
    }

    protected internal override bool Receive(string message, string? text)
    {
        if (message is "OnDeltaDNAReady" or "OnDecisionPointResponse")
            Log.Plain($"QXPAnalytics::AnalyticsDelegate::{message}: {text}");
        // A response whose text cannot be read reaches no callback, yet counts as taken.
        if (message == "OnDeltaDNAReady")
            OnDeltaDnaReadyEvent?.Invoke(Flag(text, "ready"));
        else if (message != "OnDecisionPointResponse")
            return false;
        else if (QXPJson.Read(text) is { } told)
            pending?.Invoke(
                told.GetValueOrDefault("decisionPoint") as string,
                told.GetValueOrDefault("parameters") as Values
            );
        return true;
    }
}
