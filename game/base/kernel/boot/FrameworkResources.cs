using Engine.Stored;

namespace Hemline;

/// <summary>
/// Looks for a resource in the framework's folders: what is made for the platform before what is general, local before shared.
/// Views lie in content/views, texts and settings in content/config.
/// </summary>
public static class FrameworkResources
{
    static readonly string[] folders =
    [
        "Android/LocalFramework",
        "LocalFramework",
        "Android/Framework",
        "Framework",
    ];

    static IEnumerable<string> Folders =>
        Device.Platform == Platform.Phone
            ? folders
            : folders.Where(static f => !f.StartsWith("Android"));

    /// <summary>The first that is there.</summary>
    public static T? Load<T>(string name)
        where T : class
    {
        string? before = null;
        foreach (string folder in Folders)
        {
            if (before is not null)
                CoreLogger.LogInfo(
                    LoggerModules.GameApplication,
                    $"resource {name} not found in {before}, looking in {folder}..."
                );
            if (Find<T>($"{folder}/{name}") is { } found)
                return found;
            before = folder;
        }
        return null;
    }

    /// <summary>All that are there, the most special one first.</summary>
    public static IEnumerable<T> LoadAll<T>(string name)
        where T : class => Folders.Select(folder => Find<T>($"{folder}/{name}")).OfType<T>();

    /// <summary>Quietly: looking in several places is no fault.</summary>
    public static T? Find<T>(string path)
        where T : class
    {
        if (typeof(T) == typeof(object))
            return (Find<Plan>(path) ?? (object?)Find<string>(path)) as T;
        if (typeof(T) == typeof(Plan))
            return Host.Current.Views.Plan(path) as T;
        if (typeof(T) == typeof(string))
            return Files.Text($"config/{path}.json") as T;
        return Resources.Knows(typeof(T)) ? Resources.Load<T>(path) : DataAsset.Load<T>(path);
    }
}
