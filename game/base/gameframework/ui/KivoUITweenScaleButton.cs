/*
 * A routine starts a tween of six legs, waits until it and the rest are over, and repeats.
 * Enabling the button starts the routine; disabling or pressing stops it, and a release starts it
 * again while TweenScaleEnable is set.
 */
using System.Collections;

namespace Hemline;

/// <summary>A button that wants to be seen: three pulses, a rest, and again. A finger on it calms it.</summary>
public class KivoUITweenScaleButton : KivoUINormalButton
{
    const float Larger = 1.1f;
    /// <summary>
    /// Out and back are two legs, so six make three pulses and an even number ends at the starting
    /// size.
    /// </summary>
    const int Legs = 6;

    public bool TweenScaleEnable = true,
        startAutomatically = true;

    /// <summary>One leg of a pulse.</summary>
    public float pingpongTime = .33f;

    /// <summary>The rest between; 0 pulses without one.</summary>
    public float isIntervalScale = 4;

    Routine? pulses;

    protected override void OnEnabled()
    {
        base.OnEnabled();
        if (startAutomatically && TweenScaleEnable)
            PlayTweenScale();
    }

    protected override void OnDisabled()
    {
        StopTweenScale();
        base.OnDisabled();
    }

    public void PlayTweenScale()
    {
        if (pulses is { IsOver: false })
            return;
        // Without this, pulses started by hand would not come back after a press.
        TweenScaleEnable = true;
        pulses = StartRoutine(Pulse());
    }

    public void StopTweenScale()
    {
        if (pulses is not { IsOver: false })
            return;
        pulses.Stop();
        // The tween runs apart from the routine and could be cancelled halfway, so the scale is
        // put back by hand.
        Tween.Cancel(Node);
        Node.Scale = System.Numerics.Vector3.One;
    }

    IEnumerator Pulse()
    {
        while (true)
        {
            Tween.Scale(Node, Larger, pingpongTime).Ease(Ease.QuadInOut).PingPong(Legs).Unscaled();
            // With the defaults .33 * 6 + 4 = 5.98 seconds from one start to the next, in real
            // time like the unscaled tween.
            yield return Wait.RealSeconds(pingpongTime * Legs + isIntervalScale);
        }
    }

    protected override void OnButtonPress(bool press)
    {
        if (press)
            StopTweenScale();
        base.OnButtonPress(press);
        if (!press && TweenScaleEnable)
            PlayTweenScale();
    }
}
