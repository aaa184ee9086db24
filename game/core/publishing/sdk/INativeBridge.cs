namespace Hemline;

/// <summary>The publisher's side, whatever it runs on: services are called by name, and answer later with messages.</summary>
public interface INativeBridge
{
    /// <summary>Receiver, message and its text. Never raised from inside <see cref="Call"/>.</summary>
    event Action<string, string, string?> Message;

    bool Has(string service);

    /// <summary>Null for a method without an answer.</summary>
    object? Call(string service, string method, params object?[] arguments);
}

/// <summary>The names that both sides of the bridge go by.</summary>
public static class NativeNames
{
    // Receivers of messages.
    public const string EventSystem = "ZuzuEventSystem",
        Plugins = "QXPluginsGameObject";

    // Services.
    public const string Manager = "getServiceManager",
        CrashTool = "getCrashTool",
        Interstitials = "getInterstitials",
        Promotion = "getPromotion",
        CrossPromotion = "getCrossPromotion",
        RewardedAds = "getRewardedAds",
        Banners = "getBanners",
        NativeCampaign = "getNativeCampaign",
        Privacy = "getPrivacySettings",
        Social = "getSocial",
        CrossDevice = "getCrossDevicePersistency",
        AppsFlyer = "getAppsFlyer",
        PopUps = "getPopUpMgr",
        Analytics = "getAnalytics",
        Sessions = "getSessionMgr",
        Connectivity = "getConnectivityManager",
        Launcher = "getAppLauncher",
        Permissions = "getPermissions";
}
