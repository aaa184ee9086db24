namespace Hemline;

using Pieces = List<KivoDressItemHolder>;

/// <summary>
/// Which pieces of a category the player meets, and in which order: what was asked for, what she owns, the brands that she can buy next
/// with the collections between them, then the rest.
/// </summary>
public sealed class CatalogOrder(GameGLDControl game)
{
    const int LastOfFirstCollections = 28;

    /// <summary>The colouring game's collection is listed also to those who do not own it.</summary>
    public bool ShowsColoringPieces { get; init; }

    GameGLDBrandUnit Brands => game.BrandUnit;
    GameGLDColorFeatureUnit Colours => game.ColorFeatureUnit;

    public Pieces List(CatalogsCategoryID category, ItemUseRange range, IEnumerable<IDemand> wishes)
    {
        bool sorted =
            range == ItemUseRange.Others
                ? GameGlobalData.IsOutfitFeature
                : GameGlobalData.IsSortedClothesFeature && range == ItemUseRange.NormalMission;
        var left =
            game.ConfigHolder.GetCategoryHolder(CatalogsDataExtension.GetCatogoryName(category))
                ?.itemHolders.FindAll(item => IsOffered(item, range, sorted))
            ?? [];
        Pieces list = [];
        void Take(IEnumerable<KivoDressItemHolder> block)
        {
            list.AddRange(block);
            left.RemoveAll(list.ToHashSet().Contains);
        }

        if (sorted)
        {
            Take(GetInDemandItemHolders(wishes.Where(wish => Concerns(wish, category)), left));
            left.RemoveAll(Colours.IsColorVariation);
        }
        Take(InOrder(left, item => Brands.IsUnlockDressId(item.id)));
        Take(Shop(left, cheaperFirst: range == ItemUseRange.TLE));
        Take(InOrder(left, item => GameGlobalData.isTempUnlockDress || Brand(item).IsShowEnable));
        return list;
    }

    bool IsOffered(KivoDressItemHolder item, ItemUseRange range, bool sorted) =>
        GameGlobalData.isTempUnlockDress
            ? item.BrandID >= 0
            : item.IsUse(range)
                && (!IsOnlyForOwners(item.BrandID) || Brands.isRewardedDress(item.id))
                && (sorted || !GameGlobalData.IsBottleFeature || Colours.IsCanShow(item));

    bool IsOnlyForOwners(int brand) =>
        CatalogsDataExtension.IsOldFestivalCollection(brand)
        || !ShowsColoringPieces && CatalogsDataExtension.IsColoringCollection(brand);

    /// <summary>A wish for "any dress" prefers nothing.</summary>
    static bool Concerns(IDemand wish, CatalogsCategoryID category) =>
        (wish.CategoryID == category || wish.CategoryID == CatalogsCategoryID.Any)
        && (wish.ColorID != CatalogsColorID.Any || wish.FeatureID != CatalogsFeatureID.Any);

    /// <summary>What answers a wish, the easiest to have first.</summary>
    public Pieces GetInDemandItemHolders(IEnumerable<IDemand> demands, Pieces candidates) =>
        [
            .. demands
                .SelectMany(demand => candidates.Where(demand.IsMetBy))
                .Distinct()
                .Where(item => Tier(item) is not null)
                .OrderBy(Tier)
                .ThenBy(item => item.order),
        ];

    int? Tier(KivoDressItemHolder item)
    {
        bool variation = Colours.IsColorVariation(item),
            bought = Brands.IsBrandPurchase(item.BrandID);
        if (!variation && (bought || Brands.isRewardedDress(item.id)))
            return 1;
        if (!variation && Brands.IsUnlockBrand(item.BrandID))
            return 2;
        if (variation && bought && Colours.IsOpenColorFeature())
            return 3;
        return CatalogsDataExtension.IsCollection(item.BrandID) ? 4 : null;
    }

    /// <summary>The first collections follow the first brand on sale, the others the second.</summary>
    /// <param name="cheaperFirst">Where level and order are equal, the brand's price in cash decides.</param>
    Pieces Shop(Pieces left, bool cheaperFirst)
    {
        Pieces shop =
        [
            .. InOrder(
                    left,
                    item =>
                        Brands.IsUnlockBrand(item.BrandID) && !Brands.IsBrandPurchase(item.BrandID)
                )
                .OrderBy(item => Brand(item).lockLevel)
                .ThenBy(item => item.order)
                .ThenBy(item => cheaperFirst ? Brand(item).UnlockPriceCash : 0),
        ];
        var collections = InOrder(left, item => CatalogsDataExtension.IsCollection(item.BrandID))
            .Except(shop)
            .ToLookup(item => item.BrandID <= LastOfFirstCollections);
        Pieces first = [.. collections[true]],
            second = [.. collections[false]];
        var brands = shop.Select(item => item.BrandID).Distinct().ToList();
        if (brands.Count < 2)
            return [.. shop, .. first, .. second];
        for (int at = shop.Count - 2; at >= 1; at--)
        {
            var border = (shop[at - 1].BrandID, shop[at].BrandID);
            if (border == (brands[0], brands[1]))
                shop.InsertRange(at, first);
            else if (brands.Count > 2 && border == (brands[1], brands[2]))
                shop.InsertRange(at, second);
        }
        // Brands of one level may alternate; a collection is listed once all the same.
        return [.. shop.Concat(second).Distinct()];
    }

    BrandBean Brand(KivoDressItemHolder item) => Brands.GetItemData(item.BrandID)!;

    static Pieces InOrder(Pieces pieces, Func<KivoDressItemHolder, bool> wanted) =>
        [.. pieces.Where(wanted).OrderBy(item => item.order)];
}
