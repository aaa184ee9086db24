namespace Bake;

/// <summary>
/// Keeps the cache from growing for ever: what no checkout has used for a month goes, and what was used longest ago when there is too much of it.
/// A checkout that comes back later makes its own anew.
/// </summary>
static class Larder
{
    /// <summary>In bytes: a dozen times the whole game, for whoever changes what is baked all day, in several checkouts.</summary>
    const long Room = 10_000_000_000;

    static readonly TimeSpan month = TimeSpan.FromDays(30);

    /// <summary>
    /// Not every disk notes when a file was read, and others do so once a day. A bake marks its files before it looks for them, so that another one
    /// that clears the cache meanwhile takes them last.
    /// </summary>
    public static void MarkUsed(string cache, ParallelQuery<string> keys)
    {
        var now = DateTime.UtcNow;
        keys.Select(key => Baked.File(key, cache))
            .Where(File.Exists)
            .ForAll(file => Files.Try(() => File.SetLastAccessTimeUtc(file, now)));
    }

    /// <summary>Another bake may be clearing the same folders.</summary>
    public static void Tidy(string cache) =>
        Files.Try(() =>
        {
            Clear(cache);
            ClearOldPlace();
        });

    /// <summary>Touches nothing but baked files, whatever else lies there.</summary>
    public static void Clear(string cache, long room = Room)
    {
        if (!Directory.Exists(cache))
            return;
        var limit = DateTime.UtcNow - month;
        var baked =
            from folder in new DirectoryInfo(cache).EnumerateDirectories("??")
            from file in folder.EnumerateFiles()
            let key = KeyOf(file.Name)
            where key is not null && file.Exists // another bake may be clearing the same folders
            group file by key into files
            select (
                Used: files.Max(LastUse),
                Size: files.Sum(file => file.Length),
                Files: files.ToArray()
            );
        foreach (var (used, size, files) in baked.OrderByDescending(entry => entry.Used))
        {
            room -= size;
            if (room >= 0 && used >= limit)
                continue;
            Array.ForEach(files, file => file.Refresh());
            if (files.Max(LastUse) == used) // else another bake has just found it
                Array.ForEach(files, file => Files.Try(file.Delete));
        }
    }

    /// <summary>The key of a baked file and of what lies beside it, such as its seal, which the game never reads. Null for anything else.</summary>
    static string? KeyOf(string name) =>
        name.Length >= Baked.KeyLength
        && name[..Baked.KeyLength] is var key
        && key.All(char.IsAsciiHexDigitLower)
            ? key
            : null;

    static DateTime LastUse(FileInfo file) =>
        file.LastAccessTimeUtc > file.LastWriteTimeUtc
            ? file.LastAccessTimeUtc
            : file.LastWriteTimeUtc;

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
