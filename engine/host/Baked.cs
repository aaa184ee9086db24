using System.Collections.Concurrent;
using System.Security.Cryptography;
using System.Text;

namespace Engine;

/// <summary>
/// What the bake made of content/: an index of paths in the checkout, and the files themselves in a cache that all checkouts share,
/// each under the hash of what it was made from and with a <see cref="Seal"/>.
/// </summary>
public sealed class Baked
{
    const string CacheLine = "cache ";

    static readonly string? chosenCache = Environment.GetEnvironmentVariable("HEMLINE_CACHE")
        is { Length: > 0 } chosen
        ? chosen
        : null;

    readonly Dictionary<string, string> keys = new(StringComparer.Ordinal);

    /// <summary>Whether a file is as it was baked. Each is looked at once, when it is first needed.</summary>
    readonly ConcurrentDictionary<string, bool> whole = new(StringComparer.Ordinal);
    readonly string root;
    readonly string? cache = chosenCache;
    readonly bool isIndexWhole;

    public Baked(string root)
    {
        this.root = root;
        if (!System.IO.File.Exists(IndexFile(root)))
            return;
        string index = System.IO.File.ReadAllText(IndexFile(root));
        isIndexWhole = Seal.Fits(index) == true;
        foreach (string line in index.Split('\n'))
            if (line.Split('\t') is [var path, { Length: > 2 } key])
                keys[path] = key;
            else if (line.StartsWith(CacheLine, StringComparison.Ordinal))
                cache ??= line[CacheLine.Length..];
    }

    /// <summary>Where a bake puts its files. The game looks where its index says.</summary>
    public static string Cache => field ??= chosenCache ?? UsualCache();

    /// <summary>Among the user's other caches: clearing those costs nothing but the time of a bake.</summary>
    static string UsualCache()
    {
        const string name = "hemline";
        string caches = Environment.GetEnvironmentVariable("XDG_CACHE_HOME")
            is { Length: > 0 } chosen
            ? chosen
            : System.IO.Path.Combine(
                Environment.GetFolderPath(Environment.SpecialFolder.UserProfile),
                ".cache"
            );
        try
        {
            return Directory.CreateDirectory(System.IO.Path.Combine(caches, name)).FullName;
        }
        catch (Exception fault) when (Files.IsOfDisk(fault))
        {
            return System.IO.Path.Combine(System.IO.Path.GetTempPath(), name + "-cache");
        }
    }

    public static string IndexFile(string root) =>
        System.IO.Path.Combine(root, ".baked", "index.txt");

    /// <summary>./play bakes no more while this file is newer than the content and the baked files.</summary>
    public static string Stamp(string root) => System.IO.Path.Combine(root, ".baked", "cache.txt");

    public static string IndexText(IEnumerable<(string Path, string Key)> files) =>
        Seal.Above(
            $"{CacheLine}{System.IO.Path.GetFullPath(Cache)}\n"
                + string.Concat(files.Select(static file => $"{file.Path}\t{file.Key}\n"))
        );

    /// <summary>The first of these files that is not as it was baked, or the index itself; null when all are.</summary>
    public string? FirstDamaged(Func<string, bool> among) =>
        isIndexWhole ? Paths.Where(among).FirstOrDefault(path => !IsWhole(path)) : IndexFile(root);

    /// <summary>The next ./play checks every file, and makes the damaged ones again.</summary>
    public void AskForBake() => Files.Try(() => System.IO.File.Delete(Stamp(root)));

    public IEnumerable<string> Paths => keys.Keys;

    public string? KeyOf(string path) => keys.GetValueOrDefault(path);

    /// <summary>Where a cached file lies, whether it exists or not.</summary>
    public static string File(string key, string? cache = null) =>
        System.IO.Path.Combine(cache ?? Cache, key[..2], key);

    public const int KeyLength = 40;

    public static string Key(params ReadOnlySpan<string> parts)
    {
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        foreach (string part in parts)
        {
            hash.AppendData(Encoding.UTF8.GetBytes(part));
            hash.AppendData([0]);
        }
        return Convert.ToHexStringLower(hash.GetHashAndReset())[..KeyLength];
    }

    public bool Has(string path) => Find(path) is not null;

    /// <summary>The baked file's bytes, or null.</summary>
    public byte[]? Load(string path) =>
        Find(path) is { } file ? System.IO.File.ReadAllBytes(file) : null;

    /// <summary>
    /// Where the baked file lies, or null. A damaged one may still be of use: whoever reads it sees how far.
    /// </summary>
    public string? Find(string path)
    {
        if (!keys.TryGetValue(path, out string? key))
            return null;
        IsWhole(path);
        string file = File(key, cache);
        return System.IO.File.Exists(file) ? file : null;
    }

    bool IsWhole(string path) =>
        whole.GetOrAdd(
            path,
            _ =>
            {
                if (Seal.Holds(File(keys[path], cache)))
                    return true;
                Log.Error($"{path} is damaged or missing: the next ./play bakes it anew");
                AskForBake();
                return false;
            }
        );
}
