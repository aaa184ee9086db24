using Newtonsoft.Json;

namespace Hemline;

/// <summary>One wish of a client, and the piece that was chosen for it.</summary>
public sealed class DemandBean : IDemand
{
    public CatalogsCategoryID CategoryID { get; set; }
    public CatalogsColorID ColorID { get; set; } = CatalogsColorID.Any;
    public CatalogsFeatureID FeatureID { get; set; } = CatalogsFeatureID.Any;
    public string? DressItemID { get; set; }

    /// <summary>The client asked for it; the others are up to the player.</summary>
    public bool isRequired { get; set; }

    [JsonIgnore]
    public KivoDressItemHolder? DressItemHolder =>
        string.IsNullOrEmpty(DressItemID)
            ? null
            : GameGLDControl.Instance?.ConfigHolder.GetItemHolder(DressItemID);

    /// <summary>Something was chosen; a wish without a category is met by any piece of the current order.</summary>
    [JsonIgnore]
    public bool isFinish =>
        CategoryID == CatalogsCategoryID.Any
            ? GameGlobalData.Instance?.CurMissionBean?.isAnyFinish(this) == true
            : !string.IsNullOrEmpty(DressItemID);

    [JsonIgnore]
    public bool isFreeStyle =>
        CategoryID == CatalogsCategoryID.Any
        && ColorID == CatalogsColorID.Any
        && FeatureID == CatalogsFeatureID.Any;

    [JsonIgnore]
    public bool isMatchFinish =>
        CategoryID == CatalogsCategoryID.Any
            ? isFinish
            : DressItemHolder is { } item && item.CategoryID == CategoryID && this.IsMetBy(item);

    /// <summary>How the interface's language says that it may be any.</summary>
    [JsonIgnore]
    public string AnyText => GameMultiLanguageTool.AnyText(CategoryID);

    public DemandBean Clone() => (DemandBean)MemberwiseClone();
}
