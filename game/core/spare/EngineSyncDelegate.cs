namespace Hemline.Spare;

/// <summary>The way in for a native side that runs a method of the event system by name, and may want its answer at once.</summary>
public static class EngineSyncDelegate
{
    public static void sendSyncMessage(string? methodName, string? message)
    {
        Log.Plain($"EngineSyncDelegate::sendSyncMessage {methodName} {message}");
        if (methodName is not null)
            ZuzuEventSystem.Instance.Receive(methodName, message);
    }

    /// <summary>Null for a method without an answer. No fault gets back to the native side.</summary>
    public static string? sendSyncMessageWithReturn(string? methodName, string? message)
    {
        const string say = "EngineSyncDelegate::sendSyncMessageWithReturn:";
        if (methodName is null)
        {
            Log.Plain($"{say} methodName is null");
            return null;
        }
        try
        {
            if (ZuzuEventSystem.Instance.Ask(methodName, message, out bool isKnown) is { } answer)
                return answer;
            Log.Plain(
                $"{say} {(isKnown ? "return object is not of type string or null" : "method info is null")}"
            );
            return null;
        }
        catch (Exception fault)
        {
            Log.Error($"{say} invocation failed: {fault}");
            return null;
        }
    }
}
