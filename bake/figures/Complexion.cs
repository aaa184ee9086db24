using SkiaSharp;
using static Bake.Brush;

namespace Bake;

/// <summary>The colours of somebody's face before any make-up.</summary>
public sealed record Complexion
{
    public bool Man { get; init; }
    public SKColor Skin { get; init; } = Colour(0xF8CEBC);
    public SKColor Blush { get; init; } = Colour(0xF08074);
    public float BlushStrength { get; init; } = 0.27f;

    /// <summary>What the lips' own colour leans to, and how far.</summary>
    public SKColor Lip { get; init; } = Colour(0xD46A70);
    public float LipStrength { get; init; } = 0.35f;
    public SKColor BrowColour { get; init; } = Colour(0x5A3A2A);
    public float BrowWidth { get; init; } = 1;
    public float BrowArch { get; init; } = 1;
    public float Crease { get; init; } = 1;
    public float Freckles { get; init; }
    public float Age { get; init; }
    public float Stubble { get; init; }
    public bool Mole { get; init; }
    public bool Dimples { get; init; }

    internal SKColor Warm => Skin.Towards(Colour(0xE26C58), 0.42f);

    /// <summary>Golden on dark skin, where white would look like ash.</summary>
    internal SKColor Light =>
        Skin.Towards(
            Colour(0xE8A468).Towards(Colour(0xFFF0DC), Fields.Step(70, 180, Skin.Green)),
            0.55f
        );
    internal SKColor Deep => Skin.Times(0.58f).Towards(Colour(0x984034), 0.28f);
}
