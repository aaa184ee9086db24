namespace Engine;

/// <summary>
/// Developers and tours run these commands by name, and features add their own. A command answers null when it worked, or what is wrong.
/// </summary>
public static class DeveloperCommands
{
    static readonly Dictionary<string, Func<string[], string?>> all = new(
        StringComparer.OrdinalIgnoreCase
    );

    static readonly Dictionary<string, string[]> awaited = [];

    public static IEnumerable<string> Names => all.Keys.Order();

    public static bool Has(string name) => all.ContainsKey(name);

    /// <summary>Runs a command as soon as somebody adds it.</summary>
    public static void Await(string name, string[] words) => awaited[name] = words;

    public static void Add(string name, Func<string[], string?> run)
    {
        all[name] = run;
        if (awaited.Remove(name, out string[]? words) && Run(name, words) is { } fault)
            Log.Error(fault);
    }

    public static void Add(string name, Action<string[]> run) =>
        Add(
            name,
            words =>
            {
                run(words);
                return null;
            }
        );

    public static string? Run(string name, params string[] words)
    {
        if (!all.TryGetValue(name, out var run))
            return $"no command '{name}'; there are {string.Join(", ", Names)}";
        try
        {
            return run(words);
        }
        catch (Exception fault)
            when (fault
                    is FormatException
                        or IndexOutOfRangeException
                        or ArgumentException
                        or OverflowException
            )
        {
            return $"{name}: {fault.Message}";
        }
    }
}

/// <summary>What a tour may look at by name, such as a stored record's field. Null when there is nothing of that kind.</summary>
public static class Inspect
{
    /// <summary>Record and path to text: set by the game.</summary>
    public static Func<string, string, string?> State { get; set; } = static (_, _) => null;

    /// <summary>Each tells what the game finds wrong with itself, or null.</summary>
    public static Dictionary<string, Func<string?>> Faults { get; } = [];
}
