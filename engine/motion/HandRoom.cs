using System.Numerics;

namespace Engine;

/// <summary>Keeps hands outside of wide skirts, coats and big hair. It measures what the figure wears by itself.</summary>
public sealed class HandRoom : Component, IFollowing
{
    // heights in the resting figure, in metres
    const float Waist = 1.08f,
        HandsRest = 1.02f,
        HandsHang = .80f,
        Lowest = .60f,
        WaistWidth = .115f,
        Gap = .05f,
        Slim = .20f,
        BagHangs = .14f;

    [Own]
    int worn = -1;

    /// <summary>Half the width of the clothes where a hand rests on the hip.</summary>
    [Own]
    float hips;

    /// <summary>She carries a bag in her left hand.</summary>
    [Own]
    bool hasBag;

    readonly HeadRoom head = new();
    readonly CollarRoom collar = new();

    /// <summary>So far must the hair behind give way to a collar.</summary>
    internal float Collar => collar.Missing;

    /// <summary>Half the width and depth of the clothes where hands hang.</summary>
    public Vector2 Girth { get; private set; }

    void IFollowing.Follow(float seconds)
    {
        if (Node.Above<Bones>() is not { } bones || bones.Index("Hips") is not 0)
            return;
        int wears = Count(bones.Node);
        if (wears != worn)
        {
            worn = wears;
            Girth = default;
            hips = 0;
            hasBag = false;
            head.Clear(bones.Data.Joints[bones.Index("Head")]);
            collar.Clear();
            Measure(bones.Node, bones);
        }
        UsualReach.Restore(bones);
        KeepFromHead(bones, "LArm");
        KeepFromHead(bones, "RArm");
        if (Girth.X <= WaistWidth)
            return;
        Keep(bones, "LArm", hasBag ? BagHangs * Math.Clamp((Girth.X - Slim) / Gap, 0, 1) : 0);
        Keep(bones, "RArm", 0);
    }

    /// <summary>How something that hangs from a place beside the hips is turned outwards by the clothes, which go on widening below it.</summary>
    internal Quaternion Lean(Vector3 from)
    {
        const float Hangs = .22f,
            Widest = 1.5f,
            Narrow = .17f,
            Steepest = .50f;
        float share = Math.Clamp((Waist - from.Y + Hangs) / (Waist - HandsHang), 0, Widest),
            room = Gap * Math.Clamp((Girth.X - Narrow) / Gap, .5f, 1),
            width = WaistWidth + (Girth.X - WaistWidth) * share + room,
            ahead = from.Z / (Girth.Y + 3 * Gap),
            missing = width * MathF.Sqrt(Math.Max(0, 1 - ahead * ahead)) - MathF.Abs(from.X),
            angle = MathF.Atan2(Math.Max(0, missing), Hangs);
        return Quaternion.CreateFromAxisAngle(
            Vector3.UnitZ,
            Math.Min(angle, Steepest) * Math.Clamp(from.X / WaistWidth, -1, 1)
        );
    }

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
        int arm = bones.Index("LArm"),
            top = bones.Index("Head"),
            lastOfArms = bones.Index("LThigh") - 1;
        foreach (var part in node.Components)
            if (part is Carried { Upright: true })
                hasBag = true;
            else if (part is Model model)
                foreach (var mesh in model.PartList)
                {
                    bool isHair = mesh.SharedMaterial.Kind == "hair";
                    foreach (ref readonly var corner in mesh.Seen)
                    {
                        int bone = (int)(corner.Bones & 255);
                        if (bone >= arm && bone <= lastOfArms)
                            continue;
                        collar.Add(corner.Place, isHair);
                        if (bone == top)
                            head.Add(corner.Place);
                        else if (MathF.Abs(corner.Place.Y - HandsRest) < .02f)
                            hips = Math.Max(hips, MathF.Abs(corner.Place.X));
                        else if (MathF.Abs(corner.Place.Y - HandsHang) < .05f)
                            Girth = Vector2.Max(
                                Girth,
                                new(MathF.Abs(corner.Place.X), MathF.Abs(corner.Place.Z))
                            );
                    }
                }
        foreach (var child in node.Children)
            Measure(child, bones);
    }

    /// <param name="below">The clothes are as wide for the hand as they are so far below it.</param>
    void Keep(Bones bones, string name, float below)
    {
        int arm = bones.Index(name);
        Matrix4x4.Invert(bones.Matrices[0], out var back);
        var hand = Vector3.Transform(Hand(bones, arm, .34f), back);
        if (hand.Y is < Lowest or > Waist)
            return;
        float share = Math.Min(1.3f, (Waist - hand.Y + below) / (Waist - HandsHang)),
            width = Math.Max(WaistWidth + (Girth.X - WaistWidth) * share + Gap, hips + Gap / 2),
            depth = WaistWidth * .7f + (Girth.Y - WaistWidth * .7f) * share + Gap,
            inside = Math.Max(.4f, new Vector2(hand.X / width, hand.Z / depth).Length());
        if (inside >= 1)
            return;
        // straight out from the figure's middle: hands before the lap go forwards, those at the sides outwards
        var missing =
            (hand with { Y = 0 }) * (1 / inside - 1) * Math.Clamp((Waist - hand.Y) / .06f, 0, 1);
        Move(
            bones,
            arm,
            Vector3.Transform(hand, bones.Matrices[0]),
            Vector3.TransformNormal(missing, bones.Matrices[0])
        );
    }

    /// <summary>A hand that touches the head lies on the hair, not in it.</summary>
    void KeepFromHead(Bones bones, string name)
    {
        int arm = bones.Index(name),
            top = bones.Index("Head");
        var place = bones.Matrices[top];
        Matrix4x4.Invert(place, out var back);
        Vector3 palm = Hand(bones, arm, .30f),
            fingers = Hand(bones, arm, .55f),
            first = head.Out(Vector3.Transform(palm, back)),
            second = head.Out(Vector3.Transform(fingers, back));
        var (at, missing) =
            first.LengthSquared() > second.LengthSquared() ? (palm, first) : (fingers, second);
        if (missing != default)
            Move(bones, arm, at, Vector3.TransformNormal(missing, place));
    }

    /// <summary>A place of the hand, so far beyond the wrist as a part of the forearm.</summary>
    static Vector3 Hand(Bones bones, int arm, float beyond) =>
        Vector3.Transform(
            Vector3.Lerp(bones.Data.Joints[arm + 1], bones.Data.Joints[arm + 2], 1 + beyond),
            bones.Matrices[arm + 2]
        );

    /// <summary>Turns the whole arm until that place of the hand has gone that way.</summary>
    static void Move(Bones bones, int arm, Vector3 hand, Vector3 way)
    {
        Vector3 from = hand - bones.Joint(arm),
            to = from + way;
        var turned =
            new Quaternion(
                Vector3.Cross(from, to),
                from.Length() * to.Length() + Vector3.Dot(from, to)
            ) * bones.Facing(arm);
        bones.Turns[arm] = Quaternion.Normalize(
            Quaternion.Inverse(bones.Facing(bones.Data.Parents[arm])) * turned
        );
        bones.Refresh(arm);
    }

    protected internal override void OnEnabled() => World.Motion.Add(this);

    protected internal override void OnDisabled() => World.Motion.Remove(this);
}
