using System.Reflection;

namespace Hemline;

/// <summary>
/// Finds what the game's parts contribute, by base class. So a feature brings its own bindings, scenes or commands,
/// and no file lists them all.
/// </summary>
public static class Subsystems
{
    static Assembly[]? assemblies;
    static Type[]? classes;
    static ILookup<string, Type>? byName;

    /// <summary>The game's own assemblies, from its base up to the executable.</summary>
    public static IReadOnlyList<Assembly> Assemblies => assemblies ??= [.. Load()];

    /// <summary>One object of each class derived from T, in the order of their projects and names.</summary>
    public static IEnumerable<T> Make<T>() =>
        Types<T>().Select(static t => (T)Activator.CreateInstance(t, true)!);

    public static IEnumerable<Type> Types<T>() => Classes.Where(Is<T>);

    static Type[] Classes =>
        classes ??= [
            .. Assemblies.SelectMany(static a =>
                a.GetTypes()
                    .Where(static t => t is { IsAbstract: false, IsGenericType: false })
                    .OrderBy(static t => t.Name)
            ),
        ];

    static bool Is<T>(Type type) => typeof(T).IsAssignableFrom(type);

    /// <summary>Finds a class by its bare name, for a project that cannot see it. A name without a class is an error in developer runs.</summary>
    public static Type? Find<T>(string name)
    {
        byName ??= Classes.ToLookup(static t => t.Name);
        var type = byName[name].FirstOrDefault(Is<T>);
        if (type is null && Device.IsDeveloper)
            Log.Error($"no {typeof(T).Name} is named '{name}'");
        return type;
    }

    static IEnumerable<Assembly> Load()
    {
        yield return typeof(Subsystems).Assembly;
        foreach (string name in (string[])["Core", "Features", "Modes", "Online", "Hemline"])
            if (File.Exists(Path.Combine(AppContext.BaseDirectory, name + ".dll")))
                yield return Assembly.Load(name);
    }
}
