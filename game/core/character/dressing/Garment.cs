using System.Numerics;
using System.Runtime.CompilerServices;

namespace Hemline;

/// <summary>
/// A worn piece as its neighbours feel it: how far anything is from its cloth, and where the cloth ends. Pieces without such a shape,
/// like glasses, are felt by nobody.
/// </summary>
sealed class Garment
{
    const float Close = 0.022f;

    /// <summary>Under a coat, what is sewn on a skirt stands off it by less than this. What is thin, as a flower, keeps most of its own height.</summary>
    const float Pressed = 0.008f,
        Thin = 0.004f;

    /// <summary>A skirt that ends lower than this is seen to stand on the floor.</summary>
    const float NearFloor = 0.25f;

    /// <summary>What hangs from here down goes with the legs.</summary>
    public const float Hips = 1.0f;

    static readonly ConditionalWeakTable<MeshFile, Garment> known = [];

    readonly GridData? solid,
        kept;
    readonly float margin,
        hemMargin;

    readonly ClothGrip? grip;
    readonly Slits? slits;

    public static Garment Of(MeshFile file) => known.GetValue(file, static file => new(file));

    Garment(MeshFile file)
    {
        File = file;
        solid = file.Grids.Find(g => g.Name == "solid");
        kept = file.Grids.Find(g => g.Name == "kept");
        var spots = file.Spots;
        Layer = spots.GetValueOrDefault("layer").X;
        Sleeves = spots.GetValueOrDefault("sleeves").X > 0;
        Over = spots.ContainsKey("over");
        IsShoe = spots.ContainsKey("lift");
        margin = spots.GetValueOrDefault("margin").X;
        hemMargin = spots.GetValueOrDefault("margin").Y;
        Wide = spots.GetValueOrDefault("skirt").Y > 0;
        if (!Felt)
            return;
        grip = new(file.Meshes[0]);
        // The tails of a bow hang further than the cloth that it is tied on.
        Hem = file.Meshes[0]
            .Vertices.Where(v => !IsArm(v) && Kept(v.Place) > -0.008f)
            .Select(static v => v.Place.Y)
            .DefaultIfEmpty()
            .Min();
        Hangs = spots.GetValueOrDefault("skirt").X > 0;
        if (Hangs)
            slits = new(this, kept!);
        if (Hangs && Hem < NearFloor)
            Sweeps = Span(file.Meshes[0].Vertices.Where(v => v.Place.Y < Hem + 0.3f));
    }

    static (Vector2 Low, Vector2 High) Span(IEnumerable<Vertex> corners)
    {
        Vector2 low = new(float.MaxValue),
            high = new(float.MinValue);
        foreach (var corner in corners)
        {
            var at = new Vector2(corner.Place.X, corner.Place.Z);
            (low, high) = (Vector2.Min(low, at), Vector2.Max(high, at));
        }
        return (low, high);
    }

    public MeshFile File { get; }

    /// <summary>Higher ones lie over lower ones.</summary>
    public float Layer { get; }
    public bool IsCoat => Layer >= 5;
    public bool Sleeves { get; }
    public bool IsShoe { get; }

    /// <summary>The height at which it ends below.</summary>
    public float Hem { get; }

    /// <summary>A skirt, or the skirt of a coat.</summary>
    public bool Hangs { get; }

    /// <summary>The part of the floor that lies below a long skirt, seen from above.</summary>
    public (Vector2 Low, Vector2 High)? Sweeps { get; }

    /// <summary>Legs move freely inside it.</summary>
    public bool Wide { get; }

    /// <summary>Jewels lie on whatever is worn below them.</summary>
    public bool Over { get; }

    public bool Felt => solid is not null && kept is not null;

    /// <summary>Below 0 beyond the hem.</summary>
    public float Kept(Vector3 at) => kept![at];

    /// <summary>
    /// The share in which lower layers are pushed inside. Beyond a hem they find their own way again by degrees, and trousers enter a boot from
    /// further up. In an open front it is theirs at once, or a collar would sink into its shirt. Below a shirt it takes trousers the whole hip, or
    /// that would be a corner.
    /// </summary>
    /// <param name="at">In the rest pose.</param>
    /// <param name="kept">What <see cref="Kept"/> says there.</param>
    public float Presses(Vector3 at, float kept)
    {
        if (IsShoe)
            return Step(-0.120f, -0.060f, kept);
        float chest = Step(1.15f, 1.25f, at.Y) * Step(0.02f, 0.05f, at.Z),
            hip = Hangs ? 0 : Step(Hem + 0.03f, Hem, at.Y) * Step(0.26f, 0.22f, MathF.Abs(at.X)),
            far = float.Lerp(-0.060f, -0.140f, hip);
        return Step(float.Lerp(far, -0.026f, chest), float.Lerp(-0.020f, -0.004f, chest), kept);
    }

    /// <summary>Distance to the cloth, below 0 inside it, and the way outwards.</summary>
    public float Distance(Vector3 at, out Vector3 outwards)
    {
        const float step = 0.004f;
        float here = solid![at];
        outwards = new(
            solid[at + new Vector3(step, 0, 0)] - here,
            solid[at + new Vector3(0, step, 0)] - here,
            solid[at + new Vector3(0, 0, step)] - here
        );
        float length = outwards.Length();
        outwards = length < 1e-6f ? Vector3.Zero : outwards / length;
        return here;
    }

    /// <summary>Whether something of a lower layer cannot be seen here.</summary>
    /// <param name="at">In the rest pose.</param>
    /// <param name="isArm">It is of a sleeve, or of the arm itself.</param>
    public bool Covers(Vector3 at, bool isArm = false) =>
        kept![at] > (isArm ? SleeveMarginAt(at) : MarginAt(at))
        && (hemMargin == 0 || isArm || kept[at - new Vector3(0, hemMargin, 0)] > 0)
        && solid![at] < 0.003f;

    /// <summary>Whether a corner of a lower layer, though cloth lies over it, is seen through an opening beside it.</summary>
    public bool Bares(in Vertex below) => slits?.Show(below) == true && !IsArm(below);

    /// <summary>A coat lies close above the waist: nobody looks far into it there, and what is left below it would come through when she moves.</summary>
    float MarginAt(Vector3 at) =>
        margin <= Close
            ? margin
            : float.Lerp(
                margin,
                Close,
                Step(1.02f, 1.12f, at.Y) * Step(0.08f, 0.12f, MathF.Abs(at.X))
            );

    /// <summary>The wider a sleeve, the further one looks into it.</summary>
    float SleeveMarginAt(Vector3 at) =>
        MathF.Min(margin, Close) + 2 * MathF.Max(0, -solid![at] - 0.026f);

    /// <summary>
    /// A thigh under a narrow skirt moves as the skirt does, or it would step through it: legs swing further than cloth. Below the hem the
    /// leg is soon its own again.
    /// </summary>
    /// <param name="leg">A corner of what lies below.</param>
    /// <param name="wholly">It is a wide skirt, which would swing out through a coat.</param>
    public void Carry(ref Vertex leg, bool wholly)
    {
        if (!Hangs)
            return;
        // Inside a narrow skirt even the inner thighs belong to it; in a wide one only what the cloth touches.
        float near =
            Wide && !wholly
                ? Step(-0.100f, -0.050f, solid![AboveHem(leg.Place)])
                : Step(-0.145f, -0.095f, solid![leg.Place]);
        float share = Step(-0.11f, 0.005f, Kept(leg.Place)) * near;
        if (share > 0.01f)
            Hold(ref leg, share);
    }

    /// <summary>The form of a skirt is closed a little below its hem, and what is near that end touches no cloth.</summary>
    Vector3 AboveHem(Vector3 at) => at with { Y = MathF.Max(at.Y, Hem + 0.11f) };

    public static bool IsArm(in Vertex vertex) => (vertex.Bones & 255) is >= 5 and <= 14;

    /// <summary>Whether it draws in a skirt. What that meets below a jacket's hem is only the sleeves, and they will not stay there.</summary>
    public bool Gathers(Garment skirt) => Layer > skirt.Layer && skirt.Hangs && Sleeves && Hem > 0;

    /// <summary>
    /// The place drawn straight towards the figure's middle until it lies within the trunk. The nearest cloth would be the wrong one for a
    /// wide skirt: a sleeve.
    /// </summary>
    /// <param name="at">In the rest pose.</param>
    /// <param name="gap">How much further in than a skirt.</param>
    public Vector3 Gathered(Vector3 at, float gap)
    {
        float least = 0.011f + gap;
        var middle = new Vector3(0, at.Y, 0);
        float far = Vector3.Distance(at, middle);
        for (float way = 0.05f; way < far; )
        {
            var here = Vector3.Lerp(middle, at, way / far);
            float depth = -solid![here with { Y = MathF.Max(at.Y, Hem + 0.02f) }];
            if (depth < least)
                return here;
            way += MathF.Max(0.001f, (depth - least) * 0.8f);
        }
        return at;
    }

    /// <summary>
    /// How far a corner that lies close under the cloth must move as that does, or a raised arm or a bent hip would push it out. Beyond the
    /// edge it soon goes its own way again. Legs under a skirt are <see cref="Carry"/>'s.
    /// </summary>
    public float Leads(in Vertex below)
    {
        var (isArm, at) = (IsArm(below), below.Place);
        float bends =
            isArm ? Step(1.15f, 1.25f, at.Y)
            : IsShoe ? 1
            : Hangs ? Step(0.98f, 1.04f, at.Y)
            : Step(0.60f, 0.70f, at.Y);
        if (bends == 0)
            return 0;
        float depth = -solid![at];
        return bends
            * Step(-0.035f, 0, Kept(at))
            * Step(-0.015f, -0.003f, depth)
            * Step(0.060f, 0.025f, depth);
    }

    /// <summary>Moves a corner as the cloth beside it.</summary>
    /// <param name="vertex">A corner of something else.</param>
    /// <param name="share">How far it gives up its own way.</param>
    /// <param name="sleeves">Sleeves count as well.</param>
    /// <param name="fitted">The cloth's corners as it is worn; else as it was baked.</param>
    public void Hold(
        ref Vertex vertex,
        float share,
        bool sleeves = false,
        Vertex[]? fitted = null
    ) => grip!.Take(ref vertex, share, sleeves, fitted);

    /// <summary>
    /// How much further in each corner of a mesh lies under a coat, to leave room for what is sewn on over it: a collar, or the tiers and
    /// flowers of a skirt. Pressed as flat as the cloth below them, they would break through each other.
    /// </summary>
    public float[] Room(MeshData mesh)
    {
        bool isCloth = mesh == File.Meshes[0];
        float Skirt(Vector3 at) => Hangs ? (Thickness - Stands(at)) * Step(1.08f, 0.98f, at.Y) : 0;
        return
        [
            .. mesh.Vertices.Select(
                (corner, i) => Skirt(corner.Place) + (isCloth && Beneath[i] ? Dressing.LayerGap : 0)
            ),
        ];
    }

    /// <summary>How far the outermost thing that is sewn on stands off the cloth when a coat lies on it.</summary>
    float Thickness =>
        field > 0
            ? field
            : field = File.Meshes.Max(mesh => mesh.Vertices.Max(corner => Stands(corner.Place)));

    /// <summary>What a coat leaves of a corner's distance from its own cloth: the further off, the more it is pressed.</summary>
    float Stands(Vector3 at) => Pressed * (1 - MathF.Exp(-MathF.Max(0, solid![at]) / Thin));

    /// <summary>The corners of its cloth that lie below its own collar, a ruff or the like, and those beside them.</summary>
    public bool[] Beneath => field ??= FindBeneath();

    bool[] FindBeneath()
    {
        const float lowest = 1.2f,
            sewn = 0.002f,
            highest = 0.03f;
        var (all, corners) = (File.Meshes[0].Vertices, File.Meshes[0].Triangles);
        bool[] isBelow = Array.ConvertAll(
            all,
            corner =>
                corner.Place.Y > lowest
                && !IsArm(corner)
                && Distance(corner.Place, out var way) < sewn
                && IsBetween(corner.Place + way * sewn, corner.Place + way * highest)
        );
        var places = new HashSet<Vector3>(); // at a seam two corners share one, and must stay together
        foreach (int[] triangle in corners.Chunk(3))
            if (Array.Exists(triangle, corner => isBelow[corner]))
                places.UnionWith(triangle.Select(corner => all[corner].Place));
        return Array.ConvertAll(all, corner => places.Contains(corner.Place));
    }

    /// <summary>Whether a part of it, such as a collar, lies on the way from one place to another.</summary>
    public bool IsBetween(Vector3 from, Vector3 to) => grip!.Crosses(from, to);

    public static float Step(float from, float to, float x)
    {
        float t = Math.Clamp((x - from) / (to - from), 0, 1);
        return t * t * (3 - 2 * t);
    }
}
