using System.Collections;
using System.Numerics;

namespace Hemline;

/// <summary>The countdown of pick style gains time for a finished outfit and loses some for a wrong card.</summary>
public sealed class PickStyleTimerControl : StyleTimerControl
{
    const int Gain = 5,
        Loss = -2;
    const float ShakeSeconds = .5f;

    [Inject]
    PickStyleData PickStyleData = null!;

    [Bind]
    Node barRoot = null!,
        timeTipRoot = null!;

    bool isShake;

    protected override void AddListeners()
    {
        base.AddListeners();
        Listen(PickStyleData.PickStyleAddTimeSignal, OnIncreaseTime);
    }

    void OnIncreaseTime(bool isMeet)
    {
        int seconds = isMeet ? Gain : Loss;
        end += seconds;
        PickStyleTimerTip.Create(seconds, timeTipRoot);
        if (!isShake)
            StartRoutine(Shake(isMeet));
    }

    /// <summary>A gain makes the bar swell, and a loss makes it wobble.</summary>
    IEnumerator Shake(bool isGain)
    {
        isShake = true;
        var shake = isGain
            ? Tween.Scale(barRoot, 1.1f, ShakeSeconds / 2)
            : Tween.AnchoredX(barRoot, 20, ShakeSeconds / 2).Ease(Ease.Shake);
        shake.PingPong(2);
        yield return Wait.Seconds(ShakeSeconds);
        shake.Cancel();
        barRoot.Scale = Vector3.One;
        barRoot.Box!.Offset.X = 0;
        isShake = false;
    }
}

/// <summary>The seconds that were just gained or lost. They pop up, float away and fade.</summary>
public sealed class PickStyleTimerTip : Component
{
    [Bind]
    Label timeText = null!;

    public static void Create(int seconds, Node parent)
    {
        var tip = KivoLoad.Instantiate<PickStyleTimerTip>("TimeAddTip", parent)!;
        tip.timeText.Value = $"{seconds:+0;-0;0}";
        Engine.Stored.Views.Main.Wear(tip.Node.Get<Panel>()!, seconds > 0 ? "right" : "wrong");
        tip.Node.Scale = Vector3.Zero;
    }

    protected override void Start()
    {
        Tween.Scale(Node, 1, .1f);
        Tween.AnchoredY(Node, 40, 1).Ease(Ease.QuartIn).Delay(.3f);
        Tween.Alpha(Node.Get<Fade>()!, 0, 1).Delay(.6f).Done(Node.Destroy);
    }
}
