/*
 * Solves one moment of a figure, from knob values and arm poses to turns, shifts and matrices of
 * bones. Pose works outwards from the root: hips over the feet, trunk and head, legs bent to reach
 * the ankles, then arms, whose turns a callback mixes from results of Reach. Set records a bone,
 * and needs its shift written and its parent recorded beforehand. Reach turns told directions or a
 * Contact on the skin into directions of the arm, and Turn makes ArmTurns of them. The arrays are
 * reused, so the next Pose overwrites the last.
 */
using System.Numerics;

namespace Bake;

/// <summary>Turns the words of poses into bones: legs reach for planted feet, hands for what they touch.</summary>
sealed class Puppet(Body body)
{
    /// <summary>The most of its whole length that a leg may have; a locked knee looks wooden and jumps.</summary>
    const float Straight = 0.9965f;
    const float Centimetre = 0.01f;

    /// <summary>The distance from the middle of the palm to what it lies on.</summary>
    const float Bare = 0.021f,
        Clothed = 0.029f;

    public readonly SkeletonData Skeleton = body.Skeleton();

    /// <summary>Each bone's turn within the room, and from its rest to its posed place.</summary>
    readonly Quaternion[] facing = new Quaternion[(int)Bone.Count];
    readonly Matrix4x4[] placed = new Matrix4x4[(int)Bone.Count];

    /// <summary>
    /// Turns are relative to the parent bone, and Shifts are added to the rest joint before the
    /// parent carries it. Bones that Pose does not set keep no turn and no shift.
    /// </summary>
    public Quaternion[] Turns { get; } =
    [.. Enumerable.Repeat(Quaternion.Identity, (int)Bone.Count)];
    public Vector3[] Shifts { get; } = new Vector3[(int)Bone.Count];
    public Matrix4x4[] Placed => placed;

    Vector3 Rest(Bone bone) => Skeleton.Joints[(int)bone];

    /// <summary>
    /// Valid once Set has run for the bone in this pose; before that it gives the place from an
    /// earlier one.
    /// </summary>
    public Vector3 Joint(Bone bone) => Vector3.Transform(Rest(bone), placed[(int)bone]);

    /// <param name="knob">The present value of each knob.</param>
    /// <param name="arm">Mixes an arm from those of the surrounding poses.</param>
    /// <param name="sides">Both arms, 1 is the left. A hand that lies on the other arm comes second.</param>
    public void Pose(
        Func<Knob, float> knob,
        Func<int, Func<ArmPose, ArmTurns>, ArmTurns> arm,
        int[] sides
    )
    {
        // Hips, chest and head are each told within the room, not on top of one another, so
        // tilting the hips moves the head but does not tilt it.
        var hips = Frames.Degrees(knob(Knob.HipsTurn), knob(Knob.HipsLean), knob(Knob.HipsTilt));
        var chest = Frames.Degrees(
            knob(Knob.ChestTurn),
            knob(Knob.ChestLean),
            knob(Knob.ChestTilt)
        );
        var head = Frames.Degrees(knob(Knob.HeadTurn), knob(Knob.HeadNod), knob(Knob.HeadTilt));
        FootPlace left = new(body, knob, 1),
            right = new(body, knob, -1);

        // The hips need the feet first: the feet are planted and the hips are fitted above them.
        Shifts[(int)Bone.Hips] = HipsPlace(knob, hips, left, right) - Rest(Bone.Hips);
        Set(Bone.Hips, hips);
        // Spine and neck have no knobs and share out the difference. With hips turned 0, chest 20
        // and head 40 degrees, the spine turns 10 and the neck 29.
        Set(Bone.Spine, Quaternion.Slerp(hips, chest, 0.5f));
        Set(Bone.Chest, chest);
        Set(Bone.Neck, Quaternion.Slerp(chest, head, 0.45f));
        Set(Bone.Head, head);
        Leg(Bone.LThigh, left, knob, hips);
        Leg(Bone.RThigh, right, knob, hips);
        foreach (int side in sides)
        {
            var upper = side > 0 ? Bone.LArm : Bone.RArm;
            // Assigned, not added, which clears the shift of the previous pose before the raising
            // of the arm is added below.
            Shifts[(int)upper] = new(0, knob(Knob.ShoulderUp.Of(side)) * Centimetre, 0);
            // The turn is provisional: Reach needs the joint of the shoulder, and that depends on
            // the chest and the shift but not on the arm's own turn.
            Set(upper, chest);
            var turns = arm(side, pose => Reach(pose, side));
            // a raised arm takes its shoulder along
            var way = Vector3.Transform(
                body.ArmAxis with
                {
                    X = body.ArmAxis.X * side,
                },
                turns.Upper
            );
            // and a hanging one lets it slope, or it would stand square
            float hangs = Fields.Step(-0.88f, -0.98f, way.Y);
            // Raising the arm lifts the shoulder by up to 2.6 centimetres and draws it in by 0.6;
            // an arm hanging nearly straight down lowers it by 0.7 and draws it in by 0.5. The
            // direction is measured within the chest, so leaning the trunk alone does not count as
            // raising.
            Shifts[(int)upper] +=
                new Vector3(-0.006f * side, 0.026f, 0) * Fields.Step(-0.55f, 0.9f, way.Y)
                + new Vector3(-0.005f * side, -0.007f, 0) * hangs;
            // The shoulder has moved, so the arm is solved again from its new place; with the
            // first turns a hand would miss what it touches by that shift.
            Set(upper, chest);
            turns = arm(side, pose => Reach(pose, side));
            // ArmTurns are relative, so each is multiplied onto the turn of the bone before it.
            // Forearm and hand must follow the upper arm in the numbering of Bone.
            Set(upper, chest * turns.Upper);
            Set(upper + 1, facing[(int)upper] * turns.Fore);
            Set(upper + 2, facing[(int)upper + 1] * turns.Hand);
            var shoulder = side > 0 ? Bone.LShoulder : Bone.RShoulder;
            // its muscle fills the corner between neck and raised arm
            Shifts[(int)shoulder] = Vector3.Transform(
                new Vector3(-0.022f * side, 0.040f, 0) * Fields.Step(-0.2f, 0.9f, way.Y)
                    + new Vector3(-0.022f * side, -0.012f, 0) * hangs,
                Quaternion.Inverse(turns.Upper)
            );
            // Turned halfway between chest and upper arm, which spreads the bend of the shoulder
            // over the skin.
            Set(shoulder, Quaternion.Slerp(chest, facing[(int)upper], 0.5f));
            var axis = body.ArmAxis with { X = body.ArmAxis.X * side };
            Shifts[(int)shoulder + 1] = Engine.ArmJoints.Point(
                axis,
                Vector3.Transform(axis, turns.Fore)
            );
            // The bone at the elbow likewise takes half the bend, so the forearm must have been
            // set before.
            Set(shoulder + 1, Quaternion.Slerp(facing[(int)upper], facing[(int)upper + 1], 0.5f));
        }
    }

    void Set(Bone bone, Quaternion inRoom)
    {
        int i = (int)bone,
            parent = Skeleton.Parents[i];
        facing[i] = Quaternion.Normalize(inRoom);
        // The parent's turn is taken off: under a parent turned by 20 degrees, a bone at 30 in the
        // room gets a turn of 10.
        Turns[i] =
            parent < 0
                ? facing[i]
                : Quaternion.Normalize(Quaternion.Inverse(facing[parent]) * facing[i]);
        var joint = Skeleton.Joints[i] + Shifts[i];
        if (parent >= 0)
            joint = Vector3.Transform(joint, placed[parent]);
        // Row vectors are multiplied from the left, so this reads in order: bring the rest joint
        // to the origin, turn, move to the posed joint. Points of the mesh at rest can go straight
        // through it.
        placed[i] =
            Matrix4x4.CreateTranslation(-Skeleton.Joints[i])
            * Matrix4x4.CreateFromQuaternion(facing[i])
            * Matrix4x4.CreateTranslation(joint);
    }

    float LegLength =>
        Vector3.Distance(body.Thigh, body.Knee) + Vector3.Distance(body.Knee, body.Ankle);

    /// <summary>The place of the hips above the feet, as high as the shorter reach allows.</summary>
    Vector3 HipsPlace(Func<Knob, float> knob, Quaternion hips, FootPlace left, FootPlace right)
    {
        var middle = (left.Ankle + right.Ankle) / 2;
        float weight = knob(Knob.Weight);
        var over = weight > 0 ? left.Ankle : right.Ankle;
        // Full weight brings the hips 72 per cent of the way from the middle to the standing
        // ankle; a weight of 0.8 brings them 57.6 per cent. At zero they stay in the middle,
        // whichever foot was picked.
        var place = Vector3.Lerp(middle, over, 0.72f * MathF.Abs(weight));
        place.X += knob(Knob.HipsSide) * Centimetre;
        place.Z += knob(Knob.HipsAhead) * Centimetre - body.Ankle.Z;
        // The height of the hips at which this leg is stretched to its limit, by Pythagoras: with
        // a reach of 0.8 and the thigh 0.2 aside of the ankle, the joint stands 0.775 above it.
        // The lower bound of 0.01 keeps the root real when the foot is too far away.
        float Height(FootPlace foot, Vector3 thigh)
        {
            var joint = Vector3.Transform(thigh - Rest(Bone.Hips), hips);
            float x = place.X + joint.X - foot.Ankle.X,
                z = place.Z + joint.Z - foot.Ankle.Z,
                reach = LegLength * Straight;
            return foot.Ankle.Y
                + MathF.Sqrt(MathF.Max(0.01f, reach * reach - x * x - z * z))
                - joint.Y;
        }
        // The lower height counts, or the other leg could not reach its foot; joining over 0.012
        // avoids a jump when the legs change roles. HipsDown then lowers the hips, and the knees
        // bend to make up for it.
        place.Y =
            Fields.Join(Height(left, Rest(Bone.LThigh)), Height(right, Rest(Bone.RThigh)), 0.012f)
            - knob(Knob.HipsDown) * Centimetre;
        return place;
    }

    void Leg(Bone thigh, FootPlace foot, Func<Knob, float> knob, Quaternion hips)
    {
        // Provisional, to find where the hip joint is; the thigh is aimed below once the knee is
        // known.
        Set(thigh, hips);
        Vector3 from = Joint(thigh),
            knee = Rest(thigh + 1),
            ankle = Rest(thigh + 2);
        int side = foot.Side;
        // the knee follows the toes, a little held back by the hips
        var ahead = Vector3.Transform(
            Vector3.UnitZ,
            Quaternion.Slerp(
                Frames.Degrees(foot.Turn + side * knob(Knob.KneeOut.Of(side)), 0, 0),
                Frames.Degrees(knob(Knob.HipsTurn), 0, 0),
                0.35f
            )
        );
        // Lengths are taken from the skeleton at rest, so the leg bends at the knee and does not
        // stretch.
        var bend = Bend(
            from,
            foot.Ankle,
            Vector3.Distance(Rest(thigh), knee),
            Vector3.Distance(knee, ankle),
            ahead
        );
        Set(thigh, Frames.Aim(knee - Rest(thigh), Vector3.UnitZ, bend - from, ahead));
        Set(thigh + 1, Frames.Aim(ankle - knee, Vector3.UnitZ, foot.Ankle - bend, ahead));
        // Sole and toes come from the foot's place and not from the leg, which keeps a planted
        // foot flat while the knee moves.
        Set(thigh + 2, foot.Sole);
        Set(thigh + 3, foot.Toes);
    }

    /// <summary>Where the middle joint of a limb goes.</summary>
    static Vector3 Bend(Vector3 from, Vector3 to, float first, float second, Vector3 towards)
    {
        // The two ends must differ, and towards must not run along the line between them, or there
        // is no direction to normalize.
        var way = to - from;
        // A target out of reach is treated as one just within it, so the limb ends short of it but
        // nearly straight. The lower bound does the same for a target too close.
        float length = Math.Clamp(
            way.Length(),
            MathF.Abs(first - second) + 0.01f,
            first + second - 0.0001f
        );
        way = Vector3.Normalize(way);
        // The law of cosines: how far along the line the joint lies, and then how far off it. Two
        // bones of 0.4 over a distance of 0.64 give 0.32 along and 0.24 aside.
        float along = (first * first - second * second + length * length) / (2 * length);
        float aside = MathF.Sqrt(MathF.Max(0, first * first - along * along));
        return from + way * along + Vector3.Normalize(towards.Without(way)) * aside;
    }

    /// <summary>An arm's turns for a pose, as the trunk stands now.</summary>
    ArmTurns Reach(ArmPose pose, int side)
    {
        var upper = side > 0 ? Bone.LArm : Bone.RArm;
        var chest = facing[(int)Bone.Chest];
        // hanging arms obey gravity, raised ones the chest
        var flat = Vector3.Transform(Vector3.UnitZ, chest);
        // Only the heading of the chest is kept, so "0 -1 0" points straight down even when the
        // trunk leans.
        var yaw = Frames.Degrees(MathF.Atan2(flat.X, flat.Z) * 180 / MathF.PI, 0, 0);
        // X is told outwards from the body, so it is mirrored for the right arm.
        Vector3 Way(Vector3 told) => Vector3.Transform(new(told.X * side, told.Y, told.Z), yaw);

        Vector3 up = Way(pose.Upper),
            fore = Way(pose.Fore);
        Vector3? palm = pose.Palm is { } told ? Way(told) : null,
            fingers = pose.Fingers is { } finger ? Way(finger) : null;
        // A touched place overrules the told directions of upper arm and forearm, which are
        // replaced below.
        if (pose.On is { } touch)
        {
            var (contact, outwards, along) = Contact(touch, side);
            contact += Way(pose.Off * Centimetre);
            // Told directions win; otherwise the fingers lie along the skin and the palm faces
            // into it.
            fingers ??= along;
            palm ??= -outwards;
            // Works back from the contact: against the fingers by the reach, and off the skin by
            // the thickness of the palm. Bones before Neck count as clothed and keep the hand
            // further away.
            var wrist =
                contact
                - Vector3.Normalize(fingers.Value) * touch.Reach
                - Vector3.Normalize(palm.Value)
                    * (touch.Bone < Bone.Neck ? Clothed : Bare)
                    * body.Hand.Size;
            var shoulder = Joint(upper);
            // The told elbow gives just the side to which the arm bends; the bone lengths decide
            // how far.
            var elbow = Bend(
                shoulder,
                wrist,
                body.ElbowAt,
                body.WristAt - body.ElbowAt,
                Way(pose.Elbow)
            );
            (up, fore) = (elbow - shoulder, wrist - elbow);
        }
        return Turn(up, fore, palm, fingers, side, chest);
    }

    ArmTurns Turn(
        Vector3 up,
        Vector3 fore,
        Vector3? palm,
        Vector3? fingers,
        int side,
        Quaternion chest
    )
    {
        up = Vector3.Normalize(up);
        fore = Vector3.Normalize(fore);
        var axis = body.ArmAxis with { X = body.ArmAxis.X * side };
        // the elbow is a hinge: the upper arm turns so that it can bend the way it must
        var bends = fore.Without(up);
        var natural = Vector3.Transform(Vector3.UnitZ, chest).Without(up);
        // The length of bends is the sine of the elbow's angle. Below 0.35 the forward direction
        // of the chest is mixed in, because a nearly straight arm gives no steady hinge direction
        // of its own; at 0.2 its weight is 0.15.
        var upper = Frames.Aim(
            axis,
            Vector3.UnitZ,
            up,
            bends * 3 + natural * MathF.Max(0, 0.35f - bends.Length())
        );
        var straight = Frames.Between(up, fore) * upper;
        // Square to the arm's axis in the XY plane: a left axis of 0.6 -0.8 gives a palm facing
        // -0.8 -0.6, inwards and down.
        var palmAtRest = new Vector3(body.ArmAxis.Y * side, -body.ArmAxis.X, 0);
        Quaternion hand;
        // Without a told palm the hand follows the forearm with a slight roll, mirrored per side.
        // Otherwise palm and fingers fix it; untold fingers follow the forearm as far as the palm
        // lets them.
        if (palm is null)
            hand = Frames.About(fore, side * 0.40f) * straight;
        else
            hand = Frames.Aim(
                axis,
                palmAtRest,
                fingers ?? fore.Without(palm.Value) + fore * 0.05f,
                palm.Value
            );
        // Fingers told without a palm swing the hand by the shortest turn, which keeps its roll.
        if (palm is null && fingers is { } way)
            hand = Frames.Between(fore, way) * hand;
        // half of the wrist's twist happens in the forearm
        float twist = Frames.Twist(hand * Quaternion.Inverse(straight), fore);
        // The hand is stored relative to this forearm, so it keeps its turn in the room and the
        // wrist shows just the remaining 45 per cent of the twist.
        var forearm = Frames.About(fore, twist * 0.55f) * straight;
        return new(
            Quaternion.Inverse(chest) * upper,
            Quaternion.Inverse(upper) * forearm,
            Quaternion.Inverse(forearm) * hand
        );
    }

    /// <summary>
    /// Contacts on the body at rest, kept per touch name and hand: finding the skin samples the
    /// field many times, and the rest shape does not change with the pose.
    /// </summary>
    readonly Dictionary<(string, int), (Vector3 At, Vector3 Out, Vector3 Along)> contacts = [];

    /// <summary>A place of the skin as it is now: where, which way is out, and how fingers lie on it.</summary>
    (Vector3 At, Vector3 Out, Vector3 Along) Contact(Touch touch, int side)
    {
        if (!contacts.TryGetValue((touch.Name, side), out var rest))
            contacts[(touch.Name, side)] = rest = AtRest(touch, side);
        // For a place on an arm the offset starts at that arm's posed joint but turns with the
        // chest. That joint must be set already, which is why Pose needs such a hand to come
        // second.
        var place = placed[(int)(touch.IsArm ? Bone.Chest : touch.Bone)];
        return (
            touch.IsArm
                ? Joint(touch.BoneOf(side)) + Vector3.TransformNormal(rest.At, place)
                : Vector3.Transform(rest.At, place),
            Vector3.TransformNormal(rest.Out, place),
            Vector3.TransformNormal(rest.Along, place)
        );
    }

    (Vector3 At, Vector3 Out, Vector3 Along) AtRest(Touch touch, int side)
    {
        // Touches are written for the left hand and mirrored for the right. A place at 12
        // centimetres lies at X 0.12 for the left hand and -0.12 for the right, and "across" swaps
        // the two.
        var mirror = new Vector3(touch.Across ? -side : side, 1, 1);
        var at = touch.At * Centimetre * mirror;
        var normal = Vector3.UnitZ;
        // With faces, the place is told in the head's own measures and the normal is given. With
        // air, the point stays where it is told and faces forwards; otherwise it is moved onto the
        // skin.
        if (touch.Faces is { } faces)
        {
            at = body.Head.FromHead(at);
            normal = Vector3.Normalize(faces * mirror);
        }
        else if (!touch.Air)
        {
            // The trunk is taken without arms, so that an arm resting beside it is not found as
            // its skin.
            Field skin = touch.Bone is Bone.Head or Bone.Neck
                ? p => body.Whole(p)
                : body.TrunkWithoutArms;
            // Each round moves the point against the gradient by the field's value, inwards from
            // outside and outwards from inside. It is repeated because one step reaches the
            // surface only where the field is an exact distance.
            for (int i = 0; i < 6; i++)
                at -= skin.Gradient(at, 0.004f) * skin(at);
            normal = Vector3.Normalize(skin.Gradient(at, 0.012f));
        }
        // The part pointing into or out of the skin is removed, so the fingers lie flat. They are
        // mirrored by the hand alone, whether or not the place is across.
        return (at, normal, (touch.Fingers * new Vector3(side, 1, 1)).Without(normal));
    }
}

/// <summary>The turns within chest, upper arm and forearm.</summary>
readonly record struct ArmTurns(Quaternion Upper, Quaternion Fore, Quaternion Hand);
