using System.Numerics;
using static System.MathF;

namespace Bake;

/// <summary>
/// A round neck: cloth cut by an elliptic cylinder that stands square on the line from its front point to its back point. Collars start
/// on the same ring.
/// </summary>
public sealed class NeckLine
{
    readonly float width,
        half;
    readonly Vector3 middle,
        forward,
        up;

    /// <summary>Where a neck rises from the shoulders: collars are measured from here.</summary>
    public static float Root(Body body) => body == Body.Man ? 1.518f : 1.450f;

    /// <param name="body">Whose neck.</param>
    /// <param name="width">Half the opening from side to side.</param>
    /// <param name="front">How far the line drops below the neck's root in front.</param>
    /// <param name="back">The same behind.</param>
    public NeckLine(Body body, float width, float front, float back)
    {
        this.width = width;
        bool male = body == Body.Man;
        float root = Root(body),
            frontY = root - front,
            backY = root - back;
        Vector3 a =
                new(
                    0,
                    frontY,
                    (male ? 0.060f : 0.049f) + Max(0, (male ? 1.47f : 1.40f) - frontY) * 0.32f
                ),
            b =
                new(
                    0,
                    backY,
                    (male ? -0.088f : -0.070f) - Max(0, 1.43f + body.Rise - backY) * 0.12f
                );
        middle = (a + b) / 2;
        half = (a - b).Length() / 2;
        forward = (a - b) / (2 * half);
        up = new(0, forward.Z, -forward.Y);
    }

    /// <summary>Positive where cloth stays.</summary>
    public float Keep(Vector3 at)
    {
        at -= middle;
        float x = at.X / width,
            y = Vector3.Dot(at, forward) / half,
            height = Vector3.Dot(at, up),
            ring = (Sqrt(x * x + y * y) - 1) * Min(width, half);
        return Min(
            // Deep below the opening the cylinder cuts nothing; beside the neck the shoulders fall away from it.
            Max(
                ring,
                -0.005f
                    - 0.020f * x * x
                    - height
                    - 0.3f * Max(0, y + 0.3f) * Fields.Step(-0.06f, 0, at.Z)
            ),
            0.010f + 0.045f * x * x + 0.06f * Max(0, y + 0.35f) - height
        );
    }

    /// <summary>So many points of the ring from one angle to another, without the kinks of the cloth below it.</summary>
    public Vector3[] Ring(Field cloth, float from, float to, int count)
    {
        const float near = 0.16f;
        Vector3 Smooth(float angle) =>
            (On(cloth, angle - near) + On(cloth, angle) * 2 + On(cloth, angle + near)) / 4;
        return
        [
            .. Enumerable
                .Range(0, count)
                .Select(i => cloth.Onto(Smooth(Fields.Mix(from, to, i / (count - 1f))), 0.0015f)),
        ];
    }

    /// <summary>A point of the ring, lying on the cloth: angle 0 in front, half a turn behind.</summary>
    public Vector3 On(Field cloth, float angle, float lift = 0.0015f)
    {
        var (sin, cos) = SinCos(angle);
        var at =
            middle
            + new Vector3(sin * width * 1.02f, 0, 0)
            + forward * (half * 1.02f * cos)
            + up * (0.016f + 0.034f * sin * sin);
        for (int i = 0; i < 40 && cloth(at) > 0.002f; i++)
            at -= up * 0.002f;
        return cloth.Onto(at, lift);
    }
}
