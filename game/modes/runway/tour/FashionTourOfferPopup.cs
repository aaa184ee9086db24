/*
 * Sells a set of brands for one price in cash or gems and tells the caller how it ended. Create
 * picks the form by the number of brands, hands over job and offer, and then lets InitData fill
 * the view. A tap on the price goes through OnPriceBtnClick to Purse.Pay, which calls Give for
 * each brand; success leads to Celebrate, failure to the store. However the popup closes,
 * ClosePopup passes isPurchased to the listeners.
 */
namespace Hemline;

/// <summary>Sells the brands that a job lacks, until the job's deadline. Its two forms differ in how they show them.</summary>
public class FashionTourOfferPopup : GameGenericPopupBase
{
    protected const string Place = "fashionTourLimitOffer_catalog";
    const float FadeSeconds = 1,
        CloseDelay = 1.5f;

    [Inject]
    protected GameGLDControl GLDControl = null!;

    [Bind]
    Label time = null!,
        oldPrice = null!;

    [Bind]
    protected Button btnBuy = null!;

    /// <summary>The part that sells.</summary>
    [Bind]
    Fade m_LockedStateLook = null!;

    [Bind]
    Node cashBar = null!,
        gemBar = null!;

    readonly Ticker ticker = new(1);
    FashionTourSubBean bean = null!;
    /// <summary>
    /// Set once the price is paid. It stops the countdown and a second purchase, and is the answer
    /// that listeners get.
    /// </summary>
    bool isPurchased;

    /// <summary>Raised when the popup closes; true when the brands were bought.</summary>
    public event Action<bool>? OnClosePopupEvent;

    protected TourOffer Offer { get; private set; } = null!;

    Cost Price => new(Offer.IsForCash ? CommonRewardType.cash : CommonRewardType.gem, Offer.Price);

    string Source => GLDControl.FashionTourUnit.CurBean?.GetDDNAButtonSource(bean) ?? "";

    public static FashionTourOfferPopup? Create(FashionTourSubBean job, TourOffer offer)
    {
        var popup = ShowPopup<FashionTourOfferPopup>(
            offer.Brands.Count == 1
                ? nameof(FashionTourCatelogInfoPanel)
                : nameof(FashionTourCataloguePopup)
        );
        if (popup is null)
            return null;
        // Job and offer are set before InitData, since its overrides read Offer. This is also why
        // the setup is not done while the popup is being created.
        popup.bean = job;
        popup.Offer = offer;
        popup.InitData();
        return popup;
    }

    protected virtual void InitData()
    {
        cashBar.Active = Offer.IsForCash;
        gemBar.Active = !Offer.IsForCash;
        btnBuy.Icon = oldPrice.Icon = ResourceManager.Load<Picture>(
            Offer.IsForCash ? "cash" : "gem"
        );
        btnBuy.Price = Figures.Plain(Offer.Price);
        oldPrice.Value = Figures.Plain(Offer.FullPrice);
    }

    protected override void OnUpdate()
    {
        // An update may come before Create has set the job, hence the check for null. After a
        // purchase the deadline must not cut the celebration short.
        if (isPurchased || !ticker.IsDue(World) || bean?.Timer is not { } timer)
            return;
        // Closing at the deadline leaves isPurchased false, so the caller does not start the job.
        if (timer.IsTargetReached)
            CloseBtnClick();
        else
            time.Value = (timer.TargetTime - GameGlobalData.Now).toCdLabel();
    }

    /// <summary>Tells analytics that the player wants to buy.</summary>
    protected virtual void ReportAttempt(bool canAfford) => DDNA.Click("buttonBuy", Place);

    /// <summary>Makes a brand the player's, inside the save that takes the price.</summary>
    protected virtual void Give(BrandBean brand) => GLDControl.AddBoughtBrand(brand);

    void OnPriceBtnClick()
    {
        // The deadline is checked again because OnUpdate looks at it only when the ticker is due,
        // and a tap can fall in between. A job without a timer can't be bought for either.
        if (isPurchased || bean.Timer is not { IsTargetReached: false })
            return;
        // Covers is asked before Pay, as the balance afterwards would no longer tell whether the
        // player could afford the price.
        ReportAttempt(GLDControl.Purse.Covers(Price));
        // Give runs as part of the payment, so price and brands go together. A false result means
        // that nothing was bought, and the store for the missing currency opens.
        isPurchased = GLDControl.Purse.Pay([Price], () => Offer.Brands.ForEach(Give));
        if (isPurchased)
            Celebrate();
        else
            MainStoreControl.Create(
                Offer.IsForCash ? MainStoreType.MoneyStore : MainStoreType.GemStore,
                Place,
                Source
            );
    }

    /// <summary>Reports the purchase, shows it and closes.</summary>
    void Celebrate()
    {
        // All brands are reported as one item: ids 12 and 15 give a count of 2 and the text 12/15.
        var brands = new DDNAItem(
            Offer.Brands.Count,
            string.Join('/', Offer.Brands.Select(brand => brand.brandId)),
            "fashionTour_catalog"
        );
        DDNA.Transaction(
            new(true, Price.Spent, null, [brands], "catalogUnlockPay"),
            new() { ["locationSource"] = Place, ["buttonSource"] = Source }
        );
        // The selling part stops taking input at once, although it takes a second to fade. The
        // popup closes after 1.5 seconds, half a second after the fade has ended.
        m_LockedStateLook.Blocks = m_LockedStateLook.Interactable = false;
        Tween.Alpha(m_LockedStateLook, 0, FadeSeconds);
        BrandShowcase.Celebrate(m_ScaleParent!);
        Tween.Call(this, CloseDelay, CloseBtnClick);
    }

    /// <summary>
    /// Listeners are told last, after the base class has closed the popup, because a true answer
    /// can start the job and change the scene.
    /// </summary>
    protected override void ClosePopup()
    {
        base.ClosePopup();
        DDNA.Click("closeButton", Place, "closeButton");
        OnClosePopupEvent?.Invoke(isPurchased);
    }
}

/// <summary>The offer of two brands. A tap on either shows its pieces.</summary>
public sealed class FashionTourCataloguePopup : FashionTourOfferPopup
{
    [Bind]
    List<BrandCover> covers = [];

    protected override void InitData()
    {
        base.InitData();
        DDNA.Impression(Place, DDNASceneName.home_scene);
        // Covers and brands are paired by position, and OnItemClick uses the same index into
        // Offer.Brands, so the order of the covers matters.
        foreach (var (cover, brand) in covers.Zip(Offer.Brands))
            cover.Show(brand);
    }

    void OnItemClick(int index) =>
        CatelogInfoPanel.Create(Offer.Brands[index], false, withColours: true).ShowPureMode();

    /// <summary>Opens all colours, too, which need no bottles then.</summary>
    protected override void Give(BrandBean brand)
    {
        // No save of its own, because Give already runs inside the one that takes the price.
        GLDControl.BrandUnit.RewardDressIds(brand.itemIds, save: false);
        base.Give(brand);
    }
}

/// <summary>The offer of one brand, with all its pieces.</summary>
public sealed class FashionTourCatelogInfoPanel : FashionTourOfferPopup
{
    const float GuideDelay = .5f,
        GuideAside = 80;

    [Bind]
    BrandShowcase showcase = null!;

    /// <summary>A hand points at the button.</summary>
    public bool m_ShowGuide;

    KVGuideManager? guide;

    BrandBean Brand => Offer.Brands[0];

    protected override void InitData()
    {
        base.InitData();
        showcase.Show(Brand);
        if (m_ShowGuide)
            Tween.Call(this, GuideDelay, PointAtButton);
    }

    void PointAtButton() =>
        guide = KVGuideManager
            .Create(m_ScaleParent)
            .ShowHandClick(btnBuy.Node.WorldPosition)
            .OffsetLocalPosHandClick(GuideAside);

    protected override void ReportAttempt(bool canAfford)
    {
        // The hand goes at the first attempt, whether or not the player can pay. There may be none
        // yet, or it may already be destroyed, and both cases are passed over.
        guide.Live()?.Node.Destroy();
        Brand.ReportUnlock(Place, Offer.IsForCash ? Offer.FullPrice : Offer.Price, canAfford);
    }

    protected override void Give(BrandBean brand)
    {
        GLDControl.BrandUnit.UnNewBrand(brand.brandId);
        base.Give(brand);
    }
}
