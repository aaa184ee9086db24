/*
 * Start sets up to three independent tweens going, for place, turn and scale, on tweenTarget or
 * else on the component's own node. Each Change method first puts the node at its forced start, if
 * there is one, and then returns the tween, to which Start adds the easing and Repeat the looping.
 */
using System.Numerics;

namespace Hemline.Spare;

/// <summary>Moves, turns and scales a part when it starts. Each of the three begins where the part is, unless its start is forced.</summary>
public sealed class UIAutoTransform : Component
{
    public Node? tweenTarget;
    public bool changePos,
        changeEulr,
        changeScale;
    public bool isLocalPos = true,
        isLocalEulr = true;
    public bool forceStartPos,
        forceStartEulr,
        forceStartScale;
    public Vector3 startPos,
        endPos,
        startEulr,
        endEulr,
        startScale,
        endScale;
    public float posTime = 1,
        eulrTime = 1,
        scaleTime = 1;
    public Ease posTweenType,
        eulrTweenType,
        scaleTweenType;
    public WrapMode posLoopType = WrapMode.Once,
        eulrLoopType = WrapMode.Once,
        scaleLoopType = WrapMode.Once;

    protected override void Start()
    {
        var target = tweenTarget ?? Node;
        if (changePos)
            Repeat(ChangePos(target).Ease(posTweenType), posLoopType);
        if (changeEulr)
            Repeat(ChangeEurlangle(target).Ease(eulrTweenType), eulrLoopType);
        if (changeScale)
            Repeat(ChangeScale(target).Ease(scaleTweenType), scaleLoopType);
    }

    Tween ChangePos(Node target)
    {
        // Moves by the difference: a node at x = 2 with a start of 5 moves by 3 and stands at 5.
        // This has to come before the tween is made, which sets out from where the node is.
        if (forceStartPos && isLocalPos)
            target.MoveBy(startPos - target.Position);
        else if (forceStartPos)
            target.WorldPosition = startPos;
        // The flag that picked the frame of the start picks that of the end too.
        return isLocalPos
            ? Tween.MoveLocal(target, endPos, posTime)
            : Tween.Move(target, endPos, posTime);
    }

    Tween ChangeEurlangle(Node target)
    {
        if (forceStartEulr && isLocalEulr)
            target.Turn = startEulr;
        else if (forceStartEulr)
            target.WorldTurn = startEulr;
        return isLocalEulr
            ? Tween.RotateLocal(target, endEulr, eulrTime)
            : Tween.Rotate(target, endEulr, eulrTime);
    }

    Tween ChangeScale(Node target)
    {
        if (forceStartScale)
            target.Scale = startScale;
        return Tween.Scale(target, endScale, scaleTime);
    }

    /// <summary>
    /// Other modes leave the tween a single pass. Unlike in KivoTweenBase, Once does not put the
    /// node back at its start.
    /// </summary>
    static void Repeat(Tween tween, WrapMode mode)
    {
        if (mode == WrapMode.Loop)
            tween.Loop();
        else if (mode == WrapMode.PingPong)
            tween.PingPong();
    }
}
