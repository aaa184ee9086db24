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
}
