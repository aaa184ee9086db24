namespace Hemline;

/// <summary>What all catalogs tell analytics in the same words.</summary>
public static class CatalogsReport
{
    public static DDNAItem Item(KivoDressItemHolder item, bool required) =>
        new(
            1,
            CatalogsDataExtension.DDNAItemCategory(item.CategoryID),
            CatalogsDataExtension.DDNAItemCategoryType(item.CategoryID),
            item.id,
            string.Join('_', item.FeatureIDs),
            required ? 1 : 0
        );

    /// <summary>The player lacks something, and the store learns where she came from.</summary>
    public static void ToStore(MainStoreType tab, string place, string button)
    {
        KivoSignals.GameDDNAShopSourceSingle.Dispatch(place, button);
        MainStoreControl.Create(tab);
    }
}
