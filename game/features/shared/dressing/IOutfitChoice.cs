namespace Hemline;

/// <summary>Where a catalog's picks are kept: in a client's order, or on somebody who wears them.</summary>
public interface IOutfitChoice
{
    ItemUseRange UseRange { get; }
    bool ShowsPrices { get; }

    /// <summary>What somebody asked for.</summary>
    IEnumerable<IDemand> Wishes { get; }

    KivoDressItemHolder? Chosen(CatalogsCategoryID category);

    void Choose(KivoDressItemHolder item);

    /// <summary>False when the piece has to stay.</summary>
    bool Drop(KivoDressItemHolder item);
}
