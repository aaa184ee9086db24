/*
 * Wraps amounts, names and types in the nested dictionaries that DDNAItem, DDNAVirtual and
 * DDNATransaction send.
 */
using Values = System.Collections.Generic.Dictionary<string, object?>;

namespace Hemline;

/// <summary>The shapes in which analytics expects products.</summary>
public static class QXPAnalyticsHelper
{
    public static Values? GenerateItem(int amount, string? name, string? type) =>
        Product("item", amount, name, type);

    public static Values? GenerateVirtualCurrency(int amount, string? name, string? type) =>
        Product("virtualCurrency", amount, name, type);

    /// <summary>Received or spent. A list that is null leaves its key out.</summary>
    public static Values GenerateProducts(
        IEnumerable<Values?>? items,
        IEnumerable<Values?>? currencies
    )
    {
        // With both lists null the result is an empty dictionary, never null. Null entries inside
        // a list are passed on.
        Values products = [];
        if (items is not null)
            products["items"] = items;
        if (currencies is not null)
            products["virtualCurrencies"] = currencies;
        return products;
    }

    static Values? Product(string kind, int amount, string? name, string? type)
    {
        // A missing name or type is logged and yields null rather than an exception, so callers
        // must expect null.
        if (name is null || type is null)
        {
            Log.Error($"no {kind}Name or {kind}Type");
            return null;
        }
        // The kind prefixes the inner keys: "item" gives itemAmount, itemName and itemType under
        // "item".
        return new()
        {
            [kind] = new Values
            {
                [kind + "Amount"] = amount,
                [kind + "Name"] = name,
                [kind + "Type"] = type,
            },
        };
    }
}
