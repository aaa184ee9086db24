namespace Hemline;

/// <summary>Milestones, for the publisher's advertising.</summary>
public sealed class QXPAppsFlyer(INativeBridge bridge) : QXPWrapper(bridge, NativeNames.AppsFlyer)
{
    public bool LogEvent(string name, Dictionary<string, object?>? values = null)
    {
        Call("logEvent", name, QXPJson.Write(values));
        return IsThere;
    }
}

/// <summary>Takes milestones where no service does, and reports none.</summary>
public sealed class AppsFlyerStub : IAppsFlyer
{
    public bool LogEvent(string eventName, Dictionary<string, string> parameters) => false;

    public object GetImplementation() => this;
}
