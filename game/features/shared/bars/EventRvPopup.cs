/*
 * Popups that pay an event's currency for a watched video. A derived Start hands OnWatched to the
 * video button, a tap reaches TryUnlock through OnWatch, and the button's callback then draws,
 * books and reports the prize and closes the popup. FinishAction is set by whoever creates the
 * popup, and hears of the outcome from the booking or, without a gain, from OnDestroyed.
 */
namespace Hemline;

/// <summary>The base of the popups that give an event's currency for a video.</summary>
public abstract class EventRvPopup : OfferPopup
{
    [Bind]
    protected RvButtonStateControl m_RvButtonStateControl = null!;

    /// <summary>Runs once, with whether the reward was gained; a gain runs it within the save that pays.</summary>
    public Action<bool>? FinishAction;

    protected abstract Prize Draw();

    protected virtual void Report(Prizes prizes) { }

    void OnWatch() => m_RvButtonStateControl.TryUnlock();

    protected void OnWatched()
    {
        if (m_IsBuyed)
            return;
        // Set before anything is paid: a second callback then pays nothing, and OnDestroyed does
        // not report a failure after the gain.
        m_IsBuyed = true;
        VideoOffer.Celebrate(m_RvButtonStateControl.Node);
        // Drawn once, so that the same prize is booked, reported and shown flying.
        var prizes = new Prizes { Draw() };
        prizes.Book(() => FinishAction?.Invoke(true));
        Report(prizes);
        prizes.Fly(Node.Parent);
        CloseBtnClick();
    }

    protected override void OnDestroyed()
    {
        // Covers every way of closing without a reward, so the caller gets its answer then too.
        if (!m_IsBuyed)
            FinishAction?.Invoke(false);
        base.OnDestroyed();
    }
}

/// <summary>Some of the festival's currency for a video.</summary>
public sealed class FestivalCurrencyRvPopupView : EventRvPopup
{
    [Bind]
    Label m_TotalCurrencyText = null!;

    public static FestivalCurrencyRvPopupView? Create() =>
        ShowPopup<FestivalCurrencyRvPopupView>("Prefab_FestivalCurrencyRvPanel");

    protected override void Init()
    {
        base.Init();
        // The same constant that Draw pays, so the promise and the prize stay equal.
        m_TotalCurrencyText.Value = Figures.Gain(GameGLDConfig.FESTIVAL_CURRENCY_RV_REWARD);
    }

    protected override void Start()
    {
        base.Start();
        // The callback is in place before InitState sets up the button, the order that
        // VideoOffer.Offer keeps too.
        m_RvButtonStateControl.onTempUnlocked = OnWatched;
        m_RvButtonStateControl.InitState(new("festival_currency_rv_reward"));
    }

    protected override Prize Draw() =>
        Prize.FestivalCurrency(GameGLDConfig.FESTIVAL_CURRENCY_RV_REWARD);
}

/// <summary>One or two pencils of any kind for a video.</summary>
public sealed class ColoringCurrencyRvPopupView : EventRvPopup
{
    const string Kind = "rvRewardColoringCurrency";

    public static ColoringCurrencyRvPopupView? Create() =>
        ShowPopup<ColoringCurrencyRvPopupView>("Prefab_ColoringCurrencyRvPanel");

    protected override void Start()
    {
        base.Start();
        m_RvButtonStateControl.Offer(
            new("coloring_currency_rv_reward"),
            "ColorbyNumbers",
            Kind,
            OnWatched
        );
    }

    protected override Prize Draw()
    {
        var (pencil, amount) = GameGLDColoringUnit.GetRegularPencilConfigReward();
        return new PencilPrize(pencil, amount);
    }

    protected override void Report(Prizes prizes) => prizes.Report(Kind);
}
