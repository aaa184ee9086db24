namespace Hemline;

/// <summary>Which brands are open or owned, and which clothes the player may use.</summary>
public sealed partial class GameGLDBrandUnit : GameGLDControlUnitBase
{
    const int FirstPremium = 34;
    const int LastPremium = 43;

    static readonly CatalogsCategoryID[] categoryOrder =
    [
        CatalogsCategoryID.Dress,
        CatalogsCategoryID.Coat,
        CatalogsCategoryID.Shirt,
        CatalogsCategoryID.Skirt,
        CatalogsCategoryID.Pants,
        CatalogsCategoryID.Shoes,
        CatalogsCategoryID.Earring,
        CatalogsCategoryID.Shades,
        CatalogsCategoryID.Necklace,
        CatalogsCategoryID.Bracelet,
        CatalogsCategoryID.Bag,
    ];

    readonly Dictionary<int, BrandBean> brands = [];

    protected override string Key => "GameGLDBrandUnit";

    public GameGLDBrandData BrandData => GLDStateModel.BrandData;

    /// <summary>Sold for gems.</summary>
    public List<int> PremiumBrandIds { get; } =
    [.. Enumerable.Range(FirstPremium, LastPremium - FirstPremium + 1)];

    protected override void ValidateInit()
    {
        foreach (var brand in GLDSync.Brand.data)
            if (!brands.TryAdd(brand.brandId, brand))
                Log.Error($"gld/brands.json: brand {brand.brandId} has two rows", "GLD Sync");
        foreach (var brand in brands.Values)
            brand.CategoryIds =
            [
                .. Owner
                    .ConfigHolder.GetItemHolders(brand.itemIds)
                    .Select(item => item.CategoryID)
                    .Distinct()
                    .OrderBy(category => Array.IndexOf(categoryOrder, category)),
            ];
        BrandData.TrackedBrandIds ??=
        [
            .. GetAlllBrandBeans().Select(brand => brand.brandId).Where(IsUnlockBrand),
        ];
    }

    public List<BrandBean> GetAlllBrandBeans() => [.. brands.Values.OrderBy(brand => brand.order)];

    public BrandBean? GetItemData(int brand) => brands.GetValueOrDefault(brand);

    public void WearDress(string dress)
    {
        if (BrandData.WearedDressIds.TryAdd(dress, true))
            Owner.SaveState();
    }

    public bool isWearedDress(string dress) => BrandData.WearedDressIds.ContainsKey(dress);

    public bool isRewardedDress(string dress) => BrandData.RewardDressIds.Contains(dress);

    public void RewardDressIds(List<string> dresses, bool save)
    {
        BrandData.RewardDressIds.AddRange(
            dresses.Distinct().Where(d => !isRewardedDress(d)).ToList()
        );
        ClearExcludeUnRewardDressIds(dresses, save);
    }

    /// <summary>Sets pieces aside as somebody's prize. True when one was not yet: then the caller saves.</summary>
    public bool ExcludeUnrewardDressIds(List<string> dresses)
    {
        var more = dresses.Except(BrandData.ExcludeUnRewardDressIds).ToList();
        BrandData.ExcludeUnRewardDressIds.AddRange(more);
        return more.Count > 0;
    }

    public void ClearExcludeUnRewardDressIds(List<string> dresses, bool save)
    {
        BrandData.ExcludeUnRewardDressIds.RemoveAll(dresses.Contains);
        SaveIf(save);
    }

    /// <summary>The brand is open to buy or to use.</summary>
    public bool IsUnlockBrand(int brand) =>
        GetItemData(brand) is { } row && (IsReached(row) || IsBrandPurchase(row));

    bool IsReached(BrandBean brand) => Owner.MissionUnit.GetCurLevel() >= brand.lockLevel;

    public bool IsBrandPurchase(int brand) => GetItemData(brand) is { } row && IsBrandPurchase(row);

    /// <summary>Owned: bought, free at this level, or won piece by piece, where colours that wait for a bottle do not count.</summary>
    public bool IsBrandPurchase(BrandBean brand) =>
        BrandData.PurBrands.Contains(brand.brandId)
        || IsReached(brand) && brand.isFree
        || brand.itemIds.Count > 0
            && brand.itemIds.TrueForAll(piece =>
                isRewardedDress(piece)
                || GameGlobalData.IsBottleFeature
                    && Owner.ConfigHolder.GetItemHolder(piece)!.colorGroup is 2 or 4
            );

    /// <summary>The player may use the piece without paying for anything but the order.</summary>
    public bool IsUnlockDressId(string dress) =>
        isRewardedDress(dress)
        || Owner.ConfigHolder.GetItemHolder(dress) is { } item
            && IsBrandPurchase(item.BrandID)
            && (!GameGlobalData.IsBottleFeature || Owner.ColorFeatureUnit.IsCanShow(item));

    public bool IsNewBrand(int brand) =>
        IsUnlockBrand(brand) && !BrandData.TrackedBrandIds!.Contains(brand);

    /// <summary>One waits on the shelf to be seen. A finished collection has no place there, and would be new for ever.</summary>
    public bool IsHaveNewBrand() =>
        brands.Values.Any(brand => brand.IsShowShelf && IsNewBrand(brand.brandId));

    public void UnNewBrand(int brand)
    {
        if (!IsNewBrand(brand))
            return;
        BrandData.TrackedBrandIds!.Add(brand);
        Owner.SaveState();
    }

    /// <summary>The pieces that can still be a prize. None of a brand that is owned.</summary>
    public List<string> GetUnrewardDressIds(int brand) =>
        GetItemData(brand) is { } row && !IsBrandPurchase(row)
            ? row.itemIds.FindAll(item =>
                !isRewardedDress(item) && !BrandData.ExcludeUnRewardDressIds.Contains(item)
            )
            : [];

    /// <summary>Pieces for a prize, which the caller sets aside.</summary>
    public List<string> GetRandomUnrewardDressIdsFromBrand(int brand, int count)
    {
        var left = GetUnrewardDressIds(brand);
        Chance.Shuffle(left);
        return
        [
            .. Owner
                .ConfigHolder.GetItemHolders(left.Take(count))
                .OrderBy(item => item.order)
                .Select(item => item.id),
        ];
    }

    public List<string> GetRandomUnrewardDressIdsFromBrand(List<int> brandIds, int count)
    {
        var found = new List<string>();
        foreach (int brand in brandIds)
            found.AddRange(GetRandomUnrewardDressIdsFromBrand(brand, count - found.Count));
        return found;
    }

    /// <summary>Two or three owned brands, or fewer if the total says so; null when there are not enough.</summary>
    public List<int>? GetRandomBrandIds(int pTotal, bool pForSelfie)
    {
        int count = Math.Min(Chance.Range(2, 4), pTotal);
        var owned = GetAlllBrandBeans()
            .FindAll(brand =>
                brand.IsShowSelfie == pForSelfie
                && IsUnlockBrand(brand.brandId)
                && IsBrandPurchase(brand)
            );
        if (owned.Count < count)
        {
            Log.Error("ERROR! GLDBrand: the count of selfie need brands > unlock brand");
            return null;
        }
        Chance.Shuffle(owned);
        return [.. owned.Take(count).Select(brand => brand.brandId)];
    }

    /// <summary>Brands for cash, for careers from a time when levels alone opened them.</summary>
    public List<int> GetBrandLowerLevel(int level) =>
        [
            .. brands
                .Values.Where(brand =>
                    brand.lockLevel <= level
                    && brand.UnlockPriceCash >= 1
                    && brand.brandId < FirstPremium
                )
                .Select(brand => brand.brandId),
        ];

    public bool IsEnergizerPackAvailable(int brand) =>
        GetItemData(brand) is { isFree: false } row && !IsBrandPurchase(row);
}
