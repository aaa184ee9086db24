namespace Hemline;

/// <summary>Beside a label: it shows the time that is left on a timer, and writes anew only when a second has passed.</summary>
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
