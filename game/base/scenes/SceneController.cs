/*
 * Holds back a scene's start until its entries are done, and its unloading until its exits are
 * done. Start runs Enter, which polls the entries, sets ReadyToRun and raises SceneStarted;
 * PrepareToUnload runs Leave, which runs the exits and sets ReadyToUnload. Entries and exits come
 * from the nodes below and from AddEntry and AddExit, and are copied when their phase begins. The
 * static current field is taken over by each new controller and read through Current.
 */
using System.Collections;

namespace Hemline;

/// <summary>Leads a scene through its entries, its running and its exits. The newest one is current.</summary>
public sealed class SceneController
    : TaskFactory,
        ISceneController,
        IBackButtonListener,
        IResourceLibrary
{
    static readonly ModuleLog log = new(LoggerModules.SceneManager);

    static SceneController? current;

    readonly List<ISceneEntry> pendingEntries = [];
    readonly List<ISceneExit> pendingExits = [];
    List<IResourceLibrary> libraries = [];
    bool inEntry,
        inExit;

    public bool handleBackButton = true;
    public string sceneName = "";

    public event Action SceneStarted = static () => { };

    /// <summary>
    /// A controller counts only while it is live and belongs to the host's present world; otherwise
    /// the application answers, so callers get no stale scene.
    /// </summary>
    public static ISceneController Current =>
        current.Live() is { } scene && scene.World == Host.Current.World
            ? scene
            : GameApplication.Instance;

    /// <summary>
    /// Worked out at each read: without a sceneName of its own, the controller takes the name of
    /// whichever scene is loaded then, or an empty string.
    /// </summary>
    public string SceneName =>
        sceneName != "" ? sceneName : Host.Current.Scenes.Current?.Name ?? "";
    public bool ReadyToRun { get; private set; }
    public bool ReadyToUnload { get; private set; }

    protected override void OnCreated()
    {
        StartDispatching();
        var other = current.Live();
        // With no other controller the left side is null, which equals no SceneName, so the first
        // controller causes no warning.
        if (other?.SceneName == SceneName)
            log.Warn($"scene controller with name {SceneName} already active!");
        else if (other is not null)
            log.Warn(
                $"scene controller {SceneName} awakening while there are other active controllers!"
            );
        log.Debug(
            $"scene controller for scene {SceneName} awakening and setting itself current instead of {other?.SceneName ?? "null"}"
        );
        current = this;
    }

    protected override void OnDestroyed()
    {
        log.Debug($"scene controller {SceneName} going down!");
        base.OnDestroyed();
    }

    protected override void Start() => StartRoutine(Enter());

    /// <summary>
    /// Gives false while the entries are being awaited, because Enter works on its own copy of the
    /// list and would not see a late one.
    /// </summary>
    public bool AddEntry(ISceneEntry entry)
    {
        if (!inEntry)
            pendingEntries.Add(entry);
        return !inEntry;
    }

    public bool AddExit(ISceneExit exit)
    {
        if (!inExit)
            pendingExits.Add(exit);
        return !inExit;
    }

    IEnumerator Enter()
    {
        var (begun, frame) = (World.RealTime, World.Frame);
        List<ISceneEntry> entries = [.. Node.Below<ISceneEntry>(), .. pendingEntries];
        log.Debug($"scene {SceneName} Starting Init with {entries.Count} scene entries");
        inEntry = true;
        // The wait comes before the test, so at least one frame passes even without entries.
        do yield return null;
        while (entries.Exists(static e => !e.Done));
        inEntry = false;
        pendingEntries.Clear();
        ReadyToRun = true;
        libraries = Node.Below<IResourceLibrary>();
        // The controller is a library too; if it stayed in the list, GetResource would call itself
        // without end.
        libraries.Remove(this);
        if (handleBackButton)
            SubscribeToBackButtonEvent();
        // Raised last, so listeners find ReadyToRun set, the libraries collected and the back
        // button subscribed.
        SceneStarted();
        log.Debug(
            $"Init Done - took {World.RealTime - begun} seconds, {World.Frame - frame} frames"
        );
    }

    /// <summary>
    /// Returns before the exits are done; the caller must watch ReadyToUnload.
    /// </summary>
    public void PrepareToUnload()
    {
        log.Debug($"scene {SceneName} received PrepareToUnload - calling Terminate");
        StartRoutine(Leave());
    }

    IEnumerator Leave()
    {
        var (begun, frame) = (World.RealTime, World.Frame);
        // An exit below this node is found without AddExit; one that is also added would be
        // listed, and run, twice.
        List<ISceneExit> exits = [.. Node.Below<ISceneExit>(), .. pendingExits];
        inExit = true;
        log.Debug($"scene {SceneName} Starting Terminate with {exits.Count} exits");
        // Done before the exits run, so that the back key no longer reaches a scene that is
        // leaving.
        UnSubscribeFromBackButtonEvent();
        // The application runs them, since they go on while this scene is taken apart.
        yield return GameApplication.Instance.StartRoutine(
            EnumerableAction.Parallelize(exits.Select(static e => e.ExitSequence))
        );
        inExit = false;
        pendingExits.Clear();
        ReadyToUnload = true;
        log.Debug(
            $"Terminate Done in {World.RealTime - begun} seconds, {World.Frame - frame} frames"
        );
    }

    public void OnSceneClosing()
    {
        if (ReadyToUnload)
            log.Debug($"scene {SceneName} received SceneClosing");
        else
            log.Warn($"scene {SceneName} received SceneClosing without being ready!");
    }

    /// <summary>
    /// Asks the libraries in turn and stops at the first that has the resource. Until Enter has
    /// collected them the list is empty and the result is null.
    /// </summary>
    public T? GetResource<T>(string name, bool isCascading = false)
        where T : class =>
        libraries
            .Select(l => l.GetResource<T>(name, isCascading))
            .FirstOrDefault(static r => r is not null);

    public void SubscribeToBackButtonEvent() =>
        GameApplication.Instance.BackButtonService.AddListener(this);

    public void UnSubscribeFromBackButtonEvent() =>
        GameApplication.Instance.BackButtonService.RemoveListener(this);

    public bool HandleBackButtonPress()
    {
        GameApplication.Instance.BackButtonService.DefaultBackButtonAction();
        return true;
    }
}
