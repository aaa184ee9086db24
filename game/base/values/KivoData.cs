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

public static class KivoDataExtensions
{
    /// <summary>Finds a value by its exact name or its number.</summary>
    public static bool ToEnum<T>(this string? name, out T value)
        where T : struct, Enum => Enum.TryParse(name, out value);

    public static V? GetValue<K, V>(this Dictionary<K, V>? map, K key)
        where K : notnull => map is null ? default : map.GetValueOrDefault(key);

    public static V? GetOrAddDefaultValue<K, V>(this Dictionary<K, V?> map, K key)
        where K : notnull => map.TryGetValue(key, out var value) ? value : map[key] = default;

    public static V GetOrAddNewValue<K, V>(this Dictionary<K, V> map, K key)
        where K : notnull
        where V : new() => map.TryGetValue(key, out var value) ? value : map[key] = new();

    public static void ForEach<K, V>(this Dictionary<K, V>? map, Action<V>? action)
        where K : notnull
    {
        if (action is not null)
            map.ForEach((_, value) => action(value));
    }

    public static void ForEach<K, V>(this Dictionary<K, V>? map, Action<K, V>? action)
        where K : notnull
    {
        foreach (var (key, value) in map ?? [])
            action?.Invoke(key, value);
    }
}

public static class KVJsonExtensions
{
    /// <summary>Only objects have keys.</summary>
    public static bool ContainsKey(this JToken? json, string key) =>
        json is JObject record && record.ContainsKey(key);
}

/// <summary>Marks a field whose value is a set of flags, for tools that let somebody choose them.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class EnumFlagAttribute(string displayName = "") : Attribute
{
    public string DisplayName => displayName;
}
