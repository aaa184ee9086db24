namespace Hemline;

/// <summary>Shows the time that is left on a timer in the label beside it, and writes anew only when a second has passed.</summary>
public sealed class Countdown : Component
{
    long shown = -1;

    public KivoTimerData? Timer;

    protected override void OnUpdate()
    {
        var left = Timer is { IsTargetReached: false }
            ? Timer.TargetTime - GameGlobalData.Now
            : default;
        if ((long)left.TotalSeconds == shown)
            return;
        shown = (long)left.TotalSeconds;
        Node.Get<Label>()!.Value = left.toCdLabel();
    }
}
