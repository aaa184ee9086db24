using System.Numerics;

namespace Bake;

/// <summary>Turns that bring one direction, and as far as possible a second one, to others.</summary>
static class Frames
{
    public static Quaternion Aim(Vector3 from, Vector3 fromBeside, Vector3 to, Vector3 toBeside) =>
        Quaternion.CreateFromRotationMatrix(
            Matrix4x4.Transpose(Axes(from, fromBeside)) * Axes(to, toBeside)
        );

    /// <summary>The shortest turn from one direction to another.</summary>
    public static Quaternion Between(Vector3 from, Vector3 to)
    {
        from = Vector3.Normalize(from);
        to = Vector3.Normalize(to);
        var cross = Vector3.Cross(from, to);
        var turn = new Quaternion(cross, 1 + Vector3.Dot(from, to));
        return turn.LengthSquared() < 1e-8f
            ? Quaternion.CreateFromAxisAngle(Beside(from), MathF.PI)
            : Quaternion.Normalize(turn);
    }

    /// <summary>How far a turn goes about an axis, in radians.</summary>
    public static float Twist(Quaternion turn, Vector3 axis)
    {
        float angle =
            2
            * MathF.Atan2(
                Vector3.Dot(new(turn.X, turn.Y, turn.Z), Vector3.Normalize(axis)),
                turn.W
            );
        return MathF.IEEERemainder(angle, MathF.Tau);
    }

    public static Quaternion About(Vector3 axis, float radians) =>
        Quaternion.CreateFromAxisAngle(Vector3.Normalize(axis), radians);

    /// <summary>A rotation that turns to the left, leans forwards and tilts to the right, in degrees.</summary>
    public static Quaternion Degrees(float turn, float lean, float tilt)
    {
        const float degree = MathF.PI / 180;
        return Quaternion.CreateFromYawPitchRoll(turn * degree, lean * degree, tilt * degree);
    }

    public static Vector3 Without(this Vector3 way, Vector3 direction) =>
        way - direction * Vector3.Dot(way, direction) / direction.LengthSquared();

    static Vector3 Beside(Vector3 way) =>
        Vector3.Normalize(
            Vector3.Cross(way, MathF.Abs(way.Y) < 0.9f ? Vector3.UnitY : Vector3.UnitX)
        );

    static Matrix4x4 Axes(Vector3 first, Vector3 second)
    {
        first = Vector3.Normalize(first);
        second = second.Without(first);
        second = second.LengthSquared() < 1e-8f ? Beside(first) : Vector3.Normalize(second);
        var third = Vector3.Cross(first, second);
        return new(
            first.X,
            first.Y,
            first.Z,
            0,
            second.X,
            second.Y,
            second.Z,
            0,
            third.X,
            third.Y,
            third.Z,
            0,
            0,
            0,
            0,
            1
        );
    }
}
