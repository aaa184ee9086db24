namespace Hemline;

/// <summary>The tabs of the store, and the kinds of its packs.</summary>
public enum MainStoreType
{
    MoneyStore,
    EnergyStore,
    SpecialStoreSmall,
    SpecialStoreBig,
    VoucherStore,
    TicketStore,
    GemStore,
    ColorBottleStore,
}

/// <summary>What each tab of the store sells.</summary>
public static class MainStoreTypes
{
    public static CommonRewardType Currency(this MainStoreType tab) =>
        tab switch
        {
            MainStoreType.MoneyStore => CommonRewardType.cash,
            MainStoreType.EnergyStore => CommonRewardType.energy,
            MainStoreType.VoucherStore => CommonRewardType.voucher,
            MainStoreType.TicketStore => CommonRewardType.ticket,
            MainStoreType.GemStore => CommonRewardType.gem,
            MainStoreType.ColorBottleStore => CommonRewardType.bottle,
            _ => CommonRewardType.None,
        };

    /// <summary>What analytics calls the tab's currency.</summary>
    public static DDNAVirtualName CurrencyName(this MainStoreType tab) =>
        tab.Currency().ToDDNAVirtualType();

    /// <summary>How much of the tab's currency a pack holds.</summary>
    public static int AmountOn(this StoreItemData pack, MainStoreType tab) =>
        tab switch
        {
            MainStoreType.MoneyStore => pack.Cash,
            MainStoreType.EnergyStore => pack.Energy,
            MainStoreType.VoucherStore => pack.Voucher,
            MainStoreType.TicketStore => pack.Ticket,
            MainStoreType.GemStore => pack.Gem,
            MainStoreType.ColorBottleStore => pack.Bottle,
            _ => 0,
        };
}
