namespace Hemline;

/// <summary>The framework's switches, as content/config/HelmSettingsData.json sets them.</summary>
public sealed class HelmSettingsData
{
    static HelmSettingsData? instance;

    public static HelmSettingsData Instance =>
        instance ??= DataAsset.Load<HelmSettingsData>(nameof(HelmSettingsData)) ?? new();

    public bool IsConnectionEnabled { get; set; } = true;
    public bool SocialScoreRefreshCoolDownEnabled { get; set; } = true;
    public bool IsDebugEnabled { get; set; } = true;
    public bool IsRewardSystemEnabled { get; set; } = true;
    public bool isEventSystemEnabled { get; set; } = true;
    public bool IsCoreLoggerEnabled
    {
        get;
        set => CoreLogger.Enabled = (field = value) && Device.IsDeveloper;
    }
    public bool IsShowingSessionStartInEditor { get; set; }

    public override string ToString() => $"isConnectionEnabled:{IsConnectionEnabled}";
}

public static class HelmConstants
{
    /// <summary>Where remote pictures lie, without a slash at its end; empty while there is no such place.</summary>
    public static string StorageServer =>
        (string)GameApplication.GetConfiguration("connection")["storageServer"];
}
