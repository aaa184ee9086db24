namespace Hemline;

/// <summary>Reports once how long the game took to its first scene.</summary>
public sealed class FirstSceneLoadedCommand(string sceneName) : GameCommand
{
    /// <summary>Real and game time when an earlier scene kept the player waiting; 0 without one.</summary>
    public static float realStartupTime,
        currentTime;

    /// <summary>What the statistics call a platform.</summary>
    public enum PlatformType
    {
        IOS_MOBILE,
        IOS_TABLET,
        ANDROID,
        ANDROID_MOBILE,
        ANDROID_TABLET,
    }

    public static PlatformType Platform => PlatformType.ANDROID;

    [Inject]
    IAnalyticsService analyticsService = null!;

    [Inject]
    IAppInfo appInfoService = null!;

    public override void Execute()
    {
        Log.Plain($"FirstSceneLoadedCommand - Scene name :{sceneName}");
        if (Device.Platform.IsStandalone())
            return;
        var world = Host.Current.World;
        int loadingTime = (int)(
            MathF.Abs(realStartupTime) > .001f
                ? world.Time - currentTime + realStartupTime
                : world.RealTime
        );
        logger.Log(Tag, $"ReportLoadingTime - {loadingTime}s");
        analyticsService.LogEvent(
            AnalyticsTargets.ANALYTICS_TARGET_DELTA_DNA,
            "loadingTime",
            new()
            {
                ["clientVersion"] = appInfoService.BundleVersion,
                ["loadingTime"] = loadingTime,
                ["platform"] = $"{Platform}",
            }
        );
    }
}
