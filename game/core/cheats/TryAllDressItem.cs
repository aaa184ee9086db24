namespace Hemline;

/// <summary>One piece in the rail of all clothes. A tap tells its name.</summary>
public sealed class TryAllDressItem : KivoUINormalButton
{
    [Bind]
    public Label DressItemNameText = null!;

    public Action<string>? ClickAction;

    protected override void OnClick()
    {
        base.OnClick();
        ClickAction?.Invoke(DressItemNameText.Value);
    }
}
