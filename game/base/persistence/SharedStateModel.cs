namespace Hemline;

/// <summary>Owns all rows of one shared table. Callers work on copies and write through <see cref="Save"/>.</summary>
public abstract class SharedStateModel<T>
    where T : class, ISharedData, new()
{
    static readonly string table = new T().GetTableName();

    [Inject]
    protected IGameDB _gameDB { get; private set; } = null!;

    [Inject]
    protected SyncSharedStateSignal? syncSharedStateSignal { get; private set; }

    protected string Tag => GetType().Name;

    List<T> rows = [];
    bool isStale;

    /// <summary>The rows stand in the order of the table. However many were saved, they are read again once, when somebody asks.</summary>
    protected List<T> _sharedStateItems
    {
        get
        {
            if (isStale)
                Load();
            return rows;
        }
    }

    [PostConstruct]
    public void Init()
    {
        _gameDB.RegisterAndInitSharedState(table);
        Load();
        ValidateInit();
        syncSharedStateSignal?.AddListener(OnSharedStateSync);
    }

    /// <summary>Hands out copies of all rows.</summary>
    public List<T> GetAllSharedState() => _sharedStateItems.Clone();

    /// <summary>Hands out a copy of a row, or null.</summary>
    public virtual T? GetSharedStateItem(string id) => (T?)Find(id)?.Clone();

    protected T? Find(string id) => _sharedStateItems.Find(row => row.GetId() == id);

    protected bool Load()
    {
        isStale = false;
        rows = _gameDB.LoadSharedState<T>();
        var lines = rows.Select(static row => "\n" + row.ToLogString());
        Log.Plain($"LOAD SHAREDSTATE ({Tag}) got {rows.Count} sharedStates:{string.Concat(lines)}");
        return true;
    }

    /// <summary>Runs after the first load.</summary>
    protected virtual bool ValidateInit() => true;

    /// <summary>Runs after the server has changed the table.</summary>
    protected virtual bool ValidateAfterSync() => true;

    protected bool Save(T row)
    {
        if (!_gameDB.UpdateSharedState(row))
            return false;
        _gameDB.WhenWritten(() => isStale = true);
        return true;
    }

    protected bool DeleteSharedState(T row)
    {
        _sharedStateItems.Remove(row);
        return _gameDB.DeleteSharedState(row);
    }

    protected void OnClearSharedState()
    {
        _sharedStateItems.Clear();
        _gameDB.ClearSharedStateData<T>();
    }

    protected void OnSharedStateSync(ICollection<string> tables)
    {
        if (!tables.Contains(table))
            return;
        Load();
        ValidateAfterSync();
    }
}
