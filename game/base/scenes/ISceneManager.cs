namespace Hemline;

/// <summary>Switches scenes. Its events carry the scene's name.</summary>
public interface ISceneManager : IService
{
    event Action<string> SceneRequested;
    event Action<string> SceneLoadStarted;
    event Action<string> SceneLoaded;
    event Action<string> TransitionOutStarted;
    event Action<string> TransitionOutEnded;
    event Action<string> TransitionInStarted;
    event Action<string> TransitionInEnded;

    /// <summary>The switch that has not finished, or null.</summary>
    string? PendingLoad { get; }

    /// <param name="preloadActions">Run between the old scene's end and the new one's load.</param>
    void SwitchScene(string newScene, IReadOnlyList<IEnumerableAction>? preloadActions = null);

    /// <summary>The task has not started yet.</summary>
    ITask GetAdditiveLoader(
        string sceneName,
        string sceneTransition = "",
        IReadOnlyList<Node>? removals = null
    );

    IReadOnlyCollection<ITask> LoadActions { get; }
}

public interface ISceneLoaderTask : ITask
{
    string SceneName { get; }
}
