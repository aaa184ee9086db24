namespace Hemline;

/// <summary>One piece on the promotion's pad. A tap puts it on, or takes it off again.</summary>
public sealed class SelfieDressItemView : KivoUINormalButton, IUndoes
{
    [Inject]
    InherentData? InherentData;

    [Bind]
    Image m_ContentImage = null!;

    [Bind]
    Node m_SelectImage = null!;

    KivoDressItemHolder? itemHolder;

    public bool IsSelected => m_SelectImage.Active;

    /// <summary>Without a piece the button hides.</summary>
    public void SetData(KivoDressItemHolder? item)
    {
        itemHolder = item;
        Node.Active = item is not null;
        item?.LoadIconImage(m_ContentImage);
        RefreshSelection();
    }

    protected override void AddListeners()
    {
        base.AddListeners();
        Listen(InherentData?.SelfieDressChangedSignal, RefreshSelection);
    }

    void RefreshSelection() =>
        m_SelectImage.Active =
            itemHolder is not null
            && InherentData?.CurSelfieBean?.DressIds.Contains(itemHolder.id) == true;

    protected override void OnClick()
    {
        if (itemHolder is not null)
            InherentData?.SelectSelfieDressItemSignal.Dispatch(itemHolder, !IsSelected);
    }
}
