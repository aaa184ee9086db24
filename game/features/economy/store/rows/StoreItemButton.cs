namespace Hemline;

/// <summary>A pack that the player takes with one tap, for nothing. While the festival runs, a pack of gems holds a bonus.</summary>
public sealed class StoreItemButton : StorePackRow
{
    [Inject]
    MainStorePurchaseFinishedSignal PurchaseFinishedSignal = null!;

    [Bind]
    FestivalBonus _bonusRoot = null!;

    (int Gems, int Currency) Bonus =>
        MainStoreType == MainStoreType.GemStore && GameGlobalData.IsFestival
            ? (m_ItemData.ExtraGem, m_ItemData.ExtraFestivalCurrency)
            : default;

    protected override void InitState()
    {
        base.InitState();
        if (Node.Active)
            _bonusRoot.Show(Bonus.Gems, Bonus.Currency);
    }

    protected override GameGenericPopupBase? OnTap()
    {
        StoreReport.Clicked(ButtonId);
        return BuyResult();
    }

    public GameGenericPopupBase? BuyResult()
    {
        var bonus = Bonus;
        var goods = Prize.Of(
            MainStoreType.Currency(),
            m_ItemData.AmountOn(MainStoreType) + bonus.Gems
        );
        var prizes = new Prizes { Prize.FestivalCurrency(bonus.Currency), goods };
        if (!new StoreSale(prizes) { Pack = m_StoreID }.Conclude())
            return null;
        prizes.Report(ButtonId);
        var canvas = RewardStage.CanvasOf(Node);
        var popup = Present(
            goods,
            () => prizes.Fly(canvas, PurchaseFinishedSignal.Dispatch, CommonReward.Festival)
        );
        (popup as StoreRewardPopupControl)?.SetBonusData(bonus.Gems, bonus.Currency);
        return popup;
    }
}
