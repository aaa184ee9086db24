namespace Hemline;

/// <summary>A deal for gems, a new one every day: vouchers of one brand, or two premium catalogues together.</summary>
public sealed partial class GameGLDDailyDealUnit : GameGLDControlUnitBase
{
    /// <summary>Vouchers in a deal.</summary>
    const int Pack = 3;

    protected override string Key => "GameGLDDailyDealUnit";

    public GameGLDDailyDealData DailyDealData => GLDStateModel2.DailyDealData;

    /// <summary>The brands on show now.</summary>
    public List<BrandBean> BrandBeans { get; set; } = [];

    /// <summary>-1 closed, 0 vouchers, 1 catalogues.</summary>
    public int DailyDealBtnState { get; set; } = -1;

    protected override void InitState()
    {
        DailyDealData.LastShowedType = Chance.Range(0, 2);
        Owner.SaveState2();
    }

    public bool IsDailyDealEnable() =>
        !GameGlobalData.IsFestival
        && Owner.MissionUnit.GetCurLevel() >= GameGLDConfig.DAILY_DEAL_LEVEL;

    public bool IsCurBrandVoucherAvailable(int brand) =>
        Owner.CollectionUnit.GetNeedVoucherCount(brand) >= Pack;

    List<int> Needed() =>
        Owner.CollectionUnit.CollectionBasicBrandIds.FindAll(IsCurBrandVoucherAvailable);

    public void UpdateVoucherDataOverlayinstallation()
    {
        DailyDealData.RandomVoucherIds = Needed();
        Owner.SaveState2();
    }

    /// <summary>The next brand whose vouchers are needed, or -1. It stays first until somebody takes it.</summary>
    public int GetTargetRandomVoucherId()
    {
        var waiting = DailyDealData.RandomVoucherIds;
        while (waiting is [var next, ..] && !IsCurBrandVoucherAvailable(next))
            waiting.RemoveAt(0);
        if (waiting.Count == 0)
            waiting.AddRange(Needed());
        return waiting.Count > 0 ? waiting[0] : -1;
    }

    /// <summary>Two premium brands, or none. Somebody who has nearly all that her level offers gets a look ahead.</summary>
    public List<int> GetCatalogueTargetBrands()
    {
        int level = Owner.MissionUnit.GetCurLevel();
        var missing = Owner
            .BrandUnit.PremiumBrandIds.Select(Owner.BrandUnit.GetItemData)
            .OfType<BrandBean>()
            .Where(brand => brand.UnlockPriceGem > 0 && !Owner.BrandUnit.IsBrandPurchase(brand))
            .ToLookup(brand => brand.lockLevel <= level, brand => brand.brandId);
        var (reached, ahead) = (missing[true].ToList(), missing[false].ToList());
        if (reached.Count == 2)
            return ahead.Count > 0 ? [Chance.Of(reached), ahead[0]] : [];
        var pair = reached.Count > 2 ? reached : ahead;
        Chance.Shuffle(pair);
        return pair.Count > 1 ? pair[..2] : [];
    }

    /// <summary>The seconds until the next deal; -1 when there is none.</summary>
    public int GetTimerTotalSceonds() =>
        IsDailyDealEnable()
        && Owner.TimerUnit.GetTimerData(GameGLDTimerID.DailyDeal)
            is { IsTiming: true, IsTargetReached: false } timer
            ? (int)(timer.TargetTime - GameGlobalData.Now).TotalSeconds
            : -1;

    public void DailyDealPuchursed()
    {
        DailyDealData.IsPurchasedToday = true;
        Owner.SaveState2();
    }
}
