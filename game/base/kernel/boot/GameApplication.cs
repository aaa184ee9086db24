/*
 * Builds the application, readies its services and modules, and hands the host's events on through
 * ApplicationEvents. CreateOrGet finds or makes the object, OnCreated gives it defaults and a
 * resolver, and Init then fills a task queue whose steps replace the defaults and initialise the
 * modules by number. Init can run over many frames or, for CreateInstanceSync, inside one call.
 * Beside this stand static helpers that load framework resources and keep joined configurations in
 * a cache shared by all callers.
 */
using System.Collections;
using Engine.Stored;

namespace Hemline;

/// <summary>
/// The one object of the running game that everything hangs on: services, modules, events. It survives every scene,
/// and makes itself ready in stages, strictly one after another.
/// </summary>
public sealed class GameApplication : TaskFactory, ISceneController
{
    static readonly ModuleLog log = new(LoggerModules.GameApplication);
    const string ApplicationResourceName = "Orvell_Application";

    /// <summary>
    /// Set by Init, or by CreateOrGet when the world already holds an application. Read it through
    /// Exists, since it may belong to another world.
    /// </summary>
    static GameApplication? singleton;
    /// <summary>
    /// Joined configurations by path, including the "Config/" prefix. Being static, they outlast
    /// the application object.
    /// </summary>
    static readonly Dictionary<string, DataElement> configurations = [];

    /// <summary>
    /// Goes up when Init begins and down in the last queued step, together with isReady going up;
    /// the wait in Init hangs on it.
    /// </summary>
    bool isInitializing;
    bool isReady;
    /// <summary>
    /// Real time at which the pause began; 0 means that none is recorded.
    /// </summary>
    double pausedSince;

    /// <summary>Seconds after which a slow start is mentioned in the log.</summary>
    public float initTimeout = 20;
    /// <summary>
    /// Read once, when Init begins; a later change does not reach the device from here.
    /// </summary>
    public int targetFrameRate = 30;
    public bool AllowSynchronousCreation = true;

    /// <summary>The scene that the log names when synchronous creation is refused.</summary>
    public string synchronousCreationFallbackScene = "";

    /// <summary>Raised once everything is ready.</summary>
    public event Action InitDone = static () => { };

    /// <summary>These two serve whoever has no use for a popup's handle or result.</summary>
    public static PopupHandleReceiver PopupHandleReceiver { get; } =
        static handle => CoreLogger.LogDebug($"received popup handle: {handle}");
    public static PopupResultHandler PopupResultHandler { get; } =
        static (_, result) => CoreLogger.LogDebug($"received popup result handler: {result}");

    /// <summary>The running game's, or null (in spite of its type) before there is one.</summary>
    public static new GameApplication Instance
    {
        get
        {
            // An application that is not ready yet is still returned, with a warning, so modules
            // can reach it while they are being initialised.
            var instance = Exists ? singleton! : null!;
            if (instance is { isReady: false })
                CoreLogger.LogWarning("early access to application singleton - consider revising!");
            return instance;
        }
    }

    /// <summary>
    /// An application left over from another world does not count as existing.
    /// </summary>
    public static bool Exists => singleton.Live() is { } one && one.World == Host.Current.World;

    public IAssetManager AssetManager { get; private set; } = null!;
    public ISceneManager SceneManager { get; private set; } = null!;
    /// <summary>
    /// These null services answer until Init finds better ones, so early callers get an object
    /// instead of null.
    /// </summary>
    public IModalityManager ModalityManager { get; private set; } = new NullModalityManager();
    public IGeneralDialogService GeneralDialog { get; private set; } =
        new NullGeneralDialogService();
    public IBackButtonService BackButtonService { get; private set; } = new NullBackButtonService();
    public IConfigurationService Configuration { get; private set; } =
        new ConfigurationServiceAdaptor();
    public ILocalNotificationServices NotificationServices { get; } = new NullNotifications();
    public ITaskFactory TaskFactory => this;
    public IRoutineFactory RoutineFactory => this;
    public IDispatcher Dispatcher => this;
    public ServiceResolver ServiceResolver { get; private set; } = null!;
    public ModuleContainer ModuleContainer { get; private set; } = null!;
    public ApplicationEvents ApplicationEvents { get; } = new();

    /// <summary>Set by the start sequence; the boot waits for it.</summary>
    public bool IocServicesInitDone { get; set; }

    /// <summary>
    /// The application belongs to no scene, so as a scene controller it is ready to unload at any
    /// time, accepts no exits and has nothing to prepare.
    /// </summary>
    string ISceneController.SceneName => "<Unknown>";
    bool ISceneController.ReadyToUnload => true;

    bool ISceneController.AddExit(ISceneExit exit) => false;

    void ISceneController.PrepareToUnload() { }

    void ISceneController.OnSceneClosing() { }

    /// <summary>The application of the loaded scenes, or a new one made from its stored view.</summary>
    public static GameApplication CreateOrGet(World world)
    {
        // Only this branch sets the singleton; a newly made application gets it in Init.
        if (world.First<GameApplication>() is { } existing)
        {
            log.Debug("an instance of GameApplication has miraculously appeared...");
            return singleton = existing;
        }
        var node = LoadFrameworkResource<Plan>(ApplicationResourceName)?.Create(world.Kept);
        if (node?.Get<GameApplication>() is { } stored)
            return stored;
        Log.Error($"no view '{ApplicationResourceName}': the application starts with defaults");
        // A stored view that lacks the component is still used: the component is added to its
        // node. Only without a view is a bare node made.
        return (
            node ?? new Node(world, world.Kept) { Name = ApplicationResourceName }
        ).Add<GameApplication>();
    }

    /// <summary>
    /// Creates the application for tools that cannot let frames pass. The start sequence follows at the frame's end; nobody waits for it.
    /// </summary>
    public static GameApplication? CreateInstanceSync(World world)
    {
        if (Exists)
        {
            log.Error(
                "calling GameApplication sync init while in async init - this is a serious error, unless in a special debug mode!!"
            );
            return singleton;
        }
        log.Debug("creating GameApplication instance synchronously");
        var application = CreateOrGet(world);
        if (application.Node.IsLeaving) // it gave up while it was made
        {
            CoreLogger.LogCritical(
                LoggerModules.GameApplication,
                "unable to obtain kernel instance!"
            );
            return null;
        }
        if (application.AllowSynchronousCreation)
        {
            // One step is enough: with block, HandleAll runs the queue, its last entry lowers
            // isInitializing, and Init then reaches its end without a yield. A stage that needs a
            // later frame would break this.
            application.Init(block: true).MoveNext();
            return application;
        }
        if (application.synchronousCreationFallbackScene is { Length: > 0 } scene)
        {
            log.Debug(
                $"synchronous creation not allowed in this game - reverting to scene {scene}"
            );
            application.Node.Destroy();
        }
        else
            CoreLogger.LogCritical(
                LoggerModules.GameApplication,
                "synchrnous creation not allowed in this Game!!!"
            );
        return null;
    }

    protected override void OnCreated()
    {
        StartDispatching();
        LoggerModules.Register();
        CoreLogger.Enabled = Device.IsDeveloper && HelmSettingsData.Instance.IsCoreLoggerEnabled;
        // Players' devices drop the plain lines; lines of other kinds still pass.
        Log.Filter = static line => Device.IsDeveloper || line.Kind != LogKind.Plain;

        Log.Plain($"Setting HELM logging mode : Is logging enabled - {Device.IsDeveloper}");
        // Both managers are usable from here on, before Init asks the resolver for the ones to
        // keep.
        AssetManager = new EngineAssetManager(this);
        SceneManager = new EngineSceneManager(this);
        ServiceResolver = new(this, LoggerModules.GameApplication);
        ServiceResolver.AddServices([
            typeof(ISceneManager),
            typeof(IAssetManager),
            typeof(ILocalNotificationServices),
            typeof(IGeneralDialogService),
            typeof(IConfigurationService),
            typeof(IModalityManager),
            typeof(IBackButtonService),
        ]);
        ServiceResolver.AddProvider(() => new EngineSceneManager(this));
        ServiceResolver.AddProvider(() => new EngineAssetManager(this));
        ServiceResolver.AddProvider(static () => new NullBackButtonService());
        ServiceResolver.AddProvider(static () => new NullGeneralDialogService());
        ServiceResolver.AddProvider(static () => new NullModalityManager());
        // Takes the resolver, so it has to be made after it.
        ModuleContainer = new(this, ServiceResolver);
        ListenToHost();
    }

    /// <summary>The whole start, from the services to the end of the start sequence.</summary>
    /// <param name="block">All stages inside the first step, and no waiting for the start sequence.</param>
    public IEnumerator Init(bool block = false)
    {
        // Refuses only a second start that overlaps the first; the running one goes on
        // undisturbed.
        if (isInitializing)
        {
            log.Error("attempt to initialize kernel while already doing so!");
            yield break;
        }
        isInitializing = true;
        // From here Exists is true, while Instance warns until the last stage is done.
        singleton = this;
        Device.FrameRate = targetFrameRate;
        // The order of the entries below is the order of the start. Providers are gathered before
        // any service is looked for, and the configuration, modality, back button and dialog
        // services are settled before the first modules.
        var queue = Node.GetOrAdd<TaskQueue>();
        queue.Enqueue(static () => { }, "Create Resolvers").Done += static ending =>
            log.Debug($"done creating module containers: {ending}"); // they came with the application
        queue
            .Enqueue(
                () => ServiceResolver.AddProviders(Node.Below<IService>()),
                "Add Service Providers to Service Resolver"
            )
            .Done += static ending => log.Debug($"done finding service providers: {ending}");
        Resolve<IConfigurationService>(queue, block, service => Configuration = service);
        Resolve<IModalityManager>(queue, block, service => ModalityManager = service);
        Resolve<IBackButtonService>(queue, block, service => BackButtonService = service);
        Resolve<IGeneralDialogService>(queue, block, service => GeneralDialog = service);
        queue.Enqueue(LoadLoggerConfig);
        // The three calls split the modules by number without a gap or overlap: below 0, exactly
        // 0, above 0. Those below 0 run before the asset and scene managers are resolved, so they
        // still meet the ones made in OnCreated.
        InitModules(queue, block, int.MinValue, -1);
        Resolve<IAssetManager>(queue, block, service => AssetManager = service);
        Resolve<ISceneManager>(queue, block, service => SceneManager = service);
        InitModules(queue, block, 0, 0);
        InitModules(queue, block, 1, int.MaxValue);
        queue.Enqueue(LoadLoggerConfig); // once more, for the modules that registered meanwhile
        // Has to be the last entry, because the loop below takes it as the sign that all stages
        // are done.
        queue.Enqueue(() =>
        {
            isReady = true;
            isInitializing = false;
        });
        if (block)
            queue.HandleAll();

        // One deadline for both waits together. With a timeout of 20 and a start at second 5, the
        // log speaks up at second 25, whichever wait is then going on.
        double late = World.RealTime + initTimeout;
        while (isInitializing)
        {
            Warn(ref late);
            yield return null;
        }
        if (Host.Current.IsOver)
            yield break; // a module has given up
        // Comes after every range of modules has been initialised, so a module may count on the
        // others when it starts.
        ModuleContainer.Start();
        // A blocking start ends here, so it does not raise InitDone.
        if (block)
            yield break;
        while (!IocServicesInitDone)
        {
            Warn(ref late);
            yield return null;
        }
        InitDone();
        log.Debug("GameApplication succesfully finished Init!");
    }

    void Warn(ref double late)
    {
        if (World.RealTime < late)
            return;
        // Pushes the deadline out of reach, so the warning comes once at most. It only informs;
        // the start goes on waiting.
        late = double.MaxValue;
        log.Warn("timeout in creating GameApplication object");
    }

    /// <summary>The queue waits until somebody provides the service; when nobody does, the default stays.</summary>
    void Resolve<T>(TaskQueue queue, bool block, Action<T> setter)
        where T : class, IService
    {
        // Here the resolver must answer at once. Null leaves the property with its default.
        if (block)
        {
            queue.Enqueue(() =>
            {
                if (ServiceResolver.Get<T>() is { } service)
                    setter(service);
            });
            return;
        }
        // Shared by the two entries below: the callback sets it and the second entry watches it.
        // It is set even when the service is null, otherwise the queue would wait for good.
        bool found = false;
        queue.Enqueue(() =>
            ServiceResolver.Get<T>(
                (ending, service) =>
                {
                    if (service is not null)
                        setter(service);
                    found = true;
                    log.Debug(
                        $"done preparing service {typeof(T).Name}: {ending}; provider is: {service?.GetType().Name ?? "null"}"
                    );
                }
            )
        );
        queue.Parallelize(() => found, name: $"find service {typeof(T).Name}");
    }

    /// <summary>
    /// Has the modules numbered from one bound to the other initialised. Without block, a callback
    /// reports the end and a second entry holds the queue until then, so that the next range cannot
    /// start early.
    /// </summary>
    void InitModules(TaskQueue queue, bool block, int from, int to)
    {
        if (block)
        {
            queue.Enqueue(() => ModuleContainer.Init(from, to));
            return;
        }
        bool finished = false;
        queue.Enqueue(() => ModuleContainer.Init(from, to, () => finished = true));
        queue.Parallelize(() => finished);
    }

    static void LoadLoggerConfig()
    {
        // Without a logger configuration the settings stay as they are.
        var logger = GetConfiguration("logger");
        if (!logger.IsNull)
            CoreLogger.Configure(
                logger
                    .GetDataPairs()
                    .Select(static p => KeyValuePair.Create(p.Key, (string)p.Value))
            );
    }

    /// <summary>A configuration text by name, joined over the framework's folders: the more special one wins key by key.</summary>
    public static DataElement GetConfiguration(string id)
    {
        // An empty id stands for the game's main configuration.
        string path = "Config/" + (id == "" ? "gameConfig" : id);
        if (configurations.TryGetValue(path, out var known))
            return known;
        DataElement? joined = null;
        // The texts come with the most special folder first. The first that can be parsed becomes
        // the base, and the more general ones are merged into it. A faulty text is logged and
        // passed over, so the others still count.
        foreach (string text in LoadCascadingFrameworkResource<string>(path))
            try
            {
                var element = DataElement.Parse(text);
                if (joined is null)
                    joined = element;
                else
                    joined.Merge(element);
            }
            catch (Exception fault) when (fault is FormatException or Newtonsoft.Json.JsonException)
            {
                Log.Error($"{path}: {fault.Message}");
            }
        // Only a found configuration is cached; a missing one is looked for again at the next
        // call. Callers share the cached object, so a change made to it shows everywhere.
        return joined is null ? DataElement.Null : configurations[path] = joined;
    }

    /// <summary>Puts a value in place of what the texts say; null goes back to them.</summary>
    internal static void Configure(string id, string? json)
    {
        // With null nothing is put back, so the next GetConfiguration reads the texts afresh.
        configurations.Remove("Config/" + id);
        if (json is not null)
            configurations["Config/" + id] = DataElement.Parse(json);
    }

    public static T? LoadFrameworkResource<T>(string name)
        where T : class
    {
        // The search itself logs each folder it leaves; this warning comes only when all of them
        // have failed.
        var found = FrameworkResources.Load<T>(name);
        if (found is null)
            log.Warn($"resource {name} not found in framework paths!");
        return found;
    }

    /// <summary>A view or a text, whichever has that name.</summary>
    public static object? LoadFrameworkResource(string name) => LoadFrameworkResource<object>(name);

    public static List<T> LoadCascadingFrameworkResource<T>(string name)
        where T : class => [.. FrameworkResources.LoadAll<T>(name)];

    /// <summary>
    /// Each event joined here needs its counterpart in OnDestroyed, or the host would go on calling
    /// an application that is gone.
    /// </summary>
    void ListenToHost()
    {
        var host = Host.Current;
        host.Paused += OnPaused;
        host.Focused += OnFocused;
        host.Quitting += OnQuitting;
        host.Scenes.SceneLoaded += OnSceneLoaded;
    }

    protected override void OnDestroyed()
    {
        var host = Host.Current;
        host.Paused -= OnPaused;
        host.Focused -= OnFocused;
        host.Quitting -= OnQuitting;
        host.Scenes.SceneLoaded -= OnSceneLoaded;
        base.OnDestroyed();
    }

    void OnPaused(bool paused)
    {
        double now = World.RealTime;
        if (paused)
        {
            log.Info($"Game Paused at time {now}");
            pausedSince = now;
            ApplicationEvents.RaisePaused();
            return;
        }
        // Paused at 100 and resumed at 160 gives 60 seconds. A resume without a recorded pause
        // gives 0, and the reset below keeps an old pause from being counted twice.
        double seconds = pausedSince > 0 ? now - pausedSince : 0;
        pausedSince = 0;
        log.Info($"Game Resumed at time {now}, after {seconds} seconds");
        ApplicationEvents.RaiseResumed((float)seconds);
    }

    void OnFocused(bool focused)
    {
        log.Info($"Game {(focused ? "gained" : "lost")} focus at time: {World.RealTime}");
        ApplicationEvents.RaiseFocus(focused);
    }

    void OnQuitting()
    {
        log.Info("application quit!");
        ApplicationEvents.RaiseQuit();
    }

    /// <summary>
    /// Passes on only the scene's number, so listeners need not know the engine's Scene.
    /// </summary>
    void OnSceneLoaded(Scene scene) => ApplicationEvents.RaiseLevelLoaded(scene.Number);
}
