/*
 * Collects by reflection the component classes that a view may name. The public Learn walks the
 * loaded assemblies and the entry assembly, and the private one goes down through their references
 * before it takes an assembly's own classes. Find answers only from what has been learned, so
 * Learn has to run first.
 */
using System.Reflection;

namespace Engine.Stored;

/// <summary>Component classes by their bare names, as views write them.</summary>
sealed class Classes
{
    readonly Dictionary<string, Type> all = [];
    readonly HashSet<string> known = [];

    public IEnumerable<string> Names => all.Keys;

    public bool Find(string name, out Type type) => all.TryGetValue(name, out type!);

    /// <summary>Learns the classes of whatever is loaded, as far as it builds on the engine.</summary>
    public void Learn(Action<string> report)
    {
        foreach (var assembly in AppDomain.CurrentDomain.GetAssemblies())
            if (BuildsOnEngine(assembly))
                Learn(assembly, report);
        if (Assembly.GetEntryAssembly() is { } entry && BuildsOnEngine(entry))
            Learn(entry, report);
    }

    static bool BuildsOnEngine(Assembly assembly) =>
        assembly == typeof(Classes).Assembly
        || assembly
            .GetReferencedAssemblies()
            .Any(r => r.Name == typeof(Classes).Assembly.GetName().Name);

    void Learn(Assembly assembly, Action<string> report)
    {
        // Marked before the references are followed, so that each assembly is searched once, also
        // when Learn is called again later.
        if (!known.Add(assembly.GetName().Name!))
            return;
        // References come first: when two classes share a name, the one in the lower assembly is
        // already in the table and stays.
        foreach (var reference in assembly.GetReferencedAssemblies())
            if (
                !known.Contains(reference.Name!)
                && !IsForeign(reference.Name!)
                && Assembly.Load(reference) is { } below
                && BuildsOnEngine(below)
            )
                Learn(below, report);
        foreach (var type in assembly.GetTypes())
            if (
                type.IsSubclassOf(typeof(Component))
                && !type.IsAbstract
                && !type.IsNested
                && !type.IsGenericTypeDefinition
            )
                if (!all.TryAdd(type.Name, type))
                    report(
                        $"two classes are named '{type.Name}': {all[type.Name].FullName} and {type.FullName}; views mean the first"
                    );
    }

    /// <summary>
    /// These names are skipped before Assembly.Load, which spares loading libraries only to look at
    /// their references.
    /// </summary>
    static bool IsForeign(string name) =>
        name.StartsWith("System")
        || name.StartsWith("Microsoft")
        || name.StartsWith("Skia")
        || name.StartsWith("Silk")
        || name.StartsWith("xunit");
}
