/*
 * Shows one MakeupItemData as a cell and reports a tap with itself as the argument; what the tap
 * means is left to MakeupTable. Create fills the cell before returning it, so ItemData is set
 * before a handler can be attached.
 */
namespace Hemline;

/// <summary>A hair style or a shade on the make-up table.</summary>
public sealed class MakeupItemButton : KivoScrollDragButton, IUndoes
{
    public Action<MakeupItemButton>? onItemClick;

    [Bind]
    Image m_Icon = null!;

    /// <summary>Hair styles are photographs, and fill their cell.</summary>
    [Bind]
    RawPicture m_Photo = null!;

    [Bind]
    Node m_Select = null!;

    public MakeupItemData ItemData { get; private set; } = null!;

    public static MakeupItemButton Create(string view, Node parent, MakeupItemData item)
    {
        var cell = KivoLoad.Instantiate<MakeupItemButton>(view, parent)!;
        cell.SetInfo(item);
        return cell;
    }

    void SetInfo(MakeupItemData item)
    {
        ItemData = item;
        // The node's name is also the name the picture is loaded by: index 7 ends in "_007", so a
        // change here changes which picture is asked for.
        Node.Name = $"{item.preFixIconName}_{item.index:D3}";
        var picture = ResourceManager.Load<Picture>(Node.Name);
        if (item.category == MakeupCategory.Hair)
        {
            m_Photo.Picture = picture;
            m_Photo.Node.Active = true;
        }
        else
            m_Icon.Picture = picture;
    }

    public void SetSelect(bool isSelect) => m_Select.Active = isSelect;

    protected override void OnClick()
    {
        base.OnClick();
        onItemClick?.Invoke(this);
    }
}
