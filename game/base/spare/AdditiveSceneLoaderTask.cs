/*
 * Runs an additive scene load as a coroutine task. Controller takes its turn from the scene
 * manager, waits for an earlier load, and polls the held load up to the watermark. Show then
 * covers the screen, lets the scene in, removes the old nodes and uncovers the screen before it
 * reports the ending.
 */
using System.Collections;

namespace Hemline.Spare;

/// <summary>Loads a scene beside the present one, holds it back until a transition covers the screen, and removes what it replaces.</summary>
public sealed class AdditiveSceneLoaderTask : ControllerTask, ISceneLoaderTask
{
    static readonly ModuleLog log = new(LoggerModules.SceneManager);
    readonly SceneManager sceneManager;
    readonly string sceneTransition;
    readonly IReadOnlyList<Node> removals;
    readonly float additiveLoaderWatermark,
        delay;
    bool cancel;

    /// <param name="watermark">A load that is held back stops at 0.9, so a higher mark is never reached.</param>
    public AdditiveSceneLoaderTask(
        SceneManager sceneManager,
        string sceneName,
        float watermark,
        string transition,
        IReadOnlyList<Node>? removals,
        float delay
    )
    {
        this.sceneManager = sceneManager;
        SceneName = sceneName;
        sceneTransition = transition;
        additiveLoaderWatermark = watermark;
        this.removals = removals ?? [];
        this.delay = delay;
        Name = $"additive load scene {sceneName}";
        // The counterpart of Take in Controller: the turn is given back when the task reports its
        // ending, cancelled and failed ones included.
        Done += _ => sceneManager.Leave(this);
    }

    public string SceneName { get; }

    /// <summary>The request is heard only until the watermark is reached.</summary>
    public override void Cancel() => cancel = true;

    protected override IEnumerator Controller()
    {
        // A refused task ends here without InvokeDone, as it holds no turn to give back.
        if (!sceneManager.Take(this, out var earlier))
            yield break;
        log.Debug($"setting pending load to additive loader: {Name}");
        if (earlier is not null)
            yield return earlier;

        log.Info($"starting additive async load of scene {SceneName}");
        var loading = Host.Current.Scenes.LoadLater(SceneName, beside: true);
        // Set before the first yield, or the scene could come in while the screen is still
        // uncovered.
        loading.Hold = true;
        // With a mark of 0.9 and readings of 0.3, 0.7 and 0.9, the loop ends after the third.
        while (Progress < additiveLoaderWatermark)
        {
            if (cancel)
            {
                InvokeDone(TaskEnding.Cancelled);
                yield break;
            }
            if (loading.Progress < Progress)
                log.Notice("time travel in scene loader - loading the next scene and calling done");
            Progress = loading.Progress;
            yield return null;
        }
        // The held load has not finished, but the task counts as full from here; the delay begins
        // a frame later.
        Progress = 1;
        yield return null;
        yield return Wait.Seconds(delay);
        yield return Show(loading);
    }

    IEnumerator Show(SceneLoading loading)
    {
        var transition = SceneTransition.Create(sceneTransition);
        if (transition is not null)
        {
            transition.Begin();
            yield return transition.WaitForFadeout();
        }
        log.Info("allowing scene additive load operation to complete");
        loading.Hold = false;
        yield return loading;

        // Success is judged by the current scene's name. If it differs, the old nodes stay and the
        // ending is Exception.
        bool hasCome = Host.Current.Scenes.Current?.Name == SceneName;
        if (hasCome)
        {
            log.Info($"done additive load of scene {SceneName}");
            HandleRemovals();
        }
        // Runs after a failed load too, or the screen would stay covered; -1 stands for no current
        // scene.
        if (transition is not null)
        {
            transition.HandleLevelLoaded(Host.Current.Scenes.Current?.Number ?? -1);
            log.Info(
                $"additive load of scene {SceneName} will now handle transition {transition.transitionName}"
            );
            yield return transition.WaitForFadein();
        }
        log.Info($"additive load of scene {SceneName} will now invoke done");
        InvokeDone(hasCome ? TaskEnding.Done : TaskEnding.Exception);
        log.Info($"additive load of scene {SceneName} has invoked done");
    }

    void HandleRemovals()
    {
        // A node may have gone during the load, so only live ones are destroyed.
        foreach (var node in removals)
            node.Live()?.Destroy();
    }
}
