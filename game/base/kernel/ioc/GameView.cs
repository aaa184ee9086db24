namespace Hemline;

/// <summary>
/// A component that takes part in the game: it finds its context when it is created, receives its collaborators,
/// and listens to signals until it is destroyed.
/// </summary>
public abstract class GameView : View
{
    bool isRegisterFired;
    Action? unlisten;

    /// <summary>Whose collaborators a view receives: those of the game, or of the application.</summary>
    public enum ViewType
    {
        GameView,
        MainView,
    }

    [Inject]
    protected StartSignal? startSignal { get; private set; }

    [Inject]
    protected StartSceneSignal? sceneStartSignal { get; private set; }

    [Inject]
    protected GameStateModel? gameStateModel { get; private set; }

    protected static ILogger logger => EngineLogger.Default;

    /// <summary>Log lines use this tag. It is the name of the class once the view is registered.</summary>
    public string Tag { get; set; } = "";

    /// <summary>Fills the members marked with Inject. An override must call the base before it uses them.</summary>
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

    protected virtual void RegisterView() => RegisterWithContextType(ViewType.GameView);

    /// <summary>Before the contexts exist a view stays unregistered, and has to work without its collaborators.</summary>
    protected virtual void RegisterWithContextType(ViewType type)
    {
        if (IsRegistered || IocRoot.Current is not { } root)
            return;
        if (type == ViewType.MainView)
            root.MainContext.Add(this);
        else if (root.GameRoot is { } game)
            game.Context.Add(this);
        else
            Log.Error("Error loading game context, Game Root (the bootstrap) is null");
    }

    protected virtual void OnStartGame() { }

    protected virtual void OnStartScene(string sceneName) { }

    protected virtual void OnRegister()
    {
        AddListeners();
        Tag = GetType().Name;
    }

    protected virtual void OnUnRegister()
    {
        Context?.Remove(this);
        RemoveListeners();
        unlisten?.Invoke();
        unlisten = null;
    }

    /// <summary>Hears a signal until the view is destroyed. A signal that is not there is not heard.</summary>
    protected void Listen(Signal? signal, Action handler)
    {
        signal?.AddListener(handler);
        unlisten += () => signal?.RemoveListener(handler);
    }

    /// <inheritdoc cref="Listen(Signal, Action)"/>
    protected void Listen<T>(Signal<T>? signal, Action<T> handler)
    {
        signal?.AddListener(handler);
        unlisten += () => signal?.RemoveListener(handler);
    }

    /// <inheritdoc cref="Listen(Signal, Action)"/>
    protected void Listen<T, U>(Signal<T, U>? signal, Action<T, U> handler)
    {
        signal?.AddListener(handler);
        unlisten += () => signal?.RemoveListener(handler);
    }

    /// <summary>A view calls <c>Listen</c> here. Its injected members are filled by now.</summary>
    protected virtual void AddListeners() { }

    /// <summary>Undoes what <see cref="AddListeners"/> did by other means than <c>Listen</c>.</summary>
    protected virtual void RemoveListeners() { }
}

/// <summary>A view of the application's own context instead of the game's.</summary>
public abstract class MainView : GameView
{
    protected override void RegisterView() => RegisterWithContextType(ViewType.MainView);
}
