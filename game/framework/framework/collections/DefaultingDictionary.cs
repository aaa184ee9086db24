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
}
