using System.Reflection.Metadata;
using System.Runtime.CompilerServices;
using System.Security.Cryptography;

namespace Bake;

/// <summary>
/// The source code that this program was built from. What lies on the disk may be newer: somebody edits it while a bake runs, and files that
/// the older code makes must not pass for those of the newer one.
/// </summary>
static class Sources
{
    static readonly string[] assemblies = ["Bake", "Core", "Base", "Engine"];

    /// <summary>The checksum of each source file as the compiler read it, by the file's path in the checkout.</summary>
    static readonly Lazy<SortedDictionary<string, byte[]>> built = new(Read);

    /// <summary>The texts of a file or of all in a folder. In place of one that was changed since then stands its old checksum.</summary>
    public static IEnumerable<string> Of(string code)
    {
        var files = built.Value.Where(file => IsBelow(file.Key, code)).ToList();
        return files.Count > 0
            ? files.Select(file => Text(Path.Combine(Files.Root, file.Key), file.Value))
            : throw new FileNotFoundException($"no source code '{code}'");
    }

    static bool IsBelow(string file, string code) =>
        file.StartsWith(code, StringComparison.Ordinal)
        && (file.Length == code.Length || file[code.Length] == '/');

    internal static string Text(string path, byte[] checksum)
    {
        byte[] now = File.Exists(path) ? File.ReadAllBytes(path) : [];
        return SHA256.HashData(now).AsSpan().SequenceEqual(checksum)
            ? new StreamReader(new MemoryStream(now)).ReadToEnd()
            : Convert.ToHexString(checksum);
    }

    static SortedDictionary<string, byte[]> Read()
    {
        string root = BuiltIn();
        var files = new SortedDictionary<string, byte[]>(StringComparer.Ordinal);
        foreach (string name in assemblies)
        {
            using var symbols = MetadataReaderProvider.FromPortablePdbStream(
                File.OpenRead(Path.Combine(AppContext.BaseDirectory, name + ".pdb"))
            );
            var reader = symbols.GetMetadataReader();
            foreach (var document in reader.Documents.Select(reader.GetDocument))
                if (Path.GetRelativePath(root, reader.GetString(document.Name)) is var file)
                    files[file.Replace('\\', '/')] = reader.GetBlobBytes(document.Hash);
        }
        return files;
    }

    /// <summary>The checkout at that time: it may have been moved since.</summary>
    static string BuiltIn([CallerFilePath] string here = "") =>
        Path.GetDirectoryName(Path.GetDirectoryName(here))!;
}
