namespace Hemline;

/// <summary>Serves the rows of one configuration table. It never writes them.</summary>
public abstract class ConfigModel<T>
    where T : class, IConfigData, new()
{
    const int MaxLogItems = 25;

    [Inject]
    protected IGameDB _gameDB { get; private set; } = null!;

    [Inject]
    protected SyncConfigsSignal? syncConfigsSignal { get; private set; }

    /// <summary>The rows in the order of the table.</summary>
    protected IReadOnlyList<T> Configs { get; private set; } = [];

    [PostConstruct]
    public void Init()
    {
        Load();
        syncConfigsSignal?.AddListener(OnConfigSync);
    }

    void Load()
    {
        Configs = _gameDB.LoadConfig<T>();
        var lines = Configs.Take(MaxLogItems).Select(static c => "\n" + c.ToLogString());
        string rest =
            Configs.Count > MaxLogItems
                ? $"\n.... (Reached maximum items to display. Displayed {MaxLogItems} items out of {Configs.Count})"
                : "";
        Log.Plain(
            $"LOAD CONFIG ({GetType().Name}) got {Configs.Count} configs:{string.Concat(lines)}{rest}"
        );
    }

    void OnConfigSync(ICollection<string> tables)
    {
        if (tables.Contains(new T().GetTableName()))
            Load();
    }

    /// <summary>Copies of the rows: whoever changes one changes no other's.</summary>
    public List<T> GetAllConfigs() => [.. Configs.Select(static c => (T)c.Clone())];

    /// <summary>A copy. Asking for an id that does not exist is a fault of the caller.</summary>
    public T GetConfig(string id) => (T)Row(id).Clone();

    protected T? Find(string id) => Configs.FirstOrDefault(c => c.GetId() == id);

    protected T? CopyOf(string id) => (T?)Find(id)?.Clone();

    /// <summary>Finds the loaded row itself, which must exist.</summary>
    protected T Row(string id)
    {
        var config = Find(id);
        Debugger.Assert(
            config is not null,
            $"{GetType().Name}.GetConfig(id) - Request for config data with illegal id: {id}"
        );
        return config;
    }
}
