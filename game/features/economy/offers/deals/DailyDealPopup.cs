namespace Hemline;

/// <summary>The base of the daily deal's two popups: a price of half the value, until the period ends. Its view is made from "store/deal".</summary>
public abstract class DailyDealPopup : OfferPopup
{
    protected const string BuyName = "buttonBuy";

    protected List<BrandBean> brands = [];

    /// <summary>What the goods would cost without the deal, in gems.</summary>
    protected abstract int NormalValue { get; }

    protected string Name => NameOf(brands);

    /// <summary>What analytics calls a deal: one brand is a deal of vouchers, two are one of catalogues.</summary>
    public static string NameOf(List<BrandBean> brands) =>
        brands is [var brand] ? "dailyDeal_vouchers_" + brand.ShowName : "dailyDeal_catalog";

    public static DailyDealPopup Open(List<BrandBean> brands) =>
        brands is [var brand]
            ? DailyDealVoucherPopup.Create(brand)
            : DailyDealCataloguePopup.Create(brands);

    protected abstract Prizes Goods();

    /// <summary>Books what belongs to the deal and is no prize.</summary>
    protected virtual void Book() { }

    protected abstract void Report(StoreSale sale);

    protected override void Start()
    {
        base.Start();
        var buy = Node.Find("btnDeal")!.Get<Button>()!;
        buy.Price = Figures.Plain(GameGLDDailyDealUnit.DealPrice(NormalValue));
        buy.Click = OnBuy;
        Node.Find("oldPrice")!.Get<Label>()!.Value = Figures.Plain(NormalValue);
        DDNA.Impression(Name, DDNASceneName.home_scene, "button");
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (
            IsRegistered
            && !m_IsBuyed
            && GLDControl.TimerUnit.IsTimerTargetReached(GameGLDTimerID.DailyDeal)
        )
            CloseBtnClick();
    }

    void OnBuy()
    {
        if (m_IsBuyed)
            return;
        DDNA.Click(BuyName, Name);
        var sale = new StoreSale(Goods())
        {
            Price = GameGLDDailyDealUnit.DealPrice(NormalValue),
            Pack = KivoStoreID.DailyDeal,
        };
        if (!sale.IsAffordable)
        {
            MainStoreControl.Create(MainStoreType.GemStore, Name, BuyName);
            return;
        }
        m_IsBuyed = sale.Conclude(() =>
        {
            Book();
            GLDControl.DailyDealUnit.DailyDealPuchursed();
        });
        if (!m_IsBuyed)
        {
            CloseBtnClick();
            return;
        }
        Report(sale);
        CelebrateAndClose();
    }

    protected override void ClosePopup()
    {
        DDNA.Click("closeButton", Name, "closeButton");
        base.ClosePopup();
    }
}
