namespace Hemline;

/// <summary>What the store's screens tell analytics. A shop has a source and a name from before it opens until it is gone.</summary>
public static class StoreReport
{
    public const string CloseButton = "shopClose";

    /// <summary>The scene and the button that lead to the next shop.</summary>
    public static void Source(object scene, string button) =>
        KivoSignals.GameDDNAShopSourceSingle.Dispatch($"{scene}", button);

    public static void Opening(DDNAShopName shop) =>
        KivoSignals.GameDDNAShopNameSingle.Dispatch(shop);

    public static void Entered() => DDNA.Send(DDNAType.shopEntered);

    public static void Clicked(string buttonId) =>
        DDNA.Send(DDNAType.shopClicked, new() { ["buttonID"] = buttonId });

    public static void Gone() => KivoSignals.GameDDNAShopClearSingle.Dispatch();

    /// <summary>The values that say where a price was paid.</summary>
    public static Dictionary<string, object?> Sources(string location, string button) =>
        new() { ["locationSource"] = location, ["buttonSource"] = button };
}
