/*
 * Pairs a currency with an amount and gives it the nested shape that DDNATransaction puts into its
 * lists.
 */
namespace Hemline;

/// <summary>The names are sent.</summary>
public enum DDNAVirtualName
{
    None,
    cash,
    energy,
    voucher,
    ticket,
    gem,
    snowflake,
    colorBottle,
    heart,
    premiumWheelCount,
    daisy,
    fsXP,
    reels,
    pencils,
}

/// <summary>So much of one currency, in a transaction.</summary>
public sealed record DDNAVirtual(int virtualCurrencyAmount, DDNAVirtualName virtualCurrencyName)
{
    public static readonly DDNAVirtualName Festival = DDNAVirtualName.reels;

    /// <summary>
    /// Fifty cash becomes "virtualCurrency" with amount 50, name "cash" and type "GRIND", the same
    /// type for every currency.
    /// </summary>
    internal Dictionary<string, object?>? GetData() =>
        QXPAnalyticsHelper.GenerateVirtualCurrency(
            virtualCurrencyAmount,
            virtualCurrencyName.ToString(),
            "GRIND"
        );
}
