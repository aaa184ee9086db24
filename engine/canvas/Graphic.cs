using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>Something painted into its node's rectangle. While painting, and only there, y counts down from the upper left corner.</summary>
public abstract class Graphic : Component, ITinted
{
    /// <summary>Multiplies a picture, fills everything else.</summary>
    public virtual SKColor Colour { get; set; } = SKColors.White;

    SKColor ITinted.Tint
    {
        get => Colour;
        set => Colour = value;
    }

    /// <summary>Catches taps and drags, clear ones too: an image without any opacity makes a touch area.</summary>
    public bool Touch = true;

    /// <summary>The name of a sign without words: a text key, or a name that no language changes. A mouse that rests on it reads it.</summary>
    [Names("text")]
    public string Called = "";

    /// <summary>Grey or a look-up table over everything that this graphic paints.</summary>
    public Filter? Filter;

    /// <summary>Whether a point inside the rectangle belongs to the shape. Counted from the upper left corner.</summary>
    public virtual bool Hits(Vector2 point) => true;

    protected internal abstract void Paint(Painter p, float width, float height);
}
