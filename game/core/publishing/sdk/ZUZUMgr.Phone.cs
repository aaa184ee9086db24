namespace Hemline;

/// <summary>These members speak to a phone's half of the publisher's services. A desktop has none, so they change nothing.</summary>
public sealed partial class ZUZUMgr
{
    /// <summary>Never raised. <see cref="ZuzuEventSystem.onResumeEvent"/> tells of a return to the game.</summary>
    public event Action<AppLifeCycleResumeState>? onResumeEvent
    {
        add { }
        remove { }
    }

    public ZuzuLocalConfig? LocalConfig { get; set; }
    public string? ConfigJson => null;
    public object? JavaClass => null;

    public object? GetImplementation() => null;

    /// <summary>The phone's half knows the application by it.</summary>
    public string? GetAppID() => null;

    public void AppIsReady() { }

    public void SetLanguage(string language) { }

    public void SetSceneName(string name) { }
}

/// <summary>Settings that an application may hand to the publisher's services.</summary>
public sealed class ZuzuLocalConfig
{
    public Dictionary<string, object?> _zuzuConfig = [];
}
