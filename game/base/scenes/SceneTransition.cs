/*
 * Takes an effect through its stages on game time, from covering the old scene to clearing the
 * view over the new one. OnActivate starts TransitionOut, either as an exit of the scene or
 * through Begin. The engine's SceneLoaded event leads to TransitionIn, which ends by destroying
 * the node. Both routines write Progress, and Phase decides whose turn it is; derived effects read
 * the two to draw themselves.
 */
using System.Collections;
using Engine.Stored;

namespace Hemline;

/// <summary>
/// An effect that covers a switch of scenes: it goes out with the old scene, stays while the new one loads,
/// clears the view and destroys itself.
/// </summary>
public class SceneTransition : SceneExit
{
    static readonly ModuleLog log = new(LoggerModules.SceneManager);

    /// <summary>
    /// The order matters, because WaitForFadeout compares with it. Phase only moves forward, and it
    /// skips Limbo when a scene is loaded before the way out has ended.
    /// </summary>
    public enum Stage
    {
        Inactive,
        Out,
        Limbo,
        In,
        Done,
    }

    public string transitionName = "";

    /// <summary>In game seconds.</summary>
    public float transitionOutMinimalDuration;
    public float transitionInMinimalDuration = 3;

    public event Action<SceneTransition> StartTransitionOut = static _ => { };
    public event Action<SceneTransition> EndTransitionOut = static _ => { };
    public event Action<SceneTransition> StartTransitionIn = static _ => { };
    public event Action<SceneTransition> EndTransitionIn = static _ => { };

    /// <summary>How much the effect covers, 0 to 1.</summary>
    protected float Progress { get; private set; }

    protected Stage Phase { get; private set; }

    /// <summary>Makes the transition of a view, which outlives scenes. An empty name makes none.</summary>
    public static SceneTransition? Create(string view)
    {
        if (
            view == ""
            || FrameworkResources.Find<Plan>(view)?.Create(Host.Current.World.Kept) is not { } node
        )
            return null;
        if (node.Get<SceneTransition>() is { } transition)
            return transition;
        Log.Error($"'{view}' has no SceneTransition");
        // The node was made under Kept, which outlives scenes, so it would stay behind if it were
        // not destroyed here.
        node.Destroy();
        return null;
    }

    /// <summary>
    /// Also ends when Limbo was skipped, since In and Done lie beyond Out as well. An effect that
    /// has not begun keeps it waiting.
    /// </summary>
    public IEnumerator WaitForFadeout() => EnumerableAction.WaitFor(() => Phase > Stage.Out);

    public IEnumerator WaitForFadein() => EnumerableAction.WaitFor(() => Phase == Stage.Done);

    /// <summary>
    /// Expects a share from 0 to 1; 0.5 gives 127.5, which rounds to 128.
    /// </summary>
    protected static byte Opacity(float share) => (byte)MathF.Round(share * byte.MaxValue);

    protected override void OnCreated()
    {
        if (transitionName == "")
            transitionName = GetType().Name;
        Host.Current.Scenes.SceneLoaded += OnSceneLoaded;
    }

    /// <summary>
    /// Undoes the subscription made in OnCreated. An override must call this one, or the engine's
    /// event would keep hold of a destroyed effect.
    /// </summary>
    protected override void OnDestroyed() => Host.Current.Scenes.SceneLoaded -= OnSceneLoaded;

    /// <summary>Begins the transition without a scene that would do so as one of its exits.</summary>
    public void Begin() => OnActivate();

    protected override void OnActivate()
    {
        Debugger.Assert(Phase == Stage.Inactive, "Activated twice!");
        log.Debug($"{transitionName} activated!");
        Phase = Stage.Out;
        StartRoutine(TransitionOut());
    }

    IEnumerator TransitionOut()
    {
        log.Info("starting transition out...");
        StartTransitionOut(this);
        OnStartTransitionOut();
        // With a duration of 2, half a second gives a Progress of 0.25. A duration of 0 never
        // enters the loop, so nothing is divided by zero.
        for (
            double begun = World.Time;
            Phase == Stage.Out && World.Time - begun < transitionOutMinimalDuration;

        )
        {
            Progress = (float)((World.Time - begun) / transitionOutMinimalDuration);
            yield return null;
        }
        log.Info(
            $"breaking from transition out - {(Phase == Stage.Out ? "timeout" : "stage changed")}..."
        );
        // A scene was loaded early and TransitionIn has taken over Progress, so this routine
        // leaves without writing it or raising EndTransitionOut.
        if (Phase != Stage.Out)
            yield break;
        Progress = 1;
        Phase = Stage.Limbo;
        log.Info("ending transition out...");
        EndTransitionOut(this);
        OnEndTransitionOut();
        log.Info("transition out ended");
        // One frame passes at full cover before the exit counts as done.
        yield return null;
        IsDone = true;
    }

    void OnSceneLoaded(Scene scene) => HandleLevelLoaded(scene.Number);

    /// <summary>Begins to clear the view. Only the first report counts.</summary>
    public void HandleLevelLoaded(int level)
    {
        log.Info("Received Level Loaded event - stopping fade out if still running");
        // Out and Limbo both lead on to In. A load that comes before the effect has begun is
        // ignored.
        if (Phase is Stage.Inactive or Stage.In or Stage.Done)
            return;
        Phase = Stage.In;
        StartRoutine(TransitionIn());
    }

    IEnumerator TransitionIn()
    {
        log.Info("staring transition in...");
        StartTransitionIn(this);
        OnStartTransitionIn();
        log.Info("transition in started");
        // The first pass sets Progress to 1, even if the way out was cut off at 0.25. With a
        // duration of 3, it is down to 0.75 after 0.75 seconds.
        for (double begun = World.Time; World.Time - begun < transitionInMinimalDuration; )
        {
            Progress = 1 - (float)((World.Time - begun) / transitionInMinimalDuration);
            yield return null;
        }
        Progress = 0;
        Phase = Stage.Done;
        log.Info("ending transition in...");
        EndTransitionIn(this);
        OnEndTransitionIn();
        log.Info("transition in ended");
        // Leaves one frame at zero cover before the node goes.
        yield return null;
        Node.Destroy();
    }

    /// <summary>
    /// Each of these hooks runs right after the event of the same name, when Phase already has its
    /// new value.
    /// </summary>
    protected virtual void OnStartTransitionOut() { }

    protected virtual void OnEndTransitionOut() { }

    protected virtual void OnStartTransitionIn() { }

    protected virtual void OnEndTransitionIn() { }
}
