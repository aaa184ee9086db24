namespace Hemline;

/// <summary>The calendar among the event buttons. The heads-up layer answers its key.</summary>
public sealed class FestivalCalendarBtnControl : HomeRightBaseButtonControl
{
    public override void UpdateState()
    {
        base.UpdateState();
        ChangeSelfActiveState(FestivalFeature.IsOn);
        if (SelfActiveState)
            m_TimeText.Value = DaysOrHours(FestivalFeature.TimeLeft);
    }
}

/// <summary>The festival's offer among the event buttons, until it is taken or its time is up.</summary>
public sealed class FestivalOfferBtnControl : HomeRightBaseButtonControl
{
    [Inject]
    StorePurchaseSuccessSignal StorePurchaseSuccessSignal = null!;

    protected override void AddListeners() =>
        Listen(StorePurchaseSuccessSignal, _ => UpdateState());

    public override void UpdateState()
    {
        base.UpdateState();
        ChangeSelfActiveState(FestivalOfferPopup.IsOpen());
        if (SelfActiveState)
            m_TimeText.Value = FestivalOfferPopup.TimeLeft.toCdLabel();
    }

    protected override void OnClick() => FestivalOfferPopup.Create(false);
}
