namespace Hemline.Spare;

/// <summary>
/// The base of the festival's buttons for a screen without the column of events; no screen holds one at present. Its view is made from
/// "home/event".
/// </summary>
public abstract class PlainFestivalButton : GameView
{
    readonly Ticker ticker = new(1);

    /// <summary>The time that is left, as the button shows it. Null hides the button.</summary>
    protected abstract string? Countdown { get; }

    protected override void OnCreated()
    {
        base.OnCreated();
        ChangeContent(false);
    }

    protected override void OnUpdate()
    {
        if (!IsRegistered || !ticker.IsDue(World))
            return;
        string? countdown = Countdown;
        ChangeContent(countdown is not null);
        Node.Find("time")!.Get<Label>()!.Value = countdown ?? "";
    }

    protected virtual void ChangeContent(bool show)
    {
        Node.Find("face")!.Active = show;
        Node.Box!.Ignored = !show;
    }
}

/// <summary>Shows how long the festival still runs.</summary>
public sealed class FestivalCalendarButton : PlainFestivalButton
{
    protected override string? Countdown =>
        FestivalFeature.IsOn
            ? HomeRightBaseButtonControl.DaysOrHours(FestivalFeature.TimeLeft)
            : null;
}

/// <summary>Leads to the festival's offer, until that is taken or its time is up.</summary>
public sealed class FestivalOfferButton : PlainFestivalButton
{
    protected override string? Countdown =>
        FestivalOfferPopup.IsOpen() ? FestivalOfferPopup.TimeLeft.toCdLabel() : null;

    protected override void OnCreated()
    {
        base.OnCreated();
        Node.Find("button")!.Get<Button>()!.Click = static () => FestivalOfferPopup.Create(false);
    }
}
