using System.Security.Cryptography;
using System.Text;

namespace Engine;

/// <summary>
/// What the bake made of content/: an index of paths in the checkout, and the files themselves in a cache that all checkouts share,
/// each under the hash of what it was made from.
/// </summary>
public sealed class Baked
{
    readonly Dictionary<string, string> keys = new(StringComparer.Ordinal);

    public Baked(string root)
    {
        var index = System.IO.Path.Combine(root, ".baked", "index.txt");
        if (!System.IO.File.Exists(index))
            return;
        foreach (var line in System.IO.File.ReadLines(index))
            if (line.Split('\t') is [var path, var key])
                keys[path] = key;
    }

    public static string Cache { get; } =
        Environment.GetEnvironmentVariable("HEMLINE_CACHE")
        ?? System.IO.Path.Combine(
            Environment.GetFolderPath(
                Environment.SpecialFolder.LocalApplicationData,
                Environment.SpecialFolderOption.Create
            )
                is { Length: > 0 } home
                ? home
                : System.IO.Path.GetTempPath(),
            "hemline-cache"
        );

    public IEnumerable<string> Paths => keys.Keys;

    /// <summary>Where a cached file lies, whether it exists or not.</summary>
    public static string File(string key, string? cache = null) =>
        System.IO.Path.Combine(cache ?? Cache, key[..2], key);

    public static string Key(params ReadOnlySpan<string> parts)
    {
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        foreach (var part in parts)
        {
            hash.AppendData(Encoding.UTF8.GetBytes(part));
            hash.AppendData([0]);
        }
        return Convert.ToHexStringLower(hash.GetHashAndReset())[..40];
    }

    public bool Has(string path) => Find(path) is not null;

    /// <summary>The baked file's bytes, or null.</summary>
    public byte[]? Load(string path) =>
        Find(path) is { } file ? System.IO.File.ReadAllBytes(file) : null;

    public string? Find(string path) =>
        keys.TryGetValue(path, out var key) && File(key) is var file && System.IO.File.Exists(file)
            ? file
            : null;
}
