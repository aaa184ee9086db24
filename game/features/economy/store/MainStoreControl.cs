namespace Hemline;

/// <summary>The one door to the store. Its shelves are not stocked yet: the player is told where else to get what she lacks.</summary>
public sealed class MainStoreControl : GameView
{
    /// <summary>After the store has closed; set by whoever opened it.</summary>
    public Action? onClose;

    public static MainStoreControl Create(MainStoreType tab)
    {
        Log.Plain($"the store would open on {tab}");
        KivoNative.ShowPrompt(Language.Get(Advice(tab)));
        return KivoLoad.InstantiateOrCreate<MainStoreControl>(null);
    }

    /// <summary>Over the popup that is open.</summary>
    public static MainStoreControl CreateOverride(MainStoreType tab) => Create(tab);

    static string Advice(MainStoreType tab) =>
        tab switch
        {
            MainStoreType.MoneyStore => "store_closed_cash",
            MainStoreType.EnergyStore => "store_closed_energy",
            MainStoreType.GemStore => "store_closed_gems",
            _ => "store_closed",
        };

    protected override void Start()
    {
        base.Start();
        KivoSignals.GameDDNAShopClearSingle.Dispatch();
        Node.Destroy();
        onClose?.Invoke();
    }
}
