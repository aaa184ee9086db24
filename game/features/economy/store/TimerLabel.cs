namespace Hemline;

/// <summary>Stands beside a label, and writes into it how long one of the game's timers still runs. A timer that is over leaves it as it is.</summary>
public sealed class TimerLabel : Component
{
    public GameGLDTimerID Timer;

    long shownSeconds = -1;

    protected override void OnEnabled() => OnUpdate();

    protected override void OnUpdate()
    {
        if (
            GameGLDControl.Instance?.TimerUnit.GetTimerData(Timer)
            is not { IsTargetReached: false } timer
        )
            return;
        var left = timer.TargetTime - GameGlobalData.Now;
        if ((long)left.TotalSeconds == shownSeconds)
            return;
        shownSeconds = (long)left.TotalSeconds;
        Node.Get<Label>()!.Value = left.toCdLabel();
    }
}
