using System.Collections;
using System.Numerics;

namespace Hemline;

/// <summary>Two fingers that move apart.</summary>
public sealed class GuidePinch : TweenLoop
{
    const float Seconds = .8f,
        Near = 30,
        Far = 90;

    [Bind]
    Node left = null!;

    [Bind]
    Node right = null!;

    protected override IEnumerator Loop()
    {
        while (true)
        {
            Move(Near, 0);
            yield return null;
            Move(Far, Seconds);
            yield return Wait.RealSeconds(Seconds * 1.5);
        }
    }

    void Move(float apart, float seconds)
    {
        foreach (var (finger, side) in new[] { (left, -1), (right, 1) })
            Tween
                .Anchored(finger, new Vector2(apart, apart * .5f) * side, seconds)
                .Ease(Ease.SineInOut)
                .Unscaled();
    }

    protected override void Reset()
    {
        Tween.Cancel(left);
        Tween.Cancel(right);
    }
}
