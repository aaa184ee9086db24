using System.Collections;
using System.Numerics;

namespace Hemline;

/// <summary>A button that wants to be seen: three pulses, a rest, and again. A finger on it calms it.</summary>
public class KivoUITweenScaleButton : KivoUINormalButton
{
    const float BurstLeg = .33f;
    const int Legs = 6;

    public bool TweenScaleEnable = true,
        startAutomatically = true,
        ignoreTimeScale = true;

    /// <summary>A press stops the pulse, and the release starts it again.</summary>
    public bool IsStartScaleAfterClick = true;
    public KivoVector3Range scaleRange = new(Vector3.One, new(1.1f));

    /// <summary>One leg of a pulse takes so long, where there is no rest.</summary>
    public float pingpongTime = .33f;

    /// <summary>The rest between; 0 pulses without one.</summary>
    public float isIntervalScale = 4;

    Routine? pulses;

    public bool isTweenScaleing => pulses is { IsOver: false };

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
        if (isTweenScaleing)
            return;
        TweenScaleEnable = true;
        pulses = StartRoutine(Pulse());
    }

    public void StopTweenScale()
    {
        if (!isTweenScaleing)
            return;
        pulses!.Stop();
        Tween.Cancel(Node);
        Node.Scale = scaleRange.From;
    }

    IEnumerator Pulse()
    {
        float leg = isIntervalScale > 0 ? BurstLeg : pingpongTime,
            round = leg * Legs + isIntervalScale;
        while (true)
        {
            Node.Scale = scaleRange.From;
            var pulse = Tween.Scale(Node, scaleRange.To, leg).Ease(Ease.QuadInOut).PingPong(Legs);
            if (ignoreTimeScale)
                pulse.Unscaled();
            yield return ignoreTimeScale ? Wait.RealSeconds(round) : Wait.Seconds(round);
        }
    }

    protected override void OnButtonPress(bool press)
    {
        bool rests = TweenScaleEnable && IsStartScaleAfterClick;
        if (press && rests)
            StopTweenScale();
        base.OnButtonPress(press);
        if (!press && rests)
            PlayTweenScale();
    }
}
