using System.Numerics;

namespace Engine;

/// <summary>Keeps hands outside of wide skirts, coats, sleeves and big hair. It measures what the figure wears by itself.</summary>
public sealed class HandRoom : Component, IFollowing
{
    /// <summary>Half as thick as a palm and a finger are.</summary>
    const float PalmThick = .022f,
        FingerThick = .010f;

    [Own]
    int worn = -1;

    readonly SkirtRoom skirt = new();
    readonly BagRoom bag = new();
    readonly TrunkRoom trunk = new();
    readonly HeadRoom head = new();
    readonly CollarRoom collar = new();
    readonly SleeveRoom leftSleeve = new(),
        rightSleeve = new();

    readonly JoinedHands joined = new();

    [Own]
    HandRoom? partner;

    /// <summary>Somebody at her side, whose hand she may hold.</summary>
    public HandRoom? Partner
    {
        get => partner.Live();
        set => partner = value;
    }

    /// <summary>So far must the hair behind give way to a collar.</summary>
    internal float Collar => collar.Missing;

    void IFollowing.Follow(float seconds)
    {
        if (Node.Above<Bones>() is not { } bones || bones.Index("Hips") is not 0)
            return;
        int wears = Count(bones.Node);
        if (wears != worn)
        {
            worn = wears;
            skirt.Clear();
            bag.Begin(bones.Node.Below<Carried>(true).Find(static c => c.Upright));
            trunk.Clear();
            head.Clear(bones.Data.Joints[bones.Index("Head")]);
            collar.Clear();
            leftSleeve.Clear(bones, bones.Index("LArm"));
            rightSleeve.Clear(bones, bones.Index("RArm"));
            Measure(bones.Node, bones);
        }
        UsualReach.Restore(bones);
        KeepFromHead(bones, "LArm");
        KeepFromHead(bones, "RArm");
        bag.MakeRoom(bones, seconds);
        KeepFromSkirt(bones, "LArm");
        KeepFromSkirt(bones, "RArm");
        trunk.MakeRoom(bones, seconds);
        KeepFromSleeve(bones, "LArm", rightSleeve, seconds);
        KeepFromSleeve(bones, "RArm", leftSleeve, seconds);
        if (Partner is { } other)
            joined.Meet(bones, other.joined, other.Node.WorldPosition);
    }

    /// <summary>How a bag that hangs from there lies against the clothes.</summary>
    internal Quaternion Lean(Bones bones, Vector3 hand, float seconds) =>
        bag.Lean(Resting(bones, hand), seconds);

    /// <summary>Changes whenever something is put on or taken off.</summary>
    static int Count(Node node)
    {
        int count = 0;
        foreach (var part in node.Components)
            if (part is Model model)
                count += model.Version;
        foreach (var child in node.Children)
            count = count * 7 + Count(child);
        return count;
    }

    void Measure(Node node, Bones bones)
    {
        foreach (var part in node.Components)
            if (part is Model model)
                foreach (var mesh in model.PartList)
                    if (node == bag.Bag?.Node)
                        bag.AddBag(mesh.Seen);
                    else
                        Measure(mesh, bones);
        foreach (var child in node.Children)
            Measure(child, bones);
    }

    void Measure(ModelPart mesh, Bones bones)
    {
        int arm = bones.Index("LArm"),
            top = bones.Index("Head"),
            lastOfArms = bones.Index("LThigh") - 1;
        bool isHair = mesh.SharedMaterial.Kind == "hair";
        foreach (ref readonly var corner in mesh.Seen)
        {
            int bone = (int)(corner.Bones & 255);
            if (bone >= arm && bone <= lastOfArms)
            {
                (corner.Place.X > 0 ? leftSleeve : rightSleeve).Add(corner);
                continue;
            }
            collar.Add(corner.Place, isHair);
            if (bone == top)
                head.Add(corner.Place);
            else
            {
                skirt.Add(corner.Place);
                if (bone < arm && !isHair)
                    trunk.Add(corner);
                bag.AddCloth(corner);
            }
        }
    }

    /// <summary>A hand at the hips lies on the clothes.</summary>
    void KeepFromSkirt(Bones bones, string name)
    {
        int arm = bones.Index(name);
        Matrix4x4.Invert(bones.Matrices[0], out var back);
        Vector3 palm = Vector3.Transform(Palm(bones, arm), back),
            missing = Longer(
                skirt.Out(palm, PalmThick),
                skirt.Out(Vector3.Transform(Hand(bones, arm, .60f), back), FingerThick)
            );
        if (missing != default)
            Move(bones, arm, Vector3.TransformNormal(missing, bones.Matrices[0]));
    }

    /// <summary>A place as seen from the hips, which clothes hang from upright however the hips are tilted.</summary>
    internal static Vector3 Resting(Bones bones, Vector3 at) =>
        at - bones.Joint(0) + bones.Data.Joints[0];

    /// <summary>A hand that touches the head lies on the hair, not in it.</summary>
    void KeepFromHead(Bones bones, string name)
    {
        int arm = bones.Index(name),
            top = bones.Index("Head");
        var place = bones.Matrices[top];
        Matrix4x4.Invert(place, out var back);
        Vector3 palm = Palm(bones, arm),
            fingers = Hand(bones, arm, .55f),
            missing = Longer(
                head.Out(Vector3.Transform(palm, back)),
                head.Out(Vector3.Transform(fingers, back))
            );
        if (missing != default)
            Move(bones, arm, Vector3.TransformNormal(missing, place));
    }

    /// <summary>A hand that carries the other elbow lies on its sleeve, turned as it was.</summary>
    static void KeepFromSleeve(Bones bones, string name, SleeveRoom sleeve, float seconds)
    {
        int arm = bones.Index(name);
        ArmReach.Push(bones, arm, sleeve.Out(bones, arm, seconds), bones.Facing(arm + 2));
    }

    static Vector3 Longer(Vector3 one, Vector3 other) =>
        one.LengthSquared() > other.LengthSquared() ? one : other;

    static void Move(Bones bones, int arm, Vector3 way) =>
        ArmReach.Bring(bones, arm, bones.Joint(arm + 2) + way);

    internal static Vector3 Palm(Bones bones, int arm) => Hand(bones, arm, .30f);

    /// <summary>Where a palm faces.</summary>
    internal static Vector3 Faces(Bones bones, int arm)
    {
        var rest = Vector3.Normalize(bones.Data.Joints[arm + 2] - bones.Data.Joints[arm + 1]);
        return Vector3.Transform(
            Vector3.Cross(rest, Vector3.UnitZ) * MathF.Sign(rest.X),
            bones.Facing(arm + 2)
        );
    }

    internal static Vector3 Knuckles(Bones bones, int arm) => Hand(bones, arm, .40f);

    /// <summary>A place of the hand, so far beyond the wrist as a part of the forearm.</summary>
    static Vector3 Hand(Bones bones, int arm, float beyond) =>
        Vector3.Transform(
            Vector3.Lerp(bones.Data.Joints[arm + 1], bones.Data.Joints[arm + 2], 1 + beyond),
            bones.Matrices[arm + 2]
        );

    protected internal override void OnEnabled() => World.Motion.Add(this);

    protected internal override void OnDisabled() => World.Motion.Remove(this);
}
