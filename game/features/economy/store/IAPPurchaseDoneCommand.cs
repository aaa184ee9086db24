/*
 * Books a purchased pack by its id and reports what was received. Execute grants at once if the
 * test groups are ready, and otherwise waits for them in OnReady. Grant finds the row, has
 * Contents turn it into prizes, and concludes a sale whose callback, Mark, records what is no
 * prize. Reports and the refresh of the bars follow only if the sale succeeds.
 */
namespace Hemline;

/// <summary>Hands a whole pack to the player, without a screen.</summary>
public sealed class IAPPurchaseDoneSignal : Signal<KivoStoreID>;

/// <summary>Books all that a pack holds but its bottles. It waits for the test groups, since they choose the pack table.</summary>
public sealed class IAPPurchaseDoneCommand(KivoStoreID packId, GameGLDControl GLDControl)
    : GameCommand
{
    const string ButtonId = "AutoPurchaseDone";

    /// <summary>Given in place of the vouchers of the festival's pack when the collections have no room for them.</summary>
    const int GemsForVouchers = 75;

    public override void Execute()
    {
        if (ABTestManager.IsReady)
        {
            Grant();
            return;
        }
        // Retain keeps the command alive until the event arrives; OnReady must match it with
        // Release.
        Retain();
        ABTestManager.ABTestReadyAction += OnReady;
    }

    void OnReady()
    {
        Log.Plain("[GLDSync] IAPPurchaseDoneCommand : ABTest OnReady");
        // Unsubscribing first keeps a later ready event from granting the pack again.
        ABTestManager.ABTestReadyAction -= OnReady;
        Grant();
        Release();
    }

    void Grant()
    {
        if (GLDSync.IAP.data.Find(row => row.StoreID == packId) is not { } pack)
        {
            Log.Warning($"the pack table has no row {packId}");
            return;
        }
        var prizes = Contents(pack);
        if (!new StoreSale(prizes) { Pack = packId }.Conclude(() => Mark(pack)))
            return;
        foreach (var received in prizes.Received)
            DDNA.Transaction(new(false, null, received, ButtonId));
        // Wheel spins are not among the prizes: Mark adds them to the count, so they need a report
        // of their own.
        if (pack.PremiumWheelCount > 0)
            DDNA.Transaction(
                new(
                    false,
                    null,
                    new DDNAVirtual(pack.PremiumWheelCount, DDNAVirtualName.premiumWheelCount),
                    ButtonId
                )
            );
        RefreshBars();
    }

    Prizes Contents(StoreItemData pack)
    {
        bool isFestival = GameGlobalData.IsFestival;
        // With Gem 100 and ExtraGem 20 this is 120 during the festival and 100 otherwise.
        int gems = pack.Gem + (isFestival ? pack.ExtraGem : 0);
        Prizes prizes =
        [
            Prize.Cash(pack.Cash),
            Prize.Energy(pack.Energy),
            Prize.Tickets(pack.Ticket),
            new DressPrize(pack.DressIds).OrGems,
        ];
        // Only the Valentine pack ties its vouchers to the festival brand. For 3 vouchers, a list
        // of 2 brands gives 75 gems and no vouchers at all, while a list of A, A, B gives two
        // vouchers for A and one for B.
        if (packId != KivoStoreID.Valentine)
            prizes.Add(new VoucherPrize(pack.Voucher).IfNeeded);
        else if (
            GLDControl.CollectionUnit.RewardFestivalForOffer([CatalogsBrandID.Festival])
                is var brands
            && brands.Count < pack.Voucher
        )
            gems += GemsForVouchers;
        else if (pack.Voucher > 0)
            foreach (var (brand, count) in brands.CountBy(static brand => brand))
                prizes.Add(new VoucherPrize(count, brand));
        // Gems are added last but one because the branch above may have raised the sum.
        prizes.Add(Prize.Gems(gems));
        prizes.Add(Prize.FestivalCurrency(isFestival ? pack.ExtraFestivalCurrency : 0));
        return prizes;
    }

    void Mark(StoreItemData pack)
    {
        // The two mix packs are the special offers under other ids, so buying one here also marks
        // the small or the big offer as taken.
        if (packId is KivoStoreID.MixPack or KivoStoreID.MixCashEnergyPack)
            GLDControl.SpecialOfferUnit.MarkTaken(big: packId == KivoStoreID.MixCashEnergyPack);
        if (packId == KivoStoreID.Valentine && pack.Voucher > 0)
            GLDControl.FestivalUnit.FestivalOfferPurchaseHandle(save: true);
        GLDControl.SpecialOfferUnit.GameStoreNoAdsHandler(pack.RemoveAds, save: false);
        GLDControl.SpinWheelUnit.Data.SpinPremiumCount += pack.PremiumWheelCount;
    }

    /// <summary>
    /// A signal that the root has no instance of is skipped.
    /// </summary>
    static void RefreshBars()
    {
        KivoRoot.GetInstance<MBGoldbarPlaySingal>()?.Dispatch(null);
        KivoRoot.GetInstance<MBEnergyUpdateSingal>()?.Dispatch();
        KivoRoot.GetInstance<MBVoucherFreshSignal>()?.Dispatch();
        KivoRoot.GetInstance<MBGemFreshSignal>()?.Dispatch(true);
        KivoRoot.GetInstance<MBFestivalCurrencyFreshSignal>()?.Dispatch(true);
    }
}
