using System.Globalization;

namespace Hemline;

/// <summary>What a text key says to the player. A key without a text is shown as it is.</summary>
public static class Language
{
    public static string Get(string? key) =>
        string.IsNullOrEmpty(key) ? key ?? "" : KivoLocalization.Get(key);

    public static string Get(string? key, params object?[] arguments) =>
        string.IsNullOrEmpty(key)
            ? key ?? ""
            : string.Format(CultureInfo.InvariantCulture, Get(key), arguments);
}
