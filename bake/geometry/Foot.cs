/*
 * Models a foot as a distance field of cones and ellipsoids, rounded into each other one after the
 * other. Place turns points about the ankle by the height of the heel, and Distance builds the
 * sole, instep and heel from such points. The toes are set off from the turned ball without
 * turning themselves, which keeps them level. Lengths grow with size, but the widths of the
 * rounded seams do not.
 */
using System.Numerics;
using static Bake.Fields;

namespace Bake;

/// <summary>A foot; high heels turn all of it about the ankle while the toes stay level. Each kind of shoe brings its own.</summary>
public sealed class Foot(Vector3 ankle, float size)
{
    readonly record struct Toe(float Side, float Length, float Radius);

    static readonly Toe[] Toes =
    [
        new(-0.0235f, 0.056f, 0.0108f),
        new(-0.0060f, 0.056f, 0.0080f),
        new(0.0070f, 0.050f, 0.0076f),
        new(0.0185f, 0.042f, 0.0072f),
        new(0.0290f, 0.032f, 0.0072f),
    ];

    public float Size => size;

    /// <summary>The ball of the foot in a shoe whose heel is so high.</summary>
    public Vector3 Ball(float heel) => Place(heel, 0.003f, -0.066f, 0.118f);

    /// <summary>A point given from the ankle, on a foot that stands on such a heel.</summary>
    public Vector3 Place(float heel, float x, float y, float z)
    {
        // The foot is the long side of a right triangle and the heel its height: 0.0675 gives a
        // sine of 0.5, so 30 degrees, and at size 1 the ball sinks from 0.066 to about 0.116 below
        // the ankle. From a heel of about 0.115 on, the turn no longer grows.
        float turn = heel <= 0 ? 0 : MathF.Asin(Math.Clamp(heel / 0.135f, 0, 0.85f));
        var (sin, cos) = MathF.SinCos(turn);
        return ankle + new Vector3(x, y * cos - z * sin, y * sin + z * cos) * size;
    }

    public float Distance(Vector3 at, float heel = 0, float grow = 0, bool toes = true)
    {
        // Mirrored, so one foot with its ankle at positive x stands for both.
        at.X = MathF.Abs(at.X);
        Vector3 P(float x, float y, float z) => Place(heel, x, y, z);
        var ball = Ball(heel);
        float foot = Cone(
            at,
            ankle + new Vector3(0, 0.020f, 0.001f),
            P(0, -0.030f, -0.006f),
            0.0190f * size,
            0.0235f * size
        );
        foot = Join(
            foot,
            Cone(
                at,
                P(0, -0.050f, -0.026f),
                P(0.002f, -0.060f, 0.010f),
                0.0245f * size,
                0.0210f * size
            ),
            0.020f
        );
        foot = Join(
            foot,
            Cone(
                at,
                P(-0.001f, -0.012f, 0.020f),
                P(0, -0.056f, 0.096f),
                0.0235f * size,
                0.0170f * size
            ),
            0.025f
        );
        foot = Join(
            foot,
            Ellipsoid(at, ball, new Vector3(0.0370f, 0.0165f, 0.0330f) * size),
            0.025f
        );
        float edge = Cone(
            at,
            P(0.018f, -0.064f, 0.020f),
            ball + new Vector3(0.020f, -0.002f, -0.010f) * size,
            0.0170f * size,
            0.0150f * size
        );
        foot = Join(foot, edge, 0.020f);
        if (toes)
            foot = Join(foot, ToesDistance(at, ball), 0.010f);
        return foot - grow;
    }

    float ToesDistance(Vector3 at, Vector3 ball)
    {
        float nearest = 1f;
        foreach (var toe in Toes)
        {
            Vector3 root = ball + new Vector3(toe.Side * 0.95f, -0.002f, 0.010f) * size,
                tip = ball + new Vector3(toe.Side, -0.008f, toe.Length) * size;
            // A plain minimum keeps the gaps between the toes; only the whole row is rounded into
            // the foot.
            nearest = MathF.Min(
                nearest,
                Cone(at, root, tip, toe.Radius * 1.05f * size, toe.Radius * size)
            );
        }
        return nearest;
    }
}
