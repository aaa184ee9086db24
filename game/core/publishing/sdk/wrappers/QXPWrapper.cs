namespace Hemline;

/// <summary>The game's side of one native service. A service that is not there is logged once, and answers nothing.</summary>
public abstract class QXPWrapper(INativeBridge bridge, string service)
{
    bool isMissed;

    protected bool IsThere => bridge.Has(service);

    protected object? Call(string method, params object?[] arguments)
    {
        if (IsThere)
            return bridge.Call(service, method, arguments);
        if (!isMissed)
            Log.Error($"{GetType().Name}: failed to get native instance ({service}).");
        isMissed = true;
        return null;
    }

    /// <summary>False for a message that is not its own.</summary>
    protected internal virtual bool Receive(string message, string? text) => false;

    protected static bool Flag(string? text, string key) =>
        QXPJson.Read(text)?.GetValueOrDefault(key) is true;
}
