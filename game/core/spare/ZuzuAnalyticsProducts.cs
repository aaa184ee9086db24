using Values = System.Collections.Generic.Dictionary<string, object?>;

namespace Hemline.Spare;

/// <summary>The analytics service, too, makes the products of a transaction. The game's own events go to the helper itself.</summary>
public static class ZuzuAnalyticsProducts
{
    // What was received and what was spent have one shape.
    extension(QXPAnalyticsHelper)
    {
        public static Values GenerateProductsReceived(
            IEnumerable<Values?>? items,
            IEnumerable<Values?>? currencies
        ) => QXPAnalyticsHelper.GenerateProducts(items, currencies);

        public static Values GenerateProductsSpent(
            IEnumerable<Values?>? items,
            IEnumerable<Values?>? currencies
        ) => QXPAnalyticsHelper.GenerateProducts(items, currencies);
    }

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
