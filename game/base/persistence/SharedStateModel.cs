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

    /// <summary>In the order of the table.</summary>
    protected List<T> _sharedStateItems { get; private set; } = [];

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
        _sharedStateItems = _gameDB.LoadSharedState<T>();
        var lines = _sharedStateItems.Select(static row => "\n" + row.ToLogString());
        Log.Plain(
            $"LOAD SHAREDSTATE ({Tag}) got {_sharedStateItems.Count} sharedStates:{string.Concat(lines)}"
        );
        return true;
    }

    /// <summary>Runs after the first load.</summary>
    protected virtual bool ValidateInit() => true;

    /// <summary>Runs after the server has changed the table.</summary>
    protected virtual bool ValidateAfterSync() => true;

    /// <summary>False while the file refuses. The row counts all the same: it is written later.</summary>
    protected bool Save(T row)
    {
        bool isWritten = _gameDB.UpdateSharedState(row);
        var copy = (T)row.Clone();
        _gameDB.WhenWritten(() => Keep(copy));
        return isWritten;
    }

    void Keep(T row)
    {
        int place = _sharedStateItems.FindIndex(old => old.GetId() == row.GetId());
        if (place < 0)
            _sharedStateItems.Add(row);
        else
            _sharedStateItems[place] = row;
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
