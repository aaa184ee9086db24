using System.Numerics;

namespace Engine;

/// <summary>Keeps hands outside of wide skirts, coats and big hair. It measures what the figure wears by itself.</summary>
public sealed class HandRoom : Component, IFollowing
{
    /// <summary>Half as thick as a palm and a finger are.</summary>
    const float Palm = .022f,
        Finger = .010f;

    [Own]
    int worn = -1;

    readonly SkirtRoom skirt = new();

    /// <summary>The bag in her left hand.</summary>
    [Own]
    Carried? carried;

    readonly BagRoom bag = new();
    readonly SkirtFront front = new();
    readonly HeadRoom head = new();
    readonly CollarRoom collar = new();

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
            carried = null;
            bag.Clear();
            front.Clear();
            head.Clear(bones.Data.Joints[bones.Index("Head")]);
            collar.Clear();
            Measure(bones.Node, bones);
        }
        UsualReach.Restore(bones);
        KeepFromHead(bones, "LArm");
        KeepFromHead(bones, "RArm");
        if (carried is not null)
            MakeRoomForBag(bones, carried);
        KeepFromSkirt(bones, "LArm");
        KeepFromSkirt(bones, "RArm");
    }

    /// <summary>How a bag that hangs from there lies against the clothes.</summary>
    internal Quaternion Lean(Bones bones, Vector3 hand) =>
        bag.Lean(Resting(bones, hand), front.Now);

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
        var hanging = node.Get<Carried>() is { Upright: true } found ? found : null;
        carried ??= hanging;
        foreach (var part in node.Components)
            if (part is Model model)
                foreach (var mesh in model.PartList)
                    if (hanging is not null)
                        bag.Add(mesh.Seen);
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
                continue;
            collar.Add(corner.Place, isHair);
            if (bone == top)
                head.Add(corner.Place);
            else
            {
                skirt.Add(corner.Place);
                front.Add(corner);
            }
        }
    }

    /// <summary>A hand at the hips lies on the clothes.</summary>
    void KeepFromSkirt(Bones bones, string name)
    {
        int arm = bones.Index(name);
        Matrix4x4.Invert(bones.Matrices[0], out var back);
        Vector3 palm = Vector3.Transform(Hand(bones, arm, .30f), back),
            missing = Longer(
                skirt.Out(palm, Palm),
                skirt.Out(Vector3.Transform(Hand(bones, arm, .60f), back), Finger)
            );
        if (missing != default)
            Move(bones, arm, Vector3.TransformNormal(missing, bones.Matrices[0]));
    }

    /// <summary>A hand with a bag goes out until the bag has room, and takes along the other one if that lies on it.</summary>
    void MakeRoomForBag(Bones bones, Carried carried)
    {
        const float Together = .10f,
            Apart = .32f;
        front.Follow(bones);
        int left = bones.Index("LArm"),
            right = bones.Index("RArm");
        var held = carried.Held(bones, left + 2);
        var missing = bag.Missing(Resting(bones, held), front.Now);
        if (missing == default)
            return;
        float between = Vector3.Distance(Hand(bones, left, .30f), Hand(bones, right, .30f)),
            share = Math.Clamp((Apart - between) / (Apart - Together), 0, 1);
        Move(bones, left, missing);
        if (share > 0)
            Move(bones, right, missing * share);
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
        Vector3 palm = Hand(bones, arm, .30f),
            fingers = Hand(bones, arm, .55f),
            missing = Longer(
                head.Out(Vector3.Transform(palm, back)),
                head.Out(Vector3.Transform(fingers, back))
            );
        if (missing != default)
            Move(bones, arm, Vector3.TransformNormal(missing, place));
    }

    static Vector3 Longer(Vector3 one, Vector3 other) =>
        one.LengthSquared() > other.LengthSquared() ? one : other;

    static void Move(Bones bones, int arm, Vector3 way) =>
        ArmReach.Bring(bones, arm, bones.Joint(arm + 2) + way);

    /// <summary>A place of the hand, so far beyond the wrist as a part of the forearm.</summary>
    static Vector3 Hand(Bones bones, int arm, float beyond) =>
        Vector3.Transform(
            Vector3.Lerp(bones.Data.Joints[arm + 1], bones.Data.Joints[arm + 2], 1 + beyond),
            bones.Matrices[arm + 2]
        );

    protected internal override void OnEnabled() => World.Motion.Add(this);

    protected internal override void OnDisabled() => World.Motion.Remove(this);
}
