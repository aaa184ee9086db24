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

    /// <summary>The task has its result already. It reports one frame later, unless the caller starts it before.</summary>
    public ITask<T> LoadResource<T>(string name)
        where T : class
    {
        var loader = new ResourceLoader<T>(GetResource<T>(name))
        {
            Name = $"ResourceLoader:{name}",
        };
        owner
            .GetWaiter(0, 1)
            .Start(_ =>
            {
                if (!loader.IsDone)
                    loader.Start();
            });
        return loader;
    }

    /// <summary>It reports at each start, so that it may wait for its turn among other tasks.</summary>
    sealed class ResourceLoader<T>(T? resource) : BaseTask, ITask<T>
    {
        public T? Result => resource;
        public event Action<T?> ResultSet = static _ => { };
        public override float Progress => 1;

        public override ITask Start(float timeout = -1)
        {
            State = TaskState.Started;
            StartTime = World.Time;
            InvokeDone(TaskEnding.Done);
            if (resource is not null)
                ResultSet(resource);
            return this;
        }

        public override void Cancel() =>
            CoreLogger.LogWarning(
                LoggerModules.SceneManager,
                $"resource loader {Name} received Cancel, which is not supported!"
            );

        public override TaskEnding Handle() => TaskEnding.Done;
    }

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
