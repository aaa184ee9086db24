/*
 * Turns a hairstyle number into a finished mesh file. A style is a delegate that adds its hair to
 * a HairMesh it is given, so several growers can work on one head in turn. Find picks the delegate
 * by number, and Make runs it on a new HairMesh for one body, then gathers the drafts that were
 * filled and the two spots of the hair's chain, if it has one. The styles keep nothing between
 * calls, as each builds its growers anew, so one delegate can serve many bodies.
 */
namespace Bake;

/// <summary>The hairstyles by number, and those of men.</summary>
public static class HairStyles
{
    /// <summary>
    /// A style's number is its place here plus one, so a new style belongs at the end: one put in
    /// between would shift the number of each that follows. The name plays no part in Find.
    /// </summary>
    public static readonly (string Name, Action<HairMesh> Grow)[] All =
    [
        (
            "waves",
            h =>
                new FallingHair
                {
                    Part = 0.030f,
                    Wave = 0.014f,
                    Turns = 44,
                    Front = 1.40f,
                    Back = 1.38f,
                    Volume = 0.025f,
                    Rows = 28,
                    Width = 0.0215f,
                }.Grow(h)
        ),
        ("ponytail", h => TiedHair.Ponytail(h, 50, 0.42f, 0.043f)),
        (
            "curls",
            h =>
                new FallingHair
                {
                    Part = 0.020f,
                    Spiral = 0.0125f,
                    Turns = 82,
                    Front = 1.43f,
                    Back = 1.41f,
                    Volume = 0.034f,
                    Width = 0.014f,
                    Locks = 19,
                    Rows = 28,
                }.Grow(h)
        ),
        (
            "fringe bob",
            h =>
            {
                new FallingHair
                {
                    Front = 1.525f,
                    Back = 1.530f,
                    Flip = -0.020f,
                    Width = 0.021f,
                    Rows = 13,
                }.Grow(h);
                // Goes into the same mesh as the falling hair, with the fringe's default settings;
                // the lob below sets its own.
                new Fringe().Grow(h);
            }
        ),
        ("afro", h => CurlyHair.Cloud(h, 0, 4)),
        (
            "braid",
            h =>
            {
                TiedHair.Braid(h, 0, 1.265f, 0.0155f);
                TiedHair.Wisps(h);
            }
        ),
        ("top bun", h => TiedHair.Bun(h, 70, 0.046f, 0.013f)),
        (
            "straight",
            h =>
                new FallingHair
                {
                    Part = 0.002f,
                    Wave = 0.004f,
                    Turns = 30,
                    Front = 1.33f,
                    Back = 1.30f,
                    Flip = -0.012f,
                }.Grow(h)
        ),
        (
            "soft bob",
            h =>
                new FallingHair
                {
                    Part = -0.036f,
                    Wave = 0.004f,
                    Turns = 30,
                    Front = 1.552f,
                    Back = 1.562f,
                    Volume = 0.026f,
                    Flip = 0.010f,
                    Width = 0.022f,
                    Rows = 15,
                    Face = 64,
                }.Grow(h)
        ),
        (
            "crop",
            h =>
                new ShortHair
                {
                    Sweep = 1,
                    Up = 0.35f,
                    Wave = 0.002f,
                }.Grow(h)
        ),
        ("low bun", h => TiedHair.Bun(h, -8, 0.042f, 0.009f)),
        (
            "swept",
            h =>
                new FallingHair
                {
                    Part = 0.045f,
                    Wave = 0.012f,
                    Turns = 30,
                    Front = 1.40f,
                    Back = 1.36f,
                    Volume = 0.027f,
                    Rows = 26,
                    Width = 0.022f,
                    Behind = false,
                }.Grow(h)
        ),
        ("coils", h => CurlyHair.Cloud(h, 0.0165f, 3)),
        (
            "short curls",
            h =>
                new ShortHair
                {
                    Sweep = 0.4f,
                    Up = 0.8f,
                    Wave = 0.0075f,
                }.Grow(h)
        ),
        (
            "puff",
            h =>
            {
                // Both directions lie straight behind the middle of the skull, as azimuth 180
                // gives x = 0 and a negative z. The hair is drawn to 62 degrees up and the puff
                // sits at 66, so whoever moves one must move the other along.
                TiedHair.DrawBack(h, Scalp.Direction(180, 62), 0.006f);
                CurlyHair.Puff(h, Scalp.Direction(180, 66), 0.072f);
            }
        ),
        (
            "two braids",
            h =>
            {
                TiedHair.PartInTwo(h);
                // The two calls differ just in the sign of the side; any other figure must be
                // changed in both, or the braids no longer match.
                TiedHair.Braid(h, 1, 1.33f, 0.0125f);
                TiedHair.Braid(h, -1, 1.33f, 0.0125f);
            }
        ),
        (
            "lob",
            h =>
            {
                new FallingHair
                {
                    Part = 0.010f,
                    Wave = 0.0085f,
                    Turns = 52,
                    Front = 1.500f,
                    Back = 1.505f,
                    Volume = 0.024f,
                    Width = 0.021f,
                    Rows = 19,
                }.Grow(h);
                new Fringe
                {
                    Part = 22,
                    Low = 2,
                    Locks = 9,
                }.Grow(h);
            }
        ),
    ];

    /// <summary>Men's own, from 101 on.</summary>
    static readonly Action<HairMesh>[] men =
    [
        h => new ShortHair { Sweep = 0.35f, Up = 1 }.Grow(h),
        h =>
            new ShortHair
            {
                Sweep = 1,
                Up = 0.35f,
                Wave = 0.002f,
            }.Grow(h),
        h => CurlyHair.Cloud(h, 0.0165f, 3),
    ];

    /// <summary>
    /// Numbers count from 1 here and from 101 for men: 1 gives All[0], "waves", 17 gives the last,
    /// "lob", and 101 gives men[0]. Numbers below 1, from 18 to 100 and above 103 throw an
    /// IndexOutOfRangeException. 102 and 103 have the same settings as 10, "crop", and 13, "coils",
    /// but are written out separately, so a change to one does not reach the other.
    /// </summary>
    public static Action<HairMesh> Find(int number) =>
        number > 100 ? men[number - 101] : All[number - 1].Grow;

    /// <summary>
    /// Men's styles too are grown on the woman's body here; for another head, pass its body to the
    /// overload.
    /// </summary>
    public static MeshFile Make(Action<HairMesh> grow) => Make(grow, Body.Woman);

    public static MeshFile Make(Action<HairMesh> grow, Body body)
    {
        var hair = new HairMesh(body);
        grow(hair);
        var file = new MeshFile();
        // Strands come before curls, and a draft without triangles gives no mesh. The place of a
        // mesh in the file therefore doesn't tell which draft it came from: with no strands, the
        // curls come first.
        foreach (var draft in (Draft[])[hair.Strands, hair.Curls])
            if (draft.Triangles.Count > 0)
                file.Meshes.Add(draft.Done());
        // The pattern matches only if there is a chain, so other styles leave both spots out of
        // the file instead of storing zeros.
        if (hair.Chain is var (upper, lower))
        {
            file.Spots[nameof(Bone.HairB)] = upper;
            file.Spots[nameof(Bone.HairB2)] = lower;
        }
        return file;
    }
}
