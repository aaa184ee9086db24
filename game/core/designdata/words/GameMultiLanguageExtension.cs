/*
 * Turns categories, colours, styles and request kinds into words, by building a text key from the
 * kind and the member's name and asking Language for it. The word methods differ in the kind and
 * ending they pass to Word, which checks the value first; TextKey gives the bare key without that
 * check. GetGameLanguageSuffix stands apart: it maps the current language to a file ending, with
 * English for those not listed.
 */
namespace Hemline;

/// <summary>What things are called in the interface's language.</summary>
public static class GameMultiLanguageExtension
{
    public static string CategoryMultiLan(
        this CatalogsCategoryID category,
        bool pNeedToTitle = false
    ) => Word("category", category, title: pNeedToTitle);

    /// <summary>
    /// The ending goes behind the whole key: Dress asks for game_txt_category_dress_plural.
    /// </summary>
    public static string CategoryPluralMultiLan(
        this CatalogsCategoryID category,
        bool pNeedToTitle = false
    ) => Word("category", category, "_plural", pNeedToTitle);

    public static string ColorMultiLan(this CatalogsColorID color) => Word("color", color);

    public static string FeatureMultiLan(this CatalogsFeatureID feature) =>
        Word("feature", feature);

    public static string RequestAmountMultiLan(this RequestAmount amount) =>
        Word("request_amount", amount);

    /// <summary>
    /// None borrows the text of an amount of None, so no key of its own is asked for.
    /// </summary>
    public static string RequestTypeMultiLan(this RequestType type) =>
        type == RequestType.None
            ? RequestAmount.None.RequestAmountMultiLan()
            : Word("request_type", type);

    /// <summary>The text keys of what signs stand for.</summary>
    public static string TextKey(this CatalogsColorID color) => Key("color", color);

    public static string TextKey(this CatalogsFeatureID feature) => Key("feature", feature);

    /// <summary>
    /// CatalogsColorID.Red becomes game_txt_color_red. The lowering is invariant, so the device's
    /// culture cannot change a key.
    /// </summary>
    static string Key<T>(string kind, T thing) => $"game_txt_{kind}_{thing}".ToLowerInvariant();

    static string Word<T>(string kind, T thing, string ending = "", bool title = false)
        where T : struct, Enum
    {
        // Any passes, being a defined member. A number outside the enum throws, and so does a
        // category of None, but None of another enum goes on to its own key.
        if (!Enum.IsDefined(thing) || thing is CatalogsCategoryID.None)
            throw new ArgumentOutOfRangeException(nameof(thing), thing, null);
        string word = Language.Get(Key(kind, thing) + ending);
        return title ? word.ToTitle() : word;
    }

    /// <summary>The ending of the files of pictures that hold words.</summary>
    public static string GetGameLanguageSuffix() =>
        KivoLanguageSetting.Language switch
        {
            KivoLanguage.ChineseSimplified or KivoLanguage.ChineseTraditional => "cn",
            KivoLanguage.Japanese => "ja",
            KivoLanguage.Russia => "ru",
            KivoLanguage.French => "fr",
            KivoLanguage.Italien => "it",
            KivoLanguage.German => "de",
            KivoLanguage.Spanish => "es",
            KivoLanguage.Portuguese => "pt",
            _ => "en",
        };
}
