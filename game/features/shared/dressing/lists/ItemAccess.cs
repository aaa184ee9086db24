namespace Hemline;

/// <summary>What stands between the player and a piece.</summary>
public enum ItemAccess
{
    Available,
    Locked,

    /// <summary>A bottle of its colour opens it.</summary>
    ColorVariation,
    BrandToBuy,
}

public static class ItemAccesses
{
    public static ItemAccess AccessTo(this GameGLDControl game, KivoDressItemHolder item)
    {
        var brands = game.BrandUnit;
        bool isOpen = brands.IsUnlockBrand(item.BrandID);
        if (brands.isRewardedDress(item.id))
            return ItemAccess.Available;
        if (!isOpen && !GameGlobalData.isTempUnlockDress)
            return ItemAccess.Locked;
        if (GameGlobalData.IsSortedClothesFeature && game.ColorFeatureUnit.IsColorVariation(item))
            return ItemAccess.ColorVariation;
        return isOpen && !brands.IsBrandPurchase(item.BrandID)
            ? ItemAccess.BrandToBuy
            : ItemAccess.Available;
    }

    /// <summary>The piece's brand costs cash, and she has enough.</summary>
    public static bool CanBuyBrandOf(this GameGLDControl game, KivoDressItemHolder item) =>
        game.BrandUnit.GetItemData(item.BrandID) is { } brand
        && brand.IsForCash()
        && game.CanAfford(brand);
}
