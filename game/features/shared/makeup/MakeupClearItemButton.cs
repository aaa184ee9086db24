namespace Hemline;

/// <summary>The last cell of a list of shades: it wipes the shade off.</summary>
public sealed class MakeupClearItemButton : KivoScrollDragButton
{
    public Action? OnItemClick;

    [Bind]
    Node m_Select = null!;

    public static MakeupClearItemButton Create(Node parent) =>
        KivoLoad.Instantiate<MakeupClearItemButton>("MakeupClearItem", parent)!;

    public void SetSelect(bool isSelect) => m_Select.Active = isSelect;

    protected override void OnClick()
    {
        base.OnClick();
        OnItemClick?.Invoke();
    }
}
