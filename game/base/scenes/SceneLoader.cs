using System.Collections;

namespace Hemline;

/// <summary>A step that a proxy scene takes before it loads the real one.</summary>
public interface ISceneLoadAction
{
    Func<IEnumerator> Action { get; }
    float Progress { get; }
    string Name { get; }
}

/// <summary>Hides nodes by name and by tag when it starts, and may show them again when it ends.</summary>
public class ObjectHider : Component
{
    private protected static readonly ModuleLog log = new(LoggerModules.SceneManager);

    public List<string> deactivateByName = [],
        deactivateByTag = [];
    public bool deactivate = true,
        reactivate;

    List<Node> deactivations = [];

    protected override void Start() => Deactivate();

    protected override void OnDestroyed() => Reactivate();

    public void Deactivate()
    {
        if (!deactivate)
            return;
        deactivations = [.. GetDeactivations()];
        foreach (var node in deactivations)
        {
            log.Info($"SceneLoader deactivating {node.Name}");
            node.Active = false;
        }
    }

    public void Reactivate()
    {
        if (!reactivate)
            return;
        foreach (var node in deactivations.Where(static node => !node.IsLeaving))
        {
            log.Info($"SceneLoader reactivating {node.Name}");
            node.Active = true;
        }
    }

    IEnumerable<Node> GetDeactivations() =>
        deactivateByName
            .Select(World.Find)
            .OfType<Node>()
            .Concat(
                deactivateByTag.SelectMany(tag =>
                    ActiveFrom(World.Root).Where(node => node.Tag == tag)
                )
            );

    static IEnumerable<Node> ActiveFrom(Node node) =>
        node.Active ? node.Children.SelectMany(ActiveFrom).Prepend(node) : [];
}

/// <summary>Leads a proxy scene: it runs the load actions below it one by one, and then loads the real scene.</summary>
public sealed class SceneLoader : ObjectHider, IProgress
{
    public string realScene = "";

    /// <summary>This view covers the change of scenes; none does when it is empty.</summary>
    public string sceneTransition = "";

    /// <summary>With <see cref="cleanup"/>, these nodes go when the real scene has come.</summary>
    public List<Node> removals = [];
    public bool cleanup = true;

    /// <summary>So many real seconds pass between the last action and the load.</summary>
    public float minimumTime;
    public float loadTimeout = 10;

    int done,
        total;

    public float Progress { get; private set; }

    protected override void Start() => StartRoutine(Load());

    IEnumerator Load()
    {
        reactivate = true;
        Deactivate();
        Moment begun = new(World);
        var actions = Node.Below<ISceneLoadAction>();
        total = actions.Count + 1;
        log.Debug($"SceneLoader beginning {actions.Count} actions...");
        foreach (var action in actions)
            yield return Perform(action);
        log.Debug(
            $"beginning to proxy-load scene {realScene}, actions took {begun.RealSeconds} seconds real time, {begun.GameSeconds} seconds game time, {begun.Frames} frames"
        );
        yield return LoadScene();
    }

    IEnumerator Perform(ISceneLoadAction action)
    {
        Moment begun = new(World);
        yield return GameApplication.Instance.StartRoutine(action.Action);
        log.Info(
            $"performed load action {action.Name} in {begun.RealSeconds} seconds and {begun.Frames} frames"
        );
        Progress = (float)++done / total;
        log.Info($"progress is {Progress} ({done}/{total})");
    }

    IEnumerator LoadScene()
    {
        Moment begun = new(World);
        while (begun.RealSeconds < minimumTime)
            yield return null;
        var loader = GameApplication.Instance.SceneManager.GetAdditiveLoader(
            realScene,
            sceneTransition,
            cleanup ? removals : null
        );
        log.Debug($"starting additive loader {loader.Name}");
        loader.Start(ending => OnLoaded(ending, begun), loadTimeout);
        while (!loader.IsDone)
        {
            Progress = (loader.Progress + done) / total;
            log.Debug(
                $"progress is {Progress} ({done}/{total}); loading progress is {loader.Progress}; yielding..."
            );
            yield return null;
        }
    }

    void OnLoaded(TaskEnding ending, Moment begun)
    {
        if (ending.IsOk())
            log.Debug(
                $"done proxy-loading of scene {realScene}: took {begun.RealSeconds} seconds real-time, {begun.GameSeconds} game time, {begun.Frames} frames"
            );
        else
            log.Error($"failed to load scene {realScene}!");
        Progress = 1;
        Reactivate();
    }

    /// <summary>Tells how much has passed since it was made.</summary>
    sealed class Moment(World world)
    {
        readonly double real = world.RealTime,
            game = world.Time;
        readonly int frame = world.Frame;

        public double RealSeconds => world.RealTime - real;
        public double GameSeconds => world.Time - game;
        public int Frames => world.Frame - frame;
    }
}
