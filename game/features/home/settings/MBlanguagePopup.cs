namespace Hemline;

/// <summary>Every language under its own name. A tap switches at once.</summary>
public sealed class MBlanguagePopup : GameGenericPopupBase
{
    [Inject]
    KivoLanguageSetSingal LanguageSetSingal = null!;

    /// <summary>In the order of <see cref="KivoLanguage"/>.</summary>
    [Bind]
    List<Node> marks = [];

    public static void Create() => MBPopup.Create2("Popup_Language");

    protected override void Init()
    {
        base.Init();
        Mark();
    }

    void OnPick(KivoLanguage language)
    {
        if (language == KivoLanguageSetting.Language)
            return;
        LanguageSetSingal.Dispatch(language);
        Mark();
    }

    void Mark()
    {
        foreach (var (i, mark) in marks.Index())
            mark.Active = (KivoLanguage)i == KivoLanguageSetting.Language;
    }
}
