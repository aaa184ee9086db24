namespace Bake;

/// <summary>
/// Keeps the cache from growing for ever: files that no checkout has used for a month go. A checkout that comes back later makes its own anew.
/// </summary>
static class Larder
{
    static readonly TimeSpan month = TimeSpan.FromDays(30),
        day = TimeSpan.FromDays(1);

    /// <summary>Not every disk notes when a file was read.</summary>
    public static void MarkUsed(string cache, IEnumerable<string> keys)
    {
        var now = DateTime.UtcNow;
        foreach (string file in keys.Select(key => Baked.File(key, cache)))
        foreach (string part in (ReadOnlySpan<string>)[file, Seal.Beside(file)])
            if (now - File.GetLastAccessTimeUtc(part) > day)
                Files.Try(() => File.SetLastAccessTimeUtc(part, now));
    }

    /// <summary>Another bake may be clearing the same folders.</summary>
    public static void Tidy(string cache) =>
        Files.Try(() =>
        {
            Clear(cache);
            ClearOldPlace();
        });

    /// <summary>Touches nothing but baked files, whatever else lies there.</summary>
    public static void Clear(string cache)
    {
        if (!Directory.Exists(cache))
            return;
        var limit = DateTime.UtcNow - month;
        foreach (var folder in new DirectoryInfo(cache).GetDirectories("??"))
        foreach (var file in folder.GetFiles($"{folder.Name}*"))
            if (file.LastAccessTimeUtc < limit && file.LastWriteTimeUtc < limit)
                Files.Try(file.Delete);
    }

    /// <summary>Where earlier versions had their cache: among the player's data. Other checkouts may still use it.</summary>
    static void ClearOldPlace()
    {
        string place = Path.Combine(Files.Home, "hemline-cache");
        Clear(place);
        if (Directory.Exists(place))
            foreach (string folder in Directory.GetDirectories(place).Append(place))
                if (!Directory.EnumerateFileSystemEntries(folder).Any())
                    Files.Try(() => Directory.Delete(folder));
    }
}
