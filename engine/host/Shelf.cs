namespace Engine;

/// <summary>Keeps what was asked for lately. Older things are still found for as long as somebody else holds them.</summary>
sealed class Shelf<TKey>
    where TKey : notnull
{
    /// <summary>Long enough to leave a scene for another and come back, each time by way of an empty one.</summary>
    const int Ages = 6;

    sealed class Entry(object thing)
    {
        public readonly WeakReference Thing = new(thing);
        public object? Held = thing;
        public int Age;
    }

    readonly Dictionary<TKey, Entry> entries = [];

    public object? Find(TKey key)
    {
        if (!entries.TryGetValue(key, out var entry))
            return null;
        entry.Age = 0;
        return entry.Held ??= entry.Thing.Target;
    }

    public void Put(TKey key, object thing) => entries[key] = new(thing);

    public void Age()
    {
        foreach (var entry in entries.Values)
            if (++entry.Age >= Ages)
                entry.Held = null;
        Remove(key => !entries[key].Thing.IsAlive);
    }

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
