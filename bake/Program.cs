using System.Collections.Concurrent;
using System.Diagnostics;

namespace Bake;

/// <summary>
/// Makes everything that is missing in the cache, on all cores, and writes the index that the game reads.
/// "NAME…" bakes only paths that begin so.
/// </summary>
static class Program
{
    const int ManyFiles = 200;

    static int Main(string[] args)
    {
        var root = Root();
        if (args.Length > 0 && Command.Find(args[0]) is { } command)
            return command.Run(new Content(root), args[1..]);

        var watch = Stopwatch.StartNew();
        var content = new Content(root);
        var jobs = new List<(Job Job, string Key)>();
        foreach (var baker in Found<Baker>())
        {
            var code = string.Join('\n', baker.Code.SelectMany(f => Sources(root, f)));
            foreach (var job in baker.Jobs(content))
                jobs.Add((job, Baked.Key([code, job.Path, .. job.Inputs])));
        }
        var wanted = jobs.Where(j => args.Length == 0 || args.Any(j.Job.Path.StartsWith)).ToList();
        var missing = wanted.Where(j => !File.Exists(Baked.File(j.Key))).ToList();
        if (missing.Count > ManyFiles)
            Console.WriteLine($"baking {missing.Count} files: up to a minute, and only this once");
        var made = 0;
        Parallel.ForEach(
            Partitioner.Create(missing, EnumerablePartitionerOptions.NoBuffering),
            entry =>
            {
                var (job, key) = entry;
                if (Try(content, job.Path, key, job.Make))
                    Interlocked.Increment(ref made);
                else if (job.StandIn is { } standIn)
                    Try(content, job.Path, StandIn(key), standIn);
            }
        );
        WriteIndex(root, jobs);
        if (args.Length == 0 && content.Faults == 0) // ./play bakes no more while this is newer than the content
            File.WriteAllText(Path.Combine(root, ".baked", "cache.txt"), Baked.Cache);
        Console.WriteLine(
            $"baked {made} of {wanted.Count} in {watch.Elapsed.TotalSeconds:F1} s{(content.Faults > 0 ? $", {content.Faults} faults" : "")}"
        );
        return content.Faults > 0 ? 1 : 0;
    }

    static bool Try(Content content, string path, string key, Func<byte[]> make)
    {
        try
        {
            Write(Baked.File(key), make());
            return true;
        }
        catch (Exception fault)
        {
            content.Report((fault as Fault)?.Place ?? path, fault.Message);
            return false;
        }
    }

    /// <summary>A stand-in has a key of its own, so every bake tells the fault until it is mended.</summary>
    static string StandIn(string key) => Baked.Key(key, "stand-in");

    internal static IEnumerable<T> Found<T>() =>
        typeof(Program)
            .Assembly.GetTypes()
            .Where(t => t.IsSubclassOf(typeof(T)) && !t.IsAbstract)
            .OrderBy(t => t.Name)
            .Select(t => (T)Activator.CreateInstance(t)!);

    /// <summary>The checkout that this program was built in.</summary>
    static string Root()
    {
        var folder = AppContext.BaseDirectory;
        while (!File.Exists(Path.Combine(folder, "Hemline.slnx")))
            folder =
                Path.GetDirectoryName(folder)
                ?? throw new DirectoryNotFoundException(
                    "no checkout above " + AppContext.BaseDirectory
                );
        return folder;
    }

    static IEnumerable<string> Sources(string root, string folder) =>
        Directory
            .GetFiles(Path.Combine(root, folder), "*.cs", SearchOption.AllDirectories)
            .Where(f => !f.Contains("/obj/"))
            .Order(StringComparer.Ordinal)
            .Select(File.ReadAllText);

    static void WriteIndex(string root, List<(Job Job, string Key)> jobs) =>
        Write(
            Path.Combine(root, ".baked", "index.txt"),
            System.Text.Encoding.UTF8.GetBytes(
                string.Concat(
                    jobs.Select(j =>
                            (j.Job, Key: File.Exists(Baked.File(j.Key)) ? j.Key : StandIn(j.Key))
                        )
                        .Where(j => File.Exists(Baked.File(j.Key)))
                        .Select(j => $"{j.Job.Path}\t{j.Key}\n")
                )
            )
        );

    static void Write(string path, byte[] bytes)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        var beside = $"{path}.{Environment.ProcessId}.{Environment.CurrentManagedThreadId}";
        File.WriteAllBytes(beside, bytes);
        File.Move(beside, path, true);
    }
}
