/*
 * Follows one timer for an event's bar and tells whether its video can be had. Watch picks the
 * timer and hides the node if there is none; until then OnUpdate does nothing.
 */
namespace Hemline;

/// <summary>The present on an event's bar. It is grey, above a countdown, while its timer runs.</summary>
public sealed class EventGift : Component
{
    [Bind]
    public Image Icon = null!;

    [Bind]
    Label txtTimer = null!;

    GameGLDTimerID timer;
    KivoTimerData? timerData;
    long shownSeconds = -1;

    public bool IsRvAvailable => timerData is { IsTargetReached: true };

    public void Watch(GameGLDTimerID timer)
    {
        this.timer = timer;
        timerData = GameGLDControl.Instance!.TimerUnit.GetTimerData(timer);
        Node.Active = timerData is not null;
    }

    protected override void OnUpdate()
    {
        if (timerData is null)
            return;
        var left = IsRvAvailable ? TimeSpan.Zero : timerData.TargetTime - GameGlobalData.Now;
        // Rounded up, so that a last .2 s still counts as 1 and not as the 0 of a finished timer.
        long seconds = (long)Math.Ceiling(left.TotalSeconds);
        // What follows runs once per change of second, so the finished timer is saved once and not
        // in every frame.
        if (seconds == shownSeconds)
            return;
        shownSeconds = seconds;
        Icon.Filter = IsRvAvailable ? null : Filter.Grey;
        if (IsRvAvailable)
        {
            GameGLDControl.Instance!.TimerUnit.FinishTimer(timer, save: true);
            txtTimer.Text = "game_txt_common_free";
            return;
        }
        // A whole hour would read as no minutes.
        var (time, unit) = Figures.Countdown(TimeSpan.FromSeconds(seconds - 1));
        txtTimer.Value = $"{Language.Get("game_txt_common_free_in")} {time} {unit}";
    }
}
