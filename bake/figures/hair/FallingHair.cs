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

    /// <summary>So many places of a way lie above the ears.</summary>
    const int above = 14;

    /// <summary>The locks from here on lie side by side; those before it hang free beside the face.</summary>
    const float Beside = 0.26f;

    public void Grow(HairMesh hair)
    {
        Crown(hair);
        foreach (var side in (int[])[1, -1])
            Behind(hair, side);
        for (var under = 1; under >= 0; under--)
            foreach (var side in (int[])[1, -1])
            {
                var count = under == 1 ? Under : Locks;
                for (var i = 0; i < count; i++)
                {
                    var u = (i + 0.7f * under) / (count - 0.4f);
                    if (u < (Tucked.Contains(side) ? 0.05f : Beside))
                        Free(hair, side, u, under == 1, i);
                }
            }
        HairCap.Grow(hair);
    }

    /// <summary>
    /// The hair behind: locks that share their edges as far as they lie together, and part towards their tips. A dark layer below them
    /// shows between these.
    /// </summary>
    void Behind(HairMesh hair, int side)
    {
        var from = Tucked.Contains(side) ? 0 : Beside - 0.03f;
        var count = (int)Round(Locks * (from > 0 ? 0.66f : 0.56f));
        var ways = new Vector3[2 * count + 1][];
        for (var i = 0; i < ways.Length; i++)
            // one side's last lock lies over the middle
            ways[i] = Way(hair, side, Mix(from, side > 0 ? 1.04f : 1, i / (ways.Length - 1f)));
        var crown = (above - 1f) / (ways[0].Length - 1);
        if (!hair.Coarse)
            Lining(hair, ways, crown);
        for (var i = 0; i < count; i++)
        {
            var turn = hair.Random(0, Tau);
            Vector3[] Wound(int way) => Spiral > 0 ? Wind(ways[way], side, turn) : ways[way];
            hair.Lock(
                Wound(2 * i),
                Wound(2 * i + 1),
                Wound(2 * i + 2),
                crown * hair.Random(0.50f, 0.80f),
                (IsLong ? 0.88f : 0.95f) + (IsLong ? 0.12f : 0.05f) * hair.Random(),
                Spiral > 0 ? 0.82f
                    : IsLong ? 0.60f
                    : 0.18f,
                Spiral > 0 ? 0.006f : 0.001f
            );
        }
    }

    /// <summary>Lets a lock of curls swing about its way, each in a time of its own.</summary>
    Vector3[] Wind(Vector3[] way, int side, float turn)
    {
        var wound = (Vector3[])way.Clone();
        float length = 0;
        for (var j = 1; j < way.Length; j++)
        {
            length += Vector3.Distance(way[j], way[j - 1]);
            var away = Vector3.Normalize(HairMesh.Outwards(way[j]));
            var across = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, away));
            var (sin, cos) = SinCos(turn + length * Turns * 0.6f);
            wound[j] +=
                (away * (sin + 0.6f) + across * (side * cos))
                * (Spiral * 0.7f * Step(0.10f, 0.20f, length));
        }
        return wound;
    }

    /// <summary>What is seen between the locks, and from the front behind the neck.</summary>
    static void Lining(HairMesh hair, Vector3[][] ways, float from)
    {
        const int rows = 9;
        var points = new Vector3[ways.Length / 2 + 1, rows];
        for (var i = 0; i <= ways.Length / 2; i++)
        for (var j = 0; j < rows; j++)
        {
            var at = HairMesh.Along(
                ways[2 * i],
                Mix(from, i % 2 == 0 ? 0.91f : 0.86f, j / (rows - 1f))
            );
            points[i, j] = at - Vector3.Normalize(HairMesh.Outwards(at)) * 0.009f;
        }
        hair.Sheet(points, 2, 0.13f, 0.86f, 0.62f);
    }

    /// <summary>A strand's whole way from the parting to the lowest tip.</summary>
    Vector3[] Way(HairMesh hair, int side, float u)
    {
        var path = new Vector3[
            above
                + (
                    Spiral > 0 ? 40
                    : IsLong ? 24
                    : 12
                )
        ];
        for (var j = 0; j < above; j++)
        {
            path[j] = OverHead(hair, side, u, j / (above - 1f), 0.5f, 0.002f);
            path[j] +=
                Vector3.Normalize(path[j] - Scalp.Centre)
                * (0.0025f * Step(0.2f, 0.5f, j / (above - 1f)));
        }
        var tip = Mix(Front, Back, Step(0, 0.55f, u)) - (IsLong ? 0.02f : 0.005f);
        for (var j = above; j < path.Length; j++)
            path[j] = Falling(
                path[above - 1],
                side,
                u,
                false,
                tip,
                0.5f,
                (j - above + 1f) / (path.Length - above)
            );
        if (IsLong)
            hair.Settle(path, 0.020f, above);
        Smooth(path);
        Curl(path, side, u, 0.5f);
        return path;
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
            var at = i == half - 1 ? (At(1) + At(-1)) / 2 : At(i < half ? 1 : -1);
            // its end goes in among the locks
            points[i, j] = at - Vector3.Normalize(at - Scalp.Centre) * (0.008f * Step(0.8f, 1, t));
        }
        // without soft tips: locks below it are drawn later
        hair.Sheet(points, 4, 0.13f, 0.86f, 0.97f);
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
            // the parting closes towards the crown, where all strands begin
            Max(Step(0, 0.50f, t), Step(0.35f, 0.62f, u)),
            Volume * (u < 0.06f ? 0.8f : 1) * (1 - close) + (own - 0.5f) * 0.005f * t
        );
        if (u < 0.26f && !tucked)
            at.Z += 0.006f * t * t;
        return at;
    }

    /// <summary>A lock that hangs free beside the face.</summary>
    void Free(HairMesh hair, int side, float u, bool under, int number)
    {
        float own = hair.Random(),
            other = hair.Random();
        var tucked = Tucked.Contains(side);
        // it is seen from close by
        var rows = (int)(
            Rows
            * (
                under ? 0.6f
                : tucked ? 0.8f
                : 1.2f
            )
        );
        var overHead = rows * (IsLong && Spiral == 0 ? 40 : 52) / 100;
        if (tucked) // the way round the ear is longer
            (rows, overHead) = (rows + 1, overHead + 2);
        // only the lock beside the face begins at the parting
        float begin =
            under ? 0.45f
            : number == 0 ? 0
            : 0.08f + 0.10f * other;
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
            + (under ? 0.012f : 0);
        for (var j = overHead + 1; j < rows; j++)
            path[j] = Falling(
                path[overHead],
                side,
                u,
                !tucked,
                tip,
                other,
                (j - overHead) / (float)(rows - 1 - overHead)
            );
        if (IsLong)
            hair.Settle(path, under ? 0.011f : 0.020f, overHead);
        Smooth(path);
        Curl(path, side, u, own);
        if (Spiral > 0)
        {
            Ringlet(hair, path[(overHead - 1)..], side, own, other);
            if (number > 0)
                return;
            path = path[..(overHead + 2)];
        }

        var width =
            Width
            * (
                under ? 1.7f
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
                Flat = under,
                Light = under ? 0.76f : 1,
                // below others nothing must fade: what lies behind it is drawn later
                Root =
                    under ? 0.13f
                    : number == 0 ? 0.07f
                    : 0.02f,
                Tip = under ? 0.86f : 0.975f,
                // the last one closes the gap to the hair behind
                Twist =
                    !tucked && !under && IsLong && u < 0.16f
                        ? (number % 2 == 0 ? 1.1f : -0.5f) * side
                        : 0,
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
            - Step(0, 0.12f, drop) * (IsLong ? 0.006f : Mix(0.010f, 0.026f, Step(0.4f, 0.9f, u)));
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
            at.X *= 1 - 0.10f * Step(0, 0.10f, drop) - 0.16f * Step(0.12f, 0.34f, drop);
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

    /// <summary>A corkscrew curl: a round lock wound about a way. What lies inside is dark.</summary>
    void Ringlet(HairMesh hair, Vector3[] axis, int side, float own, float other)
    {
        float turning = Turns * Mix(0.88f, 1.14f, other),
            fall = 0;
        for (var j = 1; j < axis.Length; j++)
            fall += Vector3.Distance(axis[j], axis[j - 1]);
        var path = new Vector3[Math.Max(8, (int)(fall * turning / Tau * 6))];
        var middle = new Vector3[path.Length];
        for (var j = 0; j < path.Length; j++)
        {
            var t = j / (path.Length - 1f);
            Vector3 at = middle[j] = HairMesh.Along(axis, t),
                down = Vector3.Normalize(
                    HairMesh.Along(axis, t + 0.05f) - HairMesh.Along(axis, t - 0.05f)
                ),
                across = Vector3.Normalize(Vector3.Cross(HairMesh.Outwards(at), down)),
                away = Vector3.Cross(down, across);
            var (sin, cos) = SinCos(own * Tau + side * t * fall * turning);
            path[j] =
                at
                + (away * cos + across * sin)
                    * (0.7f * Spiral * Step(-0.05f, 0.25f, t) * (1 - 0.3f * t * t));
        }
        hair.Tube(
            path,
            t => 0.62f * Width * Step(-0.12f, 0.15f, t) * (1 - 0.8f * Pow(t, 5)),
            5,
            at => 0.75f * middle.Min(place => Vector3.Distance(place, at)) - 0.0025f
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
            path[j] +=
                away * (grown * sin) + across * (side * grown * 0.8f * cos * Step(1, 0.75f, u));
        }
    }
}
