/*
 * Builds the bridge, the event system, the core and the life cycle together, then wires and starts
 * them in Setup. Messages from the bridge go through Receive to the event system or the core. The
 * getters create services on first request through GetService and keep them by type; before Setup
 * they give null. Those for optional services first ask the bridge whether the service exists.
 */
namespace Hemline;

/// <summary>The root of the publisher's services: it sets them up once in a run, and hands them out. One that is not there is null.</summary>
public sealed partial class ZUZUMgr
{
    public const string ConfigFile = "zuzu_google.json";

    static ZUZUMgr? instance;

    readonly Host host = Host.Current;
    /// <summary>
    /// Holds one object for each service type, filled by GetService on demand.
    /// </summary>
    readonly Dictionary<Type, object> services = [];
    bool isSetUp;

    /// <summary>
    /// The order matters: Core needs the Bridge, and while Events is constructed with this manager,
    /// Core and LifeCycle are still null. None of these constructors may go through Instance, which
    /// is assigned after this one returns and would start building another manager.
    /// </summary>
    ZUZUMgr()
    {
        Bridge = DesktopProvider.Create(host.World.Kept);
        Events = new(this);
        Core = new(Bridge);
        LifeCycle = new(this);
    }

    /// <summary>
    /// A manager belongs to the host it was made under. When Host.Current is another one, a fresh
    /// manager takes its place, with no services and Setup still to be called, so a reference kept
    /// from before points to the old one.
    /// </summary>
    public static ZUZUMgr Instance =>
        instance is { } made && made.host == Host.Current ? made : instance = new();

    public INativeBridge Bridge { get; }
    public ZuzuEventSystem Events { get; }
    public QXPCore Core { get; }
    public ZuzuAppLifeCycleMgrStub LifeCycle { get; }

    /// <summary>The event system logs what the locations report.</summary>
    public bool DebugMode { get; set; }

    public bool NativeZuzuStarted => isSetUp;

    /// <summary>The question of consent is settled.</summary>
    public event Action? ConsentProcessDoneEvent
    {
        // Handlers go straight to the privacy object, which exists from construction on, so
        // subscribing before Setup works.
        add => Core.Privacy.ConsentProcessDone += value;
        remove => Core.Privacy.ConsentProcessDone -= value;
    }

    /// <summary>An ad of a location covers the screen.</summary>
    internal bool IsLocationVisible => isSetUp && GetLocationManagerService()!.IsViewVisible;

    /// <summary>
    /// Runs once for each manager; later calls return at once. Listeners are attached before the
    /// core and the publisher's side are started, so that early reports find them.
    /// </summary>
    public void Setup()
    {
        if (isSetUp)
            return;
        // Must come before the getters below: while it is false GetService returns null, and the
        // calls on its result would throw.
        isSetUp = true;
        Bridge.Message += Receive;
        ZuzuUtils.NativeLog(ZuzuSerializedData.Instance?.ToString() ?? "LogZuzuVersions:: null");
        string? config = ZuzuUtils.ReadStreamingAssetsFile(ConfigFile);
        GetLocationManagerService()!.Setup(config);
        GetRewardedAdsService()!.Setup();
        GetAnalyticsService()!.Setup();
        // Subscribes to the end of the consent process before Core.Setup runs, so a settlement
        // from there on is heard.
        LifeCycle.Init();
        Core.Privacy.OnRemoteConsentModeReadyEvent += form =>
            Events.OnRemoteConsentModeReady(QXPJson.Write(("consentFormType", form.ToString())));
        Core.Setup();
        // A missing or empty configuration is logged and the native start is skipped, yet the rest
        // of Setup still runs.
        if (string.IsNullOrEmpty(config))
            Log.Error($"ZUZUMgr:: SetupNativeZuzu: Internal error. There is no {ConfigFile}");
        else
            Bridge.Call(NativeNames.Manager, "tesselStart", config);
        // Counts the start as a first return to the game: after a short delay the ready event goes
        // out, or waits until consent is settled.
        LifeCycle.OnResume();
    }

    /// <summary>
    /// Any receiver other than the event system is treated as the core. Both return false for a
    /// message they do not know, which ends in the warning.
    /// </summary>
    void Receive(string receiver, string message, string? text)
    {
        if (
            !(
                receiver == NativeNames.EventSystem
                    ? Events.Receive(message, text)
                    : Core.Receive(message, text)
            )
        )
            Log.Warning($"{receiver} knows no message {message}");
    }

    public IZuzuAppLifeCycleManager GetAppLifecycleManager() => LifeCycle;

    public bool OnBackPressed() => Core.OnBackPressed();

    public void ReportLevel(int level) => Core.ReportLevel(level);

    public ZuzuLocationManagerService? GetLocationManagerService() =>
        GetService(static m => new ZuzuLocationManagerService(m.Core, m.Events));

    public ZuzuRewardedAds? GetRewardedAdsService() =>
        GetService(static m => new ZuzuRewardedAds(m.Core.RewardedAds, m.Events));

    /// <summary>The game ships without banners; developers can switch some on.</summary>
    public ZuzuBanners? GetBannersService() =>
        Bridge.Has(NativeNames.Banners) ? GetService(static m => new ZuzuBanners(m.Bridge)) : null;

    /// <summary>The game ships without it, too: it is there once a shared folder is named.</summary>
    public ZuzuCrossDevicePersistency? GetCrossDevicePersistency() =>
        Bridge.Has(NativeNames.CrossDevice)
            ? GetService(static m => new ZuzuCrossDevicePersistency(m.Bridge))
            : null;

    public ZuzuAnalyticsService? GetAnalyticsService() =>
        GetService(static m => new ZuzuAnalyticsService(m.Core, m.Events));

    /// <summary>Null where no shop takes ratings.</summary>
    public ZuzuRateUsService? GetRateUs() =>
        Bridge.Has(NativeNames.Launcher)
            ? GetService(static m => new ZuzuRateUsService(m.Core.RateUs))
            : null;

    public ZuzuSocialService? GetSocial() =>
        GetService(static m => new ZuzuSocialService(m.Core.Social, m.Events));

    /// <summary>The publisher offers no sharing on a desktop.</summary>
    public IZuzuShare? GetShare() => null;

    public IZuzuSplash? GetSplashService() => null;

    public IZuzuSingular? GetSingular() => null;

    public IZuzuGameLevelData? GetGameLevelDataService() => null;

    /// <summary>
    /// The bridge is asked first, so where the privacy service is missing this gives null without
    /// the error that GetService logs before Setup.
    /// </summary>
    public ZuzuConsent? GetConsentService() =>
        Bridge.Has(NativeNames.Privacy)
            ? GetService(static m => new ZuzuConsent(m.Core.Privacy))
            : null;

    /// <summary>
    /// Asks the bridge nothing, so after Setup this is there even where the privacy service is not,
    /// unlike the consent service.
    /// </summary>
    public ZuzuAudience? GetAudience() => GetService(static m => new ZuzuAudience(m.Core.Privacy));

    /// <summary>
    /// Keeps the core's own object instead of wrapping it in a new one.
    /// </summary>
    public QXPAppsFlyer? GetAppsFlyerService() =>
        Bridge.Has(NativeNames.AppsFlyer) ? GetService(static m => m.Core.AppsFlyer) : null;

    public QXPCrashTool? GetCrashMonitoringToolService() =>
        GetService(static m => m.Core.CrashTool);

    public ZuzuNativeCampaign? GetNativeCampaign() =>
        GetService(static m => new ZuzuNativeCampaign(m.Core.NativeCampaign));

    public ZuzuExternalConfiguration? GetExternalConfiguration() =>
        GetService(static _ => new ZuzuExternalConfiguration());

    public string BundleIdentifier => Device.PackageId;

    /// <summary>Answers the name of the platform that the game runs on.</summary>
    public string GetStore() => Device.Platform.ToString();

    /// <summary>
    /// Makes a service at its first request and returns the same object from then on. The key is T,
    /// so two getters with the same T would share whichever object was made first. Before Setup it
    /// logs an error and returns null, which callers have to expect.
    /// </summary>
    T? GetService<T>(Func<ZUZUMgr, T> make)
        where T : class, IZuzuService
    {
        if (!isSetUp)
        {
            Log.Error("zuzu setup was not finished yet, zuzu services are not registered !");
            return null;
        }
        if (!services.TryGetValue(typeof(T), out object? service))
            services[typeof(T)] = service = make(this);
        return (T)service;
    }
}
