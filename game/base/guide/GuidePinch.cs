using System.Collections;

namespace Hemline;

/// <summary>A mouse whose wheel turns forwards. On a desktop that does what two fingers do that move apart.</summary>
public sealed class GuidePinch : TweenLoop
{
    const float Seconds = .7f,
        WheelLow = 18,
        WheelHigh = 32,
        ArrowLow = 74,
        ArrowHigh = 94;

    [Bind]
    Node wheel = null!;

    [Bind]
    Node arrow = null!;

    protected override IEnumerator Loop()
    {
        while (true)
        {
            Turn(wheel, WheelLow, WheelHigh);
            Turn(arrow, ArrowLow, ArrowHigh);
            yield return Wait.RealSeconds(Seconds * 1.5);
        }
    }

    static void Turn(Node part, float from, float to)
    {
        part.Box!.Offset.Y = from;
        Tween.AnchoredY(part, to, Seconds).Ease(Ease.CubicOut).Unscaled();
    }

    protected override void Reset()
    {
        Tween.Cancel(wheel);
        Tween.Cancel(arrow);
    }
}
