namespace Hemline.Spare;

/// <summary>
/// Makes missing values and keeps a limited number. When it is full, the value goes that was asked for most rarely in its time,
/// unless somebody retains it.
/// </summary>
public abstract class Cache<TKey, TValue>
    where TKey : notnull
{
    protected sealed class CacheEntry(TValue value)
    {
        readonly double born = Host.Current.World.Time;
        public readonly TValue Value = value;
        public int RequestCount = 1,
            Holders;

        /// <summary>Endless in the frame in which it came.</summary>
        public double RequestFrequency => RequestCount / (Host.Current.World.Time - born);
    }

    readonly IDictionary<TKey, CacheEntry> data;
    readonly Func<TKey, TValue> factory;
    readonly Action<TValue>? destroyer;

    protected Cache(
        IDictionary<TKey, CacheEntry> data,
        Func<TKey, TValue> factory,
        Action<TValue>? destroyer,
        int? maxSize
    )
    {
        this.data = data;
        this.factory = factory;
        this.destroyer = destroyer;
        MaxSize = maxSize ?? DefaultMaxSize;
    }

    public static int DefaultMaxSize { get; set; } = 20;
    public int MaxSize { get; set; }

    public bool ContainsKey(TKey key) => data.ContainsKey(key);

    /// <summary>Counts as no request.</summary>
    public bool TryGetValue(TKey key, out TValue? value)
    {
        value = data.TryGetValue(key, out var entry) ? entry.Value : default;
        return entry is not null;
    }

    public void Add(TKey key) => Entry(key, factory);

    public void Add(TKey key, TValue value) => Entry(key, _ => value);

    public TValue Get(TKey key, bool retain = true)
    {
        if (data.TryGetValue(key, out var known))
            known.RequestCount++;
        var entry = Entry(key, factory);
        if (retain)
            entry.Holders++;
        return entry.Value;
    }

    public void Release(TKey key)
    {
        if (data.TryGetValue(key, out var entry))
            entry.Holders--;
    }

    /// <summary>Releases this very object under all keys that have it.</summary>
    public void Release(TValue value)
    {
        foreach (var entry in data.Values.Where(e => ReferenceEquals(e.Value, value)))
            entry.Holders--;
    }

    CacheEntry Entry(TKey key, Func<TKey, TValue> make)
    {
        if (data.TryGetValue(key, out var known))
            return known;
        if (data.Count >= MaxSize)
            CollectGarbage();
        return data[key] = new(make(key));
    }

    void CollectGarbage()
    {
        var free = data.Where(static e =>
                e.Value.Holders == 0 && double.IsFinite(e.Value.RequestFrequency)
            )
            .ToList();
        if (free.Count == 0)
            return;
        var (key, entry) = free.MinBy(static e => e.Value.RequestFrequency);
        if (entry.Value is not null)
            destroyer?.Invoke(entry.Value);
        data.Remove(key);
    }
}

public sealed class MapCache<TKey, TValue>(
    Func<TKey, TValue> factory,
    Action<TValue>? destroyer = null,
    int? maxSize = null
) : Cache<TKey, TValue>(new Dictionary<TKey, CacheEntry>(), factory, destroyer, maxSize)
    where TKey : notnull;

/// <summary>Of values that are equally rare, the one with the smallest key goes.</summary>
public sealed class SortedCache<TKey, TValue>(
    Func<TKey, TValue> factory,
    Action<TValue>? destroyer = null,
    int? maxSize = null
) : Cache<TKey, TValue>(new SortedDictionary<TKey, CacheEntry>(), factory, destroyer, maxSize)
    where TKey : notnull;
