namespace Hemline;

/// <summary>What a battle adds to a piece's cell: hearts for its strength, and the labels of its styles.</summary>
public sealed class StyleMarks : Component, ICellExtra
{
    public const string View = "catalogs/StyleMarks";

    /// <summary>The hearts' height in a cell whose foot is free, and in one that has a price or a level there.</summary>
    const float Low = 10, High = 74;

    [Bind] List<Node> m_OutfitHeart = [];
    [Bind] List<StyleLabel> m_Labels = [];

    public void Show(KivoDressItemHolder item, ItemAccess access, bool selected)
    {
        bool isRated = access != ItemAccess.Locked || CatalogsDataExtension.IsCollection(item.BrandID);
        int hearts = isRated && item.OutfitHeart <= m_OutfitHeart.Count ? item.OutfitHeart : 0;
        foreach (var (index, heart) in m_OutfitHeart.Index())
            heart.Active = index < hearts;
        m_OutfitHeart[0].Parent!.Box!.Offset.Y = access == ItemAccess.Available ? Low : High;
        StyleLabel.ShowAll(m_Labels, selected ? item.StyleIds : []);
    }
}
