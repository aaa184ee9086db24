using System.Numerics;
using static System.MathF;
using static Bake.Fields;

namespace Bake;

/// <summary>Hair that leaves a parting, lies over the head and falls: a closed volume, locks that break it up, and loose strands. Lengths in metres.</summary>
public sealed record FlowingHair
{
    public float Part { get; init; }
    public float Front { get; init; } = 1.36f;
    public float Back { get; init; } = 1.34f;
    public float Volume { get; init; } = 0.020f;
    public float Wave { get; init; }
    public float Turns { get; init; } = 40;

    /// <summary>Curls in place of waves: as wide, but each turns at a height of its own.</summary>
    public float Spiral { get; init; }
    public float Flip { get; init; }
    public float Face { get; init; } = 60;
    public int[] Tucked { get; init; } = [];

    /// <summary>A fringe lies over the parting's begin.</summary>
    public bool Fringed { get; init; }

    /// <summary>Smooth hair that lies on the chest. All of one length and light, it would be a ribbon.</summary>
    bool IsStraight => LiesBefore && !IsWavy;

    bool IsWavy => Max(Wave, Spiral) > 5e-3f;

    const int Guides = 15,
        Above = 18;

    bool IsLong => Front < 1.5f;

    /// <summary>Only hair that is long enough lies before the shoulder. The ends of other hair would stand off on both sides of it.</summary>
    bool LiesBefore => Front < 1.38f;

    /// <summary>0 for a blunt cut above the shoulders, 1 for tips that thin out over the chest.</summary>
    float Tips => Step(1.50f, 1.42f, Front);

    bool IsBlunt => Tips <= 0.3f;

    public void Grow(HairMesh hair)
    {
        hair.Volume = Volume;
        hair.Full = Fringed ? 0.3f : 0; // no parting flattens its top
        Layers(hair, Ways(hair));
        HairCap.Grow(hair, Tucked, Fringed ? null : Begins);
        if (!Tucked.Contains(1))
            hair.Over.Add(Bone.EarL);
        if (!Tucked.Contains(-1))
            hair.Over.Add(Bone.EarR);
    }

    Flow Ways(HairMesh hair) =>
        new([.. Half(hair, 1), .. Half(hair, -1).Reverse().Skip(1)], calm: IsLong ? 2 : 0);

    /// <summary>From 0 beside the face to 1 behind, on both sides of the head.</summary>
    static float Aside(float g) => 1 - Abs(2 * g - 1);

    /// <summary>Locks beside the face are narrower than those behind.</summary>
    float Finer(float x)
    {
        float u = Pow(Aside(x), IsWavy ? 1.5f : 1.3f);
        return x < 0.5f ? u / 2 : 1 - u / 2;
    }

    /// <summary>Roots are dark where the hair parts, until the line ends at the crown.</summary>
    float Root(float g, float t) =>
        Fringed ? 1 : Mix(0.78f, 1, Max(Step(0, 0.20f, t), Step(0.35f, 0.60f, Aside(g))));

    /// <summary>Over a free ear hair stands off the head: between single hairs one would see what lies behind her.</summary>
    bool OverEar(float g) => Tucked.Contains(g < 0.5f ? 1 : -1);

    /// <summary>Single hairs begin it at the parting and along the forehead.</summary>
    float Begin(float g, float t)
    {
        float parting = Fringed ? 1 : Locks.FromParting(t + Step(0.3f, 0.5f, Aside(g))),
            free = OverEar(g) ? Mix(0.15f, 0.8f, Step(0.25f, 0.4f, t)) : 0.15f;
        return Min(parting, Mix(free, 1, Step(-0.03f, 0.025f, Aside(g))));
    }

    void Layers(HairMesh hair, Flow flow)
    {
        // so much of the way the ends take to thin out
        float ends = Mix(0.014f, LiesBefore ? 0.09f : 0.045f, Tips);
        var locks = new Locks
        {
            Count = IsLong ? 18 : 22,
            Mirrored = true,
            Look = (g, t) =>
                (
                    Root(g, t)
                        * Mix(0.90f, 1, Step(0.3f, 0.9f, t))
                        * Mix(1, Mix(0.80f, 1, Tips), Step(0.85f, 1, t))
                        * (Spiral > 0 ? Hollow(flow, g, t) : 1),
                    Step(1, 1 - ends, t) * Begin(g, t)
                ),
            Rooted = 6,
            High = IsLong ? 0.0030f : 0.0022f,
            Seams = IsStraight ? 0.70f : 0.80f,
            Relief = IsStraight ? 1.4f : 0.65f,
            Pointed = Mix(0.20f, 0.30f, Tips),
            Overlap = IsBlunt ? 0 : 0.2f,
            Parted =
                IsBlunt ? ends
                : LiesBefore ? 0.20f
                : 0.09f,
            Uneven = Mix(0.003f, LiesBefore ? 0.030f : 0.015f, Tips),
            Ends = ends,
            Lining = () => Line(hair, flow, IsBlunt ? 1 - 0.3f * ends : 0.97f),
            Spread = Finer,
            Crown = 0.20f,
            Smooth = 0.18f,
            Rows = 60,
            Error = 0.0004f,
            Most = (Fringed ? 1900 : 2700) + (IsWavy ? 250 : 0),
        };
        // few and thick, they turn as volumes; narrow ones would be creased paper
        if (IsWavy)
            locks = locks with
            {
                Count = 10,
                Half = 2,
                Crown = 0.26f,
                Outline = 0.55f,
                High = Spiral > 0 ? 0.011f : 0.007f,
                Seams = 0.72f,
                Relief = 0.9f,
                Pointed = 0.25f,
                Parted = IsBlunt ? ends : 0.08f,
                Smooth = 0.24f,
                // calm, and deep enough to stay inside of every turn
                Lining = () =>
                    Line(
                        hair,
                        (this with { Spiral = 0, Wave = 0 }).Ways(hair),
                        IsBlunt ? 1 - 0.3f * ends : 0.92f,
                        Max(Wave, Spiral)
                    ),
            };
        locks.Grow(hair, flow);
    }

    /// <summary>Less light reaches the inner side of a turn.</summary>
    static float Hollow(Flow flow, float g, float t)
    {
        const float near = 0.06f;
        var beside = (flow.At(g, t - near) + flow.At(g, t + near)) / 2;
        float deep = Vector3.Dot(beside - flow.At(g, t), flow.Normal(g, t));
        return Mix(1, 0.75f, Step(-0.002f, 0.008f, deep));
    }

    /// <summary>
    /// Dark hair between the locks, and from the front behind the neck. From behind and aside, one sees the far inside of a blunt cut below its near
    /// end: so there it reaches down to the tips, and takes its light as those at the nape do. Else it would be a dark step.
    /// </summary>
    /// <param name="deep">So much further inside it lies.</param>
    void Line(HairMesh hair, Flow flow, float end, float deep = 0)
    {
        // a white collar would shine through long hair beside the face too
        float aside =
            IsBlunt ? 0.025f
            : deep > 0 ? 0.08f
            : Mix(0.12f, 0.04f, Tips);
        flow.Volume(
            hair,
            Flow.Evenly(19, aside, 1 - aside),
            Flow.Evenly(11, 0.25f, end),
            4,
            (g, t) =>
                (
                    deep > 0 && !IsBlunt ? 0.62f : 0.76f,
                    IsBlunt ? 1
                    // on the shoulder it lies another way than waves do, and would look out beside them
                    : deep > 0
                        ? Step(0.92f, 0.78f, t)
                            * Max(Step(0.08f, 0.25f, Aside(g)), Step(0.80f, 0.60f, t))
                    : Step(1, 0.88f, t)
                ),
            // it bends round the shoulder in other corners than the locks, and must not come through them
            Mix(-0.0045f, -0.010f, Tips) - 0.8f * deep,
            0.0016f,
            IsBlunt ? 0.2f : 1,
            IsBlunt
                ? (Vector3.Normalize(new(0, -0.7f, -1)), Vector3.Normalize(new(0, -1, 0.7f)))
                : null
        );
    }

    /// <summary>The ways on one side, from the face to the middle behind.</summary>
    IEnumerable<Vector3[]> Half(HairMesh hair, int side)
    {
        float passed = Passed(side);
        return Flow.Evenly(Guides).Select(u => Way(hair, side, u, passed));
    }

    Vector3[] Way(HairMesh hair, int side, float u, float passed)
    {
        bool tucked = Tucked.Contains(side);
        var path = new List<Vector3>();
        for (int j = 0; j < Above; j++)
            path.Add(OverHead(hair, side, u, j / (Above - 1f), tucked, passed));
        var end = path[^1];
        float tip = Mix(tucked ? (Front + Back) / 2 : Front, Back, Step(0, 0.55f, u));
        if (IsStraight && !tucked)
            tip += 0.08f * Pow(1 - Min(1, u / 0.16f), 1.5f);
        int fall = IsLong ? 24 : 12;
        for (int j = 1; j <= fall; j++)
            path.Add(Falling(end, side, u, tucked, tip, j / (float)fall));
        var way = path.ToArray();
        if (IsLong)
            hair.Settle(way, 0.030f, Above);
        HairMesh.Smooth(way, 3);
        hair.Beside(way, Above - 3, 0.0035f);
        Curl(way, side, u);
        if (IsWavy)
            hair.Outside(way, Above - 3, 0.0030f);
        return way;
    }

    /// <summary>The lowest way at the side of the head, along the hair line.</summary>
    Vector3 Border(int side, float t, bool tucked) =>
        tucked
            ? Scalp.OverEar(side, t, close: true)
            : Scalp.Along(side, t, (0, 27.5f), (20, 24.5f), (34, 18), (46, 8), Leaves(tucked));

    /// <summary>Where the lowest hair leaves the head.</summary>
    (float Azimuth, float Elevation) Leaves(bool tucked) =>
        tucked ? Scalp.BelowEar(close: true) : (Face, -8);

    /// <summary>The azimuth at which the parting begins.</summary>
    float Begins => Scalp.Azimuth(Parting(0, Part * 8));

    /// <summary>The share of the way along the hair line that lies on the other side of the parting.</summary>
    float Passed(int side) =>
        Flow.Evenly(60, 0, 0.6f)
            .FirstOrDefault(
                t => side * Scalp.Azimuth(Border(side, t, Tucked.Contains(side))) >= side * Begins,
                0.6f
            );

    /// <summary>A place on the parting, from 0 at the forehead, or where a fringe begins, to the crown, or beside it.</summary>
    Vector3 Parting(float u, float aside)
    {
        // it does not stop at once, or the hair behind would begin in a crease
        float x = u / 0.55f,
            far = x < 0.6f ? x : 1 - Pow(Max(0, 1.4f - x), 2) / 1.6f;
        var along = Scalp.Direction(0, Mix(Fringed ? 74 : 27.5f, 106, far));
        return Vector3.Normalize(along with { X = aside });
    }

    Vector3 OverHead(HairMesh hair, int side, float u, float t, bool tucked, float passed)
    {
        float offset = Part * (1 - Step(0.25f, 0.8f, u));
        var root = Parting(u, offset * 8);
        var (azimuth, elevation) = Leaves(tucked);
        var ear = Scalp.Direction(
            side * Mix(azimuth, 180, Pow(u, 0.9f)),
            Mix(elevation, -18, Step(0, 0.5f, u))
        );
        var border = Border(side, Mix(passed, 1, t), tucked);
        // the border begins at the parting, wherever that lies. Beside a fringe it falls with that from the crown
        float begun = Step(0, Fringed && !tucked ? 0.8f : 0.35f, t);
        border = Vector3.Normalize(Vector3.Lerp(root, border, begun));
        var way = Vector3.Normalize(
            Vector3.Lerp(Scalp.Between(root, ear, t), border, 1 - Step(0, 0.34f, u))
        );
        float valley = Fringed
                ? 1
                : Max(1 - Pow(1 - Min(1, t / 0.36f), 1.8f), 0.62f * Step(0.24f, 0.55f, u)),
            rim = 1 - Pow(1 - Min(1, u / (Fringed ? 0.40f : 0.24f)), 2),
            loose = (tucked ? 0.7f : 0.5f * Step(0, 0.3f, u)) * Step(tucked ? 0.86f : 0.45f, 1, t);
        // it lies closer where it is combed over the ear
        if (tucked)
            rim = Mix(rim, Step(0, 0.20f, u), Step(0.25f, 0.65f, t));
        return hair.Dome(
            way,
            0.0007f
                // between its few corners the skin would come through
                + 0.0012f * Step(0, 0.06f, t)
                + 0.0035f * Step(0, 0.2f, Min(t, u * 2))
                + 0.017f * Step(0.45f, 0.80f, t) * Step(1.1f, 0.9f, t) * (tucked ? 1 - rim : 0),
            valley * Max(rim, loose),
            Volume
        );
    }

    /// <summary>Down from the height of the ears, in the round of a clean outline.</summary>
    Vector3 Falling(Vector3 from, int side, float u, bool tucked, float tip, float t)
    {
        float y = Mix(from.Y, tip, t),
            drop = from.Y - y,
            back = tucked || LiesBefore ? 0 : CombedBack(u, drop);
        var start = new Vector2(from.X, from.Z + 0.010f);
        var (sin, cos) = SinCos(Atan2(start.X, start.Y) + side * back);
        var away = new Vector2(sin, cos);
        float first = start.Length(),
            round = 1 / (away / new Vector2(0.070f + Volume, 0.094f + Volume)).Length(),
            far = Mix(first, round * (tucked ? Behind(u) : 1), Step(0, 0.035f, drop));
        far -= Step(0, 0.13f, drop) * Mix(0.004f, 0.028f, Step(0.45f, 0.95f, u));
        // a blunt cut bends most at its end
        far += Flip * Pow(t, Mix(3, 2, Tips));
        // beside the face it turns in to the cheek, and hides the ear
        float corner = Pow(1 - Min(1, u / 0.24f), 1.4f),
            beside = tucked ? 0 : corner,
            blunt = 1 - Tips;
        float closer =
            Spiral > 0 ? 0.009f
            : IsLong || IsWavy ? 0.019f
            : 0.003f;
        far -=
            (0.027f + closer * Step(0.11f, 0.065f, drop))
            * beside
            * Step(0, 0.022f, drop)
            * (1 - 0.3f * back);
        // there a blunt cut follows the jaw, and has a round corner
        var at = new Vector3(
            away.X * far,
            y + 0.012f * blunt * corner * corner * t * t,
            away.Y * far - 0.010f
        );
        if (!LiesBefore)
            return at;
        // over the shoulder, or behind it
        float front = tucked ? 0 : Step(0.29f, 0.21f, u),
            behind = 0.045f * Step(0.75f, 0.3f, u),
            late = Step(0.08f, 0.20f, drop);
        at.Z += Mix(-behind, 0.045f, front) * late;
        // from the front it would be an edge, if it did not spread over the collarbone
        at.X -= side * front * Mix(0.018f, 0.040f, corner) * Step(0.08f, 0.30f, drop);
        return at;
    }

    /// <summary>
    /// So far round the head, in radians, hair beside the face goes back to the neck below the ear: who looks from the other side would see a
    /// beard under her chin.
    /// </summary>
    float CombedBack(float u, float drop)
    {
        float further = IsLong ? Tips : 1; // blunt ends that just touch the shoulder would fold on it
        return (0.57f * Step(0.045f, 0.115f, drop) + 0.32f * further * Step(0.08f, 0.17f, drop))
            * Step(1, 0, u);
    }

    /// <summary>Hair from behind the ear fills the round of a short cut from within; long hair hangs clear of the neck.</summary>
    float Behind(float u) =>
        IsLong ? 1.03f - 0.07f * Step(0, 0.5f, u) : Mix(0.84f, 1, Step(0, 0.25f, u));

    /// <summary>Waves begin at the height of the ears, with a swing outwards; curls a little higher, and they hang calmer beside the face.</summary>
    void Curl(Vector3[] path, int side, float u)
    {
        bool curls = Spiral > 0;
        // beside the face they hang calmer, or the ear would look out
        float size = Mix(curls ? 0.2f : 0.35f, 1, Step(0, 0.18f, u)) * (curls ? Spiral : Wave),
            start = (curls ? 8 : 3.4f) * u,
            higher = curls ? 0.02f : 0,
            length = 0;
        if (size <= 0)
            return;
        for (int j = 1; j < Above; j++)
            length -= Vector3.Distance(path[j], path[j - 1]);
        for (int j = 1; j < path.Length; j++)
        {
            length += Vector3.Distance(path[j], path[j - 1]);
            float down = j / (path.Length - 1f),
                grown =
                    size
                    * Step(-0.05f, 0.07f, length + higher)
                    * Mix(1, 0.35f, Step(0.78f, 1, down));
            if (grown <= 0)
                continue;
            var away = Vector3.Normalize(HairMesh.Outwards(path[j]));
            var across = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, away));
            var (sin, cos) = SinCos(length * Turns + start);
            // they sway more than they stand out: the outline stays calm, and behind there are no rings
            path[j] +=
                away * (grown * Mix(0.7f, 0.35f, Step(0.6f, 1, u)) * sin)
                + across * (side * grown * cos * Step(1, 0.75f, u));
        }
    }
}
