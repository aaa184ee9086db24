using System.Globalization;

namespace Hemline;

/// <summary>What a text key says to the player. A key without a text is shown as it is, and is an error in developer runs.</summary>
public static class Language
{
    public static string Get(string? key)
    {
        if (string.IsNullOrEmpty(key))
            return "";
        if (Device.IsDeveloper && !KivoLocalization.Exists(key))
            Log.Error($"no text has the key '{key}'", "texts");
        return KivoLocalization.Get(key);
    }

    public static string Get(string? key, params object?[] arguments) =>
        string.IsNullOrEmpty(key)
            ? key ?? ""
            : string.Format(CultureInfo.InvariantCulture, Get(key), arguments);

    /// <summary>A whole number, its thousands set apart as the player's language does it.</summary>
    public static string Grouped(double number) =>
        number.ToString("N0", CultureInfo.InvariantCulture).Replace(',', ThousandsMark);

    public static string Quoted(string title) =>
        KivoLanguageSetting.Language switch
        {
            KivoLanguage.German => $"„{title}“",
            KivoLanguage.French => $"«\u00A0{title}\u00A0»",
            KivoLanguage.Italien or KivoLanguage.Spanish or KivoLanguage.Russia => $"«{title}»",
            KivoLanguage.Japanese or KivoLanguage.ChineseTraditional => $"「{title}」",
            _ => $"“{title}”",
        };

    /// <summary>What something is, and what it is called.</summary>
    public static string Titled(string kind, string name) =>
        KivoLanguageSetting.Language switch
        {
            KivoLanguage.French => $"{kind}\u00A0: {name}",
            KivoLanguage.ChineseSimplified
            or KivoLanguage.ChineseTraditional
            or KivoLanguage.Japanese => $"{kind}：{name}",
            _ => $"{kind}: {name}",
        };

    static char ThousandsMark =>
        KivoLanguageSetting.Language switch
        {
            KivoLanguage.German
            or KivoLanguage.Italien
            or KivoLanguage.Spanish
            or KivoLanguage.Portuguese => '.',
            KivoLanguage.French or KivoLanguage.Russia => '\u00A0',
            _ => ',',
        };
}
