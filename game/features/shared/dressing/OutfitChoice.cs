namespace Hemline;

/// <summary>
/// A choice says where a catalog's picks are kept (in a client's order, or on somebody who wears them) and what the catalog offers.
/// Columns and cells ask it for everything in which one catalog differs from another.
/// </summary>
public abstract class OutfitChoice(GameGLDControl game)
{
    protected GameGLDControl Game { get; } = game;

    /// <summary>The lists hold the pieces that are meant for this use.</summary>
    public ItemUseRange UseRange { get; init; } = ItemUseRange.NormalMission;

    /// <summary>The wishes mark their columns, and a sorted list begins with what meets them.</summary>
    public IEnumerable<IDemand> Wishes { get; init; } = [];
    public bool ShowsPrices { get; init; }

    /// <summary>A piece that was never tried on carries a badge.</summary>
    public bool MarksNewPieces { get; init; } = true;

    /// <summary>This view is put into every cell, for stars and labels. Its root is an <see cref="ICellExtra"/>.</summary>
    public string? CellExtra { get; init; }

    /// <summary>The dress that the coat took off. It waits for the coat to go, or for something else in its place.</summary>
    KivoDressItemHolder? underCoat;

    public abstract KivoDressItemHolder? Chosen(CatalogsCategoryID category);

    public virtual bool IsChosen(KivoDressItemHolder item) => Chosen(item.CategoryID) == item;

    /// <summary>The categories that could fill a gap; none when the outfit is complete.</summary>
    public static List<CatalogsCategoryID> Missing(bool hasTop, bool hasBottom, bool hasShoes)
    {
        List<CatalogsCategoryID> missing = [];
        if (!hasTop)
            missing.AddRange([CatalogsCategoryID.Coat, CatalogsCategoryID.Shirt]);
        if (!hasBottom)
            missing.AddRange([CatalogsCategoryID.Pants, CatalogsCategoryID.Skirt]);
        if (!hasTop && !hasBottom)
            missing.Add(CatalogsCategoryID.Dress);
        if (!hasShoes)
            missing.Add(CatalogsCategoryID.Shoes);
        return missing;
    }

    /// <summary>Picks a piece. The dress that a coat takes off comes back when the coat goes.</summary>
    public void Choose(KivoDressItemHolder item)
    {
        var (dress, coat) = (Chosen(CatalogsCategoryID.Dress), Chosen(CatalogsCategoryID.Coat));
        Take(item);
        if (item.CategoryID != CatalogsCategoryID.Coat)
        {
            if (item.IsCoverLayerConflicted(underCoat))
                underCoat = null;
            return;
        }
        if (coat is not null)
            return;
        underCoat = Chosen(CatalogsCategoryID.Dress) is null ? dress : null;
        if (underCoat is not null)
            KivoNative.ShowPrompt(Language.Get("dressing_coat"));
    }

    /// <summary>Puts a piece back. Answers false when it has to stay.</summary>
    public bool Drop(KivoDressItemHolder item)
    {
        if (!GiveBack(item))
            return false;
        if (item.CategoryID == CatalogsCategoryID.Coat && underCoat is { } dress)
        {
            underCoat = null;
            PutBack(dress);
        }
        return true;
    }

    /// <summary>Whatever covers the same parts of the body goes.</summary>
    protected abstract void Take(KivoDressItemHolder item);

    /// <summary>Takes a piece that nobody has picked anew.</summary>
    protected virtual void PutBack(KivoDressItemHolder item) => Take(item);

    protected abstract bool GiveBack(KivoDressItemHolder item);

    /// <summary>A category that is not offered has no column.</summary>
    public virtual bool Offers(CatalogsCategoryID category) => true;

    /// <summary>The pieces of a column, in the order in which they show.</summary>
    public virtual List<KivoDressItemHolder> List(CatalogsCategoryID category) =>
        new CatalogOrder(Game).List(category, UseRange, Wishes);

    public virtual ItemAccess AccessTo(KivoDressItemHolder item) => Game.AccessTo(item);

    /// <summary>The chosen cell of such a piece has the button that leads to its other colours.</summary>
    public virtual bool OffersColours(KivoDressItemHolder item) => true;
}

/// <summary>A cell extra is what a mode adds to each cell of its catalog.</summary>
public interface ICellExtra
{
    /// <summary>The cell calls this whenever its piece, its access or its selection changes.</summary>
    void Show(KivoDressItemHolder item, ItemAccess access, bool selected);
}
