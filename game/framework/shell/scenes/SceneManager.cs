/*
 * Queues scene switches so that they run one after another. SwitchScene maps the name and starts a
 * SceneLoaderTask, which calls back into the manager: Take puts it in line behind the switch
 * before it, InjectTransition adds the covering effect, RaiseLoadStarted announces the load and
 * Leave ends its turn. The tasks share the pending field, which holds only the newest switch;
 * older ones are reached through the routine that each task waits for. SceneLoaded follows from
 * the task's ending.
 */
using System.Collections;
using Engine.Stored;

namespace Hemline;

/// <summary>Two texts that belong together.</summary>
public sealed class StringPair
{
    public string First = "";
    public string Second = "";
}

/// <summary>Switches scenes one after another: lets the old one finish behind an effect, then loads the new one.</summary>
public sealed class SceneManager : FrameService, ISceneManager
{
    /// <summary>
    /// Set by Take and cleared by Leave, so it stays set while its task waits, unloads and loads.
    /// </summary>
    SceneLoaderTask? pending;

    /// <summary>View of the effect that covers every switch; none when empty.</summary>
    public string defaultSceneTransition = "";

    /// <summary>Requested names, and the scenes that stand for them.</summary>
    public List<StringPair> sceneMapping = [];

    /// <summary>Longest wait for the old scene, in seconds.</summary>
    public float sceneUnloadTimeout = 5;
    /// <summary>
    /// When true the engine loads in the background and the task waits for it; otherwise the load
    /// happens within one call.
    /// </summary>
    public bool asyncLoading;

    public event Action<string> SceneRequested = static _ => { };
    public event Action<string> SceneLoadStarted = static _ => { };
    public event Action<string> SceneLoaded = static _ => { };
    public event Action<string> TransitionOutStarted = static _ => { };
    public event Action<string> TransitionOutEnded = static _ => { };
    public event Action<string> TransitionInStarted = static _ => { };
    public event Action<string> TransitionInEnded = static _ => { };
    public string? PendingLoad => pending?.SceneName;

    public void SwitchScene(
        string newScene,
        IReadOnlyList<IEnumerableAction>? preloadActions = null
    )
    {
        // The last matching pair wins, and its result is not looked up again: with A to B, A to C
        // and C to D, a request for A loads C. Events and the task see only the mapped name.
        var mapped = sceneMapping.FindLast(p => p.First == newScene)?.Second ?? newScene;
        Debug($"requested scene {newScene} (mapped to {mapped})");
        SceneRequested(mapped);
        new SceneLoaderTask(this, mapped, preloadActions ?? []).Start(ending =>
        {
            if (!ending.IsOk())
                return;
            Debug($"loaded scene {mapped}");
            SceneLoaded(mapped);
        });
    }

    /// <summary>Becomes the newest switch and waits for the one before it. False when that one loads the same scene.</summary>
    internal bool Take(SceneLoaderTask task, out Routine? earlier)
    {
        earlier = null;
        // Only the newest switch is compared. While A loads, a request for B waits for A and
        // becomes pending; a second B is then refused, but a new A is accepted and waits for B.
        if (pending?.SceneName == task.SceneName)
            return false;
        // Must come before pending is overwritten, as nothing else here leads to the earlier task.
        if (pending is not null)
            earlier = GameApplication.Instance.Wait(pending);
        pending = task;
        return true;
    }

    internal void Leave(SceneLoaderTask task)
    {
        // A later switch may have taken the field by now, and clearing it would let the next
        // request start without waiting for that one.
        if (pending == task)
            pending = null;
    }

    internal void RaiseLoadStarted(string scene) => SceneLoadStarted(scene);

    /// <summary>The effect joins the old scene's exits and outlives it.</summary>
    internal void InjectTransition(ISceneController scene)
    {
        // The node is created under World.Kept so that it survives the change of scene. Without a
        // name, a plan or a node the switch goes on uncovered.
        if (
            defaultSceneTransition == ""
            || FrameworkResources.Find<Plan>(defaultSceneTransition)?.Create(World.Kept)
                is not { } node
        )
            return;
        if (node.Get<SceneTransition>() is not { } transition)
        {
            Log.Error($"'{defaultSceneTransition}' has no SceneTransition");
            node.Destroy();
            return;
        }
        // The scene's name is looked up when the event fires, not now, so each event names the
        // scene that is current at that moment.
        transition.StartTransitionOut += () =>
            TransitionOutStarted(SceneController.Current.SceneName);
        transition.EndTransitionOut += () => TransitionOutEnded(SceneController.Current.SceneName);
        transition.StartTransitionIn += () =>
            TransitionInStarted(SceneController.Current.SceneName);
        transition.EndTransitionIn += () => TransitionInEnded(SceneController.Current.SceneName);
        // When the scene does not take the effect among its exits, nothing else here would start
        // it, so it begins at once.
        if (!scene.AddExit(transition))
            transition.Begin();
    }

    static void Debug(string text) => CoreLogger.LogDebug(LoggerModules.SceneManager, text);
}

/// <summary>One switch. It cannot be cancelled.</summary>
sealed class SceneLoaderTask : ControllerTask
{
    readonly SceneManager manager;
    readonly IReadOnlyList<IEnumerableAction> preloadActions;

    public SceneLoaderTask(
        SceneManager manager,
        string sceneName,
        IReadOnlyList<IEnumerableAction> preloadActions
    )
    {
        this.manager = manager;
        this.preloadActions = preloadActions;
        SceneName = sceneName;
        Name = $"loading scene {sceneName}";
    }

    public string SceneName { get; }

    public override void Cancel() =>
        CoreLogger.LogError(
            LoggerModules.SceneManager,
            $"cancel requested on loading of scene {SceneName}, but is not supported!"
        );

    /// <summary>
    /// The order matters: wait for the turn, let the old scene finish, run the preload actions,
    /// load, then give up the turn.
    /// </summary>
    protected override IEnumerator Controller()
    {
        if (!manager.Take(this, out var earlier))
        {
            CoreLogger.LogNotice(
                LoggerModules.SceneManager,
                $"{Name}: pending request for the same scene ({SceneName}); ending operation"
            );
            yield break;
        }
        if (earlier is not null)
            yield return earlier;

        double begun = World.RealTime;
        // Read only after the wait, since the earlier switch may have replaced the current scene
        // meanwhile.
        var old = SceneController.Current;
        // Comes before PrepareToUnload so that the effect is already among the exits when the old
        // scene begins to leave.
        manager.InjectTransition(old);
        old.PrepareToUnload();
        // Checked once per frame. With a limit of 5, the first check past five seconds ends the
        // wait, and the scene is closed even if it is not ready.
        while (!old.ReadyToUnload && World.RealTime - begun <= manager.sceneUnloadTimeout)
            yield return null;
        old.OnSceneClosing();

        foreach (var action in preloadActions)
            yield return action.Run();
        manager.RaiseLoadStarted(SceneName);
        if (manager.asyncLoading)
            yield return Host.Current.Scenes.LoadLater(SceneName);
        else
        {
            Host.Current.Scenes.Load(SceneName);
            Progress = 1;
            // The task keeps its turn for two more frame ends after the load, so a switch queued
            // behind it cannot begin in the same frame.
            yield return Wait.FrameEnd;
            yield return Wait.FrameEnd;
        }
        // Done before the check below, so that a failed load also frees the turn for later
        // requests.
        manager.Leave(this);
        // An Exception ending keeps SwitchScene from raising SceneLoaded for a scene that is not
        // there.
        if (Host.Current.Scenes.Current?.Name != SceneName)
            InvokeDone(TaskEnding.Exception); // there is no such scene, the engine has said so
    }
}
