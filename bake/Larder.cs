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
            if (now - File.GetLastAccessTimeUtc(file) > day)
                Files.Try(() => File.SetLastAccessTimeUtc(file, now));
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
        foreach (string folder in Directory.GetDirectories(cache, "??"))
        foreach (string file in Directory.GetFiles(folder))
            if (
                KeyOf(file) is { } key
                && LastUse(file) < limit
                && LastUse(Baked.File(key, cache)) < limit
            )
                Files.Try(() => File.Delete(file));
    }

    /// <summary>The key of a baked file and of what lies beside it, such as its seal, which the game never reads. Null for anything else.</summary>
    static string? KeyOf(string file) =>
        Path.GetFileName(file) is { Length: >= Baked.KeyLength } name
        && name[..Baked.KeyLength] is var key
        && key.All(char.IsAsciiHexDigitLower)
            ? key
            : null;

    static DateTime LastUse(string file) =>
        new(Math.Max(File.GetLastAccessTimeUtc(file).Ticks, File.GetLastWriteTimeUtc(file).Ticks));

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
