using System.Numerics;

namespace Engine;

/// <summary>Keeps a carried bag out of the clothes: the hand goes out with it, and it leans against what is still in its way.</summary>
sealed class BagRoom
{
    const float Gap = .016f;

    /// <summary>So far it leans before the hand goes further out, and so far at most: aside for each metre down.</summary>
    const float Gentle = .04f,
        Steepest = .36f;

    /// <summary>The bag as seen from the hand that holds it.</summary>
    readonly Outline outline = new(0, .08f, 7);

    /// <summary>The clothes as they were made. Some of them are below what is looked at: cloth rises with a hip.</summary>
    readonly Outline clothes = new(SkirtRoom.Top, SkirtRoom.Band, SkirtRoom.Bands + 5);

    /// <summary>How far the clothes reach now: a bent knee pushes a skirt forward.</summary>
    readonly SkirtRoom skirt = new();

    /// <summary>Where the clip alone would hold it.</summary>
    Vector3 held;
    SoftWay left,
        right,
        lean,
        folded;

    /// <summary>The bag in her left hand, or null.</summary>
    public Carried? Bag { get; private set; }

    /// <summary>Forgets bag and clothes. The new ones are added next.</summary>
    public void Begin(Carried? bag)
    {
        Bag = bag;
        held = default; // far from any hand, so that all begins anew
        outline.Clear();
        clothes.Clear();
    }

    public void AddBag(ReadOnlySpan<Vertex> corners)
    {
        foreach (ref readonly var corner in corners)
            outline.Add(corner);
    }

    public void AddCloth(in Vertex corner)
    {
        const float Behind = -.05f; // no bag hangs there, but trains are long
        if (Bag is not null && corner.Place.Z > Behind && corner.Place.Y < SkirtRoom.Top)
            clothes.Add(corner);
    }

    /// <summary>The hand with the bag goes out until the bag has room, and takes along the other one if that lies on it.</summary>
    public void MakeRoom(Bones bones, float seconds)
    {
        const float Together = .10f,
            Apart = .32f,
            Leap = .25f;
        if (Bag is null)
            return;
        skirt.Clear();
        foreach (ref readonly var corner in clothes.Corners)
            if (corner.Place != default)
                skirt.AddMoving(HandRoom.Resting(bones, ModelPart.Posed(corner, bones.Matrices)));
        int leftArm = bones.Index("LArm"),
            rightArm = bones.Index("RArm");
        Hang(bones, leftArm);
        var before = held;
        held = HandRoom.Resting(bones, Bag.Held(bones, leftArm + 2));
        if (Vector3.Distance(before, held) > Leap) // another pose or other clothes, and no movement
            left = right = lean = folded = default;
        var missing = Missing(held);
        float between = Vector3.Distance(
                HandRoom.Palm(bones, leftArm),
                HandRoom.Palm(bones, rightArm)
            ),
            share = Math.Clamp((Apart - between) / (Apart - Together), 0, 1);
        ArmReach.Push(bones, leftArm, left.Follow(missing, seconds));
        Accompany(bones, rightArm, right.Follow(missing * share, seconds));
        Lay(bones, rightArm, leftArm, folded.Follow(new(Folded(bones, between)), seconds).X);
    }

    /// <summary>1 for hands that lie on each other, 0 for those that are apart or clap.</summary>
    static float Folded(Bones bones, float between)
    {
        const float Together = .10f,
            Apart = .20f;
        float alike = Vector3.Dot(
            HandRoom.Faces(bones, bones.Index("LArm")),
            HandRoom.Faces(bones, bones.Index("RArm"))
        );
        return Math.Clamp((Apart - between) / (Apart - Together), 0, 1)
            * Math.Clamp(2 * alike, 0, 1);
    }

    /// <summary>A hand that is folded over the one with the bag lies on its back, near the wrist, and points as its arm lets it.</summary>
    static void Lay(Bones bones, int arm, int on, float share)
    {
        const float Thick = .032f,
            Above = .035f,
            Bent = .65f,
            Aside = 3;
        if (share < .001f)
            return;
        Vector3 below = HandRoom.Faces(bones, on),
            faces = HandRoom.Faces(bones, arm),
            palm = HandRoom.Palm(bones, on),
            upwards = Vector3.Normalize(bones.Joint(on + 2) - palm),
            wrist = bones.Joint(arm + 2),
            fingers = Vector3.Normalize(HandRoom.Palm(bones, arm) - wrist),
            fore = Vector3.Normalize(wrist - bones.Joint(arm + 1));
        float alike = Math.Clamp(1 + Vector3.Dot(faces, below), 0, 1); // between opposite ways no turn is the shortest
        var turn = Part(ArmReach.Between(faces, below), alike);
        var laid = Vector3.Transform(fingers, turn);
        float bend = MathF.Acos(Math.Clamp(Vector3.Dot(laid, fore), -1, 1));
        if (bend > Bent)
            turn = Part(ArmReach.Between(laid, fore), 1 - Bent / bend) * turn;
        ArmReach.Turn(bones, arm, Part(turn, share));
        ArmReach.Push(
            bones,
            arm,
            (palm + upwards * Above - below * Thick - HandRoom.Palm(bones, arm)) * share,
            bones.Facing(arm + 2),
            fingers * -Aside * share
        );
    }

    static Quaternion Part(Quaternion turn, float share) =>
        Quaternion.Slerp(Quaternion.Identity, turn, share);

    /// <summary>
    /// A handle lies across the fingers: its weight draws a hand down that the clip holds level, as far as the wrist lets it. The palm hardly
    /// leaves its place.
    /// </summary>
    static void Hang(Bones bones, int arm)
    {
        const float Bent = .75f,
            Sinks = .025f;
        int hand = arm + 2;
        Vector3 palm = HandRoom.Palm(bones, arm),
            thumb = Vector3.Transform(Vector3.UnitZ, bones.Facing(hand));
        float level = MathF.Max(0, thumb.Y);
        if (level == 0)
            return;
        var axis = Vector3.Normalize(Vector3.Cross(thumb, palm - bones.Joint(hand)));
        ArmReach.Turn(
            bones,
            arm,
            Quaternion.CreateFromAxisAngle(axis, MathF.Asin(MathF.Min(1, level)) * Bent)
        );
        ArmReach.Push(
            bones,
            arm,
            palm - HandRoom.Palm(bones, arm) - new Vector3(0, Sinks * level, 0),
            bones.Facing(hand)
        );
    }

    /// <summary>How it hangs from a hand that has gone out.</summary>
    /// <param name="hand">In the resting figure's space.</param>
    public Quaternion Lean(Vector3 hand, float seconds)
    {
        const float Handle = .08f;
        var (way, turn) = (Out(hand), Turn(hand));
        float steep = 0;
        foreach (ref readonly var corner in outline.Corners)
            if (corner.Place.Y < -Handle)
                steep = MathF.Max(steep, Inside(hand, corner.Place, way, turn) / -corner.Place.Y);
        var leans = lean.Follow(way * MathF.Min(steep, Steepest), seconds);
        return ArmReach.Between(-Vector3.UnitY, leans - Vector3.UnitY) * turn;
    }

    /// <summary>Before her, where arms do not reach far, the hand also rises: there the skirt is narrower.</summary>
    Vector3 Missing(Vector3 hand)
    {
        const float Rises = .35f;
        float missing = Beyond(hand);
        if (missing == 0)
            return default;
        var way = Out(hand);
        var up = Vector3.UnitY * (missing * Rises * way.Z * way.Z);
        return way * Beyond(hand + up) + up;
    }

    /// <summary>How much further out the hand must be for the bag to hang down.</summary>
    float Beyond(Vector3 hand)
    {
        var (way, turn) = (Out(hand), Turn(hand));
        float missing = 0;
        foreach (ref readonly var corner in outline.Corners)
            missing = MathF.Max(
                missing,
                Inside(hand, corner.Place, way, turn) + corner.Place.Y * Gentle
            );
        return missing;
    }

    float Inside(Vector3 hand, Vector3 place, Vector3 way, Quaternion turn) =>
        skirt.Along(hand + Vector3.Transform(place, turn), way, Gap);

    static Vector3 Out(Vector3 hand) => Vector3.Normalize(hand with { Y = 0 });

    /// <summary>Its broad side lies against her, before the lap as well as at her side.</summary>
    static Quaternion Turn(Vector3 hand)
    {
        const float Beside = .10f,
            Made = .35f; // at her side it already faces so far to the front
        float round = MathF.Atan2(MathF.Max(0, hand.Z - Beside), hand.X) - Made;
        return Quaternion.CreateFromAxisAngle(Vector3.UnitY, -MathF.Max(0, round));
    }

    /// <summary>
    /// Moves the hand that lies on the other one. The further out it goes, the more it points there and the further aside the elbow goes: a hand
    /// that lay across before a stretched arm would look broken at the wrist.
    /// </summary>
    static void Accompany(Bones bones, int arm, Vector3 way)
    {
        const float Turning = .15f,
            Aside = 20;
        var across = HandRoom.Palm(bones, arm) - bones.Joint(arm + 2);
        var turn = ArmReach.Between(across, across + way * Turning);
        ArmReach.Push(
            bones,
            arm,
            way + across - Vector3.Transform(across, turn), // the palm goes that way, and the wrist round it
            turn * bones.Facing(arm + 2),
            across * way.Length() * -Aside
        );
    }
}
