/*
 * Looks up texts by key in the language of the settings. The language is read while searching, so
 * a switch takes effect at the next call.
 */
namespace Hemline;

/// <summary>One text in one language.</summary>
public sealed class TextConfigData : IConfigData
{
    public string id = "";
    public string key = "";
    public string value = "";
    public string? lang;

    public string GetTableName() => "text_config";

    public string GetId() => id;

    public string ToLogString() =>
        $"TextConfigData: Id:{id}, Key: {key}, Value: {value}, Lang:{lang}";

    /// <summary>
    /// A shallow copy is enough here, since strings cannot change.
    /// </summary>
    public object Clone() => MemberwiseClone();
}

/// <summary>Serves texts in the language of the player's settings.</summary>
public sealed class TextConfigModel(SettingsStateModel settings) : ConfigModel<TextConfigData>
{
    /// <summary>
    /// Null when the key has no text in this language; no other language is tried.
    /// </summary>
    public string? GetText(string key) =>
        Configs.FirstOrDefault(text => text.key == key && text.lang == settings.Language)?.value;
}
