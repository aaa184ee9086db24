/*
 * Gathers the values that several clips want for one bone, shape or node and writes the result
 * once. For picks the kind of slot from a track's aspect and finds its target. In each round Begin
 * resets the value, Mix and FadeToRest blend into it, and Finish hands it to the Apply of the
 * subclass. Bones and shapes have a rest and so are written even when no clip wants them; nodes
 * have none and are then left alone.
 */
using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>One thing that clips may move: gathers what all playing clips want of it, and gets it done.</summary>
abstract class Slot(Aspect aspect)
{
    /// <summary>
    /// Its meaning hangs on the aspect: a quaternion for a turning bone, X alone for a single
    /// number, four shares for a tint.
    /// </summary>
    protected Vector4 Value;

    /// <summary>A clip wants something of it in this frame.</summary>
    bool wanted;

    /// <summary>
    /// Rig compares this with its own counter to find the slots that a clip of the whole pose did
    /// not touch.
    /// </summary>
    public int LastMix { get; private set; }

    /// <summary>Free for others once the clip that moved it has ended.</summary>
    public bool Leaves => Rest is null;

    /// <summary>What it goes back to under a clip that does not know it; null: it stays as it is.</summary>
    protected virtual Vector4? Rest => null;

    public void Begin()
    {
        // With a rest, the first clip blends from it; without one, the first clip is taken whole,
        // whatever its share.
        wanted = Rest is not null;
        Value = Rest ?? default;
    }

    public void Mix(Vector4 to, float share, int mix)
    {
        LastMix = mix;
        Value = wanted ? Track.Mix(aspect, Value, to, share) : to;
        wanted = true;
    }

    public void FadeToRest(float share)
    {
        if (Rest is { } rest)
            Value = Track.Mix(aspect, Value, rest, share);
    }

    public void Finish()
    {
        if (wanted)
            Apply();
    }

    protected abstract void Apply();

    public static Slot? For(Track track, Node root)
    {
        // This leans on the order of Aspect: those up to Shift belong to bones, so a new one must
        // go on the right side of it.
        if (track.Aspect <= Aspect.Shift)
            return Near<Bones>(root) is { } bones && bones.Index(track.Target) is >= 0 and var bone
                ? new BoneSlot(track.Aspect, bones, bone)
                : null;
        if (track.Aspect == Aspect.Shape)
            return Near<FaceShapes>(root) is { } face
                ? new ShapeSlot(face, FaceShapes.Index(track.Target))
                : null;
        var node = track.Target == "" ? root : root.Find(track.Target);
        return node is null ? null : new NodeSlot(track.Aspect, node);
    }

    /// <summary>
    /// Looks from the root upwards first, and only then below it.
    /// </summary>
    static T? Near<T>(Node root)
        where T : class => root.Above<T>() ?? root.FirstBelow<T>(true);
}

sealed class BoneSlot(Aspect aspect, Bones bones, int bone) : Slot(aspect)
{
    readonly bool turns = aspect == Aspect.Bone;

    /// <summary>
    /// UnitW is the quaternion that turns nothing.
    /// </summary>
    protected override Vector4? Rest => turns ? Vector4.UnitW : Vector4.Zero;

    protected override void Apply()
    {
        if (turns)
            bones.Turns[bone] = new(Value.X, Value.Y, Value.Z, Value.W);
        else
            bones.Shifts[bone] = new(Value.X, Value.Y, Value.Z);
    }
}

sealed class ShapeSlot(FaceShapes face, int shape) : Slot(Aspect.Shape)
{
    protected override Vector4? Rest => Vector4.Zero;

    protected override void Apply() => face[shape] = Value.X;
}

sealed class NodeSlot(Aspect aspect, Node node) : Slot(aspect)
{
    readonly Aspect aspect = aspect;
    readonly IFading? fading = node.Get<IFading>();
    readonly ITinted? tinted = node.Get<ITinted>();
    readonly IFilled? filled = node.Get<IFilled>();

    /// <summary>How far the clip has moved it already: what others do to the node meanwhile is kept.</summary>
    Vector3 done;

    public bool IsLost => node.IsGone;

    /// <summary>
    /// An aspect whose component the node lacks matches no case and changes nothing. Scale, colour,
    /// fill and activity are set outright, while place and turn are only added to.
    /// </summary>
    protected override void Apply()
    {
        if (IsLost)
            return;
        float x = Value.X;
        switch (aspect)
        {
            case Aspect.Place:
                Move(new(x, Value.Y, Value.Z));
                break;
            case Aspect.X:
                Move(new(x, 0, 0));
                break;
            case Aspect.Y:
                Move(new(0, x, 0));
                break;
            case Aspect.Turn:
                Turn(new(x, Value.Y, Value.Z));
                break;
            case Aspect.Spin:
                Turn(new(0, 0, x));
                break;
            case Aspect.Scale:
                node.Scale = new(x);
                break;
            case Aspect.ScaleX:
                node.Scale.X = x;
                break;
            case Aspect.ScaleY:
                node.Scale.Y = x;
                break;
            // Comes before the tint, so a node that has both fades through IFading and keeps its
            // tint.
            case Aspect.Alpha when fading is not null:
                fading.Alpha = x;
                break;
            case Aspect.Alpha when tinted is not null:
                tinted.Tint = tinted.Tint.WithAlpha(Share(x));
                break;
            case Aspect.Tint when tinted is not null:
                tinted.Tint = new SKColor(Share(x), Share(Value.Y), Share(Value.Z), Share(Value.W));
                break;
            case Aspect.Fill when filled is not null:
                filled.Fill = x;
                break;
            case Aspect.Active:
                node.Active = x > .5f;
                break;
        }
    }

    void Move(Vector3 to)
    {
        // Only the difference is added: if the clip stood at 3 and now wants 5, the node moves by
        // 2, wherever others have put it.
        node.MoveBy(to - done);
        done = to;
    }

    void Turn(Vector3 to)
    {
        node.Turn += to - done;
        done = to;
    }

    /// <summary>
    /// Rounds to the nearest step, .5 to 128, and clamps before the cast so that a value past 1
    /// cannot wrap round.
    /// </summary>
    static byte Share(float value) => (byte)Math.Clamp(value * 255 + .5f, 0, 255);
}
