namespace Hemline;

/// <summary>One offer of a collection's store. The first offer of the festival's collection costs its currency, all others gems.</summary>
public sealed class StoreBrandVoucherItem : StoreRow
{
    /// <summary>Its position, from 1 to 3.</summary>
    public int ItemIndex = 1;

    /// <summary>Runs with the position, when the bought vouchers have been shown.</summary>
    public Action<int>? PurchaseSeccessAction;

    /// <summary>A fan of cards, the front one last.</summary>
    [Bind]
    List<Image> voucherIcons = [];

    int count,
        price,
        brand;
    KVGuideManager? hand;

    /// <summary>The pack holds all that the collection lacks.</summary>
    public bool Completes => ItemIndex == 3;

    public bool IsForFestivalCurrency => ItemIndex == 1 && IsFestive;

    bool IsFestive => CatalogsDataExtension.IsFestivalCollection(brand);

    bool IsLessonsStep =>
        GLDControl.FirstFlowUnit.festivalGuideCollectionFistFlowStep
        == FestivalFistFlowStep.MiniGame;

    string BrandName => CatalogsDataExtension.GetBrandResName(brand);

    public void SetData(int voucherCount, int voucherPrice, int brandId)
    {
        count = voucherCount;
        price = voucherPrice;
        brand = brandId;
        ShowAmount(count);
        ShowPrice(price);
        for (int i = 0; i < voucherIcons.Count; i++)
        {
            KivoSprite.SetSprite(voucherIcons[i], "card_back_" + BrandName);
            voucherIcons[i].Node.Active = i >= voucherIcons.Count - Math.Max(count, 1);
        }
    }

    /// <summary>An offer that would complete the collection is left to the one that does so at the best price.</summary>
    public void CheckItemEnable(int left)
    {
        bool isLastFestive = IsForFestivalCurrency && GameGlobalData.IsFestival && left == 1;
        SetAvailable(count > 0 && (Completes ? count <= left : count < left || isLastFestive));
    }

    public void SetItemUnable() => SetAvailable(false);

    protected override void InitState()
    {
        if (StoreBrandVoucher.IsNeedGuide && IsForFestivalCurrency && IsLessonsStep)
            Tween.Call(
                this,
                .35f,
                () => hand = KVGuideManager.Create(Node).ShowHandClick(BuyButton.Node.WorldPosition)
            ); // once the store stands
    }

    protected override GameGenericPopupBase? OnTap()
    {
        var vouchers = new VoucherPrize(count, brand);
        var sale = new StoreSale([vouchers])
        {
            Price = price,
            IsForFestivalCurrency = IsForFestivalCurrency,
        };
        if (!sale.IsAffordable)
            return SendForGems(MainStoreType.VoucherStore);
        if (IsForFestivalCurrency)
        {
            Buy(sale, vouchers);
            return null;
        }
        if (!IsFestive)
            DDNA.PopUp(
                "gems_for_brandVoucher",
                DDNAView.CurSceneName,
                "voucherButton",
                isInitiator: false
            );
        var question = StorePurchaseConfirmPopup.Create(
            count,
            price,
            MainStoreType.VoucherStore,
            voucherIcons[^1],
            voucherIcons[^1],
            "store_brand_text"
        );
        question.OnConfirmAction = () => Buy(sale, vouchers);
        return question;
    }

    void Buy(StoreSale sale, VoucherPrize vouchers)
    {
        if (!sale.Conclude(AdvanceLesson))
            return;
        handleClick = false; // until the store has counted anew
        hand.Live()?.Node.Destroy();
        sale.ReportExchange("BrandVoucherStore", "gems_for_voucher", "voucherButton_" + BrandName);
        GiftBrandVoucherEffect.Create(
            Node,
            vouchers.BrandIds,
            () => PurchaseSeccessAction?.Invoke(ItemIndex)
        );
    }

    void AdvanceLesson()
    {
        if (!IsFestive || !IsLessonsStep)
            return;
        GLDControl.FirstFlowUnit.ChangeFestivalState(FestivalFistFlowStep.Store);
        DDNA.TutorialStep("40Hearts", 4, "buy_voucher");
    }
}
