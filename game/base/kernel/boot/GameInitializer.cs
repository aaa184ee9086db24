namespace Hemline;

/// <summary>A step that must succeed before the application begins. A component below the boot object.</summary>
public interface IApplicationPreInit
{
    event Action<bool> Done;
    void Init();
}

/// <summary>
/// Boots the game: first the steps below it, then the application, then the opening scene. A splash screen below it shows its pictures meanwhile,
/// and the scene waits for them.
/// </summary>
public sealed class GameInitializer : Component
{
    public string openingScene = "MainMenu";

    GameApplication application = null!;
    SplashScreen? splash;
    bool isPrepared;

    protected override void OnCreated()
    {
        application = GameApplication.CreateOrGet(World);
        if (GameApplication.Exists)
        {
            CoreLogger.LogError("GameApplication initialization called twice!");
            return;
        }
        splash = Node.FirstBelow<SplashScreen>();
        if (splash is null)
            application.InitDone += OpenScene;
        else
        {
            splash.Done += OnSplashDone;
            splash.Enqueue(() => EnumerableAction.WaitFor(() => isPrepared)); // an empty queue would end the pictures
        }
        var steps = Node.Below<IApplicationPreInit>();
        int left = steps.Count;
        bool succeeded = true;
        foreach (var step in steps)
        {
            step.Done += result =>
            {
                succeeded &= result;
                if (--left == 0)
                    OnPrepared(succeeded);
            };
            step.Init();
        }
        if (steps.Count == 0)
            OnPrepared(true);
    }

    void OnSplashDone()
    {
        CoreLogger.LogDebug($"GameApplication.Instance == {application}");
        CoreLogger.LogDebug($"GameApplication.Instance.SceneManager =={application.SceneManager}");
        OpenScene();
    }

    void OpenScene() => application.SceneManager.SwitchScene(openingScene);

    void OnPrepared(bool succeeded)
    {
        isPrepared = true;
        if (succeeded && splash is null)
            application.StartRoutine(application.Init());
        else if (succeeded)
            splash!.Enqueue(() => application.Init(), "Build Game Application");
        else
        {
            CoreLogger.LogError("Init", "failed to start the application");
            Device.Abort("The game cannot start: some of its files are missing or damaged.");
        }
    }
}
