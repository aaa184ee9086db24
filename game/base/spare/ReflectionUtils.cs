namespace Hemline.Spare;

/// <summary>The game's own classes by their bare names.</summary>
public static class ReflectionUtils
{
    public static List<Type> FindTypes(string className, Type? baseClass = null) =>
        [
            .. Subsystems
                .Types<object>()
                .Where(t =>
                    t.Name == className && (baseClass is null || t.IsSubclassOf(baseClass))
                ),
        ];

    /// <summary>Null when none of that name can be made without arguments.</summary>
    public static object? Create(string className) =>
        FindTypes(className)
            .Select(static t => Make(t, []))
            .FirstOrDefault(static made => made is not null);

    internal static object? Make(Type type, object[] parameters) =>
        type.GetConstructor(Type.GetTypeArray(parameters))?.Invoke(parameters);
}

/// <summary>Makes one of the game's classes that serve an interface.</summary>
public static class ReflectiveFactory<T>
    where T : class
{
    public static IReadOnlyList<Type> Implementors { get; } = [.. Subsystems.Types<T>()];

    /// <summary>The first that takes these parameters; with a name, only that one.</summary>
    public static T? CreateProvider(string? className = null, params object[] parameters) =>
        Implementors
            .Where(t => className is null || t.Name == className)
            .Select(t => ReflectionUtils.Make(t, parameters))
            .OfType<T>()
            .FirstOrDefault();

    /// <summary>One that is in a scene already comes first.</summary>
    public static T? FindProvider() => Host.Current.World.Root.FirstBelow<T>() ?? CreateProvider();
}
