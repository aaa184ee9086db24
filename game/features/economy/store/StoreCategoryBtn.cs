namespace Hemline;

/// <summary>A tab of the store. It stands beside the <see cref="Toggle"/> that is seen.</summary>
public sealed class StoreCategoryBtn : KivoUINormalButton
{
    public MainStoreType MainStoreType;

    /// <summary>The key of the line that says what the currency is good for.</summary>
    [Names("text")]
    public string Hint = "";

    /// <summary>What shows only while this tab is chosen: its cards, and the balance that they fill.</summary>
    public List<Node> Shows = [];

    public Action<StoreCategoryBtn>? onClick;

    public StoreCategoryBtn() => pressScale = 1;

    public void SetSelect(bool isSelected)
    {
        Node.Get<Toggle>()!.On = isSelected;
        foreach (var part in Shows)
            part.Active = isSelected;
    }

    protected override void OnClick()
    {
        base.OnClick();
        onClick?.Invoke(this);
    }
}
