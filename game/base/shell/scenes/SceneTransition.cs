/*
 * Covers a change of scenes in two timed routines that share stage and Progress. OnActivate starts
 * TransitionOut, which raises Progress to 1 and then holds in Limbo. The engine's SceneLoaded
 * event starts TransitionIn, which brings Progress back to 0 and destroys the node. Derived
 * effects override the four hooks and read Progress.
 */
using System.Collections;

namespace Hemline;

/// <summary>
/// An effect that covers a switch of scenes: it goes out with the old scene, stays while the new one loads,
/// clears the view and destroys itself.
/// </summary>
public class SceneTransition : SceneExit
{
    enum Stage
    {
        Inactive,
        Out,
        Limbo,
        In,
        Done,
    }

    Stage stage;

    /// <summary>In game seconds.</summary>
    public float transitionOutMinimalDuration;
    public float transitionInMinimalDuration = 3;

    public event Action StartTransitionOut = static () => { };
    public event Action EndTransitionOut = static () => { };
    public event Action StartTransitionIn = static () => { };
    public event Action EndTransitionIn = static () => { };

    /// <summary>How much the effect covers, 0 to 1.</summary>
    protected float Progress { get; private set; }

    protected override void OnCreated() => Host.Current.Scenes.SceneLoaded += OnSceneLoaded;

    /// <summary>
    /// An override must call this one, or the engine's event keeps its handler to a destroyed
    /// effect.
    /// </summary>
    protected override void OnDestroyed() => Host.Current.Scenes.SceneLoaded -= OnSceneLoaded;

    /// <summary>Without a scene that would begin it as one of its exits.</summary>
    public void Begin() => OnActivate();

    protected override void OnActivate()
    {
        Debugger.Assert(stage == Stage.Inactive, "Activated twice!");
        stage = Stage.Out;
        StartRoutine(TransitionOut());
    }

    IEnumerator TransitionOut()
    {
        StartTransitionOut();
        OnStartTransitionOut();
        // The loop also stops when OnSceneLoaded moves stage on. A duration of 0 skips it, so the
        // division never sees zero.
        for (
            double begun = World.Time;
            stage == Stage.Out && World.Time - begun < transitionOutMinimalDuration;

        )
        {
            Progress = (float)((World.Time - begun) / transitionOutMinimalDuration);
            yield return null;
        }
        // TransitionIn owns Progress by now; going on would set it to 1 and turn stage back to
        // Limbo.
        if (stage != Stage.Out)
            yield break;
        Progress = 1;
        stage = Stage.Limbo;
        EndTransitionOut();
        OnEndTransitionOut();
        yield return null;
        IsDone = true;
    }

    void OnSceneLoaded(Scene scene)
    {
        // A scene loaded before the effect has begun, or a second one after it, changes nothing.
        if (stage is Stage.Inactive or Stage.In or Stage.Done)
            return;
        stage = Stage.In;
        StartRoutine(TransitionIn());
    }

    IEnumerator TransitionIn()
    {
        StartTransitionIn();
        OnStartTransitionIn();
        // Starts at full cover, wherever the way out had got to: with a duration of 4, one second
        // leaves 0.75.
        for (double begun = World.Time; World.Time - begun < transitionInMinimalDuration; )
        {
            Progress = 1 - (float)((World.Time - begun) / transitionInMinimalDuration);
            yield return null;
        }
        Progress = 0;
        stage = Stage.Done;
        EndTransitionIn();
        OnEndTransitionIn();
        // Gives the cleared state one frame before the node is destroyed.
        yield return null;
        Node.Destroy();
    }

    protected virtual void OnStartTransitionOut() { }

    protected virtual void OnEndTransitionOut() { }

    protected virtual void OnStartTransitionIn() { }

    protected virtual void OnEndTransitionIn() { }
}
