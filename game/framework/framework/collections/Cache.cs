/*
 * Get looks a key up, or makes its value with the factory, and counts each request. A retained
 * value gains a holder, and Release takes one away again. Only values without holders can be
 * removed, so a Get that retains needs its own Release.
 */
namespace Hemline;

/// <summary>
/// Makes missing values and keeps a limited number. When it is full, the value goes that was asked for most rarely in its time,
/// unless somebody retains it.
/// </summary>
public sealed class Cache<TKey, TValue>(
    Func<TKey, TValue> factory,
    Action<TValue>? destroyer = null,
    int maxSize = 20
)
    where TKey : notnull
{
    sealed class Entry(TValue value, double born)
    {
        public readonly TValue Value = value;
        public int Requests = 1,
            Holders;

        /// <summary>
        /// Requests per unit of world time since the entry was made: 6 requests over 3 give 2. With
        /// no time passed it is infinite.
        /// </summary>
        public double Frequency(double now) => Requests / (now - born);
    }

    readonly Dictionary<TKey, Entry> data = [];

    static double Now => Host.Current.World.Time;

    public int Count => data.Count;

    public bool ContainsKey(TKey key) => data.ContainsKey(key);

    public TValue Get(TKey key, bool retain = true)
    {
        if (data.TryGetValue(key, out var entry))
            entry.Requests++;
        else
        {
            // At most one value leaves here. If none is free, the new one is stored anyway and the
            // count exceeds maxSize.
            if (data.Count >= maxSize)
                CollectGarbage();
            data[key] = entry = new(factory(key), Now);
        }
        if (retain)
            entry.Holders++;
        return entry.Value;
    }

    public void Release(TKey key)
    {
        if (data.TryGetValue(key, out var entry) && entry.Holders > 0)
            entry.Holders--;
    }

    void CollectGarbage()
    {
        double now = Now;
        // Entries made at this same moment have an infinite frequency and are passed over.
        var free = data.Where(e => e.Value.Holders == 0 && double.IsFinite(e.Value.Frequency(now)))
            .ToList();
        if (free.Count == 0)
            return;
        var (key, entry) = free.MinBy(e => e.Value.Frequency(now));
        data.Remove(key);
        destroyer?.Invoke(entry.Value);
    }
}
