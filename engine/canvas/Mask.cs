using SkiaSharp;

namespace Engine;

/// <summary>Something that cuts off what its children show and catch outside of it.</summary>
interface IClips
{
    /// <summary>The area that can be seen, from the node's upper left corner.</summary>
    SKRect Window(float width, float height);
    float Radius { get; }
}

/// <summary>Children show only inside the node's rectangle.</summary>
public sealed class Mask : Component, IClips
{
    public float Radius { get; set; }

    /// <summary>How far beyond each side they may still show.</summary>
    public Edges Bleed;

    SKRect IClips.Window(float width, float height) =>
        new(-Bleed.Left, -Bleed.Top, width + Bleed.Right, height + Bleed.Bottom);
}
