namespace Hemline;

/// <summary>Reading a missing key gives the default; nothing is stored.</summary>
public class DefaultingDictionary<TKey, TValue>(TValue defaultValue) : Dictionary<TKey, TValue>
    where TKey : notnull
{
    public TValue Default { get; set; } = defaultValue;

    public new TValue this[TKey key]
    {
        get => TryGetValue(key, out var value) ? value : Default;
        set => base[key] = value;
    }

    public bool AddIfMissing(TKey key, TValue value) => TryAdd(key, value);

    public bool AddIfMissing(KeyValuePair<TKey, TValue> pair) => TryAdd(pair.Key, pair.Value);
}

/// <summary>Reading a missing key asks the mapper, each time anew. Without a mapper it gives the type's default.</summary>
public sealed class DictionaryMapper<TKey, TValue>(Func<TKey, TValue>? mapper = null)
    : Dictionary<TKey, TValue>
    where TKey : notnull
{
    public new TValue this[TKey key]
    {
        get =>
            TryGetValue(key, out var value) ? value
            : mapper is null ? default!
            : mapper(key);
        set => base[key] = value;
    }
}

/// <summary>Reading a missing key asks the mapper and keeps its answer.</summary>
public class CachedMapper<TKey, TValue>(Func<TKey, TValue>? mapper = null)
    : Dictionary<TKey, TValue>
    where TKey : notnull
{
    public new TValue this[TKey key]
    {
        get =>
            TryGetValue(key, out var value)
                ? value
                : base[key] = mapper is null ? default! : mapper(key);
        set => base[key] = value;
    }
}

public class AutoDictionary<TKey, TValue>(Func<TKey, TValue>? factory = null)
    : CachedMapper<TKey, TValue>(factory ?? (static _ => new()))
    where TKey : notnull
    where TValue : new();

/// <summary>A list for every key.</summary>
public sealed class Index<TKey, TValue> : AutoDictionary<TKey, List<TValue>>
    where TKey : notnull;
