namespace Hemline;

/// <summary>The daily deal of a few vouchers for one collection.</summary>
public sealed class DailyDealVoucherPopup : DailyDealPopup
{
    [Bind]
    BrandPoster poster = null!;

    [Bind]
    List<Image> cards = [];

    [Bind]
    Label countText = null!;

    /// <summary>How many vouchers, and the normal price of one.</summary>
    static IntPair Offer => GameGLDConfig.VOUCHER_BRAND_STORE[1];

    protected override int NormalValue => Offer.x * Offer.y;

    public static DailyDealVoucherPopup Create(BrandBean brand)
    {
        var popup = ShowPopup<DailyDealVoucherPopup>(nameof(DailyDealVoucherPopup))!;
        popup.brands = [brand];
        return popup;
    }

    protected override void Start()
    {
        base.Start();
        poster.Show(brands[0]);
        cards.ForEach(card => KivoSprite.SetSprite(card, "card_back_" + brands[0].ResName));
        countText.Value = Figures.Plain(Offer.x);
    }

    protected override Prizes Goods() => [new VoucherPrize(Offer.x, brands[0].brandId)];

    protected override void Report(StoreSale sale)
    {
        sale.ReportExchange("dailyDeal_vouchers_buttonBuy", Name, BuyName);
        KivoRoot.GetInstance<MBVoucherFreshSignal>()?.Dispatch(); // the way to the collections may open with these
    }
}
