namespace Hemline;

/// <summary>A step that must succeed before the application begins. A component below the boot object.</summary>
public interface IApplicationPreInit
{
    event Action<bool> Done;
    void Init();
}

/// <summary>Boots the game: first the steps below it, then the application, then the opening scene.</summary>
public sealed class GameInitializer : Component
{
    public string openingScene = "MainMenu";

    GameApplication application = null!;

    protected override void OnCreated()
    {
        application = GameApplication.CreateOrGet(World);
        if (GameApplication.Exists)
        {
            CoreLogger.LogError("GameApplication initialization called twice!");
            return;
        }
        application.InitDone += () => application.SceneManager.SwitchScene(openingScene);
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

    void OnPrepared(bool succeeded)
    {
        if (succeeded)
            application.StartRoutine(application.Init());
        else
        {
            CoreLogger.LogError("Init", "failed to start the application");
            Device.Abort("The game cannot start: some of its files are missing or damaged.");
        }
    }
}
