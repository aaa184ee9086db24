using System.Numerics;

namespace Engine;

/// <summary>Bends an arm of a figure so that its wrist comes to another place.</summary>
static class ArmReach
{
    /// <param name="arm">The upper arm's bone. Forearm and hand follow it.</param>
    /// <param name="hand">How the hand is turned then. It goes on pointing as the forearm does unless this is given.</param>
    /// <param name="aside">So much the elbow is drawn to one side.</param>
    public static void Bring(
        Bones bones,
        int arm,
        Vector3 to,
        Quaternion? hand = null,
        Vector3 aside = default
    )
    {
        Vector3 shoulder = bones.Joint(arm),
            elbow = bones.Joint(arm + 1),
            wrist = bones.Joint(arm + 2),
            side = elbow - (hand is null ? shoulder : wrist), // the forearm keeps its way when the hand does, or the wrist would break
            bend = Elbow(shoulder, elbow, wrist, to, side + aside);
        var turn = Hinge(
            (elbow - shoulder, wrist - elbow),
            (bend - shoulder, to - bend),
            Vector3.Transform(Vector3.UnitZ, bones.Facing(arm))
        );
        Quaternion facing = bones.Facing(arm + 1),
            withHand = Between(wrist - elbow, to - bend) * facing,
            withElbow = Between(Vector3.Transform(wrist - elbow, turn), to - bend) * turn * facing,
            upper = turn * bones.Facing(arm),
            fore = Quaternion.Slerp(withElbow, withHand, .5f); // elbow and wrist share what the arm is twisted
        hand ??= withHand * bones.Turns[arm + 2];
        ArmJoints.Follow(
            bones,
            arm,
            Within(bones.Facing(bones.Data.Parents[arm]), upper),
            Within(upper, fore)
        );
        bones.Turns[arm + 2] = Within(fore, hand.Value);
        bones.Refresh(arm);
    }

    /// <summary>Moves a hand that way. An arm that is soon stretched slows down, or the hand would stop with a jerk.</summary>
    public static void Push(
        Bones bones,
        int arm,
        Vector3 way,
        Quaternion? hand = null,
        Vector3 aside = default
    )
    {
        const float Nothing = .0005f;
        if (way.Length() < Nothing)
            return;
        Vector3 shoulder = bones.Joint(arm),
            elbow = bones.Joint(arm + 1),
            wrist = bones.Joint(arm + 2),
            to = wrist + way - shoulder;
        float was = Vector3.Distance(shoulder, wrist),
            rest = Vector3.Distance(shoulder, elbow) + Vector3.Distance(elbow, wrist) - was,
            more = to.Length() - was;
        if (more > 0)
            to *= (was + more * rest / MathF.Sqrt(more * more + rest * rest)) / to.Length();
        Bring(bones, arm, shoulder + to, hand, aside);
    }

    /// <summary>Turns a hand about its wrist. Half of what that twists happens in the forearm.</summary>
    public static void Turn(Bones bones, int arm, Quaternion turn)
    {
        var way = Vector3.Normalize(bones.Joint(arm + 2) - bones.Joint(arm + 1));
        float twist = MathF.Atan2(Vector3.Dot(new(turn.X, turn.Y, turn.Z), way), turn.W);
        Quaternion upper = bones.Facing(arm),
            fore = Quaternion.CreateFromAxisAngle(way, twist) * bones.Facing(arm + 1),
            hand = turn * bones.Facing(arm + 2);
        ArmJoints.Follow(bones, arm, bones.Turns[arm], Within(upper, fore));
        bones.Turns[arm + 2] = Within(fore, hand);
        bones.Refresh(arm);
    }

    /// <summary>How the upper arm turns when an arm comes from one pose to another: the elbow bends to the same side of it as before.</summary>
    /// <param name="front">The way that its front faces at first.</param>
    static Quaternion Hinge(
        (Vector3 Upper, Vector3 Fore) from,
        (Vector3 Upper, Vector3 Fore) to,
        Vector3 front
    )
    {
        var turn = Between(from.Upper, to.Upper);
        Vector3 crook = Vector3.Transform(Crook(from, front), turn),
            wanted = Crook(to, Vector3.Transform(front, turn));
        return Between(crook, wanted) * turn;
    }

    /// <summary>The way that the crook of an arm faces. That of a straight one is at its front, wherever the forearm strays.</summary>
    static Vector3 Crook((Vector3 Upper, Vector3 Fore) arm, Vector3 front)
    {
        const float Bent = .5f;
        var along = Vector3.Normalize(arm.Upper);
        Vector3 fore = Vector3.Normalize(arm.Fore),
            bends = fore - along * Vector3.Dot(fore, along);
        front -= along * Vector3.Dot(front, along);
        float far = bends.Length();
        return bends * far * 3 + front * MathF.Max(0, Bent - far);
    }

    /// <summary>Where the elbow goes when the wrist does.</summary>
    /// <param name="side">It goes as far to this side as upper arm and forearm let it.</param>
    static Vector3 Elbow(Vector3 shoulder, Vector3 elbow, Vector3 wrist, Vector3 to, Vector3 side)
    {
        float upper = Vector3.Distance(shoulder, elbow),
            fore = Vector3.Distance(elbow, wrist),
            length = Math.Clamp(
                Vector3.Distance(shoulder, to),
                MathF.Abs(upper - fore) + .01f,
                upper + fore - .001f
            ),
            along = (upper * upper - fore * fore + length * length) / (2 * length);
        Vector3 way = Vector3.Normalize(to - shoulder),
            straightDown = new(0, -1e-4f, 0), // for an arm that was not bent at all
            aside = side - way * Vector3.Dot(side, way) + straightDown;
        return shoulder
            + way * along
            + Vector3.Normalize(aside) * MathF.Sqrt(MathF.Max(0, upper * upper - along * along));
    }

    /// <summary>A bone's turn as its parent sees it.</summary>
    public static Quaternion Within(Quaternion parent, Quaternion turn) =>
        Quaternion.Normalize(Quaternion.Inverse(parent) * turn);

    /// <summary>The shortest turn from one way to another. Between opposite ways no turn is the shortest, and this gives none.</summary>
    public static Quaternion Between(Vector3 from, Vector3 to)
    {
        (from, to) = (Vector3.Normalize(from), Vector3.Normalize(to));
        var turn = new Quaternion(Vector3.Cross(from, to), 1 + Vector3.Dot(from, to));
        return turn.LengthSquared() < 1e-6f ? Quaternion.Identity : Quaternion.Normalize(turn);
    }
}
