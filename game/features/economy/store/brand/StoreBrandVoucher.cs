/*
 * Opens at most one live store, prices its rows by what the collection still lacks, and prices
 * them anew after a partial purchase. Create sets the brand, Start fills the rows through
 * ShowOffer, and a row's purchase callback leads to OnBought, which refreshes or closes the popup.
 */
namespace Hemline;

/// <summary>Sells vouchers of one collection: one, a few, or all that it still lacks.</summary>
public sealed class StoreBrandVoucher : OfferPopup
{
    const float FarewellSeconds = 1;

    /// <summary>The collections set it while the festival's lesson runs.</summary>
    public static bool IsNeedGuide;

    /// <summary>
    /// Not cleared when the popup is destroyed, so Create asks Live() before it reuses it.
    /// </summary>
    static StoreBrandVoucher? instance;

    [Bind]
    List<StoreBrandVoucherItem> rows = [];

    [Bind]
    Label hint = null!;

    int brand;

    /// <summary>Null, and nothing opens, for the collection of a festival that is not running. A store that is open keeps its brand.</summary>
    public static StoreBrandVoucher? Create(int brandId)
    {
        bool isFestive = CatalogsDataExtension.IsFestivalCollection(brandId);
        // During a festival only collections of old ones are refused; otherwise every festival
        // collection is.
        if (
            GameGlobalData.IsFestival
                ? CatalogsDataExtension.IsOldFestivalCollection(brandId)
                : isFestive
        )
            return null;
        if (instance.Live() is { } open)
            return open;
        StoreReport.Opening(DDNAShopName.brand_voucher);
        instance = ShowPopup<StoreBrandVoucher>(
            isFestive ? "Store_BrandVoucher_Festival" : "Store_BrandVoucher"
        );
        // Must be set before Start runs, as ShowOffer reads it there.
        instance?.brand = brandId;
        return instance;
    }

    protected override void Start()
    {
        base.Start();
        ShowOffer();
        StoreReport.Entered();
    }

    protected override void ShowOffer()
    {
        var offers = CatalogsDataExtension.IsCurFestivalCollection(brand)
            ? GameGLDConfig.VOUCHER_BRAND_STORE_CUR_FESTIVAL
            : GameGLDConfig.VOUCHER_BRAND_STORE;
        int left = Math.Max(GLDControl.CollectionUnit.GetNeedVoucherCount(brand), 0);
        bool isFestive = CatalogsDataExtension.IsFestivalCollection(brand);
        hint.Value = Language.Get(
            "store_brand_hint",
            CatalogsDataExtension.GetBrandShowName(brand),
            left
        );
        foreach (var (row, (count, each)) in rows.Zip(offers))
        {
            // With 5 left and an ordinary entry of 3 at 20 each, a partial row sells 3 for 60 and
            // the completing row 5 for 100.
            if (row.Completes)
                row.SetData(left, each * left, brand);
            else
                row.SetData(isFestive ? 1 : count, count * each, brand);
            row.CheckItemEnable(left);
            // Assigned, not added, so repeated calls leave one callback; Live() covers a store
            // closed before the vouchers were shown.
            row.PurchaseSeccessAction = _ => this.Live()?.OnBought(row);
        }
    }

    void OnBought(StoreBrandVoucherItem row)
    {
        if (row.IsForFestivalCurrency)
            CloseBtnClick();
        else if (!row.Completes)
            ShowOffer();
        else
        {
            rows.ForEach(static each => each.SetItemUnable());
            // Touches stay locked for the second before the store closes.
            TouchLock.HoldFor(this, FarewellSeconds, CloseBtnClick);
        }
    }

    protected override void OnDestroyed()
    {
        StoreReport.Gone();
        base.OnDestroyed();
    }
}
