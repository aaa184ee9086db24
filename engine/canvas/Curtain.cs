namespace Engine;

/// <summary>
/// Marks a branch that hides the whole window unless it is faded. Behind it the renderer may leave pictures unfinished, and so spreads the
/// first sight of a scene, with all its shaders and textures, over many short frames.
/// </summary>
public sealed class Curtain : Component
{
    internal bool IsClosed => Node.Get<Fade>() is not { Alpha: < 1 };

    protected internal override void OnEnabled() => Stage.Of(World).Curtains.Add(this);

    protected internal override void OnDisabled() => Stage.Of(World).Curtains.Remove(this);
}
