namespace Hemline;

/// <summary>Writes what the server sent into the database, and tells the models to load it.</summary>
public sealed class SyncStore(
    IGameDB gameDB,
    SyncConfigsSignal syncConfigsSignal,
    SyncSharedStateSignal syncSharedStateSignal,
    SyncStatesSignal syncStatesSignal
)
{
    const int LoggedLength = 200;

    /// <summary>The highest level that the server knows of.</summary>
    public int MaxProgress
    {
        get => int.TryParse(gameDB.LoadSyncInfo(SyncKeys.MaxProgress), out int level) ? level : 0;
        set => Remember(SyncKeys.MaxProgress, $"{value}");
    }

    /// <summary>Stores all of it along with the time stamps, or nothing: then the server will send it again.</summary>
    public bool Keep(SyncReply reply)
    {
        List<string> configs = [],
            shared = [],
            states = [];
        bool isKept = gameDB.AllOrNothing(() =>
        {
            configs = SaveConfigs(reply.Configs);
            shared = SaveShared(reply.Shared);
            states = SaveStates(reply.States);
            KeepInfo(reply);
        });
        if (!isKept)
        {
            Log.Error("what the server sent could not be stored: it will be asked for again");
            return false;
        }
        Announce(syncConfigsSignal, configs);
        Announce(syncSharedStateSignal, shared);
        Announce(syncStatesSignal, states);
        return true;
    }

    public void KeepConfigs(SyncReply reply) => SaveConfigs(reply.Configs);

    public void KeepShared(IEnumerable<ReceivedRow> rows) =>
        Announce(syncSharedStateSignal, SaveShared(rows));

    public void KeepState(string stateId, string data) =>
        Announce(syncStatesSignal, SaveStates([(stateId, data)]));

    void KeepInfo(SyncReply reply)
    {
        foreach (var (key, value) in reply.Info)
        {
            Log.Plain($"Got {key}:{value}");
            Remember(key, value);
        }
    }

    void Remember(string key, string value)
    {
        if (gameDB.LoadSyncInfo(key) != value)
            gameDB.SaveSyncInfo(key, value);
    }

    List<string> SaveConfigs(IEnumerable<ReceivedRow> rows) =>
        Save(rows, "config", gameDB.SaveConfig);

    List<string> SaveShared(IEnumerable<ReceivedRow> rows) =>
        Save(
            rows.Where(row => IsNews(row.Table, row.Id, row.Data)),
            "sharedItem",
            gameDB.SaveSharedState
        );

    /// <summary>Answers the table of each row that was stored. The database refuses tables of another kind.</summary>
    static List<string> Save(
        IEnumerable<ReceivedRow> rows,
        string kind,
        Func<string, string, string, bool> save
    )
    {
        var tables = new List<string>();
        foreach (var (table, id, data) in rows)
        {
            Log.Plain($"Saving {kind}: table={table} id={id} data={data.SSubstring(LoggedLength)}");
            if (save(table, id, data))
                tables.Add(table);
        }
        return tables;
    }

    List<string> SaveStates(List<(string StateId, string Data)> states)
    {
        states = states.FindAll(state => IsNews("state", state.StateId, state.Data));
        if (states.Count > 0)
            gameDB.SyncStates(states);
        return states.ConvertAll(static state => state.StateId);
    }

    /// <summary>An echo leaves the row here as it is. It still waits, and goes with the next upload.</summary>
    bool IsNews(string table, string id, string data)
    {
        if (!gameDB.IsEcho(table, id, data))
            return true;
        Log.Plain($"the server returns what it was last sent: {table} {id} stays as it is here");
        return false;
    }

    static void Announce(Signal<ICollection<string>> signal, List<string> names)
    {
        if (names.Count > 0)
            signal.Dispatch(names);
    }
}
