/*
 * Short helpers for dictionaries, most of them for a key or a map that may be missing. GetValue
 * leaves the map as it is, while the two GetOrAdd methods store what they hand out.
 */
namespace Hemline.Spare;

public static class KivoDataExtensions
{
    /// <summary>Finds a value by its exact name or its number.</summary>
    public static bool ToEnum<T>(this string? name, out T value)
        where T : struct, Enum => Enum.TryParse(name, out value);

    public static V? GetValue<K, V>(this Dictionary<K, V>? map, K key)
        where K : notnull => map is null ? default : map.GetValueOrDefault(key);

    /// <summary>
    /// A key that is stored with null counts as present and is not written again.
    /// </summary>
    public static V? GetOrAddDefaultValue<K, V>(this Dictionary<K, V?> map, K key)
        where K : notnull => map.TryGetValue(key, out var value) ? value : map[key] = default;

    public static V GetOrAddNewValue<K, V>(this Dictionary<K, V> map, K key)
        where K : notnull
        where V : new() => map.TryGetValue(key, out var value) ? value : map[key] = new();

    public static void ForEach<K, V>(this Dictionary<K, V>? map, Action<V>? action)
        where K : notnull
    {
        // The check has to stand here: the lambda below is never null, so a null action would fail
        // at the first entry.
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
