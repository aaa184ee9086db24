using System.Numerics;
using static Bake.Fields;

namespace Bake;

/// <summary>
/// A garment in the making. Its surface lies where <see cref="Solid"/> is 0, and only where <see cref="Kept"/> is positive: hems, necks
/// and openings are cuts through one closed shape.
/// </summary>
public sealed class Cloth(Body body)
{
    public Body Body => body;
    public Field Solid => Sleeve is { } sleeve ? p => sleeve.SetIn(p, Trunk(p), Cleft) : Trunk;

    /// <summary>The shape as lower layers feel it: without the cleft, which is finer than their sense of it.</summary>
    public Field Felt =>
        Sleeve is { } sleeve
            ? p => MathF.Min(Solid(p), MathF.Min(whole(p), sleeve.Distance(p)))
            : whole;

    /// <summary>The shape without its sleeves.</summary>
    public Field Trunk { get; private set; } = _ => 1;

    /// <summary>The same before its legs are parted.</summary>
    Field whole = _ => 1;
    Field? slit;

    /// <summary>The sleeves without the rest.</summary>
    public Field Arms => p => Sleeve?.Alone(p, Trunk(p), Cleft) ?? Body.ArmDistance(p);
    public Field Kept { get; private set; } = _ => 1;

    /// <summary>Which garment lies over which; skin is below all.</summary>
    public float Layer = 2;
    public int Triangles = 1400;
    public Vector3 Cell = new(0.010f);
    public float Thickness = 0.003f;

    /// <summary>Neighbours of the hem that lower layers must keep, since they can be seen there.</summary>
    public float Margin = 0.018f;

    /// <summary>A wide skirt does not hide what stands just above its hem.</summary>
    public float HemMargin;
    public float Lowest = 2,
        Highest;

    public Sleeve? Sleeve;
    public bool Sleeves => Sleeve is not null;
    public bool Trousers;

    /// <summary>Between sleeve and side there is room for a cell of the grid, lying aslant, or they would be one piece of cloth.</summary>
    float Cleft => Cell.X * 1.5f;

    /// <summary>Areas in the second colour, each as its borders: fields that are all positive inside it.</summary>
    public List<Field[]> Second { get; } = [];

    public bool IsSecond(Vector3 at) =>
        Second.Exists(borders => borders.All(border => border(at) > 0));

    /// <summary>Where a thing that is no cloth hangs.</summary>
    public Anchor? Anchor;

    /// <summary>Necklaces and bracelets lie on whatever is worn below them. Each of their corners knows the middle of its bead.</summary>
    public bool LiesOver =>
        Last is null && (Anchor is null ? Bed is not null : Anchor.Bone == Bone.RFore);

    /// <summary>What a shoe is built on.</summary>
    public Last? Last;

    /// <summary>What things are sewn onto, where that is not the cloth itself: a sandal's straps lie on the foot.</summary>
    public Field? Bed;

    /// <summary>Sleeves in the second colour.</summary>
    public bool PaleSleeves;

    /// <summary>Share in the movement of the legs and of the springs at the hem.</summary>
    public float Skirt,
        Swing;

    /// <summary>How far a skirt bends with the knees.</summary>
    public float Knees = 0.55f;

    /// <summary>A narrow skirt that goes with each leg and stretches between them.</summary>
    public bool Clings;

    /// <summary>How the pattern lies on a wide skirt; a narrow one has none.</summary>
    public Flare? Flare;

    /// <summary>Legs walk freely in a wide skirt, and in a coat, whose halves part for them.</summary>
    public bool IsWide => Flare is not null || Parts;

    /// <summary>Its halves go apart below, as a coat's do. A shirt that is open at the neck stays in the trousers.</summary>
    bool Parts => Edge is not null && Layer >= 5;

    public float NeckRoot => NeckLine.Root(body);

    /// <summary>A round neck, along which collars run.</summary>
    public NeckLine? Neck;

    /// <summary>Half the gap of an open front at each height.</summary>
    public Curve? Edge;

    /// <summary>Keeps more triangles at a place.</summary>
    public Field? Detail;

    /// <summary>What is sewn on once the cloth itself stands.</summary>
    public List<Action<Sewing>> Finish { get; } = [];

    /// <summary>No triangle of the cloth reaches across these lines, so that it can be left out on one side.</summary>
    public List<Field> Seams { get; } = [];

    /// <summary>Of all parts of a piece, only the first is drawn on.</summary>
    public bool CarriesDrawing { get; init; }

    /// <summary>What the drawing covers.</summary>
    public Paper Paper = new(0.24f, 0, 1.5f);

    /// <summary>Seams, folds and stitches drawn on the whole piece.</summary>
    public List<Step> Drawn { get; } = [];

    /// <summary>How far inside each edge a seam runs; 0: nowhere.</summary>
    public float Stitched;

    public void Join(Field field, float soft)
    {
        var before = whole;
        Start(p => Fields.Join(before(p), field(p), soft));
    }

    /// <summary>Positive where cloth belongs to a sleeve, not to what hangs beside it.</summary>
    public float OfArm(Vector3 at) => Trunk(at) - (Sleeve?.Distance(at) ?? body.ArmDistance(at));

    /// <summary>Moves the cloth outwards, by so much at each place.</summary>
    public void Widen(Field by)
    {
        var before = whole;
        Start(p => before(p) - by(p));
    }

    public void Start(Field field)
    {
        whole = field;
        Trunk = slit is { } gap ? p => Fields.Meet(field(p), gap(p), 0.008f) : field;
    }

    /// <summary>
    /// Parts trouser legs that touch. What lies below feels nothing of it: else the thighs between them would be left in, and show once
    /// the legs part.
    /// </summary>
    public void Part(Field gap)
    {
        slit = gap;
        Start(whole);
    }

    public void Cut(Field keep)
    {
        var before = Kept;
        Kept = p => MathF.Min(before(p), keep(p));
    }

    /// <summary>Keeps what one more field keeps, such as a strap above the edge.</summary>
    public void Spare(Field keep)
    {
        var before = Kept;
        Kept = p => MathF.Max(before(p), keep(p));
    }

    public void Reach(float low, float high)
    {
        Lowest = MathF.Min(Lowest, low);
        Highest = MathF.Max(Highest, high);
    }

    /// <param name="arms">Whether it may follow the arms.</param>
    public Rigging Rigging(bool arms = true) =>
        new(body)
        {
            Arms = arms && Sleeves,
            Trousers = Trousers,
            Skirt = Skirt,
            Swing = Swing,
            Knees = Knees,
            Parting =
                Last is not null ? 0.022f
                : Clings ? 0.06f
                : Parts ? 0.05f
                : Skirt == 0 ? 0.10f
                : Flare is null ? 0.16f
                : MathF.Max(0.16f, Flare.Widest * 0.75f),
            HipLength = Flare is null ? 0.22f : 0.40f,
            PartingBehind = Parts ? 0.11f : 0,
            Side = Sleeves ? OfArm : null,
            DetachedAt = Sleeve?.From ?? 0,
        };

    /// <summary>The seam where a sleeve is set in: from the end of the shoulder down to the armpit. Positive on the sleeve's side.</summary>
    public float ArmHole(Vector3 at)
    {
        float below = MathF.Max(0, body.Shoulder.Y - at.Y),
            plane = MathF.Abs(at.X) - body.Shoulder.X + 0.008f + 0.10f * below;
        return Mix(plane, OfArm(at), Step(0.045f, 0.095f, body.ArmPlace(at).Along));
    }
}
