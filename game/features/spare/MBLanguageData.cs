namespace Hemline.Spare;

/// <summary>The flags and names of the languages that have a flag. All others stand under the English one.</summary>
public static class MBLanguageData
{
    public static string GetLanguageIconPath(KivoLanguage language) => Of(language).Icon;

    public static string GetLanguageName(KivoLanguage language) => Of(language).Name;

    static (string Icon, string Name) Of(KivoLanguage language) =>
        language switch
        {
            KivoLanguage.ChineseSimplified => ("language/ch", "简体中文"),
            KivoLanguage.Japanese => ("language/jp", "日本語"),
            KivoLanguage.Russia => ("language/ru", "Pусский"),
            _ => ("language/en", "English"),
        };
}

/// <summary>A button that switches to one language, for trying a screen's texts.</summary>
public sealed class MBLanguageTestButton : KivoUINormalButton
{
    [Inject]
    KivoLanguageSetSingal setSingal = null!;

    public KivoLanguage m_Language;

    protected override void OnClick()
    {
        base.OnClick();
        setSingal.Dispatch(m_Language);
    }
}
