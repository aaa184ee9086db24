/*
 * Runs a command if the first argument names one, and otherwise takes all arguments as beginnings
 * of paths to bake. A bake marks its cache files as used, makes what is missing, writes the index,
 * and only then clears the cache. Faults in the content are gathered on the way and turn the exit
 * code to 1, while a refusing disk ends the run at once.
 */
using System.Diagnostics;
using System.Text;

namespace Bake;

/// <summary>
/// Makes everything that is missing in the cache, on all cores, and writes the index that the game reads.
/// "NAME…" bakes only paths that begin so.
/// </summary>
static class Program
{
    const int ManyFiles = 400;

    static int Main(string[] args)
    {
        try
        {
            return Run(args);
        }
        catch (Exception fault) when (DiskRefusal.In(fault) is { } refusal)
        {
            Console.Error.WriteLine($"the disk refuses a file: {refusal.Message}");
            return 1;
        }
    }

    static int Run(string[] args)
    {
        var content = new Content(Files.Root);
        if (args.Length > 0 && Command.Find(args[0]) is { } command)
            return Run(command, content, args[1..]);

        var watch = Stopwatch.StartNew();
        var oven = content.Oven;
        var wanted = oven.Paths.Where(p => args.Length == 0 || args.Any(p.StartsWith)).ToList();
        if (wanted.Count == 0)
            return Refuse(args);
        // Marks all paths, not only the wanted ones, or a bake of a few names would let the others
        // grow old for Tidy.
        Larder.MarkUsed(Baked.Cache, oven.Paths.AsParallel().Select(oven.Key));
        var missing = wanted.AsParallel().AsOrdered().Where(path => !oven.Has(path)).ToList();
        var counter = missing.Count > ManyFiles ? new Counter(missing.Count) : null;
        oven.Bake(missing, counter is null ? null : counter.Add);
        // Paths that were not wanted are listed too if the cache holds them whole, so a partial
        // bake does not drop them.
        var made = oven.Index().ToList();
        string index = Baked.IndexText(made);
        Oven.Write(Baked.IndexFile(content.Root), Encoding.UTF8.GetBytes(index));
        // Comes after the index, so that a refused index leaves no new stamp.
        if (args.Length == 0 && content.Faults == 0 && !content.IsBeingEdited)
            Oven.Write(Baked.Stamp(content.Root), Encoding.UTF8.GetBytes(Baked.Cache));
        Larder.Tidy(Baked.Cache);
        Console.WriteLine(
            $"baked {oven.Made} files in {watch.Elapsed.TotalSeconds:F1} s{(content.Faults > 0 ? $", {content.Faults} faults" : "")}"
        );
        return content.Faults > 0 ? 1 : 0;
    }

    static int Run(Command command, Content content, string[] words)
    {
        // "FILE NAME" asks for at least two words; more are passed on.
        if (words.Length < command.Needs.Split(' ', StringSplitOptions.RemoveEmptyEntries).Length)
        {
            Console.Error.WriteLine($"{command.Name} needs {command.Needs}");
            return 1;
        }
        try
        {
            return command.Run(content, words);
        }
        catch (Fault fault)
        {
            content.Report(fault.Place, fault.Message);
            return 1;
        }
    }

    static int Refuse(string[] args)
    {
        var commands = Found<Command>().Select(command => command.Name).Order();
        Console.Error.WriteLine(
            $"no baked file begins with '{string.Join("' or '", args)}', and no command is called so; there are {string.Join(", ", commands)}"
        );
        return 1;
    }

    /// <summary>
    /// Types need a public constructor without parameters. Their order counts: when two bakers make
    /// the same path, the first keeps it.
    /// </summary>
    internal static IEnumerable<T> Found<T>() =>
        typeof(Program)
            .Assembly.GetTypes()
            .Where(t => t.IsSubclassOf(typeof(T)) && !t.IsAbstract)
            .OrderBy(t => t.Name)
            .Select(t => (T)Activator.CreateInstance(t)!);
}
