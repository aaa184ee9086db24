using Microsoft.Data.Sqlite;

namespace Hemline;

/// <summary>The part of every state model that the store and the saving of several records at once need.</summary>
public interface IStateModel
{
    /// <summary>Name and text of the record; null when it must not be saved.</summary>
    (string StateId, string Data)? Written { get; }

    /// <summary>What is stored and what the record says by now; null when they agree.</summary>
    (string Stored, string Live)? Unsaved { get; }
}

/// <summary>Owns one record of the player's state. It reads its row when it is made, and lives in memory from then on.</summary>
public abstract class StateModel<T> : IStateModel
    where T : class, IStateData, new()
{
    bool isUnread;

    [Inject]
    protected IGameDB _gameDB { get; private set; } = null!;

    [Inject]
    protected SyncStatesSignal? syncStateSignal { get; private set; }

    protected static ILogger logger => EngineLogger.Default;

    /// <summary>The record; with default values when none was stored.</summary>
    protected T _data { get; private set; } = new();

    [PostConstruct]
    public virtual void Init()
    {
        Load();
        ValidateInit();
        syncStateSignal?.AddListener(OnStateSync);
        if (Device.IsDriven)
            SaveWatch.Add(this);
    }

    protected bool Load(T? into = null)
    {
        try
        {
            var loaded = _gameDB.LoadState(into);
            _data = loaded ?? into ?? new();
            Log.Plain(
                loaded is null
                    ? $"Loaded empty data for : {GetType().Name}"
                    : $"LOAD STATE ({GetType().Name}) {loaded.ToLogString()}"
            );
            return loaded is not null;
        }
        catch (SqliteException fault)
        {
            // What could not be read is no empty record: writing now would destroy it.
            isUnread = true;
            Log.Error($"Error in {GetType().Name}.Load: - {fault.Message}");
            Device.Abort($"{Language.Get("saving_unreadable", Files.Data)}\n{fault.Message}");
            return false;
        }
    }

    /// <summary>Completes the record after the first load.</summary>
    protected virtual bool ValidateInit() => true;

    /// <summary>Called after the server has changed the record.</summary>
    protected virtual void PerformAfterSync() { }

    public (string StateId, string Data)? Written =>
        isUnread ? null : (_data.GetStateName(), Json.Write(_data));

    public (string Stored, string Live)? Unsaved
    {
        get
        {
            if (isUnread || _gameDB.StateText(_data.GetStateName()) is not { } row)
                return null;
            string stored = Lasting(row);
            string live = Lasting(Json.Write(_data));
            if (stored != live) // an older row may only lack keys that have their defaults
                stored = Lasting(Json.Write(Json.Read<T>(row)));
            return stored == live ? null : (stored, live);
        }
    }

    /// <summary>A record's text without what follows the clock by itself.</summary>
    protected virtual string Lasting(string text) => text;

    protected bool Save() => Written is var (id, data) && _gameDB.UpdateState(id, data);

    /// <summary>A copy: changing it changes nothing here.</summary>
    public T GetState() => (T)_data.Clone();

    protected void OnStateSync(ICollection<string> stateIds)
    {
        if (!stateIds.Contains(_data.GetStateName()))
            return;
        Load(_data); // rule units keep writing to the parts that they took from it
        PerformAfterSync();
    }
}

public static class StateModels
{
    /// <summary>Saves several records together: after a stop in between all of them are new, or all are old.</summary>
    public static bool SaveTogether(
        this IGameDB gameDB,
        params IReadOnlyList<IStateModel> models
    ) => gameDB.UpdateStates([.. models.Select(static m => m.Written).OfType<(string, string)>()]);
}
