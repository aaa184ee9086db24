namespace Hemline;

/// <summary>The framework's log as one of its modules writes it.</summary>
public readonly struct ModuleLog(CoreLogger.Module module)
{
    public void Debug(string text) => CoreLogger.LogDebug(module, text);

    public void Info(string text) => CoreLogger.LogInfo(module, text);

    public void Notice(string text) => CoreLogger.LogNotice(module, text);

    public void Warn(string text) => CoreLogger.LogWarning(module, text);

    public void Error(string text) => CoreLogger.LogError(module, text);
}
