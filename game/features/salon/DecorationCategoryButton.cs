/*
 * Lets the player choose a category of the salon. A click only dispatches the shared signal;
 * CheckSelect then runs in each listening tab, the clicked one included, so one tab lights up as
 * the others go dark. Create fills Data, which CheckSelect needs.
 */
namespace Hemline;

/// <summary>A tab of the salon.</summary>
public sealed class DecorationCategoryButton : KivoScrollDragButton
{
    [Inject]
    DecorationCategoryBtnClickSignal categoryBtnClickSignal = null!;

    [Inject]
    DecorationData decorationData = null!;

    [Bind]
    Image m_CategoryIcon = null!;

    [Bind]
    Node m_SelectBg = null!;

    bool isSelected;

    public DecorationCategoryData Data { get; private set; } = null!;

    public static DecorationCategoryButton Create(DecorationCategory category, Node parent)
    {
        var tab = KivoLoad.Instantiate<DecorationCategoryButton>("Decoration_Category", parent)!;
        // The category must be one that DecorationData lists; for another, such as Coat, Data
        // would be null and CheckSelect would fail.
        tab.Data = tab.decorationData.GetCategoryData(category)!;
        tab.Node.Name = $"tab{category}";
        return tab;
    }

    protected override void AddListeners()
    {
        base.AddListeners();
        Listen(categoryBtnClickSignal, CheckSelect);
    }

    void CheckSelect(DecorationCategoryButton clicked)
    {
        m_SelectBg.Active = isSelected = clicked.Data == Data;
        KivoSprite.SetSprite(
            m_CategoryIcon,
            isSelected ? Data.m_IconSelectPath : Data.m_IconNormalPath
        );
    }

    protected override void OnClick()
    {
        if (isSelected)
            return;
        base.OnClick();
        categoryBtnClickSignal.Dispatch(this);
    }
}
