using System.Numerics;

namespace Bake;

/// <summary>Plays a clip's poses with what makes them alive: hands that come after arms, breath, drift, steps and speech.</summary>
sealed class Actor
{
    // seconds by which each part follows the hips
    const float ChestLag = 0.03f,
        HeadLag = 0.06f,
        ArmLag = 0.04f,
        ForearmLag = 0.08f,
        HandLag = 0.13f;

    readonly ClipPlan plan;
    readonly Timeline timeline;
    readonly Puppet puppet;
    readonly Gait? gait;
    readonly int breaths;
    readonly bool man;

    /// <summary>Both arms in the order in which they are posed: a hand that lies on the other arm comes second.</summary>
    readonly int[] sides;

    /// <summary>The hinge of the left elbow.</summary>
    readonly Vector3 elbow;

    public Actor(ClipPlan plan, Body body)
    {
        if (plan.Keys.Count == 0)
            throw new FormatException("the clip has no poses");
        this.plan = plan;
        // a clip ends as it began, unless it says otherwise
        var keys = plan.Keys.OrderBy(k => k.Time).ToList();
        if (!plan.Loops && keys[^1].Time < plan.Length)
            keys.Add(new(plan.Length, keys[0].Stance, false));
        timeline = new([.. keys], plan.Length, plan.Loops);
        puppet = new(body);
        man = body == Body.Man;
        sides = keys.Any(k => k.Stance.Left.On is { IsArm: true }) ? [-1, 1] : [1, -1];
        elbow = Vector3.Normalize(Vector3.Cross(body.ArmAxis, Vector3.UnitZ));
        gait = plan.Walk > 0 ? new(plan.Walk, plan.Length) : null;
        breaths = plan.Breath > 0 ? Math.Max(1, (int)MathF.Round(plan.Length / plan.Breath)) : 0;
    }

    public Puppet At(float time)
    {
        puppet.Pose(knob => Value(knob, time), (side, reach) => Arm(side, reach, time), sides);
        return puppet;
    }

    public float Face(int strength, float time) =>
        Mixed(Knob.Face + strength, time)
        + plan.Speeches.Sum(s => Speech.At(Knobs.Faces[strength], time, s.From, s.To));

    /// <summary>How firmly the right hand is closed, which holds all props.</summary>
    public float Grip(float time) =>
        MathF.Max(plan.Grip(time), Face(Array.IndexOf(Knobs.Faces, nameof(FaceState.GripR)), time));

    float Value(Knob knob, float time)
    {
        if (gait?.Foot(knob, time) is { } step)
            return step;
        if (
            gait is null
            && knob is >= Knob.FootSide and < Knob.Face
            && Steps.Of(knob, timeline.Between(time)) is { } placed
        )
            return placed * Manner(knob);
        float lag = knob switch
        {
            >= Knob.ChestTurn and <= Knob.ChestTilt => ChestLag,
            >= Knob.HeadTurn and <= Knob.HeadTilt => HeadLag,
            _ => 0,
        };
        return Mixed(knob, Late(time, lag)) * Manner(knob) + Life(knob, time) + Stress(knob, time);
    }

    /// <summary>Men stand broader, and sway their hips less.</summary>
    float Manner(Knob knob) =>
        !man
            ? 1
            : knob switch
            {
                Knob.HipsTilt or Knob.ChestTilt or Knob.HipsSide => 0.4f,
                Knob.HipsTurn when MathF.Abs(Mixed(knob, 0)) < 20 => 0.6f,
                Knob.Weight => 0.7f,
                Knob.FootSide or Knob.RightFootSide => 2,
                Knob.KneeOut or Knob.RightKneeOut or Knob.RightFootHeel when gait is null => 0,
                _ => 1,
            };

    float Mixed(Knob knob, float time)
    {
        Span<int> which = stackalloc int[4];
        Span<float> shares = stackalloc float[4];
        timeline.At(time, which, shares);
        float value = 0f;
        for (int i = 0; i < 4; i++)
            value += shares[i] * timeline.Keys[which[i]].Stance[knob];
        return value;
    }

    ArmTurns Arm(int side, Func<ArmPose, ArmTurns> reach, float time)
    {
        var fore = Mixed(side, reach, Late(time, ForearmLag), t => t.Fore);
        // words are stressed by hands that are up anyway, and that hold on to nothing
        float beat =
            Beat(time - 0.07f * side) * Fields.Step(0.97f, 0.80f, fore.W) * Free(side, time);
        return new(
            Mixed(side, reach, Late(time, ArmLag), t => t.Upper),
            Frames.About(elbow with { Y = elbow.Y * side }, beat * 0.10f) * fore,
            Mixed(side, reach, Late(time, HandLag), t => t.Hand)
        );
    }

    float Beat(float time) => plan.Speeches.Sum(s => Speech.Beat(time, s.From, s.To));

    /// <summary>How much of the hand touches nothing.</summary>
    float Free(int side, float time)
    {
        Span<int> which = stackalloc int[4];
        Span<float> shares = stackalloc float[4];
        timeline.At(time, which, shares);
        float free = 0f;
        for (int i = 0; i < 4; i++)
            if (timeline.Keys[which[i]].Stance.Arm(side).On is null)
                free += shares[i];
        return Math.Clamp(free, 0, 1);
    }

    float Stress(Knob knob, float time) =>
        knob switch
        {
            Knob.HeadNod => 2.2f * Beat(time),
            Knob.HeadTurn => 1.6f * Beat(time - 0.4f),
            Knob.HeadTilt => 1.2f * Beat(time - 0.2f),
            Knob.ChestLean => 0.5f * Beat(time),
            _ => 0,
        };

    Quaternion Mixed(
        int side,
        Func<ArmPose, ArmTurns> reach,
        float time,
        Func<ArmTurns, Quaternion> part
    )
    {
        Span<int> which = stackalloc int[4];
        Span<float> shares = stackalloc float[4];
        timeline.At(time, which, shares);
        var first = part(reach(timeline.Keys[which[1]].Stance.Arm(side)));
        var sum = first * shares[1];
        foreach (int i in (ReadOnlySpan<int>)[0, 2, 3])
            if (shares[i] != 0)
            {
                var turn = part(reach(timeline.Keys[which[i]].Stance.Arm(side)));
                sum += turn * (Quaternion.Dot(first, turn) < 0 ? -shares[i] : shares[i]);
            }
        sum = Quaternion.Normalize(sum);
        var (from, to) = (
            timeline.Keys[which[1]].Stance.Arm(side),
            timeline.Keys[which[2]].Stance.Arm(side)
        );
        float detour =
            IsAtFace(from) == IsAtFace(to) ? 0 : Math.Clamp(2.6f * shares[1] * shares[2], 0, 1);
        return detour > 0 ? Quaternion.Slerp(sum, part(reach(upTheChest)), detour) : sum;
    }

    /// <summary>Hands go to the face close to the body, not in a circle round it.</summary>
    static readonly ArmPose upTheChest = new()
    {
        Upper = new(0.26f, -1, 0.20f),
        Fore = new(-0.10f, 0.72f, 0.68f),
    };

    static bool IsAtFace(ArmPose arm) => arm.On is { Bone: Bone.Head or Bone.Neck };

    /// <summary>Parts may come late on the way, but not at the clip's ends, where another clip takes over.</summary>
    float Late(float time, float lag)
    {
        if (plan.Still)
            return time;
        if (plan.Loops)
            return time - lag;
        float near = MathF.Min(time, plan.Length - time);
        return time - lag * Fields.Step(0, 0.35f, near);
    }

    /// <summary>Breath and drift: nothing at the ends of the clip, so that any two fit together.</summary>
    float Life(Knob knob, float time)
    {
        if (plan.Still)
            return 0;
        float Wave(int rounds) => MathF.Sin(MathF.Tau * rounds * time / plan.Length);
        float breath = breaths > 0 ? Wave(breaths) : 0;
        int slow = Math.Max(1, (int)MathF.Round(plan.Length / 5));
        float sway = plan.Sway;
        return knob switch
        {
            Knob.ChestLean => -0.7f * breath,
            Knob.HeadNod => 0.25f * breath + sway * 0.5f * Wave(slow + 1),
            Knob.ShoulderUp or Knob.RightShoulderUp => 0.28f * breath,
            Knob.HipsSide => sway * 0.35f * Wave(slow),
            Knob.HipsAhead => sway * 0.2f * Wave(slow + 1),
            Knob.HipsTurn => sway * 0.5f * Wave(slow),
            Knob.ChestTurn => sway * 0.6f * Wave(slow + 1),
            Knob.HeadTurn => sway * 0.9f * Wave(slow),
            Knob.HeadTilt => sway * 0.6f * Wave(slow + 1),
            _ => 0,
        };
    }
}
