/*
 * Takes a scene from its entries to its exits and tells others when it may run and when it may be
 * unloaded. Enter starts with the component, waits for the entries, gathers the resource libraries
 * and raises SceneStarted. PrepareToUnload starts Leave, which runs the exits and then sets
 * ReadyToUnload, the flag a scene switch polls before it calls OnSceneClosing. Entries and exits
 * come from the nodes below or are added by hand before their phase begins.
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
    /// A controller that is gone, or that belongs to another world, does not count; the application
    /// then stands in, so callers get a controller even between scenes.
    /// </summary>
    public static ISceneController Current =>
        current.Live() is { } scene && scene.World == Host.Current.World
            ? scene
            : GameApplication.Instance;

    public string SceneName =>
        sceneName != "" ? sceneName : Host.Current.Scenes.Current?.Name ?? "";
    public bool ReadyToRun { get; private set; }
    public bool ReadyToUnload { get; private set; }

    protected override void OnCreated()
    {
        StartDispatching();
        if (current.Live() is { } other)
            Warn($"scene controller {SceneName} awakening while {other.SceneName} is active!");
        // The newcomer takes over even after the warning.
        current = this;
    }

    protected override void Start() => StartRoutine(Enter());

    public bool AddEntry(ISceneEntry entry)
    {
        // Refused while the entries run, because Enter has already copied its list; the result
        // tells the caller so.
        if (!inEntry)
            pendingEntries.Add(entry);
        return !inEntry;
    }

    public bool AddExit(ISceneExit exit)
    {
        // On false, the caller has to run the exit itself, as Leave has already copied its list.
        if (!inExit)
            pendingExits.Add(exit);
        return !inExit;
    }

    IEnumerator Enter()
    {
        List<ISceneEntry> entries = [.. Node.Below<ISceneEntry>(), .. pendingEntries];
        inEntry = true;
        // At least one frame passes, even without entries.
        do yield return null;
        while (entries.Exists(static e => !e.Done));
        inEntry = false;
        pendingEntries.Clear();
        ReadyToRun = true;
        libraries = Node.Below<IResourceLibrary>();
        // This controller is a resource library too; left in the list, it would make GetResource
        // call itself without end.
        libraries.Remove(this);
        if (handleBackButton)
            SubscribeToBackButtonEvent();
        // Raised last, so listeners find ReadyToRun set and the libraries filled.
        SceneStarted();
    }

    public void PrepareToUnload() => StartRoutine(Leave());

    IEnumerator Leave()
    {
        List<ISceneExit> exits = [.. Node.Below<ISceneExit>(), .. pendingExits];
        inExit = true;
        UnSubscribeFromBackButtonEvent();
        // On the application: exits go on while this scene is taken apart.
        yield return GameApplication.Instance.StartRoutine(
            EnumerableAction.Parallelize(exits.Select(static e => e.ExitSequence))
        );
        inExit = false;
        pendingExits.Clear();
        // Set only when the exits, which run side by side, have finished.
        ReadyToUnload = true;
    }

    public void OnSceneClosing()
    {
        if (!ReadyToUnload)
            Warn($"scene {SceneName} received SceneClosing without being ready!");
    }

    /// <summary>
    /// Libraries are asked in order until one gives a result. Before Enter has finished, the list
    /// is empty and the answer is null.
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

    static void Warn(string text) => CoreLogger.LogWarning(LoggerModules.SceneManager, text);
}
