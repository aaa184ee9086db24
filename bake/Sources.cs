using System.Reflection.Metadata;
using System.Runtime.CompilerServices;

namespace Bake;

/// <summary>
/// The checksums of the source code that this program was built from. What lies on the disk may be newer: somebody edits it while a bake runs,
/// and files that the older code makes must not pass for those of the newer one.
/// </summary>
static class Sources
{
    static readonly string[] assemblies = ["Bake", "Core", "Base", "Engine"];

    /// <summary>By the file's path in the checkout.</summary>
    static readonly Lazy<SortedDictionary<string, string>> built = new(Read);

    /// <summary>Of a file, or of all in a folder.</summary>
    public static IEnumerable<string> Of(string code)
    {
        string[] sums = [.. built.Value.Where(f => IsBelow(f.Key, code)).Select(f => f.Value)];
        return sums.Length > 0 ? sums : throw new FileNotFoundException($"no source code '{code}'");
    }

    static bool IsBelow(string file, string code) =>
        file.StartsWith(code, StringComparison.Ordinal)
        && (file.Length == code.Length || file[code.Length] == '/');

    static SortedDictionary<string, string> Read()
    {
        string root = BuiltIn();
        var files = new SortedDictionary<string, string>(StringComparer.Ordinal);
        foreach (string name in assemblies)
        {
            using var symbols = MetadataReaderProvider.FromPortablePdbStream(
                File.OpenRead(Path.Combine(AppContext.BaseDirectory, name + ".pdb"))
            );
            var reader = symbols.GetMetadataReader();
            foreach (var document in reader.Documents.Select(reader.GetDocument))
                if (Path.GetRelativePath(root, reader.GetString(document.Name)) is var file)
                    files[file.Replace('\\', '/')] = Convert.ToHexString(
                        reader.GetBlobBytes(document.Hash)
                    );
        }
        return files;
    }

    /// <summary>The checkout at that time: it may have been moved since.</summary>
    static string BuiltIn([CallerFilePath] string here = "") =>
        Path.GetDirectoryName(Path.GetDirectoryName(here))!;
}
