/*
 * Decides whether the daily deal sells vouchers or catalogues, and of which brands. Evaluate runs
 * ChooseBrands inside Owner.Together and turns the chosen ids into BrandBeans and the button
 * state. ChooseBrands works from the DailyDeal timer, the stored DailyDealData and a flag of the
 * current run. It settles the kind first, then clears an ended period, and only then lets
 * VoucherBrand or CatalogueBrands pick, which store their choice so that later calls repeat it.
 */
namespace Hemline;

/// <summary>Which deal is on offer now. The two kinds take turns, and a new period begins only with a new run of the game.</summary>
public sealed partial class GameGLDDailyDealUnit
{
    public const int NoDeal = -1,
        VoucherDeal = 0,
        CatalogueDeal = 1;

    /// <summary>Half the normal value, down to a whole ten.</summary>
    public static int DealPrice(int value) => value / 2 - value / 2 % 10;

    /// <summary>Sets <see cref="BrandBeans"/> and <see cref="DailyDealBtnState"/>. False when there is no deal.</summary>
    public bool Evaluate()
    {
        List<int> brands = [];
        if (IsDailyDealEnable())
            Owner.Together(() => brands = ChooseBrands());
        BrandBeans = [.. brands.Select(Owner.BrandUnit.GetItemData).OfType<BrandBean>()];
        DailyDealBtnState = BrandBeans.Count == 0 ? NoDeal : DailyDealData.LastShowedType;
        return DailyDealBtnState != NoDeal;
    }

    /// <summary>
    /// A stored pair goes before a new draw, because GetCatalogueTargetBrands picks at random and
    /// could name other brands on the next call.
    /// </summary>
    List<int> CatalogueCandidates() =>
        DailyDealData.SavedCatalogueBrands is [_, ..] saved ? saved : GetCatalogueTargetBrands();

    List<int> ChooseBrands()
    {
        if (Owner.TimerUnit.GetTimerData(GameGLDTimerID.DailyDeal) is not { } timer)
            return [];
        var data = DailyDealData;
        bool hasVouchers = GetTargetRandomVoucherId() != -1,
            hasCatalogues = CatalogueCandidates().Count >= 2,
            isOver = timer is { IsTiming: true, IsTargetReached: true };
        // The flag is set further down, so a period that ends after that waits for the next run.
        if (isOver && GameGlobalData.IsDailyDealTimerSessionStarted)
            return None("需等到下个Session才能开启！");
        if (!hasVouchers && !hasCatalogues)
            return [];
        // A kind that stands alone is taken even in the middle of a period; with both available
        // the kind changes only when a period has ended.
        if (!hasVouchers || !hasCatalogues)
            data.LastShowedType = hasVouchers ? VoucherDeal : CatalogueDeal;
        else if (isOver)
            data.LastShowedType = data.LastShowedType == VoucherDeal ? CatalogueDeal : VoucherDeal;
        // Has to precede the pick, which would otherwise reuse the old voucher or pair.
        if (isOver)
            ForgetPeriod();
        if (timer.IsTargetReached)
        {
            timer.ChangeInterval(
                TimeSpan.FromHours(GameGLDConfig.DAILY_DEAL_INTERVAL_HOURS),
                false
            );
            Owner.TimerUnit.StartTimer(GameGLDTimerID.DailyDeal, save: true);
        }
        GameGlobalData.IsDailyDealTimerSessionStarted = true;
        // Read after ForgetPeriod, so a purchase blocks only its own period.
        if (data.IsPurchasedToday)
            return None("今天已购买过！");
        return data.LastShowedType == VoucherDeal ? VoucherBrand() : CatalogueBrands();
    }

    static List<int> None(string why)
    {
        Log.Plain(why);
        return [];
    }

    void ForgetPeriod()
    {
        var data = DailyDealData;
        data.SavedCatalogueBrands = [];
        data.LastVoucherId = -1;
        data.IsPurchasedToday = data.IsPopupShoewdToday = false;
        Log.Plain("*****Daily Deal ---> clear data!");
    }

    List<int> VoucherBrand()
    {
        var data = DailyDealData;
        if (data.LastVoucherId == -1)
        {
            data.LastVoucherId = GetTargetRandomVoucherId();
            data.RandomVoucherIds.Remove(data.LastVoucherId);
        }
        // If fewer than Pack vouchers are still needed, there is no offer and no substitute until
        // ForgetPeriod resets the id.
        return IsCurBrandVoucherAvailable(data.LastVoucherId) ? [data.LastVoucherId] : [];
    }

    List<int> CatalogueBrands()
    {
        var data = DailyDealData;
        if (
            data.SavedCatalogueBrands.Exists(Owner.BrandUnit.IsBrandPurchase)
            || CatalogueCandidates() is not [var first, var second, ..]
        )
            return [];
        return data.SavedCatalogueBrands = [first, second];
    }
}
