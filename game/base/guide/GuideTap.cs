using System.Collections;
using System.Numerics;

namespace Hemline;

/// <summary>A hand that taps, again and again, with a ring that spreads from its finger.</summary>
public sealed class GuideTap : TweenLoop
{
    const float Press = .25f,
        Spread = .5f,
        Pause = .35f,
        Beside = 70, // so much of the hand must be in sight to the right of its finger, and below it
        Below = 88;

    [Bind]
    Node hand = null!;

    [Bind]
    Node ring = null!;

    public Node TouchPoint => ring;

    bool isMirrored;

    protected override void OnCreated() => isMirrored = Node.Scale.X < 0;

    /// <summary>Where the window's edge would cut the hand, it comes from the other side.</summary>
    protected override void OnLateUpdate()
    {
        var stage = Stage.Of(World);
        var finger = Node.ToScreen() / stage.Scale;
        bool isFromLeft = isMirrored || finger.X + Beside > stage.Width;
        Node.Scale =
            Vector3.Abs(Node.Scale)
            * new Vector3(isFromLeft ? -1 : 1, finger.Y < Below ? -1 : 1, 1);
    }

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
