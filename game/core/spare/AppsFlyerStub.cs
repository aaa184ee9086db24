namespace Hemline.Spare;

/// <summary>Takes milestones where no service does, and reports none.</summary>
public sealed class AppsFlyerStub : IAppsFlyer
{
    public bool LogEvent(string eventName, Dictionary<string, string> parameters) => false;

    public object GetImplementation() => this;
}
