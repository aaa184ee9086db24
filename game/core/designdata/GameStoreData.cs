namespace Hemline;

/// <summary>The store's packs. The price list in force at the first question stays for the whole run.</summary>
public sealed class GameStoreData
{
    List<StoreItemData>? packs;

    public StoreItemData? GetStoreItemData(KivoStoreID id) =>
        (packs ??= GLDSync.IAP.data).Find(pack => pack.StoreID == id);
}
