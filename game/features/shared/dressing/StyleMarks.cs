namespace Hemline;

/// <summary>What a battle adds to a piece's cell: hearts for its strength, and the labels of its styles.</summary>
public sealed class StyleMarks : Component, ICellExtra
{
    public const string View = "catalogs/StyleMarks",
        SmallView = "catalogs/StyleMarksSmall";

    /// <summary>The hearts' height above a lock's word, and above a brand's price.</summary>
    const float AboveWord = 37,
        AbovePrice = 56;

    /// <summary>Their height in a cell whose foot is free.</summary>
    float low = 8;

    [Bind]
    List<Node> m_OutfitHeart = [];

    [Bind]
    List<StyleLabel> m_Labels = [];

    public void Show(KivoDressItemHolder item, ItemAccess access, bool selected)
    {
        bool isRated =
            access != ItemAccess.Locked || CatalogsDataExtension.IsCollection(item.BrandID);
        int hearts = isRated && item.OutfitHeart <= m_OutfitHeart.Count ? item.OutfitHeart : 0;
        foreach (var (index, heart) in m_OutfitHeart.Index())
            heart.Active = index < hearts;
        m_OutfitHeart[0].Parent!.Box!.Offset.Y = access switch
        {
            ItemAccess.Available => low,
            ItemAccess.BrandToBuy => AbovePrice,
            _ => AboveWord,
        };
        StyleLabel.ShowAll(m_Labels, selected ? item.StyleIds : []);
    }
}
