namespace Hemline;

/// <summary>The wrappers of all native services, and the receiver of their messages.</summary>
public sealed class QXPCore : QXPWrapper
{
    readonly INativeBridge bridge;
    readonly QXPWrapper[] receivers;

    public QXPCore(INativeBridge bridge)
        : base(bridge, NativeNames.Manager)
    {
        this.bridge = bridge;
        Interstitials = new(bridge, AdKind.Interstitial);
        Promotion = new(bridge, AdKind.Stand);
        CrossPromotion = new(bridge, AdKind.CrossPromotion);
        RewardedAds = new(bridge, AdKind.Video);
        NativeCampaign = new(bridge);
        Privacy = new(bridge);
        Analytics = new(bridge);
        AppsFlyer = new(bridge);
        CrashTool = new(bridge);
        Social = new(bridge, this);
        RateUs = new(bridge, this);
        receivers =
        [
            Interstitials,
            Promotion,
            CrossPromotion,
            RewardedAds,
            NativeCampaign,
            Privacy,
            Analytics,
            Social,
        ];
    }

    public QXPAds Interstitials { get; }
    public QXPAds Promotion { get; }
    public QXPAds CrossPromotion { get; }
    public QXPAds RewardedAds { get; }
    public QXPNativeCampaign NativeCampaign { get; }
    public QXPPrivacySettings Privacy { get; }
    public QXPAnalytics Analytics { get; }
    public QXPAppsFlyer AppsFlyer { get; }
    public QXPCrashTool CrashTool { get; }
    public QXPSocial Social { get; }
    public QXPRateUs RateUs { get; }

    public bool IsConnectedToTheInternet =>
        Ask(NativeNames.Connectivity, "isConnectedToTheInternet") is true;

    /// <summary>Changes once with each session; 0 when nobody counts them.</summary>
    public long SessionNumber => Ask(NativeNames.Sessions, "getSessionNumber") as long? ?? 0;

    internal void Setup()
    {
        Log.Plain("QXPCore::Setup");
        Call("setup");
    }

    public bool OnBackPressed() => Call("onBackPressed") is true;

    public void ReportLevel(int level) => Ask(NativeNames.PopUps, "setLevel", level);

    object? Ask(string service, string method, params object?[] arguments) =>
        bridge.Has(service) ? bridge.Call(service, method, arguments) : null;

    protected internal override bool Receive(string message, string? text) =>
        Array.Exists(receivers, wrapper => wrapper.Receive(message, text));
}
