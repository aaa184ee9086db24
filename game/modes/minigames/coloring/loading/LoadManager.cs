namespace Hemline;

/// <summary>Loads the files of pictures, a few at a time, and lets go of those that nobody has asked for in a long while.</summary>
public sealed class LoadManager : Component
{
    public delegate void LoadComplete(ColoringPictureBean levelData, bool success);

    const int MaxLoadingOperations = 4;

    /// <summary>The oldest come first, and only the first few of them run.</summary>
    readonly List<LoadingOperation> operations = [];
    readonly List<ColoringPictureBean> loadedLevelsQueue = [];
    int globalId = 1;

    /// <summary>So many pictures stay loaded; 0 keeps all.</summary>
    public int maxLoadedLevels = 25;

    sealed class LoadingOperation(ColoringPictureBean picture)
    {
        public readonly Dictionary<int, LoadComplete> onLoadCompleteCallbacks = [];
        public readonly ColoringPictureBean levelData = picture;
        public readonly LevelFileLoader levelFileLoader = new(picture);
    }

    /// <summary>Answers an id to cancel with. At 0 the file is there already, and the callback will not be called.</summary>
    public int LoadLevel(ColoringPictureBean levelData, LoadComplete callback)
    {
        int id = globalId++;
        loadedLevelsQueue.Remove(levelData);
        UnloadOldest();
        loadedLevelsQueue.Add(levelData);
        if (levelData.FileBean is not null)
            return 0;
        if (Find(levelData.ConfigID) is not { } operation)
            operations.Add(operation = new(levelData));
        operation.onLoadCompleteCallbacks[id] = callback;
        return id;
    }

    /// <param name="loadId">-1 cancels for all who wait for the picture.</param>
    public void Cancel(int levelId, int loadId)
    {
        if (Find(levelId) is not { } operation)
            return;
        operation.onLoadCompleteCallbacks.Remove(loadId);
        if (loadId != -1 && operation.onLoadCompleteCallbacks.Count > 0)
            return;
        operation.levelFileLoader.Cancel();
        operations.Remove(operation);
    }

    LoadingOperation? Find(int levelId) =>
        operations.Find(operation => operation.levelData.ConfigID == levelId);

    void UnloadOldest()
    {
        if (maxLoadedLevels == 0)
            return;
        for (int i = loadedLevelsQueue.Count - maxLoadedLevels; i >= 0; i--)
            if (Find(loadedLevelsQueue[i].ConfigID) is null)
            {
                loadedLevelsQueue[i].FileBean = null;
                loadedLevelsQueue.RemoveAt(i);
            }
    }

    /// <summary>At most one load ends in a frame.</summary>
    protected override void OnUpdate()
    {
        for (int i = 0; i < Math.Min(operations.Count, MaxLoadingOperations); i++)
        {
            var operation = operations[i];
            var result = operation.levelFileLoader.Check();
            if (result == LevelFileLoader.LoadResult.InProgress)
                continue;
            operations.RemoveAt(i);
            foreach (var callback in operation.onLoadCompleteCallbacks.Values)
                callback(operation.levelData, result == LevelFileLoader.LoadResult.Complete);
            return;
        }
    }
}
