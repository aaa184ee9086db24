namespace Hemline;

/// <summary>The currency of an event that runs for some days: the festival's, or pencils.</summary>
public sealed class EventBarView : SteppingBar
{
    public bool Pencils;

    [Inject]
    MBFestivalCurrencyFreshSignal MbFestivalCurrencyFreshSignal = null!;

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
    protected override Signal<bool> Fresh => Pencils ? pencilsFresh : MbFestivalCurrencyFreshSignal;
    protected override int Balance =>
        Pencils
            ? GLDControl.RoleProfileUnit.GetPencilAmount(ColoringPencilType.None)
            : GLDControl.RoleProfileUnit.FestivalCurrencyAmount;

    GameGLDTimerID Timer => Pencils ? GameGLDTimerID.Pencil : GameGLDTimerID.FestivalCurrencyBar;

    protected override void Begin()
    {
        base.Begin();
        if (NeedShowTimerOnPrefab)
            gift.Watch(Timer);
    }

    void OnClick()
    {
        if (gift.IsRvAvailable)
        {
            EventRvPopup? popup = Pencils
                ? ColoringCurrencyRvPopupView.Create()
                : FestivalCurrencyRvPopupView.Create();
            popup?.FinishAction = OnVideoResult;
        }
        else if (!Pencils)
            MainStoreControl.Create(MainStoreType.GemStore);
    }

    /// <summary>After a reward the next video has to be waited for.</summary>
    void OnVideoResult(bool isRewarded)
    {
        if (!isRewarded)
            return;
        int minutes = Pencils
            ? GameGLDConfig.COLORING_CURRENCY_RV_INTERVAL
            : GameGLDConfig.FESTIVAL_CURRENCY_RV_INTERVAL;
        var timer = GLDControl.TimerUnit.GetTimerData(Timer);
        timer?.FinishTimer();
        timer?.ChangeInterval(TimeSpan.FromMinutes(minutes), false);
        GLDControl.TimerUnit.StartTimer(Timer, save: true);
    }
}
