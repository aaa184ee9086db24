/*
 * Passes tagged lines straight to the engine's log, without CoreLogger's modules and thresholds;
 * the implementation has no state, so Default can be shared.
 */
namespace Hemline;

/// <summary>The engine's log, as views and commands receive it.</summary>
public interface ILogger
{
    void Log(string tag, object? text);
    void LogWarning(string tag, object? text);
    void LogError(string tag, object? text);
}

public sealed class EngineLogger : ILogger
{
    public static readonly ILogger Default = new EngineLogger();

    /// <summary>
    /// Interpolation turns a null text into an empty string.
    /// </summary>
    public void Log(string tag, object? text) => Engine.Log.Plain($"{text}", tag);

    public void LogWarning(string tag, object? text) => Engine.Log.Warning($"{text}", tag);

    public void LogError(string tag, object? text) => Engine.Log.Error($"{text}", tag);
}
