using Engine.Stored;

namespace Hemline;

/// <summary>Third step of the start: counts the launch, and brings up what needs the contexts. It waits for the game server.</summary>
public sealed class InitCommand : GameCommand
{
    const string TimesLaunched = "TimesLaunched";
    const string DebugCanvas = "Debug/DebugCanvas";

    [Inject]
    InitDoneSignal initDoneSignal = null!;

    [Inject]
    ISyncService syncService = null!;

    [Inject]
    ISocialSync socialSync = null!; // comes to life by this

    [Inject]
    ISocialServiceEvents socialServiceEvents = null!; // and so does this, with the game service

    [Inject]
    ISocialNetworkService socialNetwork = null!;

    [Inject]
    INotificationService notificationService = null!;

    [Inject]
    ConfigurationService configurationService = null!;

    [Inject]
    SceneManagerEvents sceneManagerEvents = null!; // comes to life by this

    [Inject]
    GameRoot gameRoot = null!;

    [Inject]
    Binder binder = null!;

    public override void Execute()
    {
        logger.Log(Tag, nameof(Execute));
        QXPlayerPrefs.SetValue(TimesLaunched, QXPlayerPrefs.GetValue(TimesLaunched, 0) + 1);
        if (ShowsDebugCanvas)
            ShowDebugCanvas(gameRoot.World);

        var backButton = gameRoot.Node.Add<BackButtonService>();
        binder.Bind<IBackButtonService>().ToValue(backButton).Also<BackButtonService>().Shared();
        notificationService.Initialize();

        Retain();
        syncService.TryConnectToServer().Then(socialNetwork.Init).Then(EndInitSequence).Fail(Fail);
    }

    bool ShowsDebugCanvas =>
        configurationService.GetServerUrl() is var server
            && server != ConfigurationService.NotAvailable
            && server == configurationService.GetConfigParam("serverDev")
        || Device.IsDeveloper && HelmSettingsData.Instance.IsDebugEnabled;

    public static void ShowDebugCanvas(World world) =>
        FrameworkResources.Load<Plan>(DebugCanvas)?.Create(world.Kept);

    void EndInitSequence()
    {
        Log.Plain("InitCommand: HELM Initialisation is done");
        initDoneSignal.Dispatch();
        Release();
    }
}

/// <summary>Tells the application that its boot may go on.</summary>
public sealed class InitDoneCommand(GameApplication application) : GameCommand
{
    public override void Execute() => application.IocServicesInitDone = true;
}
