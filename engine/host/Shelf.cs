namespace Engine;

/// <summary>Keeps what was asked for until it is told to let go. After that, things are found for as long as somebody else holds them.</summary>
sealed class Shelf<TKey>
    where TKey : notnull
{
    sealed class Entry(object thing)
    {
        public readonly WeakReference Thing = new(thing);
        public object? Held = thing;
    }

    readonly Dictionary<TKey, Entry> entries = [];

    public object? Find(TKey key) =>
        entries.TryGetValue(key, out var entry) ? entry.Held ??= entry.Thing.Target : null;

    public void Put(TKey key, object thing) => entries[key] = new(thing);

    /// <summary>Forgets the keys of things that are gone.</summary>
    public void Tidy() => Remove(key => !entries[key].Thing.IsAlive);

    /// <summary>From now on a thing stays only while somebody else holds it, or once it is asked for again.</summary>
    public void LetGo()
    {
        foreach (var entry in entries.Values)
            entry.Held = null;
    }

    public void Remove(Func<TKey, bool> which)
    {
        foreach (var key in entries.Keys)
            if (which(key))
                entries.Remove(key);
    }
}
