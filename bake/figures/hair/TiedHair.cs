using System.Numerics;
using static System.MathF;
using static Bake.Fields;

namespace Bake;

/// <summary>Hair drawn back from the whole hair line to a knot, and what hangs from it.</summary>
public static class TiedHair
{
    /// <summary>Smooth noise, so that neighbouring strands lie at nearly the same height.</summary>
    static float Noise(float x)
    {
        float i = Floor(x);
        float Hash(float n)
        {
            n = Sin(n * 127.1f + 11.7f) * 43758.547f;
            return n - Floor(n);
        }
        return Mix(Hash(i), Hash(i + 1), Step(0, 1, x - i));
    }

    public static void DrawBack(HairMesh hair, Vector3 knot, float volume)
    {
        // those from the forehead spread over the crown, and make the outline
        float[] azimuths =
        [
            .. Scalp
                .Round.Zip(Scalp.Round[1..])
                .SelectMany(pair =>
                    Abs(pair.First) + Abs(pair.Second) < 145
                        ? (float[])[pair.First, (pair.First + pair.Second) / 2]
                        : [pair.First]
                ),
            180,
        ];
        int strands = azimuths.Length;
        // down to the nape the way is longer, and bends on the crown
        int rows = knot.Y < 0 ? 15 : 12;
        var points = new Vector3[strands, rows];
        for (int i = 0; i < strands; i++)
        {
            float azimuth = azimuths[i];
            var root = Scalp.Direction(azimuth, Scalp.HairLine(azimuth));
            float own =
                i == 0 || i == strands - 1
                    ? 0.5f
                    : Noise(Abs(azimuth) * 0.08f + (azimuth > 0 ? 9 : 0));
            for (int j = 0; j < rows; j++)
            {
                float t = j / (rows - 1f);
                var at =
                    knot.Y < 0
                        ? OverCrown(root, knot, azimuth, t)
                        : Scalp.Between(root, knot, t * 0.97f);
                // fullest above the temples, or the head looks like an egg
                float full =
                    0.45f + 0.5f * Max(0, at.Y) + 0.6f * at.X * at.X * Step(-0.1f, 0.55f, at.Y);
                float lift =
                    0.0012f
                    + 0.0022f * Step(0, 0.12f, t)
                    + (volume * full + (own - 0.5f) * 0.005f)
                        * Step(-0.04f, 0.36f, t)
                        * Mix(0.35f, 1, Step(-0.3f, 0.5f, at.Y))
                    + 0.010f * Step(0.8f, 1, t);
                points[i, j] = hair.Scalp.On(at, lift);
            }
        }
        hair.Sheet(points, 3, 0, 0.85f);
    }

    /// <summary>Hair from the forehead goes over the crown, not round the ears, to a knot at the nape.</summary>
    static Vector3 OverCrown(Vector3 root, Vector3 knot, float azimuth, float t)
    {
        float front = 0.5f + 0.5f * Cos(azimuth * PI / 180);
        var middle = Vector3.Normalize(
            Vector3.Normalize(root + knot * 1.02f) + new Vector3(0, 2 * front, -0.6f * front)
        );
        return Scalp.Between(
            Scalp.Between(root, middle, t),
            Scalp.Between(middle, knot, t),
            t * 0.98f
        );
    }

    /// <summary>From the middle of a bundle to its surface.</summary>
    static Vector3 Aside(Func<float, Vector3> curve, float t, float turn)
    {
        var along = Vector3.Normalize(curve(Min(1, t + 0.02f)) - curve(Max(0, t - 0.02f)));
        // no ponytail ever hangs to the side
        var across = Vector3.Normalize(Vector3.UnitX - along * along.X);
        return across * Cos(turn) + Vector3.Cross(along, across) * (Sin(turn) * 0.82f);
    }

    /// <summary>A loose bundle along a curve, in head space.</summary>
    static void Bundle(
        HairMesh hair,
        Func<float, Vector3> curve,
        Func<float, float> radius,
        int strands,
        int rows,
        float twist
    )
    {
        // it bends most where it begins
        float At(int row) => Pow(row / (rows - 1f), 1.4f);
        var points = new Vector3[strands, rows];
        for (int j = 0; j < rows; j++)
        {
            float t = At(j);
            for (int i = 0; i < strands; i++)
            {
                float turn = i / (strands - 1f) * Tau + twist * t;
                float size = radius(t) * (1 + 0.13f * Sin(turn * 5 + 1) * Step(0, 0.2f, t));
                points[i, j] = curve(t) + Aside(curve, t, turn) * size;
            }
        }
        hair.Sheet(points, 2.4f, 0.12f, 0.925f, 1, (i, j) => points[i, j] - curve(At(j)));
    }

    public static void Ponytail(HairMesh hair, Vector3 knot, float length, float thick)
    {
        DrawBack(hair, knot, 0.010f);
        var from = hair.Scalp.On(knot, 0.004f);
        var way = Vector3.Normalize(new Vector3(0, knot.Y * 0.94f, knot.Z * 1.1f));
        hair.Chain = (
            hair.Body.Head.FromHead(from + way * 0.05f),
            hair.Body.Head.FromHead(from + new Vector3(0.01f, -0.16f, -0.10f))
        );
        Vector3 rise = from + way / 8,
            fall = from + new Vector3(0.020f, -0.04f, -0.165f),
            end = from + new Vector3(0.050f, -length, -0.060f);
        Vector3 Curve(float t)
        {
            float s = 1 - t;
            return s * s * s * from
                + 3 * s * s * t * rise
                + 3 * s * t * t * fall
                + t * t * t * end
                + new Vector3(Sin(t * 8), 0, 0.7f * Cos(t * 7)) * (0.016f * t * t);
        }
        float Radius(float t) =>
            thick * Mix(0.30f, 1, Step(0, 0.36f, t)) * (1 - 0.9f * Pow(t, 2.6f));
        Bundle(hair, Curve, Radius, 21, 18, 0.8f);
        Loose(hair, Curve, Radius);
        Band(hair, from + way * 0.010f, way, 0.0165f);
        Wisps(hair);
    }

    /// <summary>Locks that part from a bundle on the side away from the head, each with a tip of its own.</summary>
    static void Loose(HairMesh hair, Func<float, Vector3> curve, Func<float, float> radius)
    {
        const int count = 8;
        for (int i = 0; i < count; i++)
        {
            float begin = hair.Random(0.16f, 0.34f),
                end = hair.Random(0.84f, 1.03f);
            var path = new Vector3[13];
            for (int j = 0; j < path.Length; j++)
            {
                float t = Mix(begin, end, j / (path.Length - 1f));
                path[j] =
                    curve(t)
                    + Aside(curve, t, PI + i * PI / (count - 1))
                        * (
                            radius(t) * Mix(0.90f, 1.04f, Step(begin, begin + 0.2f, t))
                            + 0.016f * t * t * t
                        );
            }
            hair.Add(
                new(path, t => 0.0125f * Step(-0.1f, 0.3f, t) * (1 - 0.9f * t * t * t))
                {
                    Arch = 0.003f,
                    Root = 0.02f,
                    Tip = 0.97f,
                }
            );
        }
    }

    /// <summary>A ring of hair wound round the knot.</summary>
    static void Band(HairMesh hair, Vector3 centre, Vector3 axis, float size)
    {
        const int around = 17,
            across = 7;
        const float thick = 0.0055f;
        var x = Vector3.Normalize(Vector3.Cross(axis, Vector3.UnitX));
        var y = Vector3.Cross(axis, x);
        var points = new Vector3[around, across];
        Vector3 Out(int i) => x * Cos(i / (around - 1f) * Tau) + y * Sin(i / (around - 1f) * Tau);
        for (int i = 0; i < around; i++)
        for (int j = 0; j < across; j++)
        {
            var (sin, cos) = SinCos(j / (across - 1f) * Tau);
            points[i, j] = centre + Out(i) * (size + thick * cos) + axis * (thick * sin);
        }
        hair.Sheet(points, 1, 0.3f, 0.5f, 0.6f, (i, j) => points[i, j] - (centre + Out(i) * size));
    }

    public static void Bun(HairMesh hair, Vector3 knot, float size, float volume)
    {
        DrawBack(hair, knot, volume);
        Ball(hair, knot, size);
        Wisps(hair);
    }

    /// <summary>Hair wound to a ball.</summary>
    public static void Ball(HairMesh hair, Vector3 knot, float size)
    {
        const int strands = 25,
            rows = 14;
        var centre = hair.Scalp.On(knot, size * 0.62f);
        var x = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, knot) + new Vector3(1e-3f, 0, 0));
        var y = Vector3.Cross(knot, x);
        var points = new Vector3[strands, rows];
        for (int i = 0; i < strands; i++)
        for (int j = 0; j < rows; j++)
        {
            float around = i / (strands - 1f) * Tau,
                up = Mix(-1.15f, 1.50f, j / (rows - 1f)),
                wound = around + up * 1.1f,
                radius = size * (1 + 0.06f * Sin(around * 4));
            points[i, j] =
                centre
                + (x * Cos(wound) + y * Sin(wound)) * (Cos(up) * radius)
                + knot * (Sin(up) * radius * 0.80f);
        }
        hair.Sheet(points, 2, 0.12f, 0.80f, 1, (i, j) => points[i, j] - centre);
    }

    /// <summary>Two loose strands at each temple.</summary>
    public static void Wisps(HairMesh hair)
    {
        foreach (
            var (azimuth, length, thick) in ((float, float, float)[])
                [
                    (50, 0.088f, 0.0026f),
                    (-50, 0.100f, 0.0028f),
                    (54, 0.070f, 0.0014f),
                    (-55, 0.062f, 0.0014f),
                ]
        )
            Wisp(hair, azimuth, length, thick);
    }

    static void Wisp(HairMesh hair, float azimuth, float length, float thick)
    {
        int side = Sign(azimuth);
        Vector3 from = hair.Scalp.On(Scalp.Direction(azimuth, Scalp.HairLine(azimuth) + 9), 0.001f),
            // out of the temple, down before the ear, and in again under the cheek
            over = hair.Scalp.On(Scalp.Direction(azimuth + side * 6, -2), 0.016f),
            by = over + new Vector3(side * 0.006f, -0.55f * length, 0.004f),
            to = over + new Vector3(side * -0.010f, -length, 0.012f);
        var path = new Vector3[15];
        for (int j = 0; j < path.Length; j++)
        {
            float t = j / 14f,
                s = 1 - t;
            path[j] = s * s * s * from + 3 * s * s * t * over + 3 * s * t * t * by + t * t * t * to;
        }
        hair.Add(
            new(path, t => thick * (0.4f + 0.6f * Step(0, 0.35f, t)) * (1 - 0.9f * t * t))
            {
                Flat = true,
                Root = 0.02f,
                Tip = 0.97f,
            }
        );
    }

    /// <summary>Parted in the middle from the forehead to the nape, each side combed to a knot behind its ear.</summary>
    public static void PartInTwo(HairMesh hair)
    {
        const int strands = 19,
            rows = 10;
        foreach (int side in (int[])[1, -1])
        {
            Vector3 Combed(float u, float t, float lift)
            {
                float alongPart = Mix(39, 230, Pow(u, 1.15f)) * PI / 180;
                Vector3 root = Vector3.Normalize(
                        new(side * 0.002f, Sin(alongPart), Cos(alongPart))
                    ),
                    // the first strands fall beside the forehead like a curtain before they turn back
                    by = Scalp.Direction(
                        side * Mix(50, 160, u),
                        Mix(4, -46, u * u) + 30 * Sin(PI * u)
                    );
                return hair.Scalp.On(
                    Scalp.Between(
                        Scalp.Between(root, by, t),
                        Scalp.Between(by, Behind(side), t),
                        t
                    ),
                    0.002f
                        + 0.017f
                            * Mix(1, 0.04f, Step(0.6f, 1, u))
                            * Step(0, 0.35f, t)
                            * Mix(1, 0.5f, Step(0.6f, 1, t))
                        + lift * Step(0, 0.2f, t)
                );
            }
            var points = new Vector3[strands, rows];
            for (int i = 0; i < strands; i++)
            for (int j = 0; j < rows; j++)
                points[i, j] = Combed(i / (strands - 1f), j / (rows - 1f), 0.0011f * Sin(i * 2.2f));
            hair.Sheet(points, 2, 0.13f, 0.80f);
            // its edge beside the face
            var path = new Vector3[rows];
            for (int j = 0; j < rows; j++)
                path[j] = Combed(0.02f, j / (rows - 1f), 0.0012f);
            hair.Add(
                new(path, t => Mix(0.013f, 0.007f, t))
                {
                    Arch = 0.002f,
                    Root = 0.035f,
                    Tip = 0.80f,
                }
            );
        }
        HairCap.Grow(hair);
    }

    static Vector3 Behind(int side) => Scalp.Direction(side * 122, -30);

    /// <summary>Plaits from the nape over the shoulder; side 0 makes one on the left from all of the hair.</summary>
    public static void Braid(HairMesh hair, int side, float end, float thick)
    {
        var knot = side == 0 ? Scalp.Direction(158, -40) : Behind(side);
        if (side == 0)
            DrawBack(hair, knot, 0.013f);
        int mirror = side < 0 ? -1 : 1;
        Vector3 from = hair.Scalp.On(knot, 0.012f),
            shoulder = new(mirror * 0.085f, 1.50f, -0.010f),
            collar = new(mirror * 0.092f, 1.44f, 0.085f),
            tip = new(mirror * 0.078f, end, 0.11f);
        var spine = new Vector3[34];
        for (int i = 0; i < spine.Length; i++)
        {
            float t = i / (spine.Length - 1f),
                s = 1 - t;
            spine[i] =
                s * s * s * from
                + 3 * s * s * t * shoulder
                + 3 * s * t * t * collar
                + t * t * t * tip;
        }
        hair.Settle(spine, 0.026f, 5);
        Plait(hair, spine, thick, fine: side == 0);
        for (int i = 0; i < 6; i++)
        {
            var (sin, cos) = SinCos(i / 6f * Tau);
            var path = new Vector3[6];
            for (int j = 0; j < 6; j++)
            {
                float t = j / 5f,
                    open = 0.010f * Sin(t * 2.4f);
                path[j] =
                    spine[^1] + new Vector3(cos * open, 0.010f - 0.062f * t, sin * open + 0.002f);
            }
            hair.Add(
                new(path, t => 0.0075f * (1 - 0.8f * t * t))
                {
                    Flat = true,
                    Light = 0.95f,
                    Tip = 0.93f,
                }
            );
        }
    }

    /// <summary>Three strands that swing round each other in a figure of eight.</summary>
    static void Plait(HairMesh hair, Vector3[] spine, float thick, bool fine)
    {
        float length = 0;
        for (int i = 1; i < spine.Length; i++)
            length += Vector3.Distance(spine[i], spine[i - 1]);
        // drawn tight where it begins, thinner towards its end
        static float Narrow(float t) => (1 - 0.30f * t) * Mix(0.55f, 1, Step(0, 0.14f, t));
        Vector3 On(float t)
        {
            float f = Math.Clamp(t, 0, 1) * (spine.Length - 1);
            int i = Math.Min(spine.Length - 2, (int)f);
            return Vector3.Lerp(spine[i], spine[i + 1], f - i);
        }
        float Radius(float t) => thick * 0.90f * Narrow(t) * Step(1.02f, 0.93f, t);
        var paths = new Vector3[3][];
        for (int strand = 0; strand < 3; strand++)
        {
            var path = paths[strand] = new Vector3[(int)(length / thick * (fine ? 1.9f : 1.3f))];
            for (int j = 0; j < path.Length; j++)
            {
                float t = j / (path.Length - 1f);
                Vector3 at = On(t),
                    along = Vector3.Normalize(On(t + 0.03f) - On(t - 0.03f)),
                    front = Vector3.Normalize(at - new Vector3(0, at.Y, -0.02f)),
                    across = Vector3.Normalize(Vector3.Cross(front, along)),
                    deep = Vector3.Cross(along, across);
                float turn = strand * Tau / 3 + t * length * 0.62f / thick,
                    swing = thick * 0.8f * Narrow(t);
                path[j] =
                    at + across * (swing * Sin(turn)) + deep * (swing * 0.55f * Sin(2 * turn));
            }
        }
        foreach (var path in paths)
            hair.Tube(
                path,
                Radius,
                fine ? 8 : 6,
                at =>
                    paths
                        .Where(other => other != path)
                        .SelectMany(other =>
                            other.Select(
                                (place, j) =>
                                    Vector3.Distance(place, at) - Radius(j / (other.Length - 1f))
                            )
                        )
                        .Min()
            );
    }
}
