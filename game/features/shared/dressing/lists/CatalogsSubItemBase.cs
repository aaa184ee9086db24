/*
 * Keeps what catalog cells share: the piece, the selected mark and the colour button. SetData
 * stores the piece and hands it to the subclass's OnUpdateUI, and the subclass passes the
 * selection to ShowSelected, which also decides on the colour button.
 */
namespace Hemline;

/// <summary>A cell of any catalog: its piece, its selection, and the button that leads to the piece's other colours.</summary>
public abstract class CatalogsSubItemBase : KivoUINormalButton, IUndoes
{
    [Inject]
    protected GameGLDControl GLDControl = null!;

    [Inject]
    CatalogBottleScrollSignal BottleScrollSignal = null!;

    [Bind]
    Node m_SelectImage = null!;

    [Bind]
    Node m_BtnColorFeature = null!;

    public bool m_IsUseColorFeature = true;

    public KivoDressItemHolder? ItemHolder { get; private set; }
    public Node ColourButton => m_BtnColorFeature;
    /// <summary>
    /// Read from the mark itself, so it is right only after ShowSelected has run.
    /// </summary>
    protected bool IsSelected => m_SelectImage.Active;

    /// <summary>Null for the spare cells of a last row.</summary>
    public void SetData(KivoDressItemHolder? item)
    {
        ItemHolder = item;
        Node.Active = item is not null;
        if (item is null)
            return;
        Node.Name = item.id;
        OnUpdateUI(item);
    }

    protected abstract void OnUpdateUI(KivoDressItemHolder item);

    protected void ShowSelected(KivoDressItemHolder item, bool selected)
    {
        var colours = GLDControl.ColorFeatureUnit;
        m_SelectImage.Active = selected;
        m_BtnColorFeature.Active =
            m_IsUseColorFeature
            && selected
            && colours.IsOpenColorFeature()
            && colours.IsColorFeature(item.id);
    }

    protected virtual void OnClickColorBottle()
    {
        if (ItemHolder is not { } item)
            return;
        // Asks for the scroll before the view is made at this cell. The parent goes along as the
        // row to look up in the list, so a cell must lie directly in its row.
        if (!CatalogsColorFeatureView.FitsBelow(Node))
            BottleScrollSignal.Dispatch(item, Node.Parent!);
        CatalogsColorFeatureView.Create(KivoMainController.Canvas_UI!).SetData(item.id, Node);
    }
}
