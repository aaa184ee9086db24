/*
 * Holds both sides of a deal, given and received, each as optional lists of currencies and items,
 * for DDNAView to write into a transaction event. The shorter constructors wrap a single currency
 * in a list of one and pass on to the primary constructor. DDNAView calls GetData once for each
 * side.
 */
namespace Hemline;

/// <summary>What changed hands.</summary>
public sealed class DDNATransaction(
    bool isSpend,
    List<DDNAVirtual>? spentCurrency,
    List<DDNAItem>? spentItems,
    List<DDNAVirtual>? receivedCurrency,
    List<DDNAItem>? receivedItems,
    string buttonId
)
{
    public const string mType = "TRADE";

    public readonly string buttonid = buttonId;

    /// <summary>One currency was given for another.</summary>
    public bool isExchangeCurrency;

    public DDNATransaction(
        bool isSpend,
        DDNAVirtual? spent,
        DDNAVirtual? received,
        string buttonId = "empty"
    )
        : this(isSpend, spent, received, null, buttonId) { }

    public DDNATransaction(
        bool isSpend,
        DDNAVirtual? spent,
        DDNAVirtual? received,
        List<DDNAItem>? receivedItems,
        string buttonId = "empty"
    )
        : this(
            isSpend,
            spent is null ? null : [spent],
            null,
            received is null ? null : [received],
            receivedItems,
            buttonId
        ) { }

    /// <summary>
    /// The exchange flag wins over isSpend, so a deal with both set is named "trade", not "use".
    /// </summary>
    public string TransactionName =>
        isExchangeCurrency ? "trade"
        : isSpend ? "use"
        : "collect";

    /// <summary>One side of the deal; an empty object when nothing is on it.</summary>
    public Dictionary<string, object?> GetData(bool spent)
    {
        var (items, currencies) = spent
            ? (spentItems, spentCurrency)
            : (receivedItems, receivedCurrency);
        // An empty list is treated like null here, so GenerateProducts leaves its key out instead
        // of sending an empty list.
        return QXPAnalyticsHelper.GenerateProducts(
            items is [_, ..] ? items.ConvertAll(item => item.GetData()) : null,
            currencies is [_, ..] ? currencies.ConvertAll(currency => currency.GetData()) : null
        );
    }
}
