namespace Hemline;

/// <summary>What a battle adds to a piece's cell: the labels of its styles, and stars for its worth.</summary>
public sealed class StyleMarks : Component, ICellExtra
{
    public const string View = "catalogs/StyleMarks",
        SmallView = "catalogs/StyleMarksSmall";

    /// <summary>How high the marks lie above a lock's word, and above the price of a brand or a colour.</summary>
    const float AboveWord = 38,
        AbovePrice = 55;

    /// <summary>The same in a cell whose foot is free.</summary>
    float low = 8;

    [Bind]
    Node marks = null!;

    [Bind]
    List<Node> m_OutfitHeart = [];

    [Bind]
    List<StyleLabel> m_Labels = [];

    public void Show(KivoDressItemHolder item, ItemAccess access, bool selected)
    {
        marks.Active =
            access != ItemAccess.Locked || CatalogsDataExtension.IsCollection(item.BrandID);
        marks.Box!.Offset.Y = access switch
        {
            ItemAccess.Available => low,
            ItemAccess.Locked => AboveWord,
            _ => AbovePrice,
        };
        int stars = item.OutfitHeart <= m_OutfitHeart.Count ? item.OutfitHeart : 0;
        foreach (var (index, star) in m_OutfitHeart.Index())
            star.Active = index < stars;
        StyleLabel.ShowAll(m_Labels, item.StyleIds);
    }
}
