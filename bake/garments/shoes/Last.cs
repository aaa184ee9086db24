using System.Numerics;
using static System.MathF;

namespace Bake;

/// <summary>The form that a shoe is built on: a foot on its heel, and how far below it the floor lies.</summary>
public sealed class Last
{
    /// <summary>The distance from the middle of the ball down to the skin.</summary>
    const float BallDepth = 0.0165f;

    readonly Body body;
    readonly Curve bottom;
    readonly float sin,
        cos,
        grow;

    public Last(Body body, float heel, float platform, float grow)
    {
        this.body = body;
        Platform = platform;
        this.grow = grow;
        Heel = heel;
        Ball = body.Foot.Ball(heel);
        Floor = Ball.Y - BallDepth - grow - platform;
        (sin, cos) = SinCos(heel <= 0 ? 0 : Asin(Math.Clamp(heel / 0.135f, 0, 0.85f)));
        Vector3[] under =
        [
            Place(0, -0.0745f, -0.040f),
            Place(0, -0.0765f, -0.020f),
            Place(0, -0.0790f, 0.015f),
            Place(0, -0.0770f, 0.055f),
            Ball - new Vector3(0, BallDepth, 0.012f),
            Ball + new Vector3(0, -BallDepth, 0.060f),
        ];
        bottom = new(under.Select(p => (p.Z, p.Y - grow)));
    }

    public float Heel { get; }
    public float Floor { get; }

    /// <summary>How thick the shoe is below the ball.</summary>
    public float Platform { get; }
    public Vector3 Ball { get; }

    /// <summary>How far the shoe reaches past the ball, and half its width at the ball and at the tip.</summary>
    public (float Length, float Wide, float Tip, float Full) Toe { get; set; } =
        (0.060f, 0.037f, 0.024f, 1.7f);

    /// <summary>Distance to the sole's outline, as one sees it from above: smooth, whatever the foot in it.</summary>
    public float Outline(Vector3 at)
    {
        float x = body.Ankle.X,
            // on a high heel the sole ends below the heel, which is round
            heel = Place(0, -0.070f, -0.024f).Z + 0.06f * Max(0, Heel),
            waist = Place(0, -0.075f, 0.045f).Z,
            half = Fields.Mix(Toe.Wide, Toe.Tip, Pow(0.55f, Toe.Full));
        (float X, float Z, float Radius)[] line =
        [
            (x, heel, 0.0245f * body.Foot.Size + grow),
            (x + 0.001f, waist, 0.0215f * body.Foot.Size + grow),
            (x + 0.003f, Ball.Z - 0.004f, Max(Toe.Wide, 0.0370f * body.Foot.Size + grow * 0.8f)),
            (x + 0.003f, Ball.Z + Toe.Length * 0.55f - half * 0.3f, half),
            (x + 0.001f, Ball.Z + Toe.Length - Toe.Tip, Toe.Tip),
        ];
        var point = new Vector3(Abs(at.X), 0, at.Z);
        float distance = 1f;
        for (int i = 1; i < line.Length; i++)
        {
            var (a, b) = (line[i - 1], line[i]);
            distance = Fields.Join(
                distance,
                Fields.Cone(point, new(a.X, 0, a.Z), new(b.X, 0, b.Z), a.Radius, b.Radius),
                0.006f
            );
        }
        return distance;
    }

    /// <summary>The height of the shoe's lining below the foot, so far to the front.</summary>
    public float Under(float z) => bottom[z];

    /// <summary>The foot in its shoe, without toes.</summary>
    public float Foot(Vector3 at) => body.Foot.Distance(at, Heel, grow, false);

    /// <summary>The same with the hollow of its arch filled as far as the sole reaches: leather runs straight from the heel to the ball.</summary>
    public float Upper(Vector3 at)
    {
        float size = body.Foot.Size;
        at.X = Abs(at.X);
        float arch = Fields.Cone(
            at,
            Place(-0.003f, -0.054f, -0.010f),
            Ball + new Vector3(-0.015f, 0.004f, -0.012f) * size,
            0.0215f * size + grow,
            0.0185f * size + grow
        );
        return Fields.Join(Foot(at), Fields.Meet(arch, Outline(at) + 0.002f, 0.006f), 0.010f);
    }

    /// <summary>A low wall on the sole's outline. A foot is round below; the shoe must still stand on its sole all round.</summary>
    public float Welt(Vector3 at) =>
        Fields.Meet(Outline(at) + 0.0025f, Abs(at.Y - Under(at.Z) - 0.005f) - 0.006f, 0.006f);

    /// <summary>A point given from the ankle of a foot that stands flat.</summary>
    public Vector3 Place(float x, float y, float z) => body.Foot.Place(Heel, x, y, z);

    /// <summary>The other way: sideways, up and forward as the foot sees it.</summary>
    public Vector3 Seen(Vector3 at)
    {
        at = at with { X = Abs(at.X) } - body.Ankle;
        return new(at.X, at.Y * cos + at.Z * sin, at.Z * cos - at.Y * sin);
    }
}
