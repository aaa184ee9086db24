/*
 * Sells two catalogues as one deal but hands over only those the player lacks. Create fixes the
 * pair, and Goods, Book and Report supply the deal's contents, its booking and its analytics.
 */
namespace Hemline;

/// <summary>The daily deal of two premium catalogues together.</summary>
public sealed class DailyDealCataloguePopup : DailyDealPopup
{
    [Bind]
    List<BrandSign> shelves = [];

    protected override int NormalValue => brands.Sum(static brand => brand.UnlockPrice);

    List<int> Bought => GLDControl.BrandUnit.BrandData.PurBrands;

    /// <summary>
    /// Computed anew on each read, so it is empty once Book has run, and Goods would then be empty
    /// too.
    /// </summary>
    List<BrandBean> Missing => brands.FindAll(brand => !Bought.Contains(brand.brandId));

    /// <param name="brands">At least two; the first two count.</param>
    public static DailyDealCataloguePopup Create(List<BrandBean> brands)
    {
        var popup = ShowPopup<DailyDealCataloguePopup>(nameof(DailyDealCataloguePopup))!;
        // The range throws when the list holds fewer than two brands.
        popup.brands = brands[..2];
        foreach (var (shelf, brand) in popup.shelves.Zip(brands))
            shelf.Show(brand);
        return popup;
    }

    protected override Prizes Goods() =>
        [.. Missing.Select(static brand => new DressPrize(brand.itemIds))];

    protected override void Book()
    {
        // FindAll returned a separate list, so adding to Bought inside the loop doesn't disturb
        // it.
        foreach (var brand in Missing)
        {
            Bought.Add(brand.brandId);
            GLDControl.AchievementUnit.ChangeProgress(
                AchievementType.PurchaseBrand,
                null,
                save: true
            );
        }
    }

    protected override void Report(StoreSale sale) =>
        DDNA.Transaction(
            new(
                true,
                sale.Spent,
                null,
                [new(2, $"{brands[0].brandId}/{brands[1].brandId}", Name)],
                Name
            ),
            StoreReport.Sources(Name, BuyName)
        );
}
