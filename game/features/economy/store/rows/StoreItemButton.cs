namespace Hemline;

/// <summary>A pack that the player takes with one tap, for nothing. The festival gives one of gems away, with a bonus.</summary>
public sealed class StoreItemButton : StorePackRow
{
    [Inject]
    MainStorePurchaseFinishedSignal PurchaseFinishedSignal = null!;

    [Bind]
    FestivalBonus _bonusRoot = null!;

    /// <summary>What the card shows is given, also when the festival ends while the store is open.</summary>
    (int Gems, int Currency) bonus;

    bool IsGems => MainStoreType == MainStoreType.GemStore;

    protected override void InitState()
    {
        base.InitState();
        if (!Node.Active)
            return;
        if (IsGems && GameGlobalData.IsFestival)
            bonus = (m_ItemData.ExtraGem, m_ItemData.ExtraFestivalCurrency);
        _bonusRoot.Show(bonus.Gems, bonus.Currency);
        SetAvailable(!IsGems || !GLDControl.FestivalUnit.GemsTaken);
    }

    protected override GameGenericPopupBase? OnTap()
    {
        StoreReport.Clicked(ButtonId);
        return BuyResult();
    }

    public GameGenericPopupBase? BuyResult()
    {
        var goods = Prize.Of(
            MainStoreType.Currency(),
            m_ItemData.AmountOn(MainStoreType) + bonus.Gems
        );
        var prizes = new Prizes { Prize.FestivalCurrency(bonus.Currency), goods };
        if (!new StoreSale(prizes) { Pack = m_StoreID }.Conclude(Mark))
            return null;
        SetAvailable(!IsGems);
        prizes.Report(ButtonId);
        var canvas = RewardStage.CanvasOf(Node);
        var popup = Present(
            goods,
            () => prizes.Fly(canvas, PurchaseFinishedSignal.Dispatch, CommonReward.Festival)
        );
        (popup as StoreRewardPopupControl)?.SetBonusData(bonus.Gems, bonus.Currency);
        return popup;
    }

    void Mark()
    {
        if (IsGems)
            GLDControl.FestivalUnit.GemsTaken = true;
    }
}
