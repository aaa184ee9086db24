namespace Hemline;

/// <summary>What happened, for whoever counts it. Anybody may tell, without a container at hand.</summary>
public static class KivoSignals
{
    public static readonly Signal<DDNAType, Dictionary<string, object?>> GameDDNASingle = new();
    public static readonly Signal<DDNAShopName> GameDDNAShopNameSingle = new();

    /// <summary>The scene and the button that led to the store.</summary>
    public static readonly Signal<string, string> GameDDNAShopSourceSingle = new();
    public static readonly Signal GameDDNAShopClearSingle = new();
}
