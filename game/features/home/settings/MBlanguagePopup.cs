/*
 * Init wires the items found under the popup and marks the language in use; a tap goes through
 * OnPick, which moves the mark and then dispatches the new language.
 */
namespace Hemline;

/// <summary>Every language under its own name. A tap switches at once.</summary>
public sealed class MBlanguagePopup : GameGenericPopupBase
{
    [Inject]
    KivoLanguageSetSingal setSingal = null!;

    [Bind]
    KivoScrollControl list = null!;

    MBLanguageItem? selectedItem;

    public static void Create() => MBPopup.Create2("Popup_Language");

    protected override void Init()
    {
        base.Init();
        list.InitSize();
        // Hidden items are included, so one that is shown later is already wired.
        foreach (var item in Node.Below<MBLanguageItem>(hidden: true))
        {
            item.SetUnSelected();
            item.onClickAction = OnPick;
            if (item.Language == KivoLanguageSetting.Language)
                Select(item);
        }
    }

    void OnPick(MBLanguageItem item)
    {
        // The language in use is not dispatched again.
        if (item == selectedItem)
            return;
        Select(item);
        setSingal.Dispatch(item.Language);
    }

    void Select(MBLanguageItem item)
    {
        selectedItem?.SetUnSelected();
        selectedItem = item;
        item.SetSelected();
    }
}
