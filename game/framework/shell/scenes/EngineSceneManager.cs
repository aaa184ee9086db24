/*
 * Runs each switch as a routine on the owner: it announces the request, runs the preload actions,
 * announces the load and then waits for the engine to load the scene. Switches are not queued or
 * tracked, so PendingLoad stays null and two requests can overlap. Only SceneRequested and
 * SceneLoadStarted are raised.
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
    /// The empty handler lets the event be raised without a null check.
    /// </summary>
    public event Action<string> SceneRequested = static _ => { };
    public event Action<string> SceneLoadStarted = static _ => { };
    public string? PendingLoad => null;

    public void SwitchScene(
        string newScene,
        IReadOnlyList<IEnumerableAction>? preloadActions = null
    )
    {
        owner.StartRoutine(Steps);

        IEnumerator Steps()
        {
            SceneRequested(newScene);
            // Each action is yielded before the next one runs; a null list means there are none.
            foreach (var action in preloadActions ?? [])
                yield return action.Run();
            CoreLogger.LogNotice(nameof(EngineSceneManager), $"switching to scene {newScene}");
            SceneLoadStarted(newScene);
            yield return Host.Current.Scenes.LoadLater(newScene);
        }
    }
}
