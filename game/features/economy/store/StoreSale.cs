namespace Hemline;

/// <summary>
/// One sale of the store, for a price or for nothing. Price, goods and the mark of the sale are written in one save; then the bar of the
/// price and everybody who watches the pack are told. The seller reports it and shows the goods.
/// </summary>
public sealed class StoreSale(Prizes goods)
{
    public Prizes Goods => goods;

    public int Price { get; init; }

    /// <summary>The price is in the festival's currency, not in gems.</summary>
    public bool IsForFestivalCurrency { get; init; }

    /// <summary>What <see cref="StorePurchaseSuccessSignal"/> announces; None announces nothing.</summary>
    public KivoStoreID Pack { get; init; } = KivoStoreID.None;

    Cost Cost => new(IsForFestivalCurrency ? CommonReward.Festival : CommonRewardType.gem, Price);

    public DDNAVirtual Spent => Cost.Spent;

    public bool IsAffordable => Purse.Covers(Cost);

    static Purse Purse => GameGLDControl.Instance!.Purse;

    /// <summary>False, and nothing changes, when the player cannot pay, when its goods are of no use to her any more, and the second time.</summary>
    /// <param name="mark">Books what is no prize, and notes that the offer is taken.</param>
    public bool Conclude(Action? mark = null)
    {
        if (goods.IsBooked)
            return false;
        if (
            goods.Any(static prize => !prize.CanBeGiven)
            || !Purse.Pay([Cost], () => goods.Book(mark))
        )
        {
            Log.Warning(
                $"the sale of {Pack} for {Price} is off: it cannot be paid, or its goods are of no use"
            );
            return false;
        }
        if (Pack != KivoStoreID.None)
            KivoRoot.GetInstance<StorePurchaseSuccessSignal>()?.Dispatch(Pack);
        return true;
    }

    /// <summary>Tells analytics that the price was exchanged for the first of the goods.</summary>
    public void ReportExchange(string buttonId, string locationSource, string buttonSource)
    {
        DDNA.Transaction(
            new(true, Spent, goods.Received.FirstOrDefault(), buttonId)
            {
                isExchangeCurrency = true,
            },
            StoreReport.Sources(locationSource, buttonSource)
        );
    }
}
