using System.Collections;

namespace Hemline;

/// <summary>Who speaks for the loaded scene. Without one, the application does.</summary>
public interface ISceneController
{
    string SceneName { get; }
    Node Node { get; }

    /// <summary>The exit phase is over.</summary>
    bool ReadyToUnload { get; }

    /// <summary>False when the exit phase runs already.</summary>
    bool AddExit(ISceneExit exit);
    void PrepareToUnload();
    void OnSceneClosing();
}

/// <summary>Work that must be finished before a scene runs.</summary>
public interface ISceneEntry
{
    bool Done { get; }
}

/// <summary>Work that must be finished before a scene is unloaded.</summary>
public interface ISceneExit
{
    Func<IEnumerator> ExitSequence { get; }
}

public abstract class SceneEntry : Component, ISceneEntry
{
    public bool Done { get; protected set; }
}

public abstract class SceneExit : Component, ISceneExit
{
    protected bool IsDone { get; set; }

    public Func<IEnumerator> ExitSequence => Steps;

    IEnumerator Steps()
    {
        OnActivate();
        while (!IsDone)
            yield return null;
    }

    /// <summary>Begins the work; it ends with <see cref="IsDone"/>.</summary>
    protected virtual void OnActivate() { }
}
