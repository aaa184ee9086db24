namespace Hemline;

/// <summary>The last cell of a list of shades: it wipes the shade off.</summary>
public sealed class MakeupClearItemButton : KivoScrollDragButton
{
    public Action? OnItemClick;

    public static MakeupClearItemButton Create(Node parent) =>
        KivoLoad.Instantiate<MakeupClearItemButton>("MakeupClearItem", parent)!;

    protected override void OnClick()
    {
        base.OnClick();
        OnItemClick?.Invoke();
    }
}
