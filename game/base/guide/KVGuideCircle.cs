/*
 * Shows a tip in two parts that run separately: the arrow swings through its own TweenPosition,
 * while a routine blinks the circle. SetTipPosition only stores the place and side; ShowTip lays
 * them out and starts both, and HideTip ends both.
 */
using System.Collections;
using System.Numerics;

namespace Hemline;

/// <summary>The side of the circle on which its arrow stands.</summary>
public enum GuideArrowType
{
    Left,
    Right,
    Up,
    Down,
}

/// <summary>A blinking circle around something, and an arrow that bobs towards it.</summary>
public sealed class KVGuideCircle : Component
{
    const float Near = 80,
        Far = 140,
        First = .25f,
        Blink = .5f;
    public const int Times = 8;

    [Bind]
    TweenPosition targetArrow = null!;

    [Bind]
    Node targetCircle = null!;

    public bool ArrowEnable { get; private set; } = true;

    Vector3 tipPos;
    GuideArrowType arrowType;
    Routine? circleRoutine;

    public void SetArrowEnable(bool enable) => ArrowEnable = enable;

    public void SetTipPosition(Vector3 place, GuideArrowType side = GuideArrowType.Up) =>
        (tipPos, arrowType) = (place, side);

    public void ShowTip(Vector3 place, GuideArrowType side = GuideArrowType.Up, int count = Times)
    {
        SetTipPosition(place, side);
        ShowTip(count);
    }

    /// <param name="count">How often it blinks; 0: until it is hidden.</param>
    public void ShowTip(int count = Times)
    {
        // Ends an earlier blinking first; otherwise two routines would switch the same circle.
        HideTip();
        InitPosition();
        // The arrow shows at once, the circle a quarter of a second later. A change of ArrowEnable
        // counts from the next ShowTip.
        targetArrow.Node.Active = ArrowEnable;
        circleRoutine = StartRoutine(ShowCircle(count));
    }

    /// <summary>Lays out the circle, and the way of the arrow beside it.</summary>
    public void InitPosition()
    {
        targetCircle.WorldPosition = tipPos;
        var (way, turn) = arrowType switch
        {
            GuideArrowType.Left => (-Vector3.UnitX, -90),
            GuideArrowType.Right => (Vector3.UnitX, 90),
            GuideArrowType.Down => (-Vector3.UnitY, 0),
            _ => (Vector3.UnitY, 180),
        };
        // Read after the world position is set, so that the arrow's way is laid out from the
        // circle's new local place, from 140 units away to 80.
        var at = targetCircle.Position;
        targetArrow.Init(at + way * Far, at + way * Near, Blink);
        targetArrow.Node.Turn.Z = turn;
    }

    IEnumerator ShowCircle(int count)
    {
        yield return Wait.Seconds(First);
        targetCircle.Active = true;
        // Counts switches, not flashes: with 8 the circle is lit four times, and all is hidden
        // after .25 + 8 × .5 = 4.25 seconds.
        for (int i = 0; count <= 0 || i < count; i++)
        {
            yield return Wait.Seconds(Blink);
            targetCircle.Active ^= true;
        }
        HideTip();
    }

    public void HideTip()
    {
        circleRoutine?.Stop();
        targetArrow.Node.Active = targetCircle.Active = false;
    }
}
