namespace Hemline;

/// <summary>One row of cells.</summary>
public sealed class CatalogsSuperItem : Component
{
    [Bind]
    List<CatalogsSubItemBase> m_Items = [];

    /// <summary>Shows the pieces from the first one on, as many as it has cells.</summary>
    public void SetData(List<KivoDressItemHolder> items, int first)
    {
        for (int i = 0; i < m_Items.Count; i++)
            m_Items[i].SetData(first + i < items.Count ? items[first + i] : null);
    }

    /// <summary>Each of these that it shows is celebrated, and leaves the list.</summary>
    public void UnlcokEffect(List<string> ids)
    {
        foreach (var cell in m_Items)
            if (cell.ItemHolder is { } item && ids.Remove(item.id))
                CatalogsEffects.Unlocked(cell.Node);
    }
}
