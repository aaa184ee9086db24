namespace Hemline;

/// <summary>What the desktop's publisher does of its own accord; from content/config/publishing/desktop.json.</summary>
public sealed class DesktopSettings
{
    /// <summary>The test group that new players are put into.</summary>
    public string gldVersion = "control";

    /// <summary>Ads between scenes pay nobody on a desktop, so there are none unless this is set.</summary>
    public bool interstitials;

    /// <summary>After the start and after each ad between scenes, no other is ready for so long.</summary>
    public int firstInterstitialSeconds,
        nextInterstitialSeconds;

    /// <summary>Younger players are not asked for consent; nothing is personal for them.</summary>
    public int ageOfConsent = 16;

    /// <summary>Computers that name the same folder here share their saves through it. Without one there is no such service.</summary>
    public string crossDeviceFolder = "";

    /// <summary>The player has this id in the game service, once she has signed in.</summary>
    public string socialId = "";

    /// <summary>There is a shop where the game can be rated and the publisher's other games are found. A desktop has none.</summary>
    public bool shop;

    /// <summary>Services that are not there.</summary>
    public List<string> absent = [];
}

/// <summary>
/// Plays the publisher's side on a desktop: panels above the game for ads and consent, a file for analytics. Nothing leaves the computer.
/// Its answers come a frame later, as they would from elsewhere.
/// </summary>
public sealed class DesktopProvider : Component, INativeBridge
{
    /// <summary>The setting by which developers and tours pretend that there is a shop.</summary>
    public const string ShopKey = "PretendShop";
    const string SessionKey = "publisher_session";

    readonly Queue<(string Receiver, string Message, string? Text)> outbox = new();
    DesktopPrivacy privacy = null!;
    DesktopSocial social = null!;
    DesktopPanel? panel;
    bool isStarted;
    string? configuration;

    public event Action<string, string, string?> Message = static (_, _, _) => { };

    public DesktopSettings Config { get; } =
        Json.Read<DesktopSettings>(ZuzuUtils.ReadStreamingAssetsFile("desktop.json") ?? "{}")
        ?? new();
    public DesktopAds Ads { get; private set; } = null!;
    public DesktopCrossDevice CrossDevice { get; private set; } = null!;
    DesktopAnalytics Analytics { get; set; } = null!;

    bool HasShop => Config.shop || (Device.IsDeveloper && Settings.GetInt(ShopKey) == 1);

    /// <summary>One of its panels is on the screen.</summary>
    public bool IsBusy => panel.Live() is not null;

    public static DesktopProvider Create(Node parent) =>
        new Node(parent.World, parent) { Name = "publisher" }.Add<DesktopProvider>();

    protected override void OnCreated()
    {
        Ads = new(this);
        Analytics = new(this);
        privacy = new(this);
        social = new(this);
        CrossDevice = new(this);
        Host.Current.Paused += OnPause;
        Host.Current.Ended += CrossDevice.Close;
    }

    public bool Has(string service) =>
        !Config.absent.Contains(service)
        && service switch
        {
            NativeNames.CrossDevice => CrossDevice.Folder != "",
            NativeNames.Launcher or NativeNames.Promotion => HasShop,
            _ => true,
        };

    public void SetAbsent(string service, bool isAbsent)
    {
        Config.absent.Remove(service);
        if (isAbsent)
            Config.absent.Add(service);
    }

    public object? Call(string service, string method, params object?[] arguments) =>
        service switch
        {
            NativeNames.Interstitials
            or NativeNames.Promotion
            or NativeNames.CrossPromotion
            or NativeNames.RewardedAds => Ads.Call(service, method),
            NativeNames.Banners => Ads.CallBanners(method),
            NativeNames.Analytics or NativeNames.AppsFlyer => Analytics.Call(
                service,
                method,
                arguments
            ),
            NativeNames.Privacy => privacy.Call(method, arguments),
            NativeNames.Social => social.Call(method, arguments),
            NativeNames.CrossDevice => CrossDevice.Call(method, arguments),
            _ => CallCore(method, arguments),
        };

    object? CallCore(string method, object?[] arguments)
    {
        switch (method)
        {
            case "tesselStart":
                isStarted = true;
                configuration = arguments[0] as string;
                Settings.Set(SessionKey, Settings.GetInt(SessionKey) + 1);
                Tell("OnDeltaDNAReady", QXPJson.Write(("ready", true)));
                privacy.Begin();
                break;
            case "onBackPressed":
                panel.Live()?.Back();
                return IsBusy;
            case "getPackageInfo":
                return QXPJson.Write(("package", Device.PackageId), ("version", Device.Version));
            case "getConfiguration":
                return QXPJson.Write(
                    QXPJson.Read(configuration ?? "{}")?.GetValueOrDefault($"{arguments[0]}")
                        as Dictionary<string, object?>
                );
            case "getSessionNumber":
                return (long)Settings.GetInt(SessionKey);
            case "isConnectedToTheInternet":
                return NetworkCheck.IsOnline;
            case "addBreadCrumb":
                Log.Plain($"crumb: {arguments[0]}");
                break;
            case "OpenAppImpl":
                PublisherPages.OpenStore();
                break;
            case "checkSelfPermission":
                return true;
            case "requestPermissions":
                Tell(
                    "OnPermissionsRequestResult",
                    string.Join(';', $"{arguments[0]}".Split(';').Select(name => name + ";true")),
                    NativeNames.EventSystem
                );
                break;
        }
        return null;
    }

    public void Tell(string message, string? text = null, string receiver = NativeNames.Plugins) =>
        outbox.Enqueue((receiver, message, text));

    /// <summary>One panel at a time: null while another is open.</summary>
    public DesktopPanel? Open(string view, Action<bool> answered)
    {
        if (
            IsBusy
            || KivoLoad.Instantiate<DesktopPanel>("publishing/" + view, Node) is not { } opened
        )
            return null;
        opened.Answered = answered;
        return panel = opened;
    }

    protected override void OnUpdate()
    {
        for (int waiting = outbox.Count; waiting > 0; waiting--)
        {
            var (receiver, message, text) = outbox.Dequeue();
            Message(receiver, message, text);
        }
        if (!isStarted)
            return;
        Ads.Update();
        CrossDevice.Update();
    }

    void OnPause(bool paused)
    {
        if (!paused && isStarted)
            Tell("OnNativeAndroidResume", receiver: NativeNames.EventSystem);
    }
}
