namespace Hemline;

/// <summary>The base of the panels that offer special packs: it gives a pack, and shows its contents one after the other.</summary>
public abstract class SpecialPanelBase : OfferPopup
{
    const int STORE_BUTTON_INDEX = 4;

    public MainStoreType m_StoreType;

    /// <summary>Runs once: when the panel has closed, or after a pack that was taken has been shown.</summary>
    public Action? OnSpecialFinished;

    [Inject]
    protected GameStoreData gameStoreData = null!;

    protected bool IsBig => m_StoreType == MainStoreType.SpecialStoreBig;

    /// <summary>Analytics counts it as a shop of its own.</summary>
    protected virtual bool IsShop => true;

    protected override void Start()
    {
        base.Start();
        Node.Find("timeLeft")!.Active = !IsBig && !SpecialOffers.IsBig;
        if (IsShop)
            StoreReport.Entered();
    }

    protected StoreItemData Pack(KivoStoreID id)
    {
        if (gameStoreData.GetStoreItemData(id) is { } pack)
            return pack;
        Log.Error($"the pack table has no row {id}");
        return new() { StoreID = id };
    }

    /// <summary>What the pack gives: so much of each currency, and its clothes, or gems where she owns those already.</summary>
    protected static Prizes Goods(StoreItemData pack, MainStoreType[] tabs) =>
        [
            .. tabs.Select(tab => Prize.Of(tab.Currency(), pack.AmountOn(tab))),
            new DressPrize(pack.DressIds).OrGems,
        ];

    /// <summary>Books the pack and closes. Null when one was taken before, or the price cannot be paid.</summary>
    /// <param name="tabs">The currencies that it gives, in the order in which they are shown; its clothes come last.</param>
    protected StoreSale? Take(StoreItemData pack, MainStoreType[] tabs, int price = 0)
    {
        var goods = Goods(pack, tabs);
        var sale = new StoreSale(goods) { Pack = pack.StoreID, Price = price };
        if (m_IsBuyed || !sale.Conclude(() => GLDControl.SpecialOfferUnit.MarkTaken(IsBig)))
            return null;
        m_IsBuyed = GlobalData.IsSelfieRewardInProcess = true;
        CloseBtnClick();
        StoreRewardPopupControl.ShowInTurn(
            goods,
            [.. tabs.Union([MainStoreType.GemStore])], // gems may stand for the clothes
            STORE_BUTTON_INDEX,
            () => goods.Fly(null, Finish, CommonRewardType.item)
        );
        return sale;
    }

    void Finish()
    {
        GlobalData.IsSelfieRewardInProcess = false;
        OnSpecialFinished?.Invoke();
    }

    protected static void ReportReceived(StoreSale sale, string buttonId)
    {
        foreach (var received in sale.Goods.Received)
            DDNA.Transaction(
                new(false, null, received, buttonId) { isExchangeCurrency = sale.Price > 0 }
            );
    }

    protected override void OnButtonClickWithButtonName(string buttonName)
    {
        if (buttonName != "MainStore")
            return;
        if (IsShop)
            StoreReport.Source("SpecialStorePanel", "btnMainStore");
        MainStoreControl.Create(IsShop ? MainStoreType.EnergyStore : MainStoreType.GemStore);
    }

    public override void CloseBtnClick()
    {
        if (IsShop && m_CanvasGroup.Interactable)
            StoreReport.Clicked(StoreReport.CloseButton);
        base.CloseBtnClick();
    }

    protected override void ClosePopup()
    {
        base.ClosePopup();
        if (IsShop && !m_IsBuyed)
            OnSpecialFinished?.Invoke();
    }

    protected override void OnDestroyed()
    {
        if (IsShop)
            StoreReport.Gone();
        base.OnDestroyed();
    }
}
