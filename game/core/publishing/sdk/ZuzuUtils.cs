namespace Hemline;

public static class ZuzuUtils
{
    /// <summary>One of the publisher's files that come with the game, or null.</summary>
    public static string? ReadStreamingAssetsFile(string path) =>
        Files.Text("config/publishing/" + path);

    public static ConsentType StringToConsentType(string? text) =>
        Named<ConsentType>(text) ?? ConsentType.UNKNOWN;

    /// <summary>The exact name counts first: "npa" contains "pa", and means the opposite.</summary>
    public static T? GetEnumFromString<T>(string text)
        where T : struct, Enum
    {
        const StringComparison anyCase = StringComparison.OrdinalIgnoreCase;
        var found =
            Named<T>(text)
            ?? First<T>(name => name.Contains(text, anyCase) || text.Contains(name, anyCase));
        if (found is null)
            Log.Error($"Didn't match enum {typeof(T).Name} value of {text}");
        return found;
    }

    /// <summary>By its name, in any case.</summary>
    public static T? Named<T>(string? text)
        where T : struct, Enum =>
        First<T>(name => name.Equals(text, StringComparison.OrdinalIgnoreCase));

    static T? First<T>(Predicate<string> fits)
        where T : struct, Enum =>
        Array.Find(Enum.GetNames<T>(), fits) is { } name ? Enum.Parse<T>(name) : null;

    public static string? BuildJsonStringFromDict(Dictionary<string, string>? texts) =>
        texts is null
            ? null
            : $"{{{string.Join(',', texts.Select(pair => $"{Json.Write(pair.Key)} : {Json.Write(pair.Value)}"))}}}";
}
