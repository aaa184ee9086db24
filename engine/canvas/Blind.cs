using SkiaSharp;

namespace Engine;

/// <summary>
/// Marks a rectangle of a canvas without any hole in its paint. Of the world the renderer leaves out what lies behind it, if it fills one
/// side of the window from top to foot.
/// </summary>
public sealed class Blind : Component
{
    /// <summary>The area that nothing shows through, in the stage's units from its upper left corner. Empty when there is none.</summary>
    internal SKRect Hides =>
        Node.Box is { } box && Fade.IsSolid(Node)
            ? Stage.Of(World).ToStage(Node).Map(new(0, 0, box.Size.X, box.Size.Y))
            : default;

    protected internal override void OnEnabled() => Stage.Of(World).Blinds.Add(this);

    protected internal override void OnDisabled() => Stage.Of(World).Blinds.Remove(this);
}
