using System.Numerics;
using static System.MathF;
using static Bake.Fields;

namespace Bake;

/// <summary>Hair that leaves a parting, lies over the head to the height of the ears, and falls. Lengths in metres.</summary>
public sealed record FallingHair
{
    /// <summary>How far the parting lies to the figure's left.</summary>
    public float Part { get; init; }

    /// <summary>Height of the tips in head space, before the ears and behind.</summary>
    public float Front { get; init; } = 1.36f;
    public float Back { get; init; } = 1.34f;
    public float Volume { get; init; } = 0.020f;

    /// <summary>Waves across the strand, and how many radians of them go on a metre.</summary>
    public float Wave { get; init; }
    public float Turns { get; init; } = 40;

    /// <summary>Corkscrew curls of this radius, wound by <see cref="Turns"/>.</summary>
    public float Spiral { get; init; }

    /// <summary>How far the tips turn outwards (or, below 0, inwards).</summary>
    public float Flip { get; init; }
    public float Width { get; init; } = 0.019f;
    public int Locks { get; init; } = 17;
    public int Under { get; init; } = 5;
    public int Rows { get; init; } = 18;

    /// <summary>Where the first locks leave the face.</summary>
    public float Face { get; init; } = 60;

    /// <summary>The sides, 1 for the left, whose hair is put behind ear and shoulder: there an earring shows.</summary>
    public int[] Tucked { get; init; } = [];

    bool IsLong => Front < 1.5f;

    public void Grow(HairMesh hair)
    {
        HairCap.Grow(hair);
        Crown(hair);
        for (var under = 1; under >= 0; under--)
            foreach (var side in (int[])[1, -1])
            {
                var count = under == 1 ? Under : Locks;
                for (var i = 0; i < count; i++)
                    Add(hair, side, (i + 0.7f * under) / (count - 0.4f), under == 1, i);
            }
    }

    /// <summary>One smooth surface from the parting to the ears and round the back, out of which the locks come.</summary>
    void Crown(HairMesh hair)
    {
        const int half = 13;
        var rows = Spiral > 0 ? 11 : 14; // corkscrews cost enough
        var points = new Vector3[2 * half - 1, rows];
        for (var i = 0; i < 2 * half - 1; i++)
        for (var j = 0; j < rows; j++)
        {
            float u = 1 - Abs(i - half + 1) / (half - 1f),
                t = j / (rows - 1f),
                // a little relief, as of combed strands
                own = 0.5f + 0.35f * Sin(i * 2.1f) * Step(0, 0.3f, 1 - u);
            Vector3 At(int side) => OverHead(hair, side, u, t, own, 0.002f);
            points[i, j] = i == half - 1 ? (At(1) + At(-1)) / 2 : At(i < half ? 1 : -1);
        }
        hair.Sheet(points, 4, 0.13f, 0.62f, 0.97f);
    }

    /// <summary>The way of the strand <paramref name="u"/> (0: beside the face, 1: behind) from the parting to the height of the ears.</summary>
    Vector3 OverHead(HairMesh hair, int side, float u, float t, float own, float beyond)
    {
        var tucked = Tucked.Contains(side);
        var alongPart = Mix(30, 120, Min(1, u / 0.60f)) * PI / 180;
        var offset = Part * (1 - 0.8f * Step(0.3f, 0.8f, u));
        var root = Vector3.Normalize(
            new Vector3(offset * 8 - side * beyond, Sin(alongPart), Cos(alongPart))
        );
        var ear = Scalp.Direction(
            side * Mix(tucked ? 124 : Face, 179, Pow(u, 0.90f)),
            Mix(tucked ? -20 : -4, -16, Step(0, 0.5f, u))
        );
        var close = tucked ? 0.6f * Step(0.6f, 0, u) * Step(0.3f, 0.85f, t) : 0;
        // tucked hair arches over the ear
        var arch = tucked
            ? 0.36f * Step(0.45f, 0, u) * Step(0.3f, 0.72f, t) * Step(1.05f, 0.8f, t)
            : 0;
        var at = hair.Scalp.Dome(
            Vector3.Normalize(Scalp.Between(root, ear, t) + new Vector3(0, arch, -arch * 0.3f)),
            0.0030f + 0.004f * Step(0, 0.15f, t),
            Step(0, 0.50f, t),
            Volume * (u < 0.06f ? 0.8f : 1) * (1 - close) + (own - 0.5f) * 0.005f * t
        );
        if (u < 0.26f && !tucked)
            at.Z += 0.006f * t * t;
        return at;
    }

    void Add(HairMesh hair, int side, float u, bool under, int number)
    {
        float own = hair.Random(),
            other = hair.Random();
        var tucked = Tucked.Contains(side);
        var front = u < 0.26f && !tucked;
        // the locks beside the face are seen from close by, those behind hardly ever
        var rows = (int)(
            Rows * (under ? 0.6f : Mix(tucked ? 0.8f : 1.2f, 0.70f, Step(0.15f, 0.55f, u)))
        );
        var overHead = rows * (IsLong && Spiral == 0 ? 40 : 52) / 100;
        if (tucked) // the way round the ear is longer
            (rows, overHead) = (rows + 1, overHead + 2);
        // only the lock beside the face begins at the parting
        float begin =
            under ? 0.70f
            : number == 0 ? 0
            : 0.34f + 0.16f * other;
        var path = new Vector3[rows];
        for (var j = 0; j <= overHead; j++)
        {
            var t = Mix(begin, 1, j / (float)overHead);
            path[j] = OverHead(hair, side, u, t, own, 0.045f);
            var away = Vector3.Normalize(path[j] - Scalp.Centre);
            path[j] +=
                away * (under ? -0.0105f : Mix(-0.002f, 0.0025f, Step(begin, begin + 0.3f, t)));
        }

        var tip =
            Mix(Front, Back, Step(0, 0.55f, u))
            + (own - 0.5f) * (IsLong ? 0.045f : 0.014f)
            + (
                under
                    ? Spiral > 0
                        ? 0.045f
                        : 0.012f
                    : 0
            );
        for (var j = overHead + 1; j < rows; j++)
            path[j] = Falling(
                path[overHead],
                side,
                u,
                front,
                tip,
                other,
                (j - overHead) / (float)(rows - 1 - overHead)
            );
        if (IsLong)
            hair.Settle(path, under ? 0.011f : 0.020f, overHead);
        Smooth(path);
        Curl(path, side, u, own);
        Func<float, float>? shade = null;
        if (Spiral > 0 && !under && !hair.Coarse)
            (path, shade) = Coil(path, overHead, side, own, other, u < 0.3f ? 8 : 7);

        var width =
            Width
            * (
                under ? 1.7f
                : Spiral > 0 ? Mix(1.25f, 1, Step(0.1f, 0.4f, u))
                : u < 0.05f ? 0.75f
                : 1
            )
            * Mix(0.85f, 1.15f, other);
        hair.Add(
            new(
                path,
                t =>
                    width
                    * (0.55f + 0.45f * Step(0, 0.3f, t))
                    * (1 - (IsLong ? 0.72f : 0.35f) * Pow(t, 4.5f))
            )
            {
                Arch = 0.0055f,
                Flat = under || Spiral > 0 && u > 0.3f,
                Light = under ? 0.62f : 1,
                Shade = shade,
                Root = number == 0 ? 0.07f : 0.02f,
                Tip = under ? 0.93f : 0.975f,
                Twist =
                    front && IsLong && Spiral == 0 ? (number % 2 == 0 ? 1.1f : -0.5f) * side : 0,
            }
        );
    }

    Vector3 Falling(Vector3 from, int side, float u, bool front, float tip, float own, float t)
    {
        float y = Mix(from.Y, tip, t),
            drop = from.Y - y;
        var away = new Vector2(from.X, from.Z + 0.006f);
        var far = away.Length();
        away /= far;
        far +=
            Flip * t * t
            + (own - 0.5f) * 0.012f * Step(0, 0.07f, drop)
            - Step(0, 0.12f, drop) * (IsLong ? 0.006f : 0.010f);
        var at = new Vector3(away.X * far, y, away.Y * far - 0.006f);
        if (!IsLong)
            return at;
        if (front)
        {
            // over the collar bone and down the chest
            at.Z += Mix(0.024f, 0.056f, u / 0.26f) * Step(0.05f, 0.19f, drop);
            at.X +=
                side
                * (
                    0.012f * Sin(PI * Math.Clamp(drop / 0.20f, 0, 1))
                    - 0.022f * (1 - u / 0.26f) * Step(0.10f, 0.30f, drop)
                );
        }
        else
        {
            at.Z -= 0.050f * Step(0.06f, 0.19f, drop) * Step(0.60f, 0.26f, u);
            at.X *= 1 - 0.16f * Step(0.10f, 0.30f, drop) * Step(0.8f, 0.3f, u);
        }
        return at;
    }

    /// <summary>Rounds the bend between head and fall.</summary>
    static void Smooth(Vector3[] path)
    {
        for (var round = 0; round < 3; round++)
        {
            var before = (Vector3[])path.Clone();
            for (var j = 2; j < path.Length - 1; j++)
                path[j] = Vector3.Lerp(before[j], (before[j - 1] + before[j + 1]) / 2, 0.5f);
        }
    }

    /// <summary>Winds a lock round its own path from the height of the ears on; what lies inside is darker.</summary>
    (Vector3[] Path, Func<float, float> Shade) Coil(
        Vector3[] axis,
        int from,
        int side,
        float own,
        float other,
        float perTurn
    )
    {
        // they begin at different heights
        from = Math.Max(1, from - 1 - (int)(own * 4));
        float turning = Turns * Mix(0.88f, 1.14f, other),
            fall = 0;
        for (var j = from + 1; j < axis.Length; j++)
            fall += Vector3.Distance(axis[j], axis[j - 1]);
        // hardly wound, it still bends as it falls
        var rows = Math.Max(axis.Length - from, (int)(fall * turning / Tau * perTurn));
        float Turn(float t) => own * Tau + side * t * fall * turning;
        var path = new Vector3[from + rows + 1];
        axis.AsSpan(0, from).CopyTo(path);
        for (var j = 0; j <= rows; j++)
        {
            float t = j / (float)rows,
                f = from + t * (axis.Length - 1 - from);
            var i = Math.Min(axis.Length - 2, (int)f);
            Vector3 at = Vector3.Lerp(axis[i], axis[i + 1], f - i),
                down = Vector3.Normalize(axis[i + 1] - axis[i]),
                across = Vector3.Normalize(Vector3.Cross(HairMesh.Outwards(at), down)),
                away = Vector3.Cross(down, across);
            var (sin, cos) = SinCos(Turn(t));
            path[from + j] =
                at
                + (away * (cos + 0.3f) + across * sin)
                    * (Spiral * Step(-0.05f, 0.35f, t) * (1 - 0.3f * t * t));
        }
        return (
            path,
            t =>
            {
                var hanging = (t * (path.Length - 1) - from) / rows;
                return hanging < 0
                    ? 1
                    : Mix(1, 0.72f + 0.28f * Cos(Turn(hanging)), Step(0, 0.2f, hanging));
            }
        );
    }

    /// <summary>Waves come last, so that settling does not iron them out. Neighbours swing almost together, or they would cross.</summary>
    void Curl(Vector3[] path, int side, float u, float own)
    {
        float length = 0;
        if (Wave <= 0)
            return;
        for (var j = 1; j < path.Length; j++)
        {
            length += Vector3.Distance(path[j], path[j - 1]);
            // a lock with few corners would zigzag
            var grown =
                Wave * Step(0.09f, 0.22f, length) * Pow(Min(1, path.Length / (float)Rows), 1.6f);
            if (grown <= 0)
                continue;
            var away = Vector3.Normalize(HairMesh.Outwards(path[j]));
            var across = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, away));
            var (sin, cos) = SinCos(length * Turns + own * 0.5f + u * 3.4f);
            path[j] += away * (grown * sin) + across * (side * grown * 0.8f * cos);
        }
    }
}
