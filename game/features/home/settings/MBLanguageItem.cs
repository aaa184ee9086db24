/*
 * Hands its click to whoever set onClickAction. MBlanguagePopup sets that in Init and also decides
 * which item shows m_Selected, so a click alone marks nothing here.
 */
namespace Hemline;

/// <summary>One language in the list of <see cref="MBlanguagePopup"/>.</summary>
public sealed class MBLanguageItem : KivoScrollDragButton
{
    public KivoLanguage m_Language;
    public Action<MBLanguageItem>? onClickAction;

    [Bind]
    Node m_Selected = null!;

    public KivoLanguage Language => m_Language;

    public void SetSelected() => m_Selected.Active = true;

    public void SetUnSelected() => m_Selected.Active = false;

    protected override void OnClick()
    {
        base.OnClick();
        onClickAction?.Invoke(this);
    }
}
