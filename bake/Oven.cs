using System.Collections.Concurrent;
using System.Runtime.ExceptionServices;
using System.Security.Cryptography;
using System.Text;

namespace Bake;

/// <summary>All files that the bakers make of one content folder. Each is made when it is first asked for, unless the cache has it.</summary>
public sealed class Oven
{
    /// <summary>Where a job's file lies, if it has one, and why it is not the real thing.</summary>
    sealed record Result(string? Key, bool Sound, Exception? Fault = null);

    readonly Content content;
    readonly string cache;
    readonly Lazy<OrderedDictionary<string, (Job Job, string Code)>> jobs;
    readonly ConcurrentDictionary<string, string> keys = [];
    readonly ConcurrentDictionary<string, Lazy<Result>> results = [];
    readonly ConcurrentDictionary<string, bool> whole = [];
    readonly Lazy<Baked> last;
    int made;

    internal Oven(Content content, string cache, IEnumerable<Baker> bakers)
    {
        this.content = content;
        this.cache = cache;
        jobs = new(() => List(bakers));
        last = new(() => new(content.Root));
    }

    public IEnumerable<string> Paths => jobs.Value.Keys;

    /// <summary>How many files were new to the cache, stand-ins aside.</summary>
    public int Made => made;

    /// <summary>The cache has it as it was made: a damaged file counts as missing.</summary>
    public bool Has(string path) => whole.GetOrAdd(Key(path), key => Seal.Holds(Place(key)));

    /// <summary>The file or its stand-in. Throws the job's fault when there is neither.</summary>
    public byte[] Read(string path)
    {
        var result = Bake(path);
        if (result.Key is null)
            ExceptionDispatchInfo.Throw(result.Fault!);
        return File.ReadAllBytes(Place(result.Key));
    }

    /// <summary>Bakes on all cores, and first what others are made of.</summary>
    /// <param name="done">Called after each of them, from any thread.</param>
    public void Bake(IEnumerable<string> paths, Action? done = null)
    {
        // A job that waits for another holds a thread, which that other's own loops would miss.
        ThreadPool.SetMinThreads(2 * Environment.ProcessorCount, 1);
        Parallel.ForEach(
            Partitioner.Create(paths.OrderBy(Depth), EnumerablePartitionerOptions.NoBuffering),
            new() { MaxDegreeOfParallelism = Environment.ProcessorCount },
            path =>
            {
                Bake(path);
                done?.Invoke();
            }
        );
    }

    /// <summary>Path and key of every file that there is.</summary>
    public IEnumerable<(string Path, string Key)> Index()
    {
        foreach (string path in Paths)
            if (results.TryGetValue(path, out var result))
            {
                if (result.Value.Key is { } key)
                    yield return (path, key);
            }
            else if (Has(path))
                yield return (path, Key(path));
    }

    OrderedDictionary<string, (Job, string)> List(IEnumerable<Baker> bakers)
    {
        var all = new OrderedDictionary<string, (Job, string)>();
        foreach (var (job, code) in bakers.AsParallel().AsOrdered().SelectMany(JobsOf))
            if (!all.TryAdd(job.Path, (job, code)))
                content.Report(job.Path, "two recipes make it");
        return all;
    }

    /// <summary>There are none when a text that they all need cannot be read.</summary>
    List<(Job, string)> JobsOf(Baker baker)
    {
        string code = BakerCode.Key(baker, cache);
        try
        {
            return [.. baker.Jobs(content).Select(job => (job, code))];
        }
        catch (Fault fault)
        {
            content.Report(fault.Place, fault.Message);
            return [];
        }
    }

    string[] Uses(string path) => jobs.Value.TryGetValue(path, out var entry) ? entry.Job.Uses : [];

    int Depth(string path) => Uses(path).Select(used => Depth(used) + 1).DefaultIfEmpty().Max();

    internal string Key(string path) =>
        keys.GetOrAdd(
            path,
            _ =>
                jobs.Value.TryGetValue(path, out var entry)
                    ? Baked.Key([entry.Code, path, .. entry.Job.Inputs, .. Uses(path).Select(Key)])
                    : Baked.Key(path)
        );

    string Place(string key) => Baked.File(key, cache);

    Result Bake(string path) => results.GetOrAdd(path, _ => new(() => Make(path))).Value;

    Result Make(string path)
    {
        if (!jobs.Value.TryGetValue(path, out var entry))
            return new(null, false, new FileNotFoundException($"nothing is baked as '{path}'"));
        if (Has(path))
            return new(Key(path), true);
        var job = entry.Job;
        bool isOfSound = job.Uses.All(used => Bake(used).Sound);
        var result = Try(path, job.Make, isOfSound);
        if (!result.Sound && job.KeepsLast)
        {
            string? key = LastSound(path);
            if (isOfSound) // else the same was told of what it is made of
                Console.Error.WriteLine(
                    key is null
                        ? $"{path}: what is faulty is missing in the game, as there is no earlier one without a fault"
                        : $"{path}: the last one without a fault stays in the game"
                );
            if (key is not null)
                return new(key, false);
        }
        return result.Key is null && job.StandIn is { } standIn
            ? Try(path, standIn, sound: false)
            : result;
    }

    string? LastSound(string path)
    {
        if (
            last.Value.KeyOf(path) is not { } key
            || !Seal.Holds(Place(key))
            || key == KeyOf(File.ReadAllBytes(Place(key)))
        )
            return null;
        Larder.MarkUsed(cache, new[] { key }.AsParallel());
        return key;
    }

    /// <summary>What is not sound lies under the hash of its bytes.</summary>
    static string KeyOf(byte[] bytes) => Baked.Key(Convert.ToHexString(SHA256.HashData(bytes)));

    /// <summary>
    /// What was made despite a fault (a stand-in, or something made of one) is kept under the hash of its bytes, not of its inputs. So every
    /// bake makes it anew, and tells the fault until that is mended.
    /// </summary>
    Result Try(string path, Func<byte[]> make, bool sound)
    {
        try
        {
            var (bytes, hasNoFaults) = content.Watch(make);
            sound &= hasNoFaults; // tables tell their faults and go on
            string key = sound ? Key(path) : KeyOf(bytes);
            Write(Place(key), bytes);
            Write(Seal.Beside(Place(key)), Encoding.UTF8.GetBytes(Seal.Of(bytes)));
            whole[key] = true;
            if (sound)
                Interlocked.Increment(ref made);
            return new(key, sound);
        }
        catch (Exception fault) when (fault is not DiskRefusal)
        {
            content.Report((fault as Fault)?.Place ?? path, fault.Message);
            return new(null, false, fault);
        }
    }

    /// <summary>Other checkouts may read or write the same file meanwhile. Throws a <see cref="DiskRefusal"/>, and leaves no part of it.</summary>
    internal static void Write(string path, byte[] bytes)
    {
        string beside = $"{path}.{Environment.ProcessId}.{Environment.CurrentManagedThreadId}";
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            using (var file = File.Create(beside))
            {
                file.Write(bytes);
                Files.Sync(file);
            }
            File.Move(beside, path, true);
        }
        catch (Exception fault) when (Files.IsOfDisk(fault))
        {
            Files.Try(() => File.Delete(beside));
            throw new DiskRefusal(fault);
        }
    }
}
