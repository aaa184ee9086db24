using Values = System.Collections.Generic.Dictionary<string, object?>;

namespace Hemline;

/// <summary>The analytics service, too, makes the products of a transaction. The game's own events go to the helper itself.</summary>
public static class ZuzuAnalyticsProducts
{
    extension(ZuzuAnalyticsService service)
    {
        public Values generateProductsReceived(
            IEnumerable<Values?>? items,
            IEnumerable<Values?>? virtualCurrencies
        ) => QXPAnalyticsHelper.GenerateProducts(items, virtualCurrencies);

        public Values generateProductsSpent(
            IEnumerable<Values?>? items,
            IEnumerable<Values?>? virtualCurrencies
        ) => QXPAnalyticsHelper.GenerateProducts(items, virtualCurrencies);

        public Values? generateItem(int amount, string? name, string? type) =>
            QXPAnalyticsHelper.GenerateItem(amount, name, type);

        public Values? generateVirtualCurrency(int amount, string? name, string? type) =>
            QXPAnalyticsHelper.GenerateVirtualCurrency(amount, name, type);
    }
}
