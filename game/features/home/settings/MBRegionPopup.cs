/*
 * Lets one flag be picked and reports its code on closing. Create fills the list from Codes and
 * marks the given region through Select, the same path that a tap takes, and selectedButton
 * remembers the choice. Closing without a change still reports the code that was marked.
 */
namespace Hemline;

/// <summary>A choice among flags. Whoever opens it hears the chosen code when it closes.</summary>
public sealed class MBRegionPopup : GameGenericPopupBase
{
    const string Codes =
        "bs bt bw by bz ca cd cf cg ch ci cl cm cn co cr cu cv cy cz de dj dk dm us";

    [Bind]
    Scroll m_Scrollrect = null!;

    [Bind]
    Node m_ItemRoot = null!;

    MBRegionButton? selectedButton;

    public Action<string>? OnSetRegion;

    public static MBRegionPopup Create(string region)
    {
        var popup = MBPopup.Create2<MBRegionPopup>("Popup_Region")!;
        popup.Fill(region);
        return popup;
    }

    void Fill(string chosen)
    {
        // Held still until OnShowFinished turns scrolling on again.
        m_Scrollrect.Vertical = false;
        foreach (string code in Codes.Split(' '))
        {
            var button = MBRegionButton.Create(code, m_ItemRoot);
            button.OnClickAction = Select;
            // A region that Codes lacks marks nothing, and unless a flag is tapped OnSetRegion
            // then stays silent.
            if (code == chosen)
                Select(button);
        }
    }

    void Select(MBRegionButton button)
    {
        // The old mark goes first: tapping the marked flag again turns it off and on, so it ends
        // up marked.
        selectedButton?.SetSelectedEnable(false);
        selectedButton = button;
        button.SetSelectedEnable(true);
    }

    protected override void OnShowFinished()
    {
        base.OnShowFinished();
        m_Scrollrect.Vertical = true;
    }

    protected override void ClosePopup()
    {
        // The listener hears the code after the base has done its closing.
        base.ClosePopup();
        if (selectedButton is { } chosen)
            OnSetRegion?.Invoke(chosen.region);
    }
}

/// <summary>One flag of the choice of regions.</summary>
public sealed class MBRegionButton : KivoUIDataButton<MBRegionButton, string>
{
    [Bind]
    Node m_Selected = null!;

    [Bind]
    Image m_Flag = null!;

    /// <summary>
    /// Empty as long as ButtonData is null.
    /// </summary>
    public string region => ButtonData ?? "";

    public static MBRegionButton Create(string region, Node parent)
    {
        var button = KivoLoad.InstantiateOrCreate<MBRegionButton>(
            "region_button",
            parent,
            KivoLoad.TransStayOption.Local
        );
        button.ButtonData = region;
        button.Node.Name = "region_" + region;
        KivoSprite.SetSprite(button.m_Flag, "region/" + region);
        return button;
    }

    public void SetSelectedEnable(bool isSelected) => m_Selected.Active = isSelected;
}
