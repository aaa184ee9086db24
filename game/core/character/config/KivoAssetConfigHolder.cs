namespace Hemline;

/// <summary>All clothes, by category and by id.</summary>
public sealed class KivoAssetConfigHolder
{
    public Dictionary<string, KivoDressCategoryHolder> CategoryHolderDic { get; } = [];
    public Dictionary<string, KivoDressItemHolder> ItemHolderDic { get; } = [];

    public KivoDressCategoryHolder? GetCategoryHolder(string id) =>
        CategoryHolderDic.GetValueOrDefault(id);

    public KivoDressItemHolder? GetItemHolder(string id) => ItemHolderDic.GetValueOrDefault(id);

    /// <summary>In the order of the ids; unknown ones are logged and left out.</summary>
    public List<KivoDressItemHolder> GetItemHolders(IEnumerable<string> ids)
    {
        var found = new List<KivoDressItemHolder>();
        foreach (var id in ids)
            if (GetItemHolder(id) is { } item)
                found.Add(item);
            else
                Log.Error(
                    $"[{nameof(KivoAssetConfigHolder)}]->LoadItems: item id [{id}] NOT exists !"
                );
        return found;
    }

    /// <summary>The clothes of the design tables. Pieces without a price are worn by other people only.</summary>
    public static KivoAssetConfigHolder FromTables()
    {
        var all = new KivoAssetConfigHolder();
        for (
            var category = CatalogsCategoryID.Dress;
            category <= CatalogsCategoryID.Bag;
            category++
        )
        {
            var name = CatalogsDataExtension.GetCatogoryName(category);
            all.CategoryHolderDic[name] = new(name, Cover(category));
        }
        var prices = GLDSync.ItemsPrice.data.ToDictionary(row => row.ID);
        var brands = GLDSync.Brand.data.ToDictionary(row => row.brandId, row => row.lockLevel);
        foreach (var row in GLDSync.Items.data)
        {
            var category = all.CategoryHolderDic[
                CatalogsDataExtension.GetCatogoryName(row.CategoryID)
            ];
            var item = new KivoDressItemHolder(row.ID, category);
            if (prices.TryGetValue(row.ID, out var price))
                Describe(item, row, price, brands.GetValueOrDefault(row.BrandID));
            if (all.ItemHolderDic.TryAdd(row.ID, item))
                category.itemHolders.Add(item);
            else
                Log.Error(row.ID);
        }
        return all;
    }

    static void Describe(
        KivoDressItemHolder item,
        DressItemBean row,
        DressItemPriceBean price,
        int level
    )
    {
        item.ShortID = row.ShortID;
        item.FeatureIDs = row.FeatureIDs;
        item.ColorID = row.ColorID;
        item.BrandID = row.BrandID;
        item.IsHideForCoat = row.IsHideForCoat;
        item.useCloth = row.IsUseCloth;
        item.level = level;
        item.cashCost = price.cashCost;
        item.cashSell = price.cashSell;
        item.unlockGem = price.unlockGem;
        item.colorGroup = price.colorGroup;
        item.useRange = price.useRange;
        item.order = price.order;
        item.StyleIds = price.StyleIds;
        item.OutfitHeart = price.OutfitHeart;
        for (int style = 0; style < price.StyleScores.Count; style++)
            item.StyleScores[OutfitStyleID.Simple + style] = price.StyleScores[style];
    }

    static KivoDressCoverLayer Cover(CatalogsCategoryID category) =>
        category switch
        {
            CatalogsCategoryID.Dress => KivoDressCoverLayer.Dress,
            CatalogsCategoryID.Shirt => KivoDressCoverLayer.Top_Underwear,
            CatalogsCategoryID.Coat => KivoDressCoverLayer.Top_Coat,
            CatalogsCategoryID.Skirt or CatalogsCategoryID.Pants =>
                KivoDressCoverLayer.Bottom_Pants,
            CatalogsCategoryID.Shoes => KivoDressCoverLayer.Bottom_Shoes,
            CatalogsCategoryID.Shades => KivoDressCoverLayer.Head_Glasses,
            CatalogsCategoryID.Earring => KivoDressCoverLayer.Head_Earring,
            CatalogsCategoryID.Necklace => KivoDressCoverLayer.Top_Necklace,
            CatalogsCategoryID.Bracelet => KivoDressCoverLayer.Top_Bracelet,
            _ => KivoDressCoverLayer.Other_Prop,
        };
}
