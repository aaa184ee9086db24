using System.Numerics;
using static System.MathF;

namespace Bake.Places;

/// <summary>Where a photograph is taken from, and which way one looks through each of its points.</summary>
abstract class Camera
{
    public abstract Vector3 Eye { get; }

    /// <summary>How far away things are sharp.</summary>
    public abstract float Focus { get; }

    /// <summary>How much darker its corners are.</summary>
    public abstract float Vignette { get; }

    /// <summary>The way through a place of the picture, from 0 0 in the upper left corner to 1 1.</summary>
    public abstract Vector3 Way(float x, float y);
}

/// <summary>The camera of the photo shoot, seen from the feet of whoever poses. The views "db/venue…" have the same.</summary>
sealed class ShootCamera : Camera
{
    const float View = 32,
        Pitch = 5.1f,
        Shape = 16 / 9f;

    static readonly float scale = 2 * Tan(float.DegreesToRadians(View / 2));
    static readonly Matrix4x4 turn = Matrix4x4.CreateRotationX(-float.DegreesToRadians(Pitch));

    public override Vector3 Eye { get; } = new(0, 1.25f, 4.7f);
    public override float Focus => Eye.Z;
    public override float Vignette => .22f;

    public override Vector3 Way(float x, float y) =>
        Vector3.TransformNormal(
            Vector3.Normalize(new((x - .5f) * scale * Shape, (.5f - y) * scale, -1)),
            turn
        );
}

/// <summary>All round, for the sky of parts/catwalk, which is a tube with the runway in its middle.</summary>
sealed class RoundCamera : Camera
{
    const float Radius = 24,
        Top = 12.5f,
        Bottom = -3.5f;

    /// <summary>The eye is as high as those of the line-up and of the show.</summary>
    public override Vector3 Eye { get; } = new(0, 1.9f, 0);
    public override float Focus => 10;
    public override float Vignette => 0;

    public override Vector3 Way(float x, float y)
    {
        var (sin, cos) = SinCos(x * Tau);
        return Vector3.Normalize(
            new(sin * Radius, float.Lerp(Top, Bottom, y) - Eye.Y, cos * Radius)
        );
    }
}
