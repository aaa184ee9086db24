namespace Hemline;

/// <summary>The colour popup has closed: the category and the pieces that bottles opened, or no category and no list.</summary>
public sealed class CatalogBottleUnlcokItemSignal : Signal<CatalogsCategoryID, List<string>?>;

/// <summary>A cell needs room below it: its piece, and its row in the list.</summary>
public sealed class CatalogBottleScrollSignal : Signal<KivoDressItemHolder, Node>;

/// <summary>A reward begins its flight to the building's icon.</summary>
public sealed class BuildingIconPlaySingal : Signal;
