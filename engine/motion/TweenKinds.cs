/*
 * Makes the ready kinds of tween, from moves and turns to colours and volume. A factory only packs
 * up a function and hands it to New, which registers the tween with the world's Motion. That
 * function runs once, at the first step after the delay or at a finishing Cancel: it reads the
 * start value and returns the setter, which then gets the eased share t at each step. So a missing
 * box or component throws at that first step and not where the tween was made.
 */
using System.Numerics;
using SkiaSharp;

namespace Engine;

public sealed partial class Tween
{
    /// <summary>
    /// Both ends are given, so nothing is read at the start; the owner only decides how long the
    /// tween may live.
    /// </summary>
    public static Tween Value(
        Thing owner,
        float from,
        float to,
        float seconds,
        Action<float> step
    ) => New(owner, seconds, () => t => step(Mix(from, to, t)));

    /// <summary>
    /// With zero seconds, Advance counts the one leg as run as soon as the delay is over, so the
    /// empty step and then the action run in that same update. A later Delay on the result replaces
    /// the wait, and Cancel with finish runs the action at once.
    /// </summary>
    public static Tween Call(Thing owner, float seconds, Action action) =>
        New(owner, 0, () => static _ => { }).Delay(seconds).Done(action);

    /// <summary>
    /// The whole position is led, so a tween along one axis of the same node would be overruled or
    /// overrule it.
    /// </summary>
    public static Tween MoveLocal(Node node, Vector3 to, float seconds) =>
        New(node, seconds, () => Between(node.Position, to, at => node.MoveBy(at - node.Position)));

    public static Tween MoveLocalX(Node node, float to, float seconds) =>
        MoveLocalAlong(Vector3.UnitX, node, to, seconds);

    public static Tween MoveLocalY(Node node, float to, float seconds) =>
        MoveLocalAlong(Vector3.UnitY, node, to, seconds);

    public static Tween MoveLocalZ(Node node, float to, float seconds) =>
        MoveLocalAlong(Vector3.UnitZ, node, to, seconds);

    /// <summary>
    /// Place is read again at each step and only the gap along the axis is closed, so tweens on
    /// other axes can run beside it. From 2 to 6 at half way the goal is 4; a node now at 3.5 is
    /// moved by .5.
    /// </summary>
    static Tween MoveLocalAlong(Vector3 axis, Node node, float to, float seconds)
    {
        float Place() => Vector3.Dot(node.Position, axis);
        return New(
            node,
            seconds,
            () => Between(Place(), to, at => node.MoveBy(axis * (at - Place())))
        );
    }

    /// <summary>
    /// The start is a fixed point in the world, so a parent that moves meanwhile does not carry the
    /// node along.
    /// </summary>
    public static Tween Move(Node node, Vector3 to, float seconds) =>
        New(node, seconds, () => Between(node.WorldPosition, to, at => node.WorldPosition = at));

    public static Tween MoveX(Node node, float to, float seconds) =>
        MoveAlong(Vector3.UnitX, node, to, seconds);

    public static Tween MoveY(Node node, float to, float seconds) =>
        MoveAlong(Vector3.UnitY, node, to, seconds);

    public static Tween MoveZ(Node node, float to, float seconds) =>
        MoveAlong(Vector3.UnitZ, node, to, seconds);

    /// <summary>
    /// As MoveLocalAlong, but measured and written in the world: what other code does across the
    /// axis is kept.
    /// </summary>
    static Tween MoveAlong(Vector3 axis, Node node, float to, float seconds)
    {
        float Place() => Vector3.Dot(node.WorldPosition, axis);
        return New(
            node,
            seconds,
            () => Between(Place(), to, at => node.WorldPosition += axis * (at - Place()))
        );
    }

    /// <summary>
    /// Moves a node in the world, along Bézier curves: start, two controls, end, and for each further curve two controls and its end.
    /// </summary>
    public static Tween Path(Node node, Vector3[] points, float seconds) =>
        New(node, seconds, () => t => node.WorldPosition = Curve(points, t));

    /// <summary>Moves a node as <see cref="Path"/> does, within its parent.</summary>
    public static Tween PathLocal(Node node, Vector3[] points, float seconds) =>
        New(node, seconds, () => t => node.MoveBy(Curve(points, t) - node.Position));

    /// <summary>Moves a canvas node away from the edges that it clings to.</summary>
    public static Tween Anchored(Node node, Vector2 to, float seconds) =>
        New(node, seconds, () => Between(BoxOf(node).Offset, to, at => BoxOf(node).Offset = at));

    public static Tween AnchoredX(Node node, float to, float seconds) =>
        New(node, seconds, () => Between(BoxOf(node).Offset.X, to, x => BoxOf(node).Offset.X = x));

    public static Tween AnchoredY(Node node, float to, float seconds) =>
        New(node, seconds, () => Between(BoxOf(node).Offset.Y, to, y => BoxOf(node).Offset.Y = y));

    /// <summary>
    /// A width of NaN cannot be blended, so the size that the box has now is the start. From the
    /// first step on the width is a plain number.
    /// </summary>
    public static Tween Width(Node node, float to, float seconds) =>
        New(
            node,
            seconds,
            () => Between(Or(BoxOf(node).Width, BoxOf(node).Size.X), to, w => BoxOf(node).Width = w)
        );

    public static Tween Height(Node node, float to, float seconds) =>
        New(
            node,
            seconds,
            () =>
                Between(Or(BoxOf(node).Height, BoxOf(node).Size.Y), to, h => BoxOf(node).Height = h)
        );

    public static Tween Scale(Node node, float to, float seconds) =>
        Scale(node, new Vector3(to), seconds);

    public static Tween Scale(Node node, Vector3 to, float seconds) =>
        New(node, seconds, () => Between(node.Scale, to, size => node.Scale = size));

    /// <summary>Turns a node by degrees as they are written: 720 is two full turns.</summary>
    public static Tween RotateLocal(Node node, Vector3 to, float seconds) =>
        New(node, seconds, () => Between(node.Turn, to, turn => node.Turn = turn));

    /// <summary>
    /// Only this one angle is written, and as a plain number, so full turns count and the other two
    /// axes stay free for other tweens.
    /// </summary>
    public static Tween RotateLocalX(Node node, float to, float seconds) =>
        New(node, seconds, () => Between(node.Turn.X, to, x => node.Turn.X = x));

    public static Tween RotateLocalY(Node node, float to, float seconds) =>
        New(node, seconds, () => Between(node.Turn.Y, to, y => node.Turn.Y = y));

    public static Tween RotateLocalZ(Node node, float to, float seconds) =>
        New(node, seconds, () => Between(node.Turn.Z, to, z => node.Turn.Z = z));

    /// <summary>Turns a node in the world, in degrees, the short way round.</summary>
    public static Tween Rotate(Node node, Vector3 to, float seconds) =>
        New(
            node,
            seconds,
            () =>
            {
                const float degree = MathF.PI / 180;
                var from = node.WorldRotation;
                // The method takes the turn about Y first, then X, then Z, hence the order.
                var end = Quaternion.CreateFromYawPitchRoll(
                    to.Y * degree,
                    to.X * degree,
                    to.Z * degree
                );
                // Slerp takes the shorter arc: from 0 to 270 degrees about Y it goes 90 backwards,
                // and 720 would not turn at all.
                return t => node.WorldRotation = Quaternion.Slerp(from, end, t);
            }
        );

    /// <summary>Turns a node by so many degrees about one of its own axes.</summary>
    public static Tween RotateBy(Node node, Vector3 axis, float degrees, float seconds) =>
        New(
            node,
            seconds,
            () =>
            {
                var from = node.Rotation;
                // The new turn stands on the right, so it is about the node's own axis, which must
                // have length 1. It is reckoned from the fixed start, so no error piles up and
                // long turns are kept: 720 degrees at t = .25 are 180.
                return t =>
                    node.Rotation =
                        from * Quaternion.CreateFromAxisAngle(axis, degrees * t * MathF.PI / 180);
            }
        );

    /// <summary>The target is something tinted, or a node that carries it.</summary>
    public static Tween Color(Thing target, SKColor to, float seconds) =>
        New(
            target,
            seconds,
            () =>
            {
                // Found once and kept for the whole tween.
                var tinted = Part<ITinted>(target);
                var from = tinted.Tint;
                return t => tinted.Tint = Blend(from, to, t);
            }
        );

    /// <summary>The target is something that fades or is tinted, or a node that carries it.</summary>
    public static Tween Alpha(Thing target, float to, float seconds) =>
        New(
            target,
            seconds,
            () =>
            {
                // Fading goes first; the tint's alpha is used only where nothing fades.
                if (Find<IFading>(target) is { } fading)
                    return Between(fading.Alpha, to, alpha => fading.Alpha = alpha);
                var tinted = Part<ITinted>(target);
                // The goal is given from 0 to 1 but a tint counts to 255: .5 becomes 127.5 and is
                // written as 128. The tint is read anew at each step, so its colour may change
                // meanwhile.
                return Between(
                    tinted.Tint.Alpha,
                    to * 255,
                    alpha => tinted.Tint = tinted.Tint.WithAlpha(Share(alpha))
                );
            }
        );

    public static Tween Fill(Thing target, float to, float seconds) =>
        New(
            target,
            seconds,
            () =>
            {
                var filled = Part<IFilled>(target);
                return Between(filled.Fill, to, fill => filled.Fill = fill);
            }
        );

    public static Tween Volume(Thing target, float to, float seconds) =>
        New(
            target,
            seconds,
            () =>
            {
                var source = Part<ISounding>(target);
                return Between(source.Volume, to, volume => source.Volume = volume);
            }
        );

    /// <summary>
    /// The target must be a node or a component, or the constructor's cast throws.
    /// </summary>
    static Tween New(Thing target, float seconds, Func<Action<float>> begin)
    {
        var tween = new Tween(target, seconds, begin);
        tween.Node.World.Motion.Add(tween);
        return tween;
    }

    /// <summary>
    /// The start is fixed when this is called, which is why callers call it inside their begin
    /// function. Nothing clamps t here.
    /// </summary>
    static Action<float> Between(float from, float to, Action<float> set) =>
        t => set(Mix(from, to, t));

    static Action<float> Between(Vector2 from, Vector2 to, Action<Vector2> set) =>
        t => set(from + (to - from) * t);

    static Action<float> Between(Vector3 from, Vector3 to, Action<Vector3> set) =>
        t => set(from + (to - from) * t);

    static float Mix(float from, float to, float t) => from + (to - from) * t;

    static SKColor Blend(SKColor from, SKColor to, float t) =>
        new(
            Share(Mix(from.Red, to.Red, t)),
            Share(Mix(from.Green, to.Green, t)),
            Share(Mix(from.Blue, to.Blue, t)),
            Share(Mix(from.Alpha, to.Alpha, t))
        );

    /// <summary>
    /// Adding a half makes the cast round instead of cut, and the clamp comes before the cast so
    /// that 256 cannot wrap round to 0.
    /// </summary>
    static byte Share(float value) => (byte)Math.Clamp(value + .5f, 0, 255);

    static float Or(float value, float otherwise) => float.IsNaN(value) ? otherwise : value;

    static Vector3 Curve(Vector3[] points, float t)
    {
        // Neighbouring curves share a point, so n curves need 3n + 1 points: 7 make two. With
        // fewer than 4 the slice below throws; surplus points are ignored.
        int curves = Math.Max(1, (points.Length - 1) / 3);
        // Curves get equal time whatever their length. With two, t = .75 is the middle of the
        // second; the clamp keeps t = 1 at the end of the last one instead of beyond it.
        int first = Math.Clamp((int)(t * curves), 0, curves - 1);
        float u = t * curves - first,
            v = 1 - u;
        var p = points.AsSpan(first * 3, 4);
        return v * v * v * p[0] + 3 * v * v * u * p[1] + 3 * v * u * u * p[2] + u * u * u * p[3];
    }

    /// <summary>
    /// Setters call this at each step too, so a node that loses its box midway throws then.
    /// </summary>
    static Box BoxOf(Node node) =>
        node.Box ?? throw new InvalidOperationException("it is on no canvas");

    /// <summary>
    /// The target itself goes first, then what its node carries. A component of another kind gives
    /// null, for its neighbours are not searched.
    /// </summary>
    static T? Find<T>(Thing target)
        where T : class => target as T ?? (target as Node)?.Get<T>();

    static T Part<T>(Thing target)
        where T : class =>
        Find<T>(target) ?? throw new InvalidOperationException($"it has no {typeof(T).Name}");
}
