/*
 * Decides which language the interface uses and passes it on to the texts and the fonts.
 * LoadLanguage takes the stored choice or the device's language, SetLanguage stores a new one, and
 * both end in Show, which selects the texts and may fall back to English.
 */
namespace Hemline;

/// <summary>The interface's language: the player's choice, else the device's.</summary>
public static class KivoLanguageSetting
{
    public const string SAVEKEY = "KivoLanguageSetting_SAVEKEY";

    /// <summary>A text of a few letters that every language has.</summary>
    const string Sample = "common_yes";

    static readonly Dictionary<KivoLanguage, (string Name, string Locale)> names = new()
    {
        [KivoLanguage.English] = ("language_en", "en"),
        [KivoLanguage.ChineseSimplified] = ("language_zh_hans", "zh"),
        [KivoLanguage.Japanese] = ("language_ja", "ja"),
        [KivoLanguage.Korean] = ("language_ko", "ko"),
        [KivoLanguage.ChineseTraditional] = ("language_zh_hant", "zh"),
        [KivoLanguage.Russia] = ("language_ru", "ru"),
        [KivoLanguage.French] = ("language_fr", "fr"),
        [KivoLanguage.Italien] = ("language_it", "it"),
        [KivoLanguage.German] = ("language_de", "de"),
        [KivoLanguage.Spanish] = ("language_es", "es"),
        [KivoLanguage.Portuguese] = ("language_pt", "pt"),
    };
    /// <summary>
    /// Stays false while no texts are loaded, so that a later LoadLanguage tries again.
    /// </summary>
    static bool loaded;

    public static KivoLanguage Language { get; private set; }

    public static void LoadLanguage()
    {
        if (loaded)
            return;
        // The setting holds the enum's name; where it is missing or does not parse, the device
        // decides.
        Language = Enum.TryParse<KivoLanguage>(Settings.GetText(SAVEKEY), out var chosen)
            ? chosen
            : GetDeviceLanguage();
        Show();
        loaded = KivoLocalization.IsDictionaryLoaded;
    }

    public static void SetLanguage(KivoLanguage language)
    {
        Settings.Set(SAVEKEY, language.ToString());
        Language = language;
        // Show reads Language, so it must be set before this call.
        Show();
        Settings.Save();
    }

    /// <summary>Labels follow the fonts' language. Where no typeface has its letters, English is better than empty boxes.</summary>
    static void Show()
    {
        KivoLocalization.SetLanguage(GetLanguageName(Language));
        // The texts have to be switched first, because the sample is looked up in the new
        // language.
        if (Language != KivoLanguage.English && !Fonts.CanShow(KivoLocalization.Get(Sample)))
        {
            Log.Warning($"no typeface of this system has letters for {Language}", "texts");
            // Only the language in use changes here; the choice under SAVEKEY stays as the player
            // made it.
            Language = KivoLanguage.English;
            KivoLocalization.SetLanguage(GetLanguageName(Language));
        }
        // Cuts the prefix and swaps the underscore: "language_zh_hans" becomes "zh-hans".
        Fonts.Language = GetLanguageName(Language)["language_".Length..].Replace('_', '-');
    }

    public static string GetLanguageName(KivoLanguage language) =>
        names.GetValueOrDefault(language, names[KivoLanguage.English]).Name;

    /// <summary>Finds a language by code or by name: "de", "zh_hant", "German".</summary>
    public static KivoLanguage Parse(string word)
    {
        // Both Chinese entries have the locale "zh", so that word finds the simplified one, which
        // is listed first; "zh_hant" matches by name.
        foreach (var (language, (name, locale)) in names)
            if (locale == word || name == "language_" + word)
                return language;
        // Enum names match in any case; an unknown word throws.
        return Enum.Parse<KivoLanguage>(word, true);
    }

    /// <summary>
    /// Without a match the default entry's key is 0, which is English.
    /// </summary>
    public static KivoLanguage GetDeviceLanguage() =>
        names.FirstOrDefault(entry => Device.Locale.StartsWith(entry.Value.Locale)).Key;
}
