/*
 * Builds the wrappers of the native services on one shared bridge and spreads the incoming
 * messages among them. Receive handles the session and bundle messages itself and offers the rest
 * to the receivers in turn. Services without a wrapper of their own, such as connectivity and
 * sessions, are reached through Ask. The music requests of the four ad wrappers meet in one
 * QXPSoundMgr and leave as PauseGameMusicEvent.
 */
namespace Hemline;

/// <summary>The wrappers of all native services, and the receiver of their messages.</summary>
public sealed class QXPCore : QXPWrapper
{
    readonly INativeBridge bridge;
    readonly QXPWrapper[] receivers;
    bool isSetUp;

    public QXPCore(INativeBridge bridge)
        : base(bridge, NativeNames.Manager)
    {
        this.bridge = bridge;
        // The lambda looks the event up when it runs, so listeners that subscribe after
        // construction are heard.
        var sound = new QXPSoundMgr(pause => PauseGameMusicEvent?.Invoke(pause));
        Interstitials = new(bridge, AdKind.Interstitial, sound);
        Promotion = new(bridge, AdKind.Stand, sound);
        CrossPromotion = new(bridge, AdKind.CrossPromotion, sound);
        RewardedAds = new(bridge, AdKind.Video, sound);
        NativeCampaign = new(bridge);
        Privacy = new(bridge);
        Analytics = new(bridge);
        AppsFlyer = new(bridge);
        CrashTool = new(bridge);
        // The core is handed over half built: while Social is being constructed, RateUs,
        // GameProgression and the receivers are still null, so its constructor cannot rely on
        // them.
        Social = new(bridge, this);
        RateUs = new(bridge, this);
        GameProgression = new(this);
        // Only wrappers listed here are offered messages, so a new one that overrides Receive must
        // be added. AppsFlyer, CrashTool, RateUs and GameProgression are not in the list.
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

    public event Action<bool>? PauseGameMusicEvent;
    public event Action? OnNewQXPSessionEvent;

    /// <summary>The platform has delivered the bundle of this name.</summary>
    public event Action<string?>? OnODRInstalledEvent;

    /// <summary>The platform could not deliver the bundle of this name, for the reason of this code.</summary>
    public event Action<string?, long>? OnODRFailedEvent;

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
    public QXPGameProgression GameProgression { get; }

    public bool IsConnectedToTheInternet =>
        Ask(NativeNames.Connectivity, "isConnectedToTheInternet") is true;

    /// <summary>Changes once with each session; 0 when nobody counts them.</summary>
    public long SessionNumber => Ask(NativeNames.Sessions, "getSessionNumber") as long? ?? 0;

    internal void Setup()
    {
        if (isSetUp)
        {
            Log.Warning("QXPCore::Setup:: was called already in this lifecycle.");
            return;
        }
        // Set before the call, so that a second Setup made while the first still runs is stopped
        // as well.
        isSetUp = true;
        Log.Plain("QXPCore::Setup");
        Call("setup");
    }

    public bool OnBackPressed() => Call("onBackPressed") is true;

    public string GetPackageInfo() => Call("getPackageInfo") as string ?? "";

    /// <summary>Answers one service's part of the publisher's configuration.</summary>
    public string? GetConfigurationJson(string service) =>
        Call("getConfiguration", service) as string;

    public void ReportLevel(int level) => Ask(NativeNames.PopUps, "setLevel", level);

    /// <summary>
    /// A service that is not there gives null without a bridge call, which IsConnectedToTheInternet
    /// turns into false and SessionNumber into 0.
    /// </summary>
    object? Ask(string service, string method, params object?[] arguments) =>
        bridge.Has(service) ? bridge.Call(service, method, arguments) : null;

    protected internal override bool Receive(string message, string? text)
    {
        switch (message)
        {
            case "OnNewQXPSession":
                Log.Plain("CoreDelegate:: OnNewQXPSession");
                OnNewQXPSessionEvent?.Invoke();
                return true;
            case "OnODRInstalled" or "OnODRFailed":
                // Unreadable text still raises the event, with a null bundle and, for a failure,
                // code 0.
                var told = QXPJson.Read(text) ?? [];
                string? bundle = told.GetValueOrDefault("bundleName") as string;
                if (message == "OnODRInstalled")
                    OnODRInstalledEvent?.Invoke(bundle);
                else
                    OnODRFailedEvent?.Invoke(
                        bundle,
                        told.GetValueOrDefault("errorCode") as long? ?? 0
                    );
                return true;
            default:
                // Stops at the first wrapper that answers true, so a message claimed by two would
                // reach only the earlier one. False means that none of them knew it.
                return Array.Exists(receivers, wrapper => wrapper.Receive(message, text));
        }
    }
}
