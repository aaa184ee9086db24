/*
 * Offers the pencils still lacking for one picture, for gems. Fill lays out the popup for the row,
 * and Lacking supplies the counts shown, the price and what is booked, so the three agree. In the
 * lesson a free button takes the place of the buy button and sets IsClickFreeBtn. The picture
 * isn't started here: the board's item does that after the closing, if the flag is set or the
 * pencils now suffice.
 */
namespace Hemline;

/// <summary>Sells the pencils that a picture lacks. In the lesson they are not needed.</summary>
public sealed class ColoringBuyPencilPopup : OfferPopup
{
    const string Place = "missing_pencil_popup",
        Purchase = Place + "_buy";

    [Inject]
    MBColoringCurrencyFreshSignal pencilsFresh = null!;

    [Bind]
    List<Label> counts = [];

    [Bind]
    Button m_BuyBtn = null!,
        m_BtnFree = null!;

    ColoringPictureConfigBean configBean = null!;

    static ColoringPencilType[] Pencils => ColoringTill.Pencils;

    /// <summary>
    /// A kind's price is found by its enum value: 2 lacking at a price of 3 and 1 at a price of 5
    /// make 11 gems.
    /// </summary>
    int GemCount =>
        Pencils.Sum(pencil => Lacking(pencil) * GameGLDConfig.COLORING_GEM_PRICE[(int)pencil]);

    public static ColoringBuyPencilPopup? Create(ColoringPictureConfigBean row)
    {
        var popup = MBPopup.Create<ColoringBuyPencilPopup>("Perfab_ColoringBuyPencil");
        popup?.Fill(row);
        return popup;
    }

    protected override bool ClosesByItself => !m_BtnFree.Node.Active;

    /// <summary>
    /// A surplus counts as 0, so that spare pencils of one kind don't make another cheaper.
    /// </summary>
    int Lacking(ColoringPencilType pencil) => Math.Max(ColoringTill.Missing(configBean, pencil), 0);

    void Fill(ColoringPictureConfigBean row)
    {
        configBean = row;
        // Cleared here, or a press in an earlier popup would let the next picture start without
        // pencils.
        GLDControl.ColoringUnit.IsClickFreeBtn = false;
        bool isLesson =
            GLDControl.FirstFlowUnit.CurColoringStep == FirstColoringStep.Start
            && row.ID == ColoringLesson.PictureId;
        m_BtnFree.Node.Active = isLesson;
        m_BuyBtn.Node.Active = !isLesson;
        if (isLesson)
            PointingHand.At(m_BtnFree.Node, () => m_BtnFree.Node, new(100, 0));
        // Labels go with the pencils by position; a kind that isn't lacking has its whole entry
        // hidden.
        foreach (var (pencil, count) in Pencils.Zip(counts))
        {
            count.Node.Parent!.Active = Lacking(pencil) > 0;
            count.Value = $"{Lacking(pencil)}";
        }
        m_BuyBtn.Price = Figures.Plain(GemCount);
        var missing = Pencils.Select(pencil => $"_{pencil}{ColoringTill.Missing(row, pencil):D2}");
        DDNA.Impression(
            "missing" + string.Concat(missing).ToLowerInvariant(),
            DDNASceneName.home_scene
        );
    }

    /// <summary>Once the event is over, pencils open no picture.</summary>
    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (IsRegistered && !GLDControl.ColoringUnit.IsWithInColoring())
            CloseBtnClick();
    }

    void OnFree()
    {
        GLDControl.ColoringUnit.IsClickFreeBtn = true;
        CloseBtnClick();
    }

    void OnBuy()
    {
        if (m_IsBuyed)
            return;
        DDNA.Click("buttonBuy", Place);
        // Price, report and prizes are worked out before paying, because booking the pencils
        // brings Lacking down.
        int price = GemCount;
        var bought = ColoringTill.Items(Lacking);
        Prizes pencils = [.. Pencils.Select(pencil => new PencilPrize(pencil, Lacking(pencil)))];
        // The pencils are booked from within the payment. If it fails, m_IsBuyed stays false, and
        // the player can press again after the gem store.
        m_IsBuyed = GLDControl.Purse.Pay(CommonRewardType.gem, price, () => pencils.Book());
        if (!m_IsBuyed)
        {
            MainStoreControl.Create(MainStoreType.GemStore, Place, Purchase);
            return;
        }
        pencilsFresh.Dispatch(true);
        DDNA.Transaction(
            new(true, [new(price, DDNAVirtualName.gem)], null, null, bought, Purchase)
            {
                isExchangeCurrency = true,
            }
        );
        CloseBtnClick();
    }

    protected override void ClosePopup()
    {
        DDNA.Click("closeButton", Place, "closeButton");
        base.ClosePopup();
    }
}
