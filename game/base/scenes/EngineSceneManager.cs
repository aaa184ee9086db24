/*
 * Switches scenes through Host.Current.Scenes, in a routine that the owner runs. A switch raises
 * SceneRequested, runs the preload actions in list order, loads the scene and raises
 * SceneLoadStarted. The flag asyncLoading decides whether the actions and the load are awaited or
 * run to their end on the spot. The other events are not raised, and no record is kept of a switch
 * under way.
 */
using System.Collections;

namespace Hemline;

/// <summary>Loads scenes straight through the engine: no waiting for the old scene, no effects.</summary>
public sealed class EngineSceneManager(IRoutineFactory owner) : NullService, ISceneManager
{
#pragma warning disable CS0067 // this manager has nothing to say through these
    public event Action<string> SceneLoaded = static _ => { };
    public event Action<string> TransitionOutStarted = static _ => { };
    public event Action<string> TransitionOutEnded = static _ => { };
    public event Action<string> TransitionInStarted = static _ => { };
    public event Action<string> TransitionInEnded = static _ => { };
#pragma warning restore CS0067
    /// <summary>
    /// The empty handler keeps the event from being null, so Steps can raise it without a
    /// subscriber.
    /// </summary>
    public event Action<string> SceneRequested = static _ => { };
    public event Action<string> SceneLoadStarted = static _ => { };

    /// <summary>Off: preload actions and the load itself happen inside the call.</summary>
    public bool asyncLoading = true;

    public string? PendingLoad => null;
    public IReadOnlyCollection<ITask> LoadActions => [];

    /// <summary>The scene is held back, so the task ends by its time limit only.</summary>
    public ITask GetAdditiveLoader(
        string sceneName,
        string sceneTransition = "",
        IReadOnlyList<Node>? removals = null
    )
    {
        // The load is requested here, not when the task starts; the lambda only hands the task
        // this same operation.
        var loading = Host.Current.Scenes.LoadLater(sceneName, beside: true);
        loading.Hold = true;
        return new AsyncOperationTask(() => loading) { Name = $"load scene {sceneName}" };
    }

    public void SwitchScene(
        string newScene,
        IReadOnlyList<IEnumerableAction>? preloadActions = null
    )
    {
        owner.StartRoutine(Steps);

        IEnumerator Steps()
        {
            SceneRequested(newScene);
            foreach (var action in preloadActions ?? [])
                if (asyncLoading)
                    yield return action.Run();
                else
                    action.Run().RunToEnd();
            CoreLogger.LogNotice(nameof(EngineSceneManager), $"switching to scene {newScene}");
            if (!asyncLoading)
                Host.Current.Scenes.Load(newScene);
            // With asyncLoading off, Load has returned by now; with it on, listeners hear this
            // before LoadLater is called.
            SceneLoadStarted(newScene);
            if (asyncLoading)
                yield return Host.Current.Scenes.LoadLater(newScene);
        }
    }
}
