namespace Hemline;

/// <summary>A line of the receipt: what its pieces have cost, and what they sell for.</summary>
public readonly record struct SaleRow(CatalogsCategoryID Category, int Cost, int Price)
{
    /// <summary>One for each piece of clothing, and a last one for all accessories.</summary>
    public static List<SaleRow> Of(IEnumerable<KivoDressItemHolder> outfit)
    {
        var rows = new List<SaleRow>();
        var (cost, price) = (0, 0);
        foreach (var item in outfit)
            if (CatalogsDataExtension.IsAccessory(item.CategoryID))
                (cost, price) = (cost + item.cashCost, price + item.cashSell);
            else
                rows.Add(new(item.CategoryID, item.cashCost, item.cashSell));
        if (cost > 0 || price > 0)
            rows.Add(new(CatalogsCategoryID.Accessories, cost, price));
        return rows;
    }
}
