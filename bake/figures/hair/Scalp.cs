using System.Numerics;
using static System.MathF;
using static Bake.Fields;

namespace Bake;

/// <summary>
/// Places on the head, given as directions from the middle of the skull: azimuth 0 is the front, 90 the figure's left, elevation 90 the
/// crown. All in head space.
/// </summary>
public sealed class Scalp(Body body)
{
    public static readonly Vector3 Centre = new(0, 1.668f, -0.010f);

    public static Vector3 Direction(float azimuth, float elevation)
    {
        var (sinAzimuth, cosAzimuth) = SinCos(azimuth * PI / 180);
        var (sinElevation, cosElevation) = SinCos(elevation * PI / 180);
        return new(sinAzimuth * cosElevation, sinElevation, cosAzimuth * cosElevation);
    }

    /// <summary>The way from one direction to another over the head.</summary>
    public static Vector3 Between(Vector3 from, Vector3 to, float t)
    {
        float angle = Acos(Math.Clamp(Vector3.Dot(from, to), -1, 1));
        return angle < 1e-3f
            ? Vector3.Normalize(Vector3.Lerp(from, to, t))
            : (Sin((1 - t) * angle) * from + Sin(t * angle) * to) / Sin(angle);
    }

    /// <summary>The way from one direction to another in an arc that a third one draws to itself.</summary>
    /// <param name="reach">The share of the way at which it ends.</param>
    public static Vector3 Over(Vector3 from, Vector3 by, Vector3 to, float t, float reach = 1) =>
        Between(Between(from, by, t), Between(by, to, t), t * reach);

    float Radius(Vector3 direction)
    {
        float low = 0.03f,
            high = 0.2f;
        for (int i = 0; i < 16; i++)
        {
            float middle = (low + high) / 2;
            var at = Centre + direction * middle;
            if (body.Head.Cranium(at) < 0)
                low = middle;
            else
                high = middle;
        }
        return low;
    }

    /// <summary>A point so far above the skin.</summary>
    public Vector3 On(Vector3 direction, float lift) =>
        Centre + direction * (Radius(direction) + lift);

    /// <summary>A place on a round head of hair with this volume, or close to the skin where <paramref name="share"/> is 0.</summary>
    /// <param name="full">How much wider than an egg it stays towards the crown, as seen from the front.</param>
    public Vector3 Dome(Vector3 direction, float lift, float share, float volume, float full = 0)
    {
        float skin = Radius(direction),
            aside = new Vector2(
                direction.X / (0.071f + volume),
                direction.Z / (0.096f + volume)
            ).Length(),
            up = Abs(direction.Y) / (0.105f + volume * 0.75f),
            power =
                2
                + full
                    * Mix(
                        0.3f,
                        1,
                        direction.X * direction.X / (1.0001f - direction.Y * direction.Y)
                    ),
            dome = 1 / Pow(Pow(aside, power) + Pow(up, power), 1 / power);
        return Centre + direction * Mix(skin + lift, Max(skin + 0.005f, dome), share);
    }

    /// <summary>The hair line runs over the forehead, forward at the temple, down before the ear, round it, and into the nape.</summary>
    static readonly Curve line = new([
        (0, 27),
        (16, 26),
        (30, 22),
        (41, 13),
        (49, 0),
        (60, -11),
        (69, -23),
        (76, -23),
        (82, -10),
        (95, -8),
        (105, -17),
        (116, -38),
        (145, -50),
        (180, -53),
    ]);

    /// <summary>Azimuths from the back round to the back, close enough to follow every bend of the hair line.</summary>
    public static readonly float[] Round = Mirrored(
        10,
        20,
        29,
        36,
        43,
        50,
        60,
        69,
        76,
        83,
        95,
        105,
        116,
        136,
        158,
        180
    );

    static float[] Mirrored(params float[] left) => [.. left.Reverse().Select(a => -a), 0, .. left];

    /// <summary>The elevation at which hair begins.</summary>
    public static float HairLine(float azimuth) => line[Abs(azimuth)];

    /// <summary>A place on the way through these azimuths and elevations, on the figure's left (1) or right (-1).</summary>
    public static Vector3 Along(int side, float t, params (float Azimuth, float Elevation)[] way)
    {
        var at = HairMesh.Along([.. way.Select(p => Direction(p.Azimuth, p.Elevation))], t);
        at.X *= side;
        return Vector3.Normalize(at);
    }

    /// <summary>The lowest way of hair that lies behind the ear: along the hair line, and over the top of the ear.</summary>
    /// <param name="close">It hangs down right behind the ear.</param>
    public static Vector3 OverEar(int side, float t, bool close = false) =>
        Along(
            side,
            t,
            [
                (0, 27.5f),
                (22, 24.5f),
                (36, 17),
                (48, 8),
                .. close
                    ? ((float, float)[])[(62, -1), (78, -9), (94, -14), (106, -20)]
                    : [(62, 1), (78, -5), (94, -9), (105, -17)],
                BelowEar(close),
            ]
        );

    /// <summary>Where hair that lies behind the ear leaves the head.</summary>
    public static (float Azimuth, float Elevation) BelowEar(bool close) =>
        close ? (106, -33) : (115, -30);

    /// <summary>The hair line without its bends.</summary>
    public static float Low(float azimuth) => Mix(27, -48, Step(10, 150, Abs(azimuth)));

    /// <summary>How many degrees inside the hair line a point of the head lies. In the body's space.</summary>
    public static float Inside(Body body, Vector3 at) =>
        Inside(Vector3.Normalize(body.Head.ToHead(at) - Centre));

    public static float Inside(Vector3 direction) =>
        Elevation(direction) - HairLine(Azimuth(direction));

    public static float Azimuth(Vector3 direction) => Atan2(direction.X, direction.Z) * 180 / PI;

    public static float Elevation(Vector3 direction) => Asin(direction.Y) * 180 / PI;
}
