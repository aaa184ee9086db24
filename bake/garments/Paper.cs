using System.Numerics;

namespace Bake;

/// <summary>The part of a garment that its drawing covers: front and back side by side, and at the right a strip for the sleeve.</summary>
public sealed record Paper(float HalfWidth, float Low, float High)
{
    public const int Width = 432;

    /// <summary>The share of the width that the front takes, and the back.</summary>
    public const float Panel = 0.44f;

    /// <summary>The longest sleeve that fits the strip.</summary>
    const float Arm = 0.60f;

    /// <summary>A shoe is drawn from its side, in the place of the front: points are so far ahead and so high.</summary>
    public static readonly Paper Shoe = new(0.15f, -0.01f, 0.14f) { Middle = 0.07f };

    /// <summary>What lies in the middle of the front.</summary>
    public float Middle { get; init; }

    public int Height =>
        (High - Low) switch
        {
            > 0.65f => 384,
            > 0.2f => 220,
            _ => 88,
        };

    public Vector2 Place(float x, float y, bool front) =>
        new(
            Panel
                * ((front ? 0.5f : 1.5f) + Math.Clamp((x - Middle) / HalfWidth, -0.98f, 0.98f) / 2),
            0.99f - 0.98f * Math.Clamp((y - Low) / (High - Low), 0, 1)
        );

    /// <param name="along">The way from the shoulder.</param>
    /// <param name="angle">From the outer side to the front; the back of the sleeve repeats its front.</param>
    public static Vector2 OnSleeve(float along, float angle) =>
        new(
            Fields.Mix(2 * Panel + 0.008f, 0.985f, MathF.Acos(MathF.Cos(angle)) / MathF.PI),
            Math.Clamp(0.08f + 0.9f * along / Arm, 0, 0.98f)
        );

    public static Vector2 OnSleeve(Body body, Vector3 at)
    {
        var (along, side, front) = body.ArmPlace(at);
        return OnSleeve(along, MathF.Atan2(front, side));
    }
}
