/*
 * Gives one tilted ellipsoid in two forms that must agree: Distance for blending it into other
 * shapes, Front for the depth of its surface at a given x and y. Both mirror x, so one set of
 * numbers serves both eyes.
 */
using System.Numerics;

namespace Bake;

/// <summary>The eyeball: an ellipsoid turned outwards. In face space, see <see cref="FaceLines"/>.</summary>
public static class Eye
{
    static readonly Vector3 Centre = new(28.6f, 40.5f, 51),
        Radii = new(27, 24, 24.5f);
    static readonly float Cos = MathF.Cos(0.27f),
        Sin = MathF.Sin(0.27f);

    public static float Distance(Vector3 at, float grow)
    {
        at.X = MathF.Abs(at.X);
        at -= Centre;
        return Fields.Ellipsoid(
            new(Cos * at.X - Sin * at.Z, at.Y, Sin * at.X + Cos * at.Z),
            default,
            Radii + new Vector3(grow)
        );
    }

    /// <summary>How far in front the ball's surface lies at this place.</summary>
    public static float Front(float x, float y, float grow)
    {
        // The turned ellipsoid's equation is a quadratic in depth, and the larger root is its
        // front. Beyond the outline the root is held at 0, which gives a depth without NaN.
        var radii = Radii + new Vector3(grow);
        float side = MathF.Abs(x) - Centre.X,
            up = y - Centre.Y,
            wide = 1 / (radii.X * radii.X),
            deep = 1 / (radii.Z * radii.Z),
            a = Sin * Sin * wide + Cos * Cos * deep,
            b = 2 * Sin * Cos * side * (deep - wide),
            c =
                side * side * (Cos * Cos * wide + Sin * Sin * deep)
                + up * up / (radii.Y * radii.Y)
                - 1;
        return Centre.Z + (-b + MathF.Sqrt(MathF.Max(0, b * b - 4 * a * c))) / (2 * a);
    }
}
