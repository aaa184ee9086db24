/*
 * Answers fixed questions about categories, features, colours and brands: their names, energy,
 * conflicts and collections. Most answers come from the argument and the constants here, while
 * brand names and IsHide ask the running game and have a fallback when there is none. Lookups in
 * the two tables go through Wearable and icon names through Name, which throw on values outside
 * the vocabulary. IsCatogoryConflict spells out each pair from both sides, so a new pair needs two
 * entries to give the same answer in either order.
 */
namespace Hemline;

/// <summary>The catalogue's fixed vocabulary: names, icons, what goes together.</summary>
public static class CatalogsDataExtension
{
    /// <summary>Below this level, styles that need a trained eye stay hidden.</summary>
    const int TrainedLevel = 21;

    /// <summary>
    /// The position is the number of the category, so this must follow the enum's order from Dress
    /// to Bag.
    /// </summary>
    static readonly string[] analyticsNames =
    [
        "Dresses",
        "Shirts",
        "Skirts",
        "Pants",
        "Shoes",
        "Coats",
        "Shades",
        "Earrings",
        "Necklaces",
        "Bracelets",
        "Bags",
    ];
    /// <summary>
    /// Uses the same positions as analyticsNames: the first category has 3, the last 2. A new
    /// category needs an entry in both tables.
    /// </summary>
    static readonly int[] energies = [3, 2, 4, 2, 2, 4, 2, 3, 2, 1, 2];

    /// <summary>
    /// Dress gives "dress", or "icons/icon_category_dress" with icon set. The text comes from the
    /// enum's member name, so renaming a member changes which picture is looked up.
    /// </summary>
    public static string GetCatogoryName(CatalogsCategoryID pCategory, bool icon = false) =>
        (icon ? "icons/icon_category_" : "")
        + Name(pCategory, pCategory != CatalogsCategoryID.None, nameof(pCategory));

    /// <summary>
    /// The way back from the bare name of GetCatogoryName. Parsing ignores case, so the last test
    /// is what refuses "Dress" while "dress" passes. Null, unknown names and categories outside
    /// Dress to Bag become None instead of throwing.
    /// </summary>
    public static CatalogsCategoryID ToCategory(string name) =>
        Enum.TryParse<CatalogsCategoryID>(name, true, out var category)
        && category is >= CatalogsCategoryID.Dress and <= CatalogsCategoryID.Bag
        && name == name.ToLowerInvariant()
            ? category
            : CatalogsCategoryID.None;

    public static string GetIconResName(CatalogsFeatureID pCategory) =>
        "icons/icon_feature_"
        + Name(pCategory, pCategory > CatalogsFeatureID.None, nameof(pCategory));

    /// <param name="plain">The bare name instead of the icon's.</param>
    public static string GetIconResName(CatalogsColorID pCategory, bool plain = false) =>
        (plain ? "" : "icons/icon_color_")
        + Name(pCategory, pCategory > CatalogsColorID.None, nameof(pCategory));

    /// <summary>
    /// Any is answered first, because the table has no entry for it.
    /// </summary>
    public static string DDNAItemCategory(CatalogsCategoryID pCategory) =>
        pCategory == CatalogsCategoryID.Any ? "Any" : analyticsNames[Wearable(pCategory)];

    /// <summary>
    /// Unlike DDNAItemCategory this never throws: whatever is not an accessory counts as clothes.
    /// </summary>
    public static string DDNAItemCategoryType(CatalogsCategoryID category) =>
        IsAccessory(category) ? "Accessories" : "Clothes";

    public static int GetCatogoryEnergy(CatalogsCategoryID pCategory) =>
        energies[Wearable(pCategory)];

    /// <summary>
    /// Relies on the enum keeping its accessories together, from Shades to Bag.
    /// </summary>
    public static bool IsAccessory(CatalogsCategoryID category) =>
        category is >= CatalogsCategoryID.Shades and <= CatalogsCategoryID.Bag;

    /// <summary>Whether two pieces of these categories cannot be worn together.</summary>
    public static bool IsCatogoryConflict(CatalogsCategoryID one, CatalogsCategoryID other) =>
        one == other
            ? one != CatalogsCategoryID.Any
            : one switch
            {
                CatalogsCategoryID.Dress => other
                    is CatalogsCategoryID.Shirt
                        or CatalogsCategoryID.Skirt
                        or CatalogsCategoryID.Pants
                        or CatalogsCategoryID.Coat,
                CatalogsCategoryID.Skirt => other
                    is CatalogsCategoryID.Dress
                        or CatalogsCategoryID.Pants,
                CatalogsCategoryID.Pants => other
                    is CatalogsCategoryID.Dress
                        or CatalogsCategoryID.Skirt,
                CatalogsCategoryID.Shirt or CatalogsCategoryID.Coat => other
                    == CatalogsCategoryID.Dress,
                _ => false,
            };

    /// <summary>
    /// Level 20 still hides these styles and level 21 shows them. Without a running game the level
    /// is null, the comparison is false, and nothing is hidden.
    /// </summary>
    public static bool IsHide(CatalogsFeatureID feature) =>
        feature is >= CatalogsFeatureID.Denim and <= CatalogsFeatureID.Sneakers
        && GameGLDControl.Instance?.MissionUnit.GetCurLevel() < TrainedLevel;

    /// <summary>
    /// An unknown brand or a missing game gives empty text, so callers need no null check.
    /// </summary>
    public static string GetBrandShowName(int brand) => Brand(brand)?.ShowName ?? "";

    public static string GetBrandResName(int brand) => Brand(brand)?.ResName ?? "";

    /// <summary>
    /// Takes a brand, not a category: a category cast to int would land here and be read as a brand
    /// number.
    /// </summary>
    public static bool IsAccessory(int brand) => brand is 1 or 11 or 12 or 31 or 32;

    public static bool IsCollection(int brand) =>
        brand is 27 or 28 or 29 or 30 or 44 or 45
        || IsFestivalCollection(brand)
        || IsColoringCollection(brand);

    /// <summary>
    /// Past and current festivals together. A collection that moves from one of the two groups to
    /// the other keeps its answer here and in IsCollection.
    /// </summary>
    public static bool IsFestivalCollection(int brand) =>
        IsOldFestivalCollection(brand) || IsCurFestivalCollection(brand);

    public static bool IsOldFestivalCollection(int brand) =>
        IsChristmasCollection(brand) || IsValentineCollection(brand) || IsSpringCollection(brand);

    public static bool IsCurFestivalCollection(int brand) => IsMoiveCollection(brand);

    public static bool IsChristmasCollection(int brand) =>
        brand is CatalogsBrandID.Solstice or CatalogsBrandID.Rudolph;

    public static bool IsValentineCollection(int brand) => brand == CatalogsBrandID.Valentine;

    public static bool IsSpringCollection(int brand) => brand == CatalogsBrandID.Flora;

    public static bool IsMoiveCollection(int brand) => brand == CatalogsBrandID.Festival;

    public static bool IsColoringCollection(int brand) => brand == CatalogsBrandID.Miniature;

    static BrandBean? Brand(int id) => GameGLDControl.Instance?.BrandUnit.GetItemData(id);

    /// <summary>
    /// Turns a category into a table position, and throws rather than let a value without an entry
    /// reach the arrays.
    /// </summary>
    static int Wearable(CatalogsCategoryID pCategory) =>
        pCategory is >= CatalogsCategoryID.Dress and <= CatalogsCategoryID.Bag
            ? (int)pCategory
            : throw new ArgumentOutOfRangeException(nameof(pCategory));

    /// <summary>
    /// IsDefined stops numbers without a member, whose text would be bare digits and end up in a
    /// picture's name. The caller passes its own parameter name, so the exception points at the
    /// caller's argument.
    /// </summary>
    static string Name<T>(T value, bool known, string parameter)
        where T : struct, Enum =>
        known && Enum.IsDefined(value)
            ? value.ToString().ToLowerInvariant()
            : throw new ArgumentOutOfRangeException(parameter);

    /// <summary>What somebody has chosen to wear: without the plain top that comes by itself under a coat.</summary>
    public static List<string> GetGameAllNonMainItemIds(this KivoRoleDress dress) =>
        dress.GetAllNonMainItemIds().FindAll(static id => id != GameGLDCharacterUnit.DefaultTop);
}
