namespace Hemline;

/// <summary>
/// The way from a new player's home screen into a scene that needs something first, such as an order. A feature brings one by deriving
/// from this, and <c>./play --bench</c> then finds the scene by its name alone.
/// </summary>
public abstract class SceneEntrance
{
    public abstract KivoSceneID Scene { get; }

    /// <summary>Prepares what the scene needs, and starts the change to it.</summary>
    public abstract void Enter();
}
