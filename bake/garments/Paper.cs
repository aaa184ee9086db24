using System.Numerics;

namespace Bake;

/// <summary>The part of a garment's front and back that its drawing covers: two halves of one picture.</summary>
public sealed record Paper(float HalfWidth, float Low, float High, bool Sleeves)
{
    public const int Width = 416;

    public int Height => High - Low > 0.65f ? 400 : 200;

    public Vector2 Place(float x, float y, bool front) =>
        new(
            (front ? 0.25f : 0.75f) + Math.Clamp(x / HalfWidth, -0.98f, 0.98f) * 0.25f,
            0.99f - 0.98f * Math.Clamp((y - Low) / (High - Low), 0, 1)
        );
}
