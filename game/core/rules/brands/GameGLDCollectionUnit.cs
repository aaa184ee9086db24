namespace Hemline;

/// <summary>Vouchers: each is worth one piece of its brand's collection, so no more are given than there are pieces left.</summary>
public sealed partial class GameGLDCollectionUnit : GameGLDControlUnitBase
{
    /// <summary>Everybody's first voucher is for this one.</summary>
    const int First = 27;
    const int OfferSize = 4;

    protected override string Key => "GameGLDCollectionUnit";

    GameGLDCollectionData Data => GLDStateModel.CollectionData;

    public List<int> CollectionBasicBrandIds { get; } = [27, 28, 29, 30, 44, 45];
    public List<int> CollectionOldFastivalBrandIds { get; } = [46, 47, 56, 57];
    public List<int> CollectionCurFastivalBrandIds { get; } = [CatalogsBrandID.Festival];
    public List<int> CollectionColoringBrandIds { get; } = [61];
    public List<int> CollectionAllFastivalBrandIds =>
        [.. CollectionOldFastivalBrandIds, .. CollectionCurFastivalBrandIds];
    public List<int> CollectionAllBrandIds =>
        [
            .. CollectionBasicBrandIds,
            .. CollectionAllFastivalBrandIds,
            .. CollectionColoringBrandIds,
        ];

    /// <summary>The brands that prizes of a mode may be for.</summary>
    public List<int> GetBrandVoucherForThisFeature() =>
        GameGlobalData.IsFestival
            ? [.. CollectionBasicBrandIds, CatalogsBrandID.Festival]
            : CollectionBasicBrandIds;

    public int GetVoucherCount(int brand) =>
        Data.CurVoucherDict.GetValueOrDefault(brand.ToString());

    public int GetVoucherCount(List<int> brands) => brands.Sum(GetVoucherCount);

    /// <summary>Pieces left that no voucher stands for yet. Below 0 when pieces were also won elsewhere, or a cover gave more vouchers.</summary>
    public int GetNeedVoucherCount(int brand) =>
        ItemsOf(brand).Count(item => !Owner.BrandUnit.isRewardedDress(item))
        - GetVoucherCount(brand);

    /// <summary>What one brand has too many of helps no other.</summary>
    public int GetNeedVoucherCount(List<int> brands) =>
        brands.Sum(brand => Math.Max(GetNeedVoucherCount(brand), 0));

    public bool IsCanRewardVoucher(List<int> brands) => GetNeedVoucherCount(brands) > 0;

    /// <summary>Prizes may hold a voucher.</summary>
    public bool IsCanRewardBasicVoucher() => IsCanRewardVoucher(CollectionBasicBrandIds);

    /// <summary>Vouchers come all together or not at all: ask before promising or charging for so many.</summary>
    public bool HasRoomForBasicVouchers(int count) =>
        GetNeedVoucherCount(CollectionBasicBrandIds) >= count;

    public bool IsCanRewardFestivalVoucher() => GetNeedVoucherCount(CatalogsBrandID.Festival) > 0;

    public bool IsGetedVoucher() => Data.IsGetedBeat || Data.isGeted;

    /// <summary>Of any brand, the festival's too. It stays so when the last one is spent: a finished collection can be looked at.</summary>
    public bool HasHadVouchers => IsGetedVoucher() || Data.CurVoucherDict.Count > 0;

    public bool IsGetAllDressOfBrand(int brand) =>
        ItemsOf(brand).TrueForAll(Owner.BrandUnit.isRewardedDress);

    /// <summary>The pieces of these collections that are hers.</summary>
    public int GetPieceCount(List<int> brands) =>
        brands.SelectMany(ItemsOf).Count(Owner.BrandUnit.isRewardedDress);

    /// <summary>She has a voucher for a piece that is still missing. Those that a complete collection has left over buy nothing.</summary>
    public bool CanPlay(int brand) => GetVoucherCount(brand) > 0 && !IsGetAllDressOfBrand(brand);

    /// <summary>The first collection with a voucher to spend, or -1.</summary>
    public int GetGuideBrand() => CollectionAllBrandIds.Where(CanPlay).DefaultIfEmpty(-1).First();

    List<string> ItemsOf(int brand) => Owner.BrandUnit.GetItemData(brand)?.itemIds ?? [];

    /// <summary>False when more should be spent than there are.</summary>
    public bool ChangeVoucherCount(int brand, int pAdd, bool save)
    {
        if (pAdd == 0)
            return true;
        int count = GetVoucherCount(brand) + pAdd;
        if (count < 0)
            return false;
        Data.CurVoucherDict[brand.ToString()] = count;
        SaveIf(save);
        return true;
    }

    /// <summary>Gives vouchers where pieces are missing, and says for which brands. None at all when so many are not needed.</summary>
    /// <param name="pBrandId">Preferred; -1 for any.</param>
    /// <param name="pIgnoreRule">Also the very first voucher is drawn.</param>
    public List<int> RewardRandomBasicVoucher(int num, int pBrandId = -1, bool pIgnoreRule = false)
    {
        if (CatalogsDataExtension.IsFestivalCollection(pBrandId) || !HasRoomForBasicVouchers(num))
            return [];
        var pool = DrawPool();
        var given = new List<int>();
        for (int i = 0; i < num; i++)
        {
            int brand = pool.Count > 0 ? Chance.Of(pool) : -1;
            if (!Data.IsGetedBeat && !pIgnoreRule && GetNeedVoucherCount(First) > 0)
            {
                Data.IsGetedBeat = true;
                brand = First;
            }
            else if (pBrandId != -1 && GetNeedVoucherCount(pBrandId) > 0)
                brand = pBrandId;
            pool.Remove(brand);
            given.Add(brand);
            ChangeVoucherCount(brand, 1, save: false);
        }
        Data.isGeted = true;
        Owner.SaveState();
        Owner.ShareProgress();
        return given;
    }

    /// <summary>A brand's id for each piece that it lacks.</summary>
    List<int> DrawPool() => Missing(CollectionBasicBrandIds);

    List<int> Missing(List<int> brands) =>
        [
            .. brands.SelectMany(brand =>
                Enumerable.Repeat(brand, Math.Max(GetNeedVoucherCount(brand), 0))
            ),
        ];

    /// <summary>The four vouchers of a festival offer; the caller gives them.</summary>
    public List<int> RewardFestivalForOffer(List<int> brands)
    {
        int need = GetNeedVoucherCount(brands);
        if (need + GetNeedVoucherCount(CollectionBasicBrandIds) < OfferSize)
            return [];
        var offer = Missing(brands).Take(OfferSize).ToList();
        var others = DrawPool().Order().ToList();
        if (others.Count >= OfferSize - offer.Count)
            offer.AddRange(others.Take(OfferSize - offer.Count));
        return offer;
    }
}
