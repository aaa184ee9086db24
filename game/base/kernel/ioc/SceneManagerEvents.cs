/*
 * Forwards application events and scene loads as signals, and records scene changes as
 * breadcrumbs. SceneManagerEvents subscribes once its members are injected, and exists from the
 * time InitCommand has it injected. The two views cover the rest of a scene's life: SceneIocBridge
 * passes on its start, OnSceneUnloadCrashTools notes its end.
 */
using Engine.Stored;

namespace Hemline;

/// <summary>Turns events of the application and of its scenes into signals, and leaves crumbs for crash reports.</summary>
public sealed class SceneManagerEvents(GameApplication application)
{
    const string OnSceneUnload = "Debug/OnSceneUnloadCrashToolsImpl";

    [Inject]
    SceneLoadedSignal sceneLoadedSignal = null!;

    [Inject]
    FirstSceneLoadedSignal firstSceneLoadedSignal = null!;

    [Inject]
    GamePausedSignal gamePausedSignal = null!;

    [Inject]
    GameQuitSignal gameQuitSignal = null!;

    [Inject]
    ICrashTools crashTools = null!;

    /// <summary>
    /// Must run after injection: the subscriptions below take hold of the signal objects at once,
    /// and a null field would throw here.
    /// </summary>
    [PostConstruct]
    void Init()
    {
        Log.Plain(nameof(Init), nameof(SceneManagerEvents));
        application.ApplicationEvents.LevelLoaded += OnLevelLoaded;
        application.ApplicationEvents.Paused += gamePausedSignal.Dispatch;
        application.ApplicationEvents.Quit += gameQuitSignal.Dispatch;
        application.SceneManager.SceneLoaded += OnFirstSceneLoaded;
    }

    void OnLevelLoaded(int number)
    {
        // The number is not used; the name comes from the current scene, and without one nothing
        // is sent.
        if (Host.Current.Scenes.Current is not { } scene)
            return;
        crashTools.AddBreadCrumb($"On scene loaded: {scene.Name}");
        sceneLoadedSignal.Dispatch(scene.Name);
        FrameworkResources.Find<Plan>(OnSceneUnload)?.Create(scene.Root);
    }

    void OnFirstSceneLoaded(string name)
    {
        // Unsubscribes before dispatching, so later loads are not reported as first, even if a
        // listener loads another scene.
        application.SceneManager.SceneLoaded -= OnFirstSceneLoaded;
        crashTools.AddBreadCrumb($"On FIRST scene loaded: {name}");
        firstSceneLoadedSignal.Dispatch(name);
    }
}

/// <summary>This component lies in a scene and dies with it.</summary>
public sealed class OnSceneUnloadCrashTools : GameView
{
    [Inject]
    ICrashTools? crashTools;
    string scene = "";

    protected override void OnCreated()
    {
        base.OnCreated();
        // The name is kept now because another scene may be current by the time this view is
        // destroyed.
        scene = Host.Current.Scenes.Current?.Name ?? "";
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        crashTools?.AddBreadCrumb($"On scene closing: {scene}");
    }
}

/// <summary>Stands beside a scene's controller, and tells everybody that the scene has started.</summary>
public sealed class SceneIocBridge : MainView
{
    protected override void Start()
    {
        base.Start();
        // Without a SceneController on the same node nothing is forwarded. The signal is read when
        // the scene starts, and stays null if the view was never registered.
        if (Node.Get<SceneController>() is { } scene)
            scene.SceneStarted += () => sceneStartSignal?.Dispatch(scene.SceneName);
    }
}
