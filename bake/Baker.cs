using System.Collections.Concurrent;
using System.Runtime.CompilerServices;

namespace Bake;

/// <summary>
/// One file that the game loads. <paramref name="Path"/> is what the game asks for, <paramref name="Inputs"/> the texts it is made from:
/// the same inputs, the same bytes.
/// </summary>
public sealed record Job(string Path, string[] Inputs, Func<byte[]> Make)
{
    /// <summary>The baked files that <see cref="Make"/> reads from the <see cref="Oven"/>. It is made anew whenever one of them is.</summary>
    public string[] Uses { get; init; } = [];

    /// <summary>What the game gets instead when the recipe has a fault.</summary>
    public Func<byte[]>? StandIn { get; init; }

    /// <summary>While there are faults, the game goes on with what the last bake without any has made.</summary>
    public bool KeepsLast { get; init; }
}

/// <summary>Turns one kind of content into jobs. All bakers of this assembly are found by themselves.</summary>
public abstract class Baker
{
    public abstract IEnumerable<Job> Jobs(Content content);
}

/// <summary>The checkout's content folder, what is baked of it, and where faults in it are reported.</summary>
public sealed class Content
{
    readonly Lock gate = new();
    readonly HashSet<string> reported = [];
    readonly ConcurrentDictionary<string, string> texts = [];
    readonly DateTime opened = DateTime.UtcNow;
    readonly AsyncLocal<StrongBox<bool>?> hasFaults = new();

    public Content(string root, string? cache = null, Baker[]? bakers = null)
    {
        Root = root;
        Oven = new(this, cache ?? Baked.Cache, bakers ?? Program.Found<Baker>());
    }

    public string Root { get; }
    public Oven Oven { get; }
    public int Faults => reported.Count;
    internal IEnumerable<string> Reports => reported;

    public string Path(string relative) => System.IO.Path.Combine(Root, "content", relative);

    /// <summary>Somebody works on it: what was read may be out of date.</summary>
    public bool IsBeingEdited =>
        new DirectoryInfo(Path(""))
            .EnumerateFileSystemInfos("*", SearchOption.AllDirectories)
            .Any(entry => entry.LastWriteTimeUtc > opened);

    /// <summary>Reads a text once, so that what is made of it lies under its own key even when somebody saves another meanwhile.</summary>
    public string Text(string relative) =>
        texts.GetOrAdd(relative, _ => File.ReadAllText(Path(relative)));

    /// <summary>Paths relative to content/, sorted, with forward slashes.</summary>
    public IEnumerable<string> Files(string folder, string pattern = "*") =>
        Directory.Exists(Path(folder))
            ? Directory
                .GetFiles(Path(folder), pattern, SearchOption.AllDirectories)
                .Select(f => System.IO.Path.GetRelativePath(Path(""), f).Replace('\\', '/'))
                .Order(StringComparer.Ordinal)
            : [];

    /// <summary>Reads every text of a folder. One with a fault is reported, and <paramref name="plain"/> is read in its place.</summary>
    public IEnumerable<T> Read<T>(string folder, Func<string, string, T> read, string plain)
        where T : class
    {
        T? Try(string file, string text)
        {
            try
            {
                return read(file, text);
            }
            catch (Fault fault)
            {
                Report(fault.Place, fault.Message);
                return null;
            }
        }
        return Files(folder, "*.txt")
            .Select(file => Try(file, Text(file)) ?? Try(file, plain))
            .OfType<T>();
    }

    /// <summary>Makes something, and tells whether that went without a fault. Other jobs may report theirs meanwhile, or the same one.</summary>
    internal (T Made, bool IsSound) Watch<T>(Func<T> make)
    {
        var outer = hasFaults.Value;
        var own = hasFaults.Value = new();
        try
        {
            return (make(), !own.Value);
        }
        finally
        {
            hasFaults.Value = outer;
        }
    }

    /// <summary>"figures/anna.txt:12: no colour 'reed'". The rest is baked all the same.</summary>
    public void Report(string place, string fault)
    {
        hasFaults.Value?.Value = true;
        lock (gate)
            if (reported.Add($"{place}: {fault}"))
                Console.Error.WriteLine($"{place}: {fault}");
    }
}
