namespace Engine;

/// <summary>
/// Marks a branch that hides the whole window unless it is faded. Behind it rooms and canvases may stay unfinished, and so the first sight of
/// a scene, with all its shaders and textures, is spread over many short frames.
/// </summary>
public sealed class Curtain : Component
{
    internal bool IsClosed => Node.Get<Fade>() is not { Alpha: < 1 };

    protected internal override void OnEnabled() => Stage.Of(World).Curtains.Add(this);

    protected internal override void OnDisabled() => Stage.Of(World).Curtains.Remove(this);
}
