/*
 * Replaces the running scene with another, one switch at a time, and reports the steps through
 * events. SwitchScene maps the requested name and starts a SceneLoaderTask. The task's Controller
 * registers through Take, waits for the switch before it, lets the old scene run its exits, runs
 * the preload actions and then loads. The tasks share Pending, the newest unfinished switch: Take
 * sets it and Leave clears it. The covering effect is hooked to the manager's events before the
 * old scene begins to leave, and unhooked once it has cleared the view.
 */
using System.Collections;

namespace Hemline;

/// <summary>Two texts that belong together.</summary>
public sealed class StringPair
{
    public string First = "";
    public string Second = "";

    public override bool Equals(object? other) =>
        other is StringPair pair && pair.First == First && pair.Second == Second;

    /// <summary>
    /// Both fields can change, so a pair must stay as it is while it serves as a key in a hashed
    /// collection. Swapped pairs share a hash, since XOR ignores order; Equals tells them apart.
    /// </summary>
    public override int GetHashCode() => First.GetHashCode() ^ Second.GetHashCode();
}

/// <summary>Switches scenes one after another: lets the old one finish behind an effect, then loads the new one.</summary>
public sealed class SceneManager : FrameService, ISceneManager
{
    static readonly ModuleLog log = new(LoggerModules.SceneManager);
    readonly List<ITask> loadActions = [];

    /// <summary>View of the effect that covers every switch; none when empty.</summary>
    public string defaultSceneTransition = "";

    /// <summary>Requested names, and the scenes that stand for them.</summary>
    public List<StringPair> sceneMapping = [];

    /// <summary>Longest wait for the old scene, in seconds.</summary>
    public float sceneUnloadTimeout = 5;
    public bool asyncLoading;

    /// <summary>Off: preload actions run to their end at once, without waiting for anything.</summary>
    public bool asyncPreloading = true;

    /// <summary>
    /// The events start with an empty handler, so they can be raised without a null check.
    /// </summary>
    public event Action<string> SceneRequested = static _ => { };
#pragma warning disable CS0067 // each loader tells of its own start
    public event Action<string> SceneLoadStarted = static _ => { };
#pragma warning restore CS0067
    public event Action<string> SceneLoaded = static _ => { };
    public event Action<string> TransitionOutStarted = static _ => { };
    public event Action<string> TransitionOutEnded = static _ => { };
    public event Action<string> TransitionInStarted = static _ => { };
    public event Action<string> TransitionInEnded = static _ => { };
    public string? PendingLoad => Pending?.SceneName;
    public IReadOnlyCollection<ITask> LoadActions => loadActions;

    /// <summary>The newest switch that is not over.</summary>
    internal ISceneLoaderTask? Pending { get; set; }

    public void QueueLoadAction(ITask task) => loadActions.Add(task);

    public void SwitchScene(
        string newScene,
        IReadOnlyList<IEnumerableAction>? preloadActions = null
    )
    {
        // The last entry with this name wins, and its result is not mapped again: with a to b and
        // b to c in the list, a request for a loads b. A name without an entry passes unchanged.
        // GetLoader does no mapping of its own.
        string mapped = sceneMapping.FindLast(p => p.First == newScene)?.Second ?? newScene;
        log.Debug($"requested scene {newScene} (mapped to {mapped})");
        SceneRequested(mapped);
        GetLoader(mapped, "", preloadActions).Start();
    }

    /// <summary>The task has not started yet.</summary>
    public ISceneLoaderTask GetLoader(
        string sceneName,
        string sceneTransition = "",
        IReadOnlyList<IEnumerableAction>? preloadActions = null
    )
    {
        var loader = new SceneLoaderTask(this, sceneName, sceneTransition, preloadActions ?? []);
        // The task's constructor added its own Done handler earlier, so that one runs first, and
        // Pending no longer holds this task when SceneLoaded is raised. A failed load raises
        // nothing here.
        loader.Done += ending =>
        {
            if (!ending.IsOk())
                return;
            log.Debug($"loaded scene {sceneName}");
            SceneLoaded(sceneName);
        };
        return loader;
    }

    /// <summary>A whole switch all the same, and a silent one.</summary>
    public ITask GetAdditiveLoader(
        string sceneName,
        string sceneTransition = "",
        IReadOnlyList<Node>? removals = null
    )
    {
        CoreLogger.LogWarning(
            $"this scene manager adds no scenes: {sceneName} replaces the current one"
        );
        // Built without the Done handler that GetLoader adds, so SceneLoaded stays silent, while
        // the effect's events still pass through the manager.
        return new SceneLoaderTask(this, sceneName, sceneTransition, []);
    }

    /// <summary>The task becomes the newest switch. False when the one before it loads the same scene.</summary>
    /// <param name="earlier">Waits for the one before it; null when there is none.</param>
    internal bool Take(ISceneLoaderTask task, out IEnumerator? earlier)
    {
        earlier = null;
        // Only the newest switch is compared. While A loads and B waits, another B is refused, but
        // another A is accepted and waits for B.
        if (Pending?.SceneName == task.SceneName)
        {
            log.Notice(
                $"{task.Name}: pending request for the same scene ({task.SceneName}); ending operation"
            );
            return false;
        }
        // This must come before Pending is overwritten, or the task would wait for itself. Each
        // task waits just for the one before it, and this chain forms the queue.
        if (Pending is not null)
            earlier = Await(Pending, task.Name);
        Pending = task;
        return true;
    }

    /// <summary>
    /// An iterator body runs only when it is stepped, so the waiting begins when the Controller
    /// yields it, not inside Take.
    /// </summary>
    static IEnumerator Await(ISceneLoaderTask earlier, string name)
    {
        log.Notice($"{name}: waiting on loader {earlier.Name}...");
        yield return GameApplication.Instance.Wait(earlier);
        log.Notice($"{name}: waiting on loader {earlier.Name} done!");
    }

    internal void Leave(ISceneLoaderTask task)
    {
        // A later switch may have taken the place meanwhile, and a refused task never held it.
        // Clearing Pending for either would let the next request start without waiting for the
        // switch still under way.
        if (Pending != task)
            return;
        log.Debug($"resetting pending load from {task.Name} to null");
        Pending = null;
    }

    /// <summary>The effect joins the old scene's exits and outlives it.</summary>
    internal void InjectTransition(string view, ISceneController scene)
    {
        if (view == "")
            view = defaultSceneTransition;
        // Without a usable view the switch simply goes on uncovered.
        if (SceneTransition.Create(view) is not { } transition)
            return;
        log.Info($"injecting effect {transition.Node.Name} into the scene");
        // Hooked first, so that the manager does not miss StartTransitionOut. AddExit refuses
        // while the scene's exits are already running; the effect is then in no exit list and has
        // to be begun here.
        HookTransition(transition);
        if (!scene.AddExit(transition))
            transition.Begin();
        log.Info($"\tinjecting effect {transition.GetType().Name}");
    }

    /// <summary>From now on the manager's events tell of this effect, until it is over.</summary>
    public void HookTransition(SceneTransition? transition)
    {
        // A null transition is passed over. Hook an effect once only: a second time would report
        // its stages twice, and the single unhooking at its end would take off just one set of
        // handlers.
        transition?.StartTransitionOut += OnStartTransitionOut;
        transition?.EndTransitionOut += OnEndTransitionOut;
        transition?.StartTransitionIn += OnStartTransitionIn;
        transition?.EndTransitionIn += OnEndTransitionIn;
    }

    public void UnhookTransition(SceneTransition? transition)
    {
        transition?.StartTransitionOut -= OnStartTransitionOut;
        transition?.EndTransitionOut -= OnEndTransitionOut;
        transition?.StartTransitionIn -= OnStartTransitionIn;
        transition?.EndTransitionIn -= OnEndTransitionIn;
    }

    void OnStartTransitionOut(SceneTransition _) =>
        Pass("start transition out", TransitionOutStarted);

    void OnEndTransitionOut(SceneTransition _) => Pass("end transition out", TransitionOutEnded);

    void OnStartTransitionIn(SceneTransition _) => Pass("start transition in", TransitionInStarted);

    void OnEndTransitionIn(SceneTransition transition)
    {
        Pass("end transition in", TransitionInEnded);
        // Delegates are immutable, so removing the handlers while EndTransitionIn is being raised
        // does not disturb the raise.
        UnhookTransition(transition);
    }

    static void Pass(string what, Action<string> heard)
    {
        log.Info($"scene manager received {what} event");
        // The name is looked up at this moment, so the events of one effect can carry two names:
        // the old scene's on the way out and the new one's on the way in.
        heard(SceneController.Current.SceneName);
    }
}

/// <summary>One switch. It cannot be cancelled.</summary>
sealed class SceneLoaderTask : ControllerTask, ISceneLoaderTask
{
    static readonly ModuleLog log = new(LoggerModules.SceneManager);
    readonly SceneManager manager;
    readonly string transition;
    readonly IReadOnlyList<IEnumerableAction> preloadActions;

    public SceneLoaderTask(
        SceneManager manager,
        string sceneName,
        string transition,
        IReadOnlyList<IEnumerableAction> preloadActions
    )
    {
        this.manager = manager;
        this.transition = transition;
        this.preloadActions = preloadActions;
        SceneName = sceneName;
        Name = $"loading scene {sceneName}";
        Done += _ => manager.Leave(this); // also after a failure, or this scene could never be asked for again
    }

    public event Action SceneLoadStarted = static () => { };

    public string SceneName { get; }

    /// <summary>
    /// Only logs; the routine goes on, so whoever waits for this task still has to wait for its
    /// end.
    /// </summary>
    public override void Cancel() =>
        log.Error($"cancel requested on loading of scene {SceneName}, but is not supported!");

    protected override IEnumerator Controller()
    {
        // A refused task ends here, before it has touched the old scene or made an effect.
        if (!manager.Take(this, out var earlier))
            yield break;
        log.Debug($"setting pending load to {Name}");
        if (earlier is not null)
            yield return earlier;

        // The clock starts after the earlier switch is over, so that wait does not count against
        // sceneUnloadTimeout. The current scene is read as late for a like reason: the earlier
        // switch may have replaced it.
        double begun = World.RealTime;
        var old = SceneController.Current;
        // Comes before PrepareToUnload, so that the effect is among the exits which the scene
        // collects as it leaves.
        manager.InjectTransition(transition, old);
        old.PrepareToUnload();
        log.Info($"{Name}: waiting for current scene {old.SceneName} to be ready to unload");
        // After the timeout the switch goes on even if exits are unfinished, so a stuck exit
        // cannot block it. With a limit of 5, the loop ends at the first check past five real
        // seconds, and OnSceneClosing then warns.
        while (!old.ReadyToUnload && World.RealTime - begun <= manager.sceneUnloadTimeout)
            yield return null;
        log.Info($"scene {old.SceneName} done - wait took {World.RealTime - begun} seconds");
        old.OnSceneClosing();

        // Both measures restart here, so the figures logged after the load include the preload
        // actions but not the old scene's exits.
        int frame = World.Frame;
        begun = World.RealTime;
        foreach (var action in preloadActions)
            if (manager.asyncPreloading)
                yield return action.Run();
            else
                action.Run().RunToEnd();
        string way = manager.asyncLoading ? "asynchronously" : "synchronously";
        log.Debug($"Loading new scene {SceneName} {way}...");
        SceneLoadStarted();
        if (manager.asyncLoading)
            yield return Host.Current.Scenes.LoadLater(SceneName);
        else
            Host.Current.Scenes.Load(SceneName);
        // Success is judged by the name of the engine's current scene, so SceneName must match
        // that name exactly.
        if (Host.Current.Scenes.Current?.Name != SceneName)
        {
            InvokeDone(TaskEnding.Exception); // there is no such scene, the engine has said so
            yield break;
        }
        log.Debug(
            $"requested scene {SceneName} was loaded; loading took {World.RealTime - begun} seconds and {World.Frame - frame} frames"
        );
        // An asynchronous load ends here. A synchronous one lets two more frame ends pass, which
        // also holds back a switch that waits on this one.
        if (manager.asyncLoading)
            yield break;
        Progress = 1;
        yield return Wait.FrameEnd;
        yield return Wait.FrameEnd;
    }
}
