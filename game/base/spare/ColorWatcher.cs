using SkiaSharp;

namespace Hemline.Spare;

/// <summary>Makes a graphic paint itself anew whenever its colour has changed.</summary>
public sealed class ColorWatcher : Component
{
    SKColor lastColor;

    protected override void Start() => lastColor = Node.Get<Graphic>()?.Colour ?? default;

    protected override void OnLateUpdate()
    {
        if (Node.Get<Graphic>() is not { } graphic || graphic.Colour == lastColor)
            return;
        lastColor = graphic.Colour;
        graphic.Colour = SKColors.Empty;
        graphic.Colour = lastColor;
    }
}
