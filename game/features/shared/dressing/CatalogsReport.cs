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
}
