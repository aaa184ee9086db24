namespace Hemline;

public static class BrandPurchase
{
    public static bool IsForCash(this BrandBean brand) => brand.UnlockPriceCash > 0;

    /// <summary>The brand's level is reached, and it is neither free nor owned.</summary>
    public static bool IsOnSale(this GameGLDControl game, BrandBean brand) =>
        game.MissionUnit.GetCurLevel() >= brand.lockLevel && !game.BrandUnit.IsBrandPurchase(brand);

    /// <summary>How many pieces the brand's price opens, and how many more need a bottle each.</summary>
    public static (int Opened, int Bottled) CountPieces(this GameGLDControl game, BrandBean brand)
    {
        int bottled = game
            .ConfigHolder.GetItemHolders(brand.itemIds)
            .Count(game.ColorFeatureUnit.NeedsBottle);
        return (brand.itemIds.Count - bottled, bottled);
    }

    static Cost Price(this BrandBean brand) =>
        brand.IsForCash()
            ? new(CommonRewardType.cash, brand.UnlockPriceCash)
            : new(CommonRewardType.gem, brand.UnlockPriceGem);

    public static bool CanAfford(this GameGLDControl game, BrandBean brand) =>
        game.Purse.Covers(brand.Price());

    /// <summary>Does nothing when the player has it already, or cannot afford it.</summary>
    public static void PurchaseBrand(this GameGLDControl game, BrandBean brand)
    {
        if (
            game.BrandUnit.BrandData.PurBrands.Contains(brand.brandId)
            || !game.Purse.Pay([brand.Price()], Give)
        )
            return;
        DDNA.Transaction(
            new(
                true,
                brand.Price().Spent,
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

        void Give()
        {
            game.BrandUnit.UnNewBrand(brand.brandId);
            game.AddBoughtBrand(brand);
        }
    }

    /// <summary>Counts a brand among the bought ones. False when it was there already.</summary>
    public static bool AddBoughtBrand(this GameGLDControl game, BrandBean brand)
    {
        var bought = game.BrandUnit.BrandData.PurBrands;
        if (bought.Contains(brand.brandId))
            return false;
        bought.Add(brand.brandId);
        game.AchievementUnit.ChangeProgress(AchievementType.PurchaseBrand, null, save: true);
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
