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
