namespace Hemline;

/// <summary>Shows an amount of one currency that is booked already. However it is closed, the amount then flies to its bar.</summary>
public sealed class StoreRewardPopupControl : GameGenericPopupBase
{
    /// <summary>Runs when the amount has landed. A pack of vouchers never calls it.</summary>
    public Action? OnRewardFinish;

    [Bind]
    Image m_IconImage = null!;

    [Bind]
    Label m_ValueText = null!;

    [Bind]
    FestivalBonus _bonusRoot = null!;

    int money;
    MainStoreType mainStoreType;
    KivoStoreID curStoreId;
    List<int> curVoucherBrandIds = [];
    bool hasClicked;

    /// <param name="spriteIndex">How large a heap is shown.</param>
    public static StoreRewardPopupControl Create(int amount, int spriteIndex, MainStoreType type)
    {
        var popup = MBPopup.Create<StoreRewardPopupControl>("Store_Reward")!;
        popup.money = amount;
        popup.mainStoreType = type;
        popup.m_ValueText.Value = Figures.Gain(amount);
        KivoSprite.SetSprite(popup.m_IconImage, PictureOf(type, spriteIndex));
        return popup;
    }

    public static StoreRewardPopupControl Create(
        KivoStoreID pack,
        List<int> voucherBrandIds,
        int spriteIndex
    )
    {
        var popup = Create(voucherBrandIds.Count, spriteIndex, MainStoreType.VoucherStore);
        popup.curStoreId = pack;
        popup.curVoucherBrandIds = voucherBrandIds;
        return popup;
    }

    /// <summary>
    /// Shows what was given of those tabs' currencies, one popup after the other; an amount of 0 is passed over. The room behind them stays
    /// dark until the last one has landed.
    /// </summary>
    public static void ShowInTurn(
        Prizes goods,
        MainStoreType[] tabs,
        int spriteIndex,
        Action finished
    )
    {
        var waiting = new Queue<MainStoreType>(
            tabs.Where(tab => goods.AmountOf(tab.Currency()) > 0)
        );
        var ground = KivoLoad.InstantiateOrCreate(
            "store/RewardGround",
            KivoMainController.Canvas_UI
        );
        ShowNext();

        void ShowNext()
        {
            if (waiting.TryDequeue(out var tab))
            {
                Create(goods.AmountOf(tab.Currency()), spriteIndex, tab).OnRewardFinish = ShowNext;
                return;
            }
            ground.Destroy();
            finished();
        }
    }

    static string PictureOf(MainStoreType type, int index) =>
        type switch
        {
            MainStoreType.MoneyStore => $"cash_{index:D2}",
            MainStoreType.EnergyStore => $"energy_{index:D2}",
            MainStoreType.VoucherStore => $"Card_package_{index:D2}",
            MainStoreType.TicketStore => "icon_ticket",
            MainStoreType.GemStore => "icon_gem",
            _ => "gift",
        };

    /// <summary>So much of the amount, and that much festival currency, are the festival's bonus.</summary>
    public void SetBonusData(int gems, int festivalCurrency)
    {
        if (gems < 1 || festivalCurrency < 1)
            return;
        _bonusRoot.Show(gems, festivalCurrency);
        m_ValueText.Value = Figures.Gain(money - gems);
    }

    protected override void OnButtonClickWithButtonName(string buttonName)
    {
        if (buttonName == "SkipRewardEffect")
            CloseBtnClick();
    }

    protected override void OnUpdate()
    {
        if (GameDebugAutoMission.IsAuto)
            CloseBtnClick();
    }

    public override void CloseBtnClick()
    {
        if (hasClicked)
            return;
        hasClicked = true;
        TouchLock.Hold(this);
        base.CloseBtnClick();
    }

    protected override void ClosePopup()
    {
        var parent = Node.Parent;
        base.ClosePopup();
        switch (mainStoreType)
        {
            case MainStoreType.VoucherStore:
                VoucherPackPopup.Create(curStoreId, curVoucherBrandIds);
                break;
            case MainStoreType.MoneyStore
            or MainStoreType.EnergyStore
            or MainStoreType.TicketStore
            or MainStoreType.GemStore:
                Prize
                    .Of(mainStoreType.Currency(), money)
                    .Fly(parent, () => OnRewardFinish?.Invoke());
                break;
            default:
                OnRewardFinish?.Invoke();
                break;
        }
    }
}
