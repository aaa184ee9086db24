namespace Hemline;

public static class BrandPurchase
{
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
        if (game.BrandUnit.BrandData.PurBrands.Contains(brand.brandId))
            return;
        var price = game.Spend(
            brand.IsForCash() ? brand.UnlockPriceCash : brand.UnlockPriceGem,
            brand.IsForCash(),
            () =>
            {
                game.BrandUnit.UnNewBrand(brand.brandId);
                game.AddBoughtBrand(brand);
            }
        );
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

    /// <summary>Takes cash or gems in one save with what they buy, and lets their bar show it. Answers the price as analytics names it.</summary>
    public static DDNAVirtual Spend(this GameGLDControl game, int price, bool inCash, Action buy)
    {
        game.Together(() =>
        {
            buy();
            if (inCash)
                KivoRoot.GetInstance<MBGoldAddSingal>()!.Dispatch(-price);
            else
                game.RoleProfileUnit.ChangeMainRoleGem(-price, true);
        });
        if (inCash)
            KivoRoot.GetInstance<MBGoldbarPlaySingal>()!.Dispatch(null);
        else
            KivoRoot.GetInstance<MBGemFreshSignal>()!.Dispatch(true);
        return new(price, inCash ? DDNAVirtualName.cash : DDNAVirtualName.gem);
    }

    /// <summary>Counts a brand among the bought ones. False when it was there already.</summary>
    public static bool AddBoughtBrand(this GameGLDControl game, BrandBean brand)
    {
        var bought = game.BrandUnit.BrandData.PurBrands;
        if (bought.Contains(brand.brandId))
            return false;
        bought.Add(brand.brandId);
        game.AchievementUnit.ChangeProgress(AchievementType.PurchaseBrand, null, true);
        return true;
    }

    /// <summary>Tells analytics that the player has tried to buy a brand.</summary>
    public static void ReportUnlock(
        this BrandBean brand,
        string source,
        int price,
        bool canAfford
    ) =>
        DDNA.Send(
            DDNAType.catalogUnlock,
            new()
            {
                ["unlockSource"] = source,
                ["catalogName"] = brand.ShowName,
                ["catalogID"] = brand.brandId.ToString(),
                ["unlockPrice"] = price,
                ["sufficientCash"] = canAfford ? 1 : 0,
                ["successfulUnlock"] = canAfford,
                ["catalogType"] = brand.IsForCash() ? "regular" : "premium",
            }
        );
}
