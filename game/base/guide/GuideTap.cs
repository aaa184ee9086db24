using System.Collections;
using System.Numerics;

namespace Hemline;

/// <summary>A hand that taps, again and again, with a ring that spreads from its finger.</summary>
public sealed class GuideTap : TweenLoop
{
    const float Press = .25f,
        Spread = .5f,
        Pause = .35f;

    [Bind]
    Node hand = null!;

    [Bind]
    Node ring = null!;

    protected override IEnumerator Loop()
    {
        var fade = KivoLoad.GetOrAddComponent<Fade>(ring);
        while (true)
        {
            fade.Alpha = 0;
            Tween.Scale(hand, .86f, Press).Ease(Ease.SineIn).Unscaled();
            yield return Wait.RealSeconds(Press);
            Tween.Scale(hand, 1, Press).Ease(Ease.BackOut).Unscaled();
            ring.Scale = new(.3f);
            fade.Alpha = 1;
            Tween.Scale(ring, 1, Spread).Ease(Ease.CubicOut).Unscaled();
            Tween.Alpha(fade, 0, Spread).Ease(Ease.CubicIn).Unscaled();
            yield return Wait.RealSeconds(Spread + Pause);
        }
    }

    protected override void Reset()
    {
        Tween.Cancel(hand);
        Tween.Cancel(ring);
        hand.Scale = Vector3.One;
    }
}
