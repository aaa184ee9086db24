using System.Collections;

namespace Hemline;

/// <summary>Everything comes from the game's own content, and is there at once.</summary>
public sealed class EngineAssetManager(ITaskFactory owner) : NullService, IAssetManager
{
    public T? GetResource<T>(string name, bool isCascading = false)
        where T : class
    {
        var found =
            (isCascading ? FrameworkResources.Load<T>(name) : null)
            ?? FrameworkResources.Find<T>(name);
        if (found is null)
            CoreLogger.LogWarning(
                "EngineResourceManager",
                $"resource {name} not found in framework paths!"
            );
        return found;
    }

    public ITask<T> LoadResource<T>(string name)
        where T : class =>
        owner.FromEnumerableAction(
            EnumerableAction.Create(
                EnumerableAction.NullAction,
                () => GetResource<T>(name),
                1,
                $"ResourceLoader:{name}"
            )
        );

    public void LoadResources<T>(
        IEnumerable<string> resourceNames,
        Action<DefaultingDictionary<string, T?>> handler
    )
        where T : class
    {
        var found = new DefaultingDictionary<string, T?>(null);
        foreach (string name in resourceNames)
            found[name] = GetResource<T>(name);
        handler(found);
    }

    public Func<IEnumerator> GetBundleCacher(IEnumerable<string> bundleNames) =>
        EnumerableAction.NullAction;

    public Func<IEnumerator> GetResourceCacher(IEnumerable<string> resourceNames) =>
        EnumerableAction.NullAction;
}

public static class AssetUtils
{
    /// <summary>Copies a file that came with the game. False when there is no such file, or no place for the copy.</summary>
    public static bool CopyStreamingAssetsFile(string relativePath, string destination) =>
        Resources.Load<byte[]>(relativePath) is { } bytes && Files.TryWrite(destination, bytes);
}
