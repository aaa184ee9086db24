namespace Hemline;

/// <summary>A piece that a figure can wear, with what the tables say about it.</summary>
public sealed class KivoDressItemHolder(string id, KivoDressCategoryHolder category)
{
    public string id { get; } = id;
    public KivoDressCategoryHolder ParentHolder => category;
    public CatalogsCategoryID CategoryID { get; } = CatalogsDataExtension.ToCategory(category.id);
    public KivoDressCoverLayer CoverLayer => category.CoverLayer;

    public int order;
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

    /// <summary>From which the brand is open.</summary>
    public int level;
    public bool useCloth;
    public ItemUseRange useRange;
    public List<OutfitStyleID> StyleIds = [];
    public Dictionary<OutfitStyleID, int> StyleScores = [];
    public int OutfitHeart;

    public bool IsUse(ItemUseRange range) => (useRange & range) != 0;
}
