/*
 * Holds the clothes, bodies and roles that characters are built from, and answers lookups and
 * random draws by id. The lists hold the files of five branches, and LinkParent turns what was
 * read from them into dictionaries, handing each holder a reference to this root on the way.
 * ReadTables then finds the pieces through those dictionaries and adds what the design tables say,
 * so it has to run after linking. FromTables reaches a similar state for clothes alone, building
 * the categories from the design tables instead of files. The dictionaries start empty, so a
 * lookup made before linking finds nothing.
 */
using System.Collections;
using Newtonsoft.Json;

namespace Hemline;

/// <summary>The root of all that characters are built from: clothes by category and by id, brands' lists, bodies and roles.</summary>
public sealed class KivoAssetConfigHolder : KivoAssetHolderBase
{
    /// <summary>Stands in for a role, body or dress list that is not there.</summary>
    const string Common = "common";

    /// <summary>
    /// These are files, not their contents: the category itself is the AssetEntity of an entry, and
    /// that is null where reading failed.
    /// </summary>
    [JsonProperty]
    public List<KivoAssetJsonHolder<KivoDressCategoryHolder>> categoryConfigHolders = [];

    [JsonProperty]
    public List<KivoAssetJsonHolder<KivoDressSceneHolder>> sceneConfigHolders = [];

    [JsonProperty]
    public List<KivoAssetJsonHolder<KivoRoleDressHolder>> roleDressConfigHolders = [];

    [JsonProperty]
    public List<KivoAssetJsonHolder<KivoRoleBodyHolder>> roleBodyConfigHolders = [];

    [JsonProperty]
    public List<KivoAssetJsonHolder<KivoRoleHolder>> roleConfigHolders = [];

    /// <summary>
    /// Linking replaces the dictionaries as a whole instead of updating them, so a reference that
    /// was kept from before goes stale.
    /// </summary>
    public Dictionary<string, KivoDressCategoryHolder> CategoryHolderDic { get; private set; } = [];
    /// <summary>
    /// Pieces of all categories in one table. It shares its objects with the categories' own
    /// tables, so what ReadTables writes to a piece shows through both.
    /// </summary>
    public Dictionary<string, KivoDressItemHolder> ItemHolderDic { get; private set; } = [];
    public Dictionary<string, KivoDressSceneHolder> SceneHolderDic { get; private set; } = [];
    public Dictionary<string, KivoRoleDressHolder> RoleDressHolderDic { get; private set; } = [];
    public Dictionary<string, KivoRoleBodyHolder> RoleBodyHolderDic { get; private set; } = [];
    public Dictionary<string, KivoRoleHolder> RoleHolderDic { get; private set; } = [];

    protected override (string, IList)[] Lists =>
        [
            (nameof(categoryConfigHolders), categoryConfigHolders),
            (nameof(sceneConfigHolders), sceneConfigHolders),
            (nameof(roleDressConfigHolders), roleDressConfigHolders),
            (nameof(roleBodyConfigHolders), roleBodyConfigHolders),
            (nameof(roleConfigHolders), roleConfigHolders),
        ];

    /// <summary>
    /// ItemHolderDic is not listed, because it has no files of its own: LinkCategories derives it
    /// from the categories.
    /// </summary>
    protected override (string, IDictionary)[] Tables =>
        [
            (nameof(CategoryHolderDic), CategoryHolderDic),
            (nameof(SceneHolderDic), SceneHolderDic),
            (nameof(RoleDressHolderDic), RoleDressHolderDic),
            (nameof(RoleBodyHolderDic), RoleBodyHolderDic),
            (nameof(RoleHolderDic), RoleHolderDic),
        ];

    /// <summary>Later branches look into the tables of earlier ones.</summary>
    public override void LinkParent(KivoHolderBase? parentHolder)
    {
        base.LinkParent(parentHolder);
        // Each table is assigned when its whole branch is linked. While the scenes link, for
        // example, categories and pieces can already be found through this root, but
        // SceneHolderDic still holds its former content. Moving a line up would let its holders
        // meet tables that are not yet filled.
        LinkCategories(Loaded(categoryConfigHolders));
        SceneHolderDic = Link(Loaded(sceneConfigHolders));
        RoleDressHolderDic = Link(Loaded(roleDressConfigHolders));
        RoleBodyHolderDic = Link(Loaded(roleBodyConfigHolders));
        RoleHolderDic = Link(Loaded(roleConfigHolders));
    }

    internal void LinkCategories(IEnumerable<KivoDressCategoryHolder> categories)
    {
        CategoryHolderDic = Link(categories);
        // This must follow the line above, since it reads the categories that were just linked. A
        // category that did not get into the table adds no pieces.
        ItemHolderDic = ById(
            CategoryHolderDic.Values.SelectMany(static c => c.ItemHolderDic.Values)
        );
    }

    /// <summary>Reads the files that this root names from a folder instead of the game's content.</summary>
    public void LoadSubConfigs(string rootDirectory)
    {
        // Reading assigns none of the dictionaries here; LinkParent has to run afterwards for
        // lookups to see the new contents.
        foreach (var file in SubHolders<IKivoConfigFile>())
            file.LoadFromFile(rootDirectory);
    }

    public void SaveSubConfigs(string rootDirectory, bool prettyPrint)
    {
        foreach (var file in SubHolders<IKivoConfigFile>())
            file.SaveToFile(rootDirectory, prettyPrint);
    }

    /// <summary>A file that could not be read has been reported, and is left out.</summary>
    static IEnumerable<T> Loaded<T>(List<KivoAssetJsonHolder<T>> files)
        where T : KivoHolderBase => files.Select(static f => f.AssetEntity).OfType<T>();

    /// <summary>
    /// The table is complete before the first holder is linked, and a holder that is not in it is
    /// not linked either. The caller must store the result.
    /// </summary>
    Dictionary<string, T> Link<T>(IEnumerable<T> holders)
        where T : KivoHolderBase
    {
        var table = ById(holders);
        foreach (var holder in table.Values)
            holder.LinkParent(this);
        return table;
    }

    public KivoDressCategoryHolder? GetCategoryHolder(string id) =>
        CategoryHolderDic.GetValueOrDefault(id);

    public KivoDressItemHolder? GetItemHolder(string id) => ItemHolderDic.GetValueOrDefault(id);

    /// <summary>
    /// Gives null for an unknown category, and also for a piece that exists but belongs to another
    /// one.
    /// </summary>
    public KivoDressItemHolder? GetItemHolder(string categoryId, string id) =>
        GetCategoryHolder(categoryId)?.ItemHolderDic.GetValueOrDefault(id);

    /// <summary>The pieces in the order of the ids; unknown ones are logged and left out.</summary>
    public List<KivoDressItemHolder> GetItemHolders(IEnumerable<string> ids)
    {
        // An id that occurs twice gives the same piece twice, so the result can be shorter than
        // the input but has no gaps.
        var found = new List<KivoDressItemHolder>();
        foreach (string id in ids)
            if (GetItemHolder(id) is { } item)
                found.Add(item);
            else
                Log.Error(
                    $"[{nameof(KivoAssetConfigHolder)}]->LoadItems: item id [{id}] NOT exists !"
                );
        return found;
    }

    public KivoRoleDressHolder? GetRoleDressHolder(string id) => OrCommon(RoleDressHolderDic, id);

    public KivoRoleBodyHolder? GetRoleBodyHolder(string id) => OrCommon(RoleBodyHolderDic, id);

    public KivoRoleHolder? GetRoleHolder(string id) => OrCommon(RoleHolderDic, id);

    /// <summary>
    /// Null comes back only when the common entry is missing too. Categories and pieces have no
    /// such fallback.
    /// </summary>
    static T? OrCommon<T>(Dictionary<string, T> table, string id)
        where T : class => table.GetValueOrDefault(id) ?? table.GetValueOrDefault(Common);

    /// <summary>
    /// Draws a category first and then a piece in it, so pieces of small categories come up more
    /// often. If both draws are even, with one category of 2 pieces and one of 10, a piece has a
    /// chance of 1 in 4 in the first and 1 in 20 in the second.
    /// </summary>
    public KivoDressItemHolder? GetRandomItemHolder() =>
        AnyOf(AnyOf([.. CategoryHolderDic.Values])?.itemHolders);

    public KivoDressItemHolder? GetRandomItemHolder(string categoryId) =>
        AnyOf(GetCategoryHolder(categoryId)?.itemHolders);

    /// <summary>
    /// An unknown dress list falls back to the common one here and in the two overloads below.
    /// </summary>
    public KivoRoleDressItemHolder? GetRoleRandomItemHolder(string dressId, bool onlyOwned) =>
        GetRoleDressHolder(dressId)?.GetRandomItemHolder(onlyOwned);

    public KivoRoleDressItemHolder? GetRoleRandomItemHolder(
        string dressId,
        string categoryId,
        bool onlyOwned
    ) => GetRoleDressHolder(dressId)?.GetRandomItemHolder(categoryId, onlyOwned);

    /// <summary>
    /// The scene comes before the category. Both are strings, so the compiler does not notice a
    /// swap.
    /// </summary>
    public KivoRoleDressItemHolder? GetRoleRandomItemHolder(
        string dressId,
        string sceneId,
        string categoryId,
        bool onlyOwned
    ) => GetRoleDressHolder(dressId)?.GetRandomItemHolder(sceneId, categoryId, onlyOwned);

    /// <summary>Every main category, and each of the others by the toss of a coin.</summary>
    public List<string> GetRandomSuitCategoryIds(IEnumerable<string> categoryIds) =>
        [
            .. categoryIds.Where(id =>
                GetCategoryHolder(id) is { isMain: true } || Chance.Value <= .5f
            ),
        ];

    /// <summary>Gives the pieces their prices, colours and brands. Those without a price are worn by other people only. Of two rows with one id, the first holds.</summary>
    public void ReadTables()
    {
        // ToDictionary throws on a repeated key, so DistinctBy has to come first.
        var prices = GLDSync.ItemsPrice.data.DistinctBy(row => row.ID).ToDictionary(row => row.ID);
        var brands = GLDSync
            .Brand.data.DistinctBy(row => row.brandId)
            .ToDictionary(row => row.brandId, row => row.lockLevel);
        foreach (var row in GLDSync.Items.data.DistinctBy(row => row.ID))
        {
            // The design tables may list pieces that no linked category has; those rows are
            // skipped.
            if (GetItemHolder(row.ID) is not { } item)
                continue;
            item.Describe(row);
            // A piece without a price row keeps just the first description. A brand that is not in
            // the table passes the default value as its lock level.
            if (prices.TryGetValue(row.ID, out var price))
                item.Describe(row, price, brands.GetValueOrDefault(row.BrandID));
        }
    }

    /// <summary>The clothes of the design tables alone, for rules that run without a game. Nobody can wear these.</summary>
    public static KivoAssetConfigHolder FromTables()
    {
        // Its file lists and its tables for scenes, dress lists, bodies and roles stay empty, so
        // even the common role is null here. Calling LinkParent on the result would replace the
        // clothes with the empty file list.
        var all = new KivoAssetConfigHolder();
        // Each category in CoverOf gets a holder, even without rows, and rows of other categories
        // are left out. Skirts and pants share a cover layer but remain two categories.
        all.LinkCategories(
            CoverOf.Select(place => new KivoDressCategoryHolder
            {
                id = CatalogsDataExtension.GetCatogoryName(place.Key),
                coverLayerId = place.Value.ToString(),
                itemHolders =
                [
                    .. GLDSync
                        .Items.data.Where(row => row.CategoryID == place.Key)
                        .Select(row => new KivoDressItemHolder { id = row.ID }),
                ],
            })
        );
        // Up to here the pieces were given nothing but their ids. ReadTables finds them through
        // ItemHolderDic, so before LinkCategories it would skip every row.
        all.ReadTables();
        return all;
    }

    /// <summary>What the pieces of each category of the catalogs cover.</summary>
    public static IReadOnlyDictionary<CatalogsCategoryID, KivoDressCoverLayer> CoverOf { get; } =
        new Dictionary<CatalogsCategoryID, KivoDressCoverLayer>
        {
            [CatalogsCategoryID.Dress] = KivoDressCoverLayer.Dress,
            [CatalogsCategoryID.Shirt] = KivoDressCoverLayer.Top_Underwear,
            [CatalogsCategoryID.Skirt] = KivoDressCoverLayer.Bottom_Pants,
            [CatalogsCategoryID.Pants] = KivoDressCoverLayer.Bottom_Pants,
            [CatalogsCategoryID.Shoes] = KivoDressCoverLayer.Bottom_Shoes,
            [CatalogsCategoryID.Coat] = KivoDressCoverLayer.Top_Coat,
            [CatalogsCategoryID.Shades] = KivoDressCoverLayer.Head_Glasses,
            [CatalogsCategoryID.Earring] = KivoDressCoverLayer.Head_Earring,
            [CatalogsCategoryID.Necklace] = KivoDressCoverLayer.Top_Necklace,
            [CatalogsCategoryID.Bracelet] = KivoDressCoverLayer.Top_Bracelet,
            [CatalogsCategoryID.Bag] = KivoDressCoverLayer.Other_Prop,
        };
}
