namespace Hemline;

/// <summary>What a catalog screen, its columns, its cells and its chips share. They talk through these signals only.</summary>
public sealed class CatalogsData
{
    /// <summary>What the open screen dresses. The screen sets it before its columns show.</summary>
    public OutfitChoice Choice = null!;
    public bool isDoubleDate;

    /// <summary>A column has opened.</summary>
    public readonly Signal<
        CatalogsCategoryItemView,
        CatalogsCategoryID
    > SelectCatalogsCategorySignal = new();

    /// <summary>For a screen that lets the player choose among brands. The catalogs do without.</summary>
    public readonly Signal<int> SelectCatalogsBrandSignal = new();

    /// <summary>The player has closed the open column.</summary>
    public readonly Signal<CatalogsCategoryID> CategoryFoldedSignal = new();

    /// <summary>A cell has answered a tap: its piece is picked, put back, offered or refused.</summary>
    public readonly Signal<KivoDressItemHolder> CellTappedSignal = new();

    /// <summary>The other colours of the piece with this id are on the screen.</summary>
    public readonly Signal<string, CatalogsColorFeatureView> ColoursShownSignal = new();

    /// <summary>The overlay of a lesson about a wish goes to a step, after a delay in seconds.</summary>
    public readonly Signal<CatalogsGuideStep, float> GuideNext = new();

    /// <summary>The same for the lessons about brands and colours.</summary>
    public readonly Signal<int, float> GuideNextSignal = new();

    /// <summary>A piece was picked (true) or put back (false). The choice already knows.</summary>
    public readonly Signal<KivoDressItemHolder, bool> SelectCatalogsDressItemSignal = new();
    public readonly Signal<MissionBean> MissionItemSelectSignal = new();

    /// <summary>A chip asks for the column of its category.</summary>
    public readonly Signal<CatalogsCategoryID> DemandItemClick = new();

    /// <summary>The offer of this brand has closed; it may be owned now.</summary>
    public readonly Signal<int> CatalogUnlockingUpdateSignal = new();

    /// <summary>A bottle was spent.</summary>
    public readonly Signal CatalogColorVariationUpdateSignal = new();
}
