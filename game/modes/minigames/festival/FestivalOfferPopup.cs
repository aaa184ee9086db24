/*
 * Offers the festival pack for a limited time and hands out its contents. IsOpen decides whether
 * the offer runs and also starts its timer, so asking has a side effect. Start reads the pack and
 * settles vouchersList, which then steers the shown layout, the gem sum and the closing show.
 * OnBuy books the prizes, reports them and closes; the rewards appear from onClose. Both a
 * purchase and a plain close end in OnPurchaseFinished, by different paths that m_IsBuyed keeps
 * apart.
 */
namespace Hemline;

/// <summary>The festival's one pack: gems, energy and four vouchers, or more gems where the collections need no four.</summary>
public sealed class FestivalOfferPopup : OfferPopup
{
    const string Name = "FestivalOffer";
    const int HeapSize = 3;

    [Inject]
    StoreClickSignal storeClickSignal = null!;

    [Inject]
    GameStoreData gameStoreData = null!;

    [Inject]
    StorePurchaseSuccessSignal StorePurchaseSuccessSignal = null!;

    [Bind]
    Node _voucherRoot = null!,
        _alterGemRoot = null!;

    [Bind]
    Label _gemText = null!,
        _energyText = null!,
        _voucherText = null!,
        _alterGemText = null!,
        _discounText = null!;

    [Bind]
    List<Image> _cards = [];

    StoreItemData itemData = null!;
    List<int> vouchersList = [];

    /// <summary>
    /// Start looks the pack up by this id, so it must be set before then.
    /// </summary>
    public KivoStoreID m_StoreID;

    /// <summary>Runs when the popup has closed, and whatever was taken has been shown.</summary>
    public Action? OnPurchaseFinished;

    /// <summary>
    /// Reads the timer's target without starting it; IsOpen is what sets a target. Negative once
    /// the target has passed.
    /// </summary>
    public static TimeSpan TimeLeft => Timer.TargetTime - GameGlobalData.Now;

    static KivoTimerData Timer =>
        GameGLDControl.Instance!.TimerUnit.GetTimerData(GameGLDTimerID.FestivalOffer)!;

    /// <summary>
    /// All cards or nothing: with four cards, three vouchers count as not enough.
    /// </summary>
    bool IsVoucherEnough => vouchersList.Count >= _cards.Count;

    /// <summary>
    /// Whether the offer can be taken. Its hours begin with the first question that is answered with yes, and end with the festival.
    /// </summary>
    public static bool IsOpen()
    {
        var game = GameGLDControl.Instance!;
        if (!game.FestivalUnit.IsFestivalOfferEnable())
            return false;
        if (!Timer.IsTiming)
        {
            // The target is cut to the festival's end. With a 24-hour interval and 5 hours of
            // festival left, the offer runs 5 hours.
            Timer.ChangeInterval(
                TimeSpan.FromHours(GameGLDConfig.FESTIVAL_OFFER_TIMER_LENGHT),
                false
            );
            game.TimerUnit.StartTimer(GameGLDTimerID.FestivalOffer, save: false);
            var festivalEnd = new DateTime(GameGlobalData.FestivalEndDate);
            if (Timer.TargetTime > festivalEnd)
                Timer.ChangeTarget(festivalEnd); // the interval stays whole, for a clock that is put right
            // StartTimer was told not to save, so this call stores the started timer; without it a
            // restart could begin the hours again.
            game.SaveState();
        }
        return !Timer.IsTargetReached;
    }

    public static FestivalOfferPopup? Create(bool isAutomatic)
    {
        DDNAView.isInitiator = isAutomatic;
        string button = isAutomatic ? "autoOpen" : "btnFestivalOffer";
        DDNA.PopUp(Name, DDNASceneName.home_scene, button, isAutomatic);
        return ShowPopup<FestivalOfferPopup>(nameof(FestivalOfferPopup));
    }

    protected override void Start()
    {
        base.Start();
        itemData = gameStoreData.GetStoreItemData(m_StoreID)!;
        vouchersList = GLDControl.CollectionUnit.RewardFestivalForOffer([CatalogsBrandID.Festival]);
        // A partial set is dropped, because OnBuy gives whatever is in this list and would
        // otherwise add vouchers to the substitute gems.
        if (!IsVoucherEnough)
            vouchersList.Clear();
        foreach (var (card, brand) in _cards.Zip(vouchersList))
            KivoSprite.SetSprite(card, "card_back_" + CatalogsDataExtension.GetBrandResName(brand));
        _discounText.Value = itemData.Discount + "%";
        _gemText.Value = Figures.Plain(itemData.Gem);
        _energyText.Value = Figures.Plain(itemData.Energy);
        _voucherText.Value = Figures.Plain(itemData.Voucher);
        _alterGemText.Value = Figures.Gain(GameGLDConfig.FESTIVAL_OFFER_ALTER_GEM);
        _voucherRoot.Active = IsVoucherEnough;
        _alterGemRoot.Active = !IsVoucherEnough;
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        // A bought popup is left alone here, as OnBuy has already begun closing it.
        if (IsRegistered && !m_IsBuyed && !IsOpen())
            CloseBtnClick();
    }

    void OnBuy()
    {
        if (m_IsBuyed || !m_CanvasGroup.Interactable || !IsOpen())
            return;
        // Set before anything is given, so a second tap is turned away, and ClosePopup leaves
        // OnPurchaseFinished to the reward show.
        m_IsBuyed = true;
        // A pack of 100 gems with a substitute of 50 gives 150 without vouchers, and 100 with
        // them.
        int gems = itemData.Gem + (IsVoucherEnough ? 0 : GameGLDConfig.FESTIVAL_OFFER_ALTER_GEM);
        Prizes prizes =
        [
            Prize.Gems(gems),
            Prize.Cash(itemData.Cash),
            Prize.Energy(itemData.Energy),
        ];
        prizes.Book(() =>
        {
            foreach (int brand in vouchersList)
                GLDControl.Purse.Give(CommonRewardType.voucher, 1, brand);
            GLDControl.FestivalUnit.FestivalOfferPurchaseHandle(save: false);
        });
        // The prizes hold no vouchers, so their number is added here for the transaction report.
        var received = prizes.Received;
        if (IsVoucherEnough)
            received.Add(new(vouchersList.Count, DDNAVirtualName.voucher));
        DDNA.Transaction(new(false, null, null, received, null, Name));
        StorePurchaseSuccessSignal.Dispatch(m_StoreID);
        // Looked up now because the handler below runs at closing, when this node may have left
        // its parent.
        var canvas = RewardStage.CanvasOf(Node.Parent);
        onClose += () =>
            StoreRewardPopupControl.ShowInTurn(
                prizes,
                [MainStoreType.GemStore, MainStoreType.EnergyStore],
                HeapSize,
                () => ShowVouchers(canvas)
            );
        // The base method is called directly, so that a purchase does not send the "Close" click
        // of the override below.
        base.CloseBtnClick();
    }

    void ShowVouchers(Node? canvas)
    {
        if (!IsVoucherEnough)
            OnPurchaseFinished?.Invoke();
        else
            GiftVoucherIconEffect.Create(
                default,
                canvas,
                vouchersList,
                () => OnPurchaseFinished?.Invoke(),
                true,
                VoucherFromType.ValentinesCalendar
            );
    }

    public override void CloseBtnClick()
    {
        if (m_CanvasGroup.Interactable)
            storeClickSignal.Dispatch("Close");
        base.CloseBtnClick();
    }

    protected override void ClosePopup()
    {
        base.ClosePopup();
        // After a purchase ShowVouchers makes this call instead, once the rewards were shown;
        // calling here too would run it twice.
        if (!m_IsBuyed)
            OnPurchaseFinished?.Invoke();
    }

    protected override void OnDestroyed()
    {
        StoreReport.Gone();
        base.OnDestroyed();
    }
}
