namespace Hemline;

/// <summary>
/// A component that takes part in the game: it finds its context when it is created, receives its collaborators,
/// and listens to signals between <see cref="AddListeners"/> and <see cref="RemoveListeners"/>.
/// </summary>
public abstract class GameView : View
{
    bool isRegisterFired;

    [Inject]
    protected StartSignal? startSignal { get; private set; }

    [Inject]
    protected StartSceneSignal? sceneStartSignal { get; private set; }

    [Inject]
    protected GameStateModel? gameStateModel { get; private set; }

    protected static ILogger logger => EngineLogger.Default;

    /// <summary>For log lines: the name of the class, once the view is registered.</summary>
    public string Tag { get; set; } = "";

    /// <summary>Subclasses call the base first: it injects them.</summary>
    protected override void OnCreated()
    {
        RegisterView();
        FireRegister();
    }

    protected override void Start() => FireRegister();

    protected override void OnDestroyed()
    {
        if (IsRegistered)
            OnUnRegister();
    }

    void FireRegister()
    {
        if (!IsRegistered || isRegisterFired)
            return;
        isRegisterFired = true;
        OnRegister();
    }

    /// <summary>Before the contexts exist a view stays unregistered, and has to work without its collaborators.</summary>
    protected virtual void RegisterView()
    {
        if (IsRegistered || IocRoot.Current is not { } root)
            return;
        if (root.GameRoot is { } game)
            game.Context.Add(this);
        else
            Log.Error("Error loading game context, Game Root (the bootstrap) is null");
    }

    protected virtual void OnRegister()
    {
        AddListeners();
        Tag = GetType().Name;
    }

    protected virtual void OnUnRegister()
    {
        Context?.Remove(this);
        RemoveListeners();
    }

    protected virtual void AddListeners() { }

    protected virtual void RemoveListeners() { }
}

/// <summary>A view of the application's own context instead of the game's.</summary>
public abstract class MainView : GameView
{
    protected override void RegisterView()
    {
        if (!IsRegistered)
            IocRoot.Current?.MainContext.Add(this);
    }
}
