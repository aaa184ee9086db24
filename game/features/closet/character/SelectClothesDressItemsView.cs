namespace Hemline;

/// <summary>A cell of the first clothes shows one piece, and whether it is worn.</summary>
public sealed class SelectClothesDressItemsView : KivoUINormalButton, IUndoes
{
    public Action<KivoDressItemHolder>? OnDressItemClick;

    [Bind]
    Image m_ContentImage = null!;

    [Bind]
    Node m_SelectImage = null!;

    KivoDressItemHolder? itemHolder;

    /// <summary>Without a piece the cell hides.</summary>
    public void SetData(KivoDressItemHolder? item)
    {
        itemHolder = item;
        Node.Active = item is not null;
        Node.Name = item?.id ?? "";
        item?.LoadIconImage(m_ContentImage);
    }

    public void UpdateSelect(OutfitChoice choice) =>
        m_SelectImage.Active = itemHolder is { } item && choice.IsChosen(item);

    protected override void OnClick()
    {
        base.OnClick();
        if (itemHolder is { } item)
            OnDressItemClick?.Invoke(item);
    }
}
