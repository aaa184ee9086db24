namespace Hemline;

/// <summary>The currency of an event that runs for some days: the festival's, or pencils.</summary>
public sealed class EventBarView : SteppingBar
{
    public bool Pencils;

    [Inject]
    MBFestivalCurrencyFreshSignal festivalFresh = null!;

    [Inject]
    MBColoringCurrencyFreshSignal pencilsFresh = null!;

    [Bind]
    Label figure = null!;

    /// <summary>The part of the bar that offers some of the currency for a video. Only the row of balances shows it.</summary>
    [Bind]
    EventGift gift = null!;

    public bool NeedShowTimerOnPrefab;

    public override CommonRewardType Currency =>
        Pencils ? CommonRewardType.pencil : CommonReward.Festival;
    protected override Label Text => figure;
    protected override Signal<bool> Fresh => Pencils ? pencilsFresh : festivalFresh;
    protected override int Balance =>
        Pencils
            ? GLDControl.RoleProfileUnit.GetPencilAmount(ColoringPencilType.None)
            : GLDControl.RoleProfileUnit.FestivalCurrencyAmount;

    protected override void Begin()
    {
        base.Begin();
        if (NeedShowTimerOnPrefab)
            gift.Watch(Pencils ? GameGLDTimerID.Pencil : GameGLDTimerID.FestivalCurrencyBar);
    }

    void OnClick()
    {
        if (gift.IsRvAvailable && Pencils)
            ColoringCurrencyRvPopupView.Create();
        else if (gift.IsRvAvailable)
            FestivalCurrencyRvPopupView.Create();
        else if (!Pencils)
            MainStoreControl.Create(MainStoreType.GemStore);
    }
}
