using Newtonsoft.Json.Linq;

namespace Hemline;

/// <summary>Records in JSON files, and small builders of collections.</summary>
public static class KivoData
{
    /// <summary>The old file stays whole until the new one is. False when the value makes no text.</summary>
    public static bool SaveToJsonFile(object value, string fullPath, bool prettyPrint = false)
    {
        string text = Json.Write(value, prettyPrint);
        if (text != "")
            Files.Write(Path.GetFullPath(fullPath), text);
        else
            Log.Error(
                $"KivoData->SaveToJsonFile: object [{fullPath}<{value.GetType().Name}>] convert to json failed!"
            );
        return text != "";
    }

    public static T? LoadFromJsonFile<T>(string fullPath) =>
        File.Exists(fullPath) ? Json.Read<T>(File.ReadAllText(fullPath)) : default;

    /// <param name="path">Within the content, without ".json".</param>
    public static T? LoadFromJsonResource<T>(string path) =>
        Files.Text($"{path}.json") is { } text ? Json.Read<T>(text) : default;

    /// <summary>Nothing from an empty list.</summary>
    public static T? GetRandomItem<T>(IReadOnlyList<T>? list) =>
        list is { Count: > 0 } ? Chance.Of(list) : default;

    /// <summary>Of two values with the same key the first stays.</summary>
    public static Dictionary<K, V> CreateDictionary<K, V>(IEnumerable<V> values, Func<V, K> keyOf)
        where K : notnull => values.DistinctBy(keyOf).ToDictionary(keyOf);

    public static T[] CreateArray<T>(int count, T value) => [.. Enumerable.Repeat(value, count)];

    public static List<T> CreateList<T>(int count, T value) => [.. Enumerable.Repeat(value, count)];
}

public static class KVJsonExtensions
{
    /// <summary>Only objects have keys.</summary>
    public static bool ContainsKey(this JToken? json, string key) =>
        json is JObject record && record.ContainsKey(key);
}
