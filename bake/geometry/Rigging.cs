using System.Numerics;
using static Bake.Fields;

namespace Bake;

/// <summary>Which bones move a point of skin or cloth, found from the same fields that gave its place.</summary>
public sealed class Rigging(Body body)
{
    /// <summary>So far to each side of the elbow the arm takes part in its bend.</summary>
    public const float Elbow = 0.044f;

    /// <summary>The share of it that is left inside the elbow.</summary>
    const float Crook = 0.35f;

    /// <summary>A sleeve slides over the elbow, and gives way behind it on so much more of the arm, or its pattern would swell there.</summary>
    const float Sliding = 1.9f;

    /// <summary>Off for skirts and trousers, which must not follow a hand that hangs beside them.</summary>
    public bool Arms { get; init; } = true;

    /// <summary>Trousers have no feet, and their legs part more sharply below the hips.</summary>
    public bool Trousers { get; init; }

    /// <summary>A skirt's share in the movement of the legs; 0: no skirt.</summary>
    public float Skirt { get; init; }

    /// <summary>
    /// So far below the joint a skirt goes wholly with the thighs. A wide one stands far before the joint, and a raised thigh would squash its
    /// pattern within a short way.
    /// </summary>
    public float HipLength { get; init; } = 0.22f;

    /// <summary>So far to each side of the middle it passes from one leg to the other: skin at once, a skirt the further, the wider it is.</summary>
    public float Parting { get; init; } = 0.022f;

    /// <summary>The same behind: a coat's halves part only in front.</summary>
    public float PartingBehind { get; init; }

    /// <summary>How far a skirt bends with the knees.</summary>
    public float Knees { get; init; }

    /// <summary>How much of a skirt hangs on its own four springs at the hem.</summary>
    public float Swing { get; init; }

    /// <summary>Positive on a sleeve and negative on the cloth beside it, where the bare body cannot tell them apart.</summary>
    public Field? Side { get; init; }

    /// <summary>Where on the arm a sleeve begins that is not sewn to the trunk; then nothing above follows the arm. Else 0.</summary>
    public float DetachedAt { get; init; }

    public BoneShares At(Vector3 at)
    {
        var shares = new BoneShares();
        var q = at with { X = MathF.Abs(at.X) };
        float arm = Arms ? ArmShare(q) : 0;
        Arm(shares, at, arm);

        float rest = (1 - arm) * (1 - arm);
        float leg =
            Skirt > 0
                ? (1 - Step(body.Thigh.Y - HipLength, body.Thigh.Y + 0.02f, at.Y)) * Skirt
                : Thigh(q);
        Legs(shares, at, rest * leg);
        rest *= 1 - leg;
        if (Swing > 0)
            rest -= Springs(shares, at, rest);

        float spine = Step(1.00f, 1.12f, at.Y),
            chest = Step(1.14f, 1.28f, at.Y),
            neck = Step(1.425f + body.Rise, 1.475f + body.Rise, at.Y),
            head = Step(
                1.495f + body.Rise,
                1.555f + body.Rise,
                at.Y + Math.Clamp(at.Z, -0.05f, 0.06f) * 0.5f
            );
        shares[Bone.Hips] += rest * (1 - spine);
        shares[Bone.Spine] += rest * spine * (1 - chest);
        shares[Bone.Chest] += rest * chest * (1 - neck);
        shares[Bone.Neck] += rest * neck * (1 - head);
        shares[Bone.Head] += rest * neck * head;
        return shares;
    }

    /// <summary>For <see cref="Thinning"/>: this much detail at the sides of the hips, which bend in every pose, and 1 elsewhere.</summary>
    public static float Hip(Vector3 at, float detail) =>
        1
        + (detail - 1)
            * Step(0.78f, 0.84f, at.Y)
            * Step(1.14f, 1.07f, at.Y)
            * Step(0.03f, 0.07f, MathF.Abs(at.X));

    /// <summary>On the outside the hip bends in a wide curve, as the bone below the skin does; in the groin it folds.</summary>
    float Thigh(Vector3 at)
    {
        float outside = Step(0.06f, 0.13f, at.X);
        return 1
            - Step(
                body.Thigh.Y - Mix(0.085f, 0.16f, outside),
                body.Thigh.Y + Mix(0.045f, 0.085f, outside),
                at.Y
            );
    }

    /// <summary>The arm takes hold by degrees over the shoulder, and at once below the armpit, or a raised arm would drag the side along.</summary>
    float ArmShare(Vector3 at)
    {
        if (at.Y > 1.46f + body.Rise * 0.9f && at.X < 0.12f)
            return 0;
        float along = body.ArmPlace(at).Along,
            trunk = MathF.Min(body.TorsoDistance(at), body.LegDistance(at)),
            arm = MathF.Min(
                body.ArmDistance(at),
                at.Y < body.Wrist.Y + 0.05f ? body.HandDistance(at) : 9
            ),
            // within a shorter way, a dent would part the shoulder from an arm that is held out
            above = Step(-0.036f, 0.048f, trunk - arm) * Step(-0.090f, 0.065f, along),
            below = Step(-0.006f, 0.006f, Side?.Invoke(at) ?? trunk - arm);
        if (DetachedAt > 0)
            return along > DetachedAt - 0.004f && below > 0.5f ? 1 : 0;
        return Mix(above, below, Step(0.060f, 0.110f, along));
    }

    /// <summary>A place in the bend of the elbow: 0 where it points, 1 where the forearm begins to be stiff, and -1 where the upper arm does.</summary>
    public float Bend(Vector3 at)
    {
        var (along, _, front) = body.ArmPlace(at);
        return (along - body.ElbowAt) / Soft(front);
    }

    /// <summary>How much of the arm bends to each side of the elbow, so far before or behind its middle.</summary>
    public float Soft(float front)
    {
        float outside = Side is null ? 1 : Mix(1, Sliding, Step(0.01f, -0.03f, front));
        // in the crook both parts keep their shape until they meet, or it would be a notch
        return Elbow * Mix(outside, Crook, Step(0, 0.03f, front));
    }

    /// <summary>
    /// Where a corner of a ring about the elbow stands that would be at this angle if all were equally far apart. They are closer behind,
    /// which is the outline of a folded arm.
    /// </summary>
    /// <param name="even">From the outer side to the front.</param>
    /// <param name="near">1 at the elbow, 0 where the corners of a sleeve are evenly spread again.</param>
    public static float CloserBehind(float even, float near = 1) =>
        even + 0.3f * near * (1 - MathF.Cos(even));

    void Arm(BoneShares shares, Vector3 at, float arm)
    {
        var (upper, shoulder) =
            at.X >= 0 ? (Bone.LArm, Bone.LShoulder) : (Bone.RArm, Bone.RShoulder);
        float along = body.ArmPlace(at).Along,
            bend = Bend(at),
            apart = Step(0, 1, MathF.Abs(bend)),
            hand = Step(body.WristAt - 0.025f, body.WristAt + 0.020f, along),
            all = arm * arm;
        shares[shoulder] = 2 * arm * (1 - arm);
        shares[upper] = bend < 0 ? all * apart : 0;
        shares[shoulder + 1] = all * (1 - apart);
        shares[upper + 1] = bend > 0 ? all * apart * (1 - hand) : 0;
        shares[upper + 2] = all * hand;
    }

    void Legs(BoneShares shares, Vector3 at, float all)
    {
        float blend =
            Trousers && Skirt == 0 ? Mix(0.003f, 0.022f, Step(0.78f, 0.90f, at.Y))
            : at.Z < 0 ? MathF.Max(Parting, PartingBehind)
            : Parting;
        float toLeft = Step(-blend, blend, at.X);
        bool hangs = Skirt > 0 && !Trousers;
        // the knee pushes a skirt in front and the calf behind, and no cloth folds there as sharply as a leg
        float bend = hangs ? 0.12f : 0.045f,
            behind = Step(0.05f, -0.05f, at.Z),
            knee = body.Knee.Y + (hangs ? 0.08f * behind : 0),
            shin = 1 - Step(knee - bend, knee + bend, at.Y);
        // behind, a lifted heel and the calf above it take a long hem along, or they would step through the cloth
        if (Skirt > 0)
            shin *= Mix(Knees, 1, (1 - Step(0.30f, 0.62f, at.Y)) * behind);
        // a hem on the floor does not bend with the foot below it
        float foot = Trousers || Skirt > 0
                ? 0
                : 1 - Step(body.Ankle.Y - 0.022f, body.Ankle.Y + 0.035f, at.Y),
            toe = Step(0.085f, 0.125f, at.Z);
        foreach (
            var (thigh, share) in ((Bone, float)[])
                [(Bone.LThigh, all * toLeft), (Bone.RThigh, all * (1 - toLeft))]
        )
        {
            shares[thigh] += share * (1 - shin);
            shares[thigh + 1] += share * shin * (1 - foot);
            shares[thigh + 2] += share * shin * foot * (1 - toe);
            shares[thigh + 3] += share * shin * foot * toe;
        }
    }

    float Springs(BoneShares shares, Vector3 at, float rest)
    {
        float taken = rest * Swing * (1 - Step(body.Thigh.Y - 0.30f, body.Thigh.Y, at.Y));
        var side = new Vector2(at.X, at.Z + 0.008f);
        if (taken <= 0 || side.LengthSquared() < 1e-6f)
            return 0;
        side = Vector2.Normalize(side);
        float toSide = side.X * side.X;
        shares[side.X > 0 ? Bone.SkirtL : Bone.SkirtR] += taken * toSide;
        shares[side.Y > 0 ? Bone.SkirtF : Bone.SkirtB] += taken * (1 - toSide);
        return taken;
    }
}
