namespace Hemline.Spare;

/// <summary>These are the services' own switches. All are off without a file in content/config.</summary>
public sealed class ZuzuInternalSettingsData
{
    public bool socialGamePackage;

    public static ZuzuInternalSettingsData Instance =>
        field ??=
            DataAsset.Load<ZuzuInternalSettingsData>(nameof(ZuzuInternalSettingsData)) ?? new();

    public override string ToString() => $"socialGamePackage:{socialGamePackage}";
}

/// <summary>This class tells which of the publisher's packages came with the game: each leaves a file with its version.</summary>
public static class ZuzuVersionsMgr
{
    const string Extension = ".tesselpackage";

    public static bool IsGLDInstalled => IsPackageExist("ZUZUGameLevelData");
    public static bool IsRewardedAdsInstalled => IsPackageExist("ZUZURewardedAds");
    public static bool IsMonetizationInstalled => IsPackageExist("ZUZUMonetization");
    public static bool IsBannersInstalled => IsPackageExist("ZUZUBanners");
    public static bool IsSplashInstalled => IsPackageExist("ZUZUSplash");
    public static bool IsGoogleAnalyticsInstalled => IsPackageExist("ZUZUGoogleAnalytics");
    public static bool IsCrashMonitoringToolInstalled => IsPackageExist("ZUZUCrashTool");
    public static bool IsAppsFlyerInstalled => IsPackageExist("ZUZUAppsFlyer");

    public static bool IsPackageExist(string package)
    {
        if (package.IndexOf(Extension, StringComparison.Ordinal) is > 0 and var end)
            package = package[..end];
        return ZuzuUtils.ReadStreamingAssetsFile($"zuzu/versions/{package}{Extension}.version.txt")
            is not null;
    }
}
