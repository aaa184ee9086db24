/*
 * Describes one wearable piece, put together from three sources. JSON gives its models and
 * sprites, LinkParent derives its category from the holder above it, and the two Describe methods
 * copy in the table rows. Loading the piece loads its models, while icons are loaded when asked
 * for and released at once.
 */
using System.Collections;
using Newtonsoft.Json;

namespace Hemline;

/// <summary>A piece that a figure can wear, with what the tables say about it.</summary>
public sealed class KivoDressItemHolder : KivoAssetHolderBase
{
    [JsonProperty]
    public List<KivoAssetModelHolder> modelHolders = [];

    /// <summary>The first is its icon.</summary>
    [JsonProperty]
    public List<KivoAssetSpriteHolder> spriteHolders = [];

    /// <summary>
    /// The base class is opt-in for JSON, so the fields without JsonProperty keep their defaults
    /// until Describe fills them.
    /// </summary>
    public CatalogsColorID ColorID = CatalogsColorID.None;
    public List<CatalogsFeatureID> FeatureIDs = [];
    public int BrandID = -1;
    public bool IsHideForCoat;
    public int ShortID;
    public int cashCost;
    public int cashSell;

    /// <summary>Below 1 it cannot be had for gems.</summary>
    public int unlockGem;
    public int colorGroup;

    /// <summary>The level from which the brand is open.</summary>
    public int level;
    public bool useCloth;
    public ItemUseRange useRange;
    public List<OutfitStyleID> StyleIds = [];
    public Dictionary<OutfitStyleID, int> StyleScores = [];
    public int OutfitHeart;

    /// <summary>
    /// Null until LinkParent has run, or when the parent is not a category; IsMain is false then.
    /// </summary>
    public KivoDressCategoryHolder? Category => ParentHolder as KivoDressCategoryHolder;
    public CatalogsCategoryID CategoryID { get; private set; } = CatalogsCategoryID.None;
    public bool IsMain => Category is { isMain: true };

    /// <summary>
    /// A piece that names Top_Coat keeps it even in a category with Dress, and one that names
    /// nothing takes the category's layer. With neither, the result is 0, which conflicts with
    /// nothing.
    /// </summary>
    public override KivoDressCoverLayer CoverLayer =>
        base.CoverLayer != 0 ? base.CoverLayer : Category?.CoverLayer ?? 0;

    public HashSet<KivoRoleDressItemHolder> LinkedRoleDressItemHolders { get; } = [];
    public KivoDressSceneItemHolder? LinkedSceneItemHolder { get; set; }

    /// <summary>Its picture for the catalogs; null when it has none.</summary>
    public Picture? Icon
    {
        get
        {
            if (spriteHolders is not [var sprite, ..])
                return null;
            sprite.LoadAsset();
            var icon = sprite.AssetEntity;
            sprite.UnloadAsset();
            return icon;
        }
    }

    protected override (string, IList)[] Lists =>
        [(nameof(modelHolders), modelHolders), (nameof(spriteHolders), spriteHolders)];

    /// <summary>
    /// Leaves out the sprites, which are in Lists to be linked and printed but are not loaded with
    /// the piece.
    /// </summary>
    protected override IEnumerable<KivoAssetHolderBase> SubAssets => modelHolders;

    public override void LinkParent(KivoHolderBase? parentHolder)
    {
        base.LinkParent(parentHolder);
        // Category reads ParentHolder, so this must follow the base call that sets it.
        CategoryID = CatalogsDataExtension.ToCategory(Category?.id ?? "");
    }

    /// <summary>
    /// One shared bit is enough, and a range of 0 matches nothing.
    /// </summary>
    public bool IsUse(ItemUseRange range) => (useRange & range) != 0;

    /// <summary>A piece without an icon leaves the image as it is; an icon without a filter leaves its filter.</summary>
    public void LoadIconImage(Image image, bool nativeSize = false)
    {
        if (spriteHolders is not [var sprite, ..])
            return;
        // Loading the sprite also loads its filter. Both have to be read before UnloadAsset, which
        // sets their AssetEntity to null.
        sprite.LoadAsset();
        image.Picture = sprite.AssetEntity;
        image.Filter = sprite.materialHolder?.AssetEntity ?? image.Filter;
        sprite.UnloadAsset();
        if (nativeSize)
            image.UseNativeSize();
    }

    public IEnumerator LoadAsyncIconImage(Image image, bool nativeSize = false)
    {
        if (spriteHolders is [var sprite, ..])
            yield return sprite.LoadAssetAsync();
        // Frames pass while the sprite loads, and the image may be gone by now. LoadIconImage does
        // not load again what is still loaded; it assigns the picture and releases the sprite.
        if (!image.IsGone)
            LoadIconImage(image, nativeSize);
    }

    /// <summary>How it is worn, whoever wears it.</summary>
    internal void Describe(DressItemBean row)
    {
        IsHideForCoat = row.IsHideForCoat;
        useCloth = row.IsUseCloth;
    }

    internal void Describe(DressItemBean row, DressItemPriceBean price, int brandLevel)
    {
        ShortID = row.ShortID;
        FeatureIDs = row.FeatureIDs;
        ColorID = row.ColorID;
        BrandID = row.BrandID;
        level = brandLevel;
        cashCost = price.cashCost;
        cashSell = price.cashSell;
        unlockGem = price.unlockGem;
        colorGroup = price.colorGroup;
        useRange = price.useRange;
        // Replaces the order that came from JSON.
        order = price.order;
        StyleIds = price.StyleIds;
        OutfitHeart = price.OutfitHeart;
        // Scores are matched to styles by position, counted from Simple: index 0 belongs to
        // Simple, index 2 to Simple + 2. The list must therefore follow the order of the enum.
        for (int style = 0; style < price.StyleScores.Count; style++)
            StyleScores[OutfitStyleID.Simple + style] = price.StyleScores[style];
    }
}
