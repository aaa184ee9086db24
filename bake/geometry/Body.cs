using System.Numerics;
using static Bake.Fields;

namespace Bake;

/// <summary>
/// A person as one field, in metres, standing with arms held a little away: x is the figure's left, z its front, the floor at 0.
/// Skin, clothes, shoes and hair all ask this field for shape, shadow and bones, so that parts made apart fit together.
/// </summary>
public abstract class Body
{
    public static readonly Body Woman = new Woman(),
        Man = new Man();

    public abstract string Name { get; }
    public abstract Loft Torso { get; }
    public abstract Loft Leg { get; }

    /// <summary>The arm as an upright tube whose height is the way from the shoulder.</summary>
    public abstract Loft Arm { get; }
    public abstract Head Head { get; }
    public abstract Hand Hand { get; }
    public abstract Foot Foot { get; }

    public abstract Vector3 Shoulder { get; }
    public abstract Vector3 ArmAxis { get; }
    public abstract float ElbowAt { get; }
    public abstract float WristAt { get; }
    public abstract Vector3 Thigh { get; }
    public abstract Vector3 Knee { get; }
    public abstract Vector3 Ankle { get; }
    protected abstract float NeckRadius { get; }

    public Vector3 Elbow => Shoulder + ArmAxis * ElbowAt;
    public Vector3 Wrist => Shoulder + ArmAxis * WristAt;

    /// <summary>How much higher the man's neck and head stand; heights of collars move with it.</summary>
    public float Rise => Head.Rise;

    /// <summary>The height at which the legs part.</summary>
    public float Crotch => Thigh.Y - 0.115f;

    /// <summary>The height at which head and trunk, made as two meshes, meet.</summary>
    public float NeckSeam => 1.492f + Rise;

    /// <summary>Torso without limbs. <paramref name="at"/> may lie on either side.</summary>
    public abstract float TorsoDistance(Vector3 at);

    public float NeckDistance(Vector3 at) =>
        Cone(
            at,
            new(0, 1.400f + Rise, -0.022f),
            new(0, 1.600f + Rise, -0.008f),
            NeckRadius * 1.08f,
            NeckRadius * 0.93f
        );

    public float LegDistance(Vector3 at, float grow = 0) =>
        Leg.Distance(MathF.Abs(at.X), at.Y, at.Z, grow);

    /// <summary>A point seen from the arm of its side: the way from the shoulder, outwards, and to the front.</summary>
    public (float Along, float Out, float Front) ArmPlace(Vector3 at)
    {
        var from = at with { X = MathF.Abs(at.X) } - Shoulder;
        return (Vector3.Dot(from, ArmAxis), from.X * -ArmAxis.Y + from.Y * ArmAxis.X, from.Z);
    }

    /// <summary>The angle of a point about the arm of its side, from 0 outside over the front.</summary>
    public float ArmAngle(Vector3 at)
    {
        var (_, side, front) = ArmPlace(at);
        return (MathF.Atan2(front, side) + MathF.Tau + 0.01f) % MathF.Tau;
    }

    public float ArmDistance(Vector3 at, float grow = 0)
    {
        var (along, side, front) = ArmPlace(at);
        return Arm.Distance(side, along, front, grow);
    }

    public float HandDistance(Vector3 at) => Hand.Distance(ToHand(at));

    /// <summary>A point seen from the hand of its side, in metres.</summary>
    public Vector3 ToHand(Vector3 at)
    {
        var (along, side, front) = ArmPlace(at);
        return new(side, along - WristAt, front);
    }

    /// <summary>A direction from the hand's space, which is turned as the arm, into that of the body, on the left.</summary>
    public Vector3 FromHand(Vector3 way) =>
        new Vector3(-ArmAxis.Y, ArmAxis.X, 0) * way.X + ArmAxis * way.Y + Vector3.UnitZ * way.Z;

    /// <summary>Where the left hand holds a bag.</summary>
    public Vector3 Hold => Wrist + FromHand(Hand.Hold * Hand.Size);

    /// <summary>Torso, neck and legs: what skirts, trousers and strapless things lie on.</summary>
    public float TrunkWithoutArms(Vector3 at)
    {
        float trunk = Join(TorsoDistance(at), NeckDistance(at), 0.030f);
        float leg = LegDistance(at);
        if (MathF.Abs(at.X) < 0.02f && at.Y < 1)
            leg = Join(leg, Leg.Distance(-MathF.Abs(at.X), at.Y, at.Z), 0.006f);
        return Join(trunk, leg, 0.035f);
    }

    /// <summary>The same as cloth lies on it: stretched across the bust, and so far below it back on the ribs.</summary>
    public virtual float Draped(Vector3 at, float fall) => TrunkWithoutArms(at);

    /// <summary>The same with the arms: the field that tops inflate.</summary>
    public float Trunk(Vector3 at) => Join(TrunkWithoutArms(at), ArmDistance(at), 0.024f);

    /// <summary>Everything, head, hands and bare feet too. <paramref name="heel"/> stands on tiptoe.</summary>
    public float Whole(Vector3 at, float heel = 0)
    {
        float distance = Trunk(at);
        if (at.Y > 1.44f + Rise)
            distance = Join(distance, Head.Distance(at), 0.014f);
        if (MathF.Abs(at.X) > 0.2f && at.Y < Wrist.Y + 0.1f)
            distance = Join(distance, HandDistance(at), 0.012f);
        if (at.Y < 0.2f)
            distance = Join(distance, Foot.Distance(at, heel), 0.015f);
        return distance;
    }

    /// <summary>Where an earring hangs from, on the left.</summary>
    public Vector3 EarLobe => Head.FromHead(new(0.0690f, 1.6080f, -0.0050f));

    public SkeletonData Skeleton()
    {
        var joints = new Vector3[(int)Bone.Count];
        void Put(Bone bone, float x, float y, float z) => joints[(int)bone] = new(x, y, z);
        void Pair(Bone left, Bone right, Vector3 at)
        {
            joints[(int)left] = at;
            joints[(int)right] = at with { X = -at.X };
        }
        Put(Bone.Hips, 0, 1.000f, 0);
        Put(Bone.Spine, 0, 1.090f, -0.005f);
        Put(Bone.Chest, 0, 1.220f, -0.010f);
        Put(Bone.Neck, 0, 1.445f + Rise, -0.020f);
        Put(Bone.Head, 0, 1.535f + Rise, -0.005f);
        Pair(Bone.LArm, Bone.RArm, Shoulder);
        Pair(Bone.LFore, Bone.RFore, Elbow);
        Pair(Bone.LHand, Bone.RHand, Wrist);
        Pair(Bone.LShoulder, Bone.RShoulder, Shoulder);
        Pair(Bone.LElbow, Bone.RElbow, Elbow);
        Pair(Bone.LThigh, Bone.RThigh, Thigh);
        Pair(Bone.LShin, Bone.RShin, Knee);
        Pair(Bone.LFoot, Bone.RFoot, Ankle);
        Pair(Bone.LToe, Bone.RToe, Ankle + new Vector3(0, -0.060f, 0.115f));
        // a chain that began inside the body would be lifted out of it for ever
        Pair(Bone.HairL, Bone.HairR, new(0.075f, 1.600f + Rise, 0.020f));
        Pair(Bone.HairL2, Bone.HairR2, Outside(new(0.080f, 1.460f + Rise, 0.050f)));
        Put(Bone.HairB, 0, 1.590f + Rise, -0.090f);
        joints[(int)Bone.HairB2] = Outside(new(0, 1.450f + Rise, -0.100f));
        Put(Bone.SkirtF, 0, 0.960f, 0.085f);
        Put(Bone.SkirtB, 0, 0.960f, -0.105f);
        Pair(Bone.SkirtL, Bone.SkirtR, new(0.150f, 0.960f, -0.005f));
        Pair(Bone.EarL, Bone.EarR, EarLobe);
        return new(
            [.. Enum.GetNames<Bone>().Take((int)Bone.Count)],
            [.. Enumerable.Range(0, joints.Length).Select(i => (int)Parent((Bone)i))],
            joints
        );
    }

    /// <summary>The bone that another hangs on; -1 for the hips. Most follow the one listed before them.</summary>
    static Bone Parent(Bone bone) =>
        bone switch
        {
            Bone.LArm or Bone.RArm => Bone.Chest,
            Bone.LShoulder or Bone.LElbow => Bone.LArm,
            Bone.RShoulder or Bone.RElbow => Bone.RArm,
            Bone.LThigh or Bone.RThigh or (>= Bone.SkirtF and <= Bone.SkirtR) => Bone.Hips,
            Bone.HairL or Bone.HairR or Bone.HairB or Bone.EarL or Bone.EarR => Bone.Head,
            _ => bone - 1,
        };

    /// <summary>Moves a point of hanging hair off the trunk.</summary>
    public Vector3 Outside(Vector3 at, float gap = 0.026f)
    {
        for (int i = 0; i < 5; i++)
        {
            float distance = Trunk(at) - gap;
            if (distance >= 0)
                break;
            at -=
                Vector3.Normalize(
                    ((Field)Trunk).Gradient(at, 0.003f)
                        + new Vector3(0, 0, at.Z > -0.01f ? 0.6f : -0.6f)
                ) * distance;
        }
        return at;
    }
}
