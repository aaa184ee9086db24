/*
 * Decides what a brand costs, whether the player can pay, and books the purchase. IsForCash picks
 * the currency for the check, the charge and the report, so the three agree. PurchaseBrand does
 * not check the balance itself: callers ask CanAfford first.
 */
namespace Hemline;

public static class BrandPurchase
{
    /// <summary>
    /// A cash price above zero wins, even beside a gem price. With cash 0 and gems 5 the brand
    /// costs 5 gems.
    /// </summary>
    public static bool IsForCash(this BrandBean brand) => brand.UnlockPriceCash > 0;

    /// <summary>Its level is reached, and it is neither free nor owned.</summary>
    public static bool IsOnSale(this GameGLDControl game, BrandBean brand) =>
        game.MissionUnit.GetCurLevel() >= brand.lockLevel && !game.BrandUnit.IsBrandPurchase(brand);

    public static bool CanAfford(this GameGLDControl game, BrandBean brand) =>
        brand.IsForCash()
            ? game.RoleProfileUnit.MainRoleCurrencyAmount >= brand.UnlockPriceCash
            : game.RoleProfileUnit.IsMainRoleGemSufficient(brand.UnlockPriceGem);

    /// <summary>The brand and its price in one save. The caller has made sure that the player can afford it.</summary>
    public static void PurchaseBrand(this GameGLDControl game, BrandBean brand)
    {
        var bought = game.BrandUnit.BrandData.PurBrands;
        // A brand that is already owned is not charged or reported again.
        if (bought.Contains(brand.brandId))
            return;
        DDNAVirtual price = brand.IsForCash()
            ? new(brand.UnlockPriceCash, DDNAVirtualName.cash)
            : new(brand.UnlockPriceGem, DDNAVirtualName.gem);
        // Ownership, achievement and payment belong together, so that no save holds the brand
        // without its cost. The signals and the report follow once this is done.
        game.Together(() =>
        {
            game.BrandUnit.UnNewBrand(brand.brandId);
            bought.Add(brand.brandId);
            game.AchievementUnit.ChangeProgress(AchievementType.PurchaseBrand, null, true);
            if (brand.IsForCash())
                KivoRoot.GetInstance<MBGoldAddSingal>()!.Dispatch(-brand.UnlockPriceCash);
            else
                game.RoleProfileUnit.ChangeMainRoleGem(-brand.UnlockPriceGem, true);
        });
        if (brand.IsForCash())
            KivoRoot.GetInstance<MBGoldbarPlaySingal>()!.Dispatch(null);
        else
            KivoRoot.GetInstance<MBGemFreshSignal>()!.Dispatch(true);
        DDNA.Transaction(
            new(
                true,
                price,
                null,
                [new(1, brand.brandId.ToString(), "catalog")],
                "catalogUnlockPay"
            ),
            new()
            {
                ["locationSource"] = CatelogInfoPanel.GemOffer,
                ["buttonSource"] = CatelogInfoPanel.UnlockButton,
            }
        );
    }
}
