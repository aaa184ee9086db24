namespace Hemline;

/// <summary>A pack that the player takes with one tap, for nothing. The festival gives one of gems away, with a bonus.</summary>
public sealed class StoreItemButton : StorePackRow
{
    [Inject]
    MainStorePurchaseFinishedSignal PurchaseFinishedSignal = null!;

    [Bind]
    FestivalBonus _bonusRoot = null!;

    (int Gems, int Currency) Bonus =>
        IsGems && GameGlobalData.IsFestival
            ? (m_ItemData.ExtraGem, m_ItemData.ExtraFestivalCurrency)
            : default;

    bool IsGems => MainStoreType == MainStoreType.GemStore;

    protected override void InitState()
    {
        base.InitState();
        if (!Node.Active)
            return;
        _bonusRoot.Show(Bonus.Gems, Bonus.Currency);
        SetAvailable(!IsGems || !GLDControl.FestivalUnit.GemsTaken);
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
