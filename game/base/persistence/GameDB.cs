using Microsoft.Data.Sqlite;

namespace Hemline;

/// <summary>
/// The player's SQLite file: state records, shared rows, configuration, and what the sync with a server remembers. Each row is one JSON text.
/// A save is a transaction in a write-ahead journal: it survives the end of the process at any moment, and waits for no disk.
/// The disk has it a moment later (<see cref="JournalSync"/>).
/// </summary>
public sealed partial class GameDB : IGameDB, IDisposable
{
    const int Attempts = 3;

    readonly Lock gate = new();
    readonly List<string> sharedTables = [];
    readonly string folder,
        path;
    readonly ShippedDatabase source;
    readonly JournalSync journal;
    readonly SaveKeeper keeper;
    readonly bool debugQueries;

    /// <summary>States that the file has not taken yet. They go with the next ones, so that it never holds half of a change.</summary>
    readonly Dictionary<string, (string Data, SyncStatus Status)> owed = [];

    /// <summary>Changes of shared rows that belong to those states, in their order.</summary>
    readonly List<Func<int>> owedRows = [];

    /// <summary>Texts of records that could not be understood, by the file that is to keep them. No state is saved before it does.</summary>
    readonly Dictionary<string, string> unkept = [];
    SqliteConnection connection;
    bool isHeld,
        isStopped,
        isClosed,
        isWriting,
        isAstray;
    Dictionary<string, string>? gathered;
    List<Func<int>>? gatheredRows;
    Action? afterGathering;

    /// <summary>
    /// Throws when the player's file is there and cannot be read: no game starts on an empty record instead. Throws a
    /// <see cref="NewerProgressException"/> when a later version of the game has saved there.
    /// </summary>
    /// <param name="folder">The player's folder.</param>
    /// <param name="shipped">The database that came with the game.</param>
    /// <param name="records">One of each kind: a file in which one of them cannot be understood is damaged.</param>
    public GameDB(
        string folder,
        string shipped,
        DataElement? configuration = null,
        IEnumerable<IStateData>? records = null
    )
    {
        bool IsOn(string key) => configuration?[key] is DataPrimitve value && (bool)value;

        this.folder = folder;
        path = Path.Combine(folder, "game.db");
        source = new(shipped, path);
        journal = new(path);
        keeper = new(
            path,
            journal,
            (records ?? [])
                .DistinctBy(static r => r.GetStateName())
                .ToDictionary(static r => r.GetStateName())
        );
        debugQueries = IsOn("debugQueries");
        try
        {
            connection = Patiently(() => InitDB(IsOn("forceReset")));
        }
        catch (Exception fault) when (IsOfDisk(fault) && !isHeld)
        {
            Log.Error($"progress cannot be saved in {folder}: {fault.Message}");
            IsLasting = false;
            connection = DatabaseFile.CopyToMemory(keeper.Best ?? shipped);
        }
        sharedTables = GetAllStateTableNames();
        SetSyncStatus(SyncStatus.InProgress, SyncStatus.Outdated); // what was on its way when the last run ended goes again
    }

    /// <summary>False: the player's folder refuses to be written, and the game plays on a copy in memory.</summary>
    public bool IsLasting { get; private set; } = true;

    /// <summary>What was wrong with the file at the start.</summary>
    public Damage? Damage => keeper.Damage;

    public void ForgetDamage() => keeper.ForgetDamage();

    /// <summary>Progress would be lost if the game ended now.</summary>
    public bool IsBehind => isAstray || owed.Count > 0 || owedRows.Count > 0;

    public static bool IsOfDisk(Exception fault) =>
        Files.IsOfDisk(fault) || fault is SqliteException;

    SqliteConnection InitDB(bool forceReset)
    {
        Directory.CreateDirectory(folder);
        keeper.Mend();
        source.Prepare(forceReset);
        keeper.Settle();
        Files.MakePrivate(folder); // it holds the key to the player's account on a server, and so do all copies
        Files.MakePrivate(path);
        return DatabaseFile.OpenToSave(
            path,
            "PRAGMA journal_mode = WAL",
            "UPDATE db_version SET db_version_version = db_version_version"
        );
    }

    /// <summary>
    /// Offers the file once more what it refused: the disk may have room again, the other program may be gone. It also notices when the file
    /// is no longer where the next start will look.
    /// </summary>
    public void CatchUp()
    {
        lock (gate)
        {
            if (isStopped)
                return;
            try
            {
                if (IsLasting)
                    isAstray = DatabaseFile.HasMoved(connection);
                bool isGone = isAstray && !DatabaseFile.Exists(path);
                if (isGone)
                    BeginFile();
                else if (isAstray)
                    DatabaseFile.EmptyJournal(connection);
                if (!IsLasting && !isAstray && (isGone || IsBehind))
                {
                    var file = InitDB(false);
                    connection.Dispose();
                    connection = file;
                    IsLasting = true;
                }
            }
            catch (Exception fault) when (IsOfDisk(fault))
            {
                return;
            }
            if (IsBehind)
                SaveOwed();
        }
    }

    /// <summary>
    /// Writes all that the lost file holds into a new one in its place. Where somebody has put another file nothing is written: it may be a
    /// career too.
    /// </summary>
    void BeginFile()
    {
        if (IsLasting)
        {
            Log.Warning($"{path} was moved or removed during the game: it is written anew");
            var memory = connection.CopyToMemory();
            connection.Dispose();
            connection = memory;
            IsLasting = false;
        }
        connection.CountSave(); // makes a spare copy that is still there the older one
        Directory.CreateDirectory(folder);
        DatabaseFile.DeleteJournals(path);
        connection.CopyTo(path);
        isAstray = false;
    }

    /// <summary>Returns when all saves so far would outlive a power cut.</summary>
    public void Flush() => journal.Now();

    /// <summary>The file takes no more changes.</summary>
    public void Stop()
    {
        lock (gate)
        {
            CatchUp();
            isStopped = true;
        }
    }

    /// <summary>Leaves the whole save in one file, and a copy of it.</summary>
    public void Terminate()
    {
        lock (gate)
        {
            if (isClosed)
                return;
            Stop();
            Flush();
            connection.Dispose();
            isClosed = true;
            if (IsLasting && !isAstray)
                keeper.Settle();
        }
    }

    public void Dispose() => Terminate();

    // ---- state

    public T? LoadState<T>(T? into = null)
        where T : class, IStateData, new()
    {
        string name = new T().GetStateName();
        if (StateText(name) is not { } text)
        {
            Log.Error($"GameDB failed loading state: {name}");
            return null;
        }
        try
        {
            var fresh = new T(); // first, so that a text which fails midway leaves no half of it in a live record
            Json.Fill(fresh, text);
            if (into is not null)
                Json.Fill(into, text);
            return into ?? fresh;
        }
        catch (Exception fault) // whatever it is: the next save would write over the only copy
        {
            Log.Error($"GameDB failed loading state: {name}: {fault.Message}");
            lock (gate)
            {
                unkept[
                    Path.Combine(folder, $"{name}.unreadable-{Clock.Now:yyyyMMdd-HHmmss}.json")
                ] = text;
                TryKeepUnread();
            }
            return null;
        }
    }

    bool TryKeepUnread()
    {
        foreach (var (file, text) in unkept)
        {
            if (!Files.TryWrite(file, System.Text.Encoding.UTF8.GetBytes(text)))
                return false;
            Log.Warning($"the text that could not be understood is kept as {file}");
            unkept.Remove(file);
        }
        return true;
    }

    public string? StateText(string stateId)
    {
        lock (gate)
            return
                Patiently(() =>
                    connection.Rows("SELECT state_data FROM state WHERE state_id = $1", stateId)
                )
                    is [[var text]]
                ? text
                : null;
    }

    public bool UpdateState(string stateId, string data) => UpdateStates((stateId, data));

    public bool UpdateStates(params IReadOnlyList<(string StateId, string Data)> states)
    {
        if (gathered is null)
            return SaveStates(states, SyncStatus.Outdated);
        foreach (var (id, data) in states)
            gathered[id] = data;
        return true;
    }

    public void Together(Action changes)
    {
        if (gathered is not null)
        {
            changes();
            return;
        }
        var states = gathered = [];
        var rows = gatheredRows = [];
        Action? afterwards;
        try
        {
            changes();
        }
        finally
        {
            afterwards = afterGathering;
            gathered = null;
            gatheredRows = null;
            afterGathering = null;
        }
        lock (gate)
        {
            owedRows.AddRange(rows);
            UpdateStates([.. states.Select(static state => (state.Key, state.Value))]);
        }
        afterwards?.Invoke();
    }

    public void WhenWritten(Action then)
    {
        if (gathered is null)
            then();
        else
            afterGathering += then;
    }

    public bool SyncState(string stateId, string data) => SyncStates([(stateId, data)]);

    public bool SyncStates(IReadOnlyList<(string StateId, string Data)> states) =>
        SaveStates(states, SyncStatus.Updated);

    bool SaveStates(IReadOnlyList<(string StateId, string Data)> states, SyncStatus status)
    {
        lock (gate)
        {
            foreach (var (id, data) in states)
                owed[id] = (data, status);
            return SaveOwed();
        }
    }

    bool SaveOwed()
    {
        if (!TryKeepUnread())
            return false;
        int expected = owed.Count;
        int changed = Write(() =>
        {
            owedRows.ForEach(static change => change());
            return owed.Sum(s =>
                Changed(
                    // Saving the same text again is nothing that the server has to hear of.
                    "UPDATE state SET state_data = $1, state_sync = CASE WHEN $2 = 1 AND state_data = $1 THEN state_sync ELSE $2 END WHERE state_id = $3",
                    s.Value.Data,
                    (int)s.Value.Status,
                    s.Key
                )
            );
        });
        if (changed >= 0)
        {
            owed.Clear();
            owedRows.Clear();
        }
        return changed == expected;
    }

    /// <summary>A change of shared rows. Inside <see cref="Together"/> it waits for the end, and it never overtakes one that is owed.</summary>
    int WriteRows(Func<int> change)
    {
        lock (gate)
        {
            if (gatheredRows is null && owedRows.Count == 0)
                return Write(change);
            (gatheredRows ?? owedRows).Add(change);
            return gatheredRows is not null || SaveOwed() ? 1 : -1;
        }
    }

    public bool SetStateDataAsOutdated()
    {
        Log.Plain("GameDB - set all updated states as outdated to force sync of all states");
        return Write(() => SetStatus("state", SyncStatus.Updated, SyncStatus.Outdated)) >= 0;
    }

    // ---- configuration

    public List<T> LoadConfig<T>()
        where T : class, IConfigData, new()
    {
        string table = new T().GetTableName();
        try
        {
            return Json.Read<List<T>>(
                    $"[{string.Join(',', Texts($"SELECT {Column(table, "data")} FROM {Quoted(table)}"))}]"
                ) ?? [];
        }
        catch (Exception fault)
        {
            Log.Error(
                $"{typeof(T).FullName}:GameDB Loading config item failed by model exception:\nException message: {fault.Message}"
            );
            return [];
        }
    }

    public bool SaveConfig(string configTable, string configId, string configData)
    {
        if (configTable.EndsWith("_config") && TableExists(configTable))
            return Write(() => UpdateOrInsert(configTable, configId, configData)) > 0;
        Log.Warning($"GameDB - Skipping save of non existing config table: {configTable}");
        return false;
    }

    public List<string> GetAllConfigTableNames() => GetAllTableNamesWithPostfix("_config");

    // ---- shared rows

    public bool RegisterAndInitSharedState(string tableName)
    {
        if (sharedTables.Contains(tableName))
            return false;
        sharedTables.Add(tableName);
        Write(() => SetStatus(tableName, SyncStatus.InProgress, SyncStatus.Outdated));
        return true;
    }

    public List<T> LoadSharedState<T>()
        where T : class, ISharedData, new()
    {
        string table = new T().GetTableName();
        var rows = new List<T>();
        foreach (string text in Texts($"SELECT {Column(table, "data")} FROM {Quoted(table)}"))
            try
            {
                if (Json.Read<T>(text) is { } row)
                    rows.Add(row);
            }
            catch (Exception fault)
            {
                Log.Error(
                    $"GameDB Loading shared item failed by  exception:\nException message: {fault.Message}\nSkipped item: {text}"
                );
            }
        return rows;
    }

    public bool UpdateSharedState<T>(T shared)
        where T : ISharedData => SaveShared(shared, SyncStatus.Outdated);

    public bool SyncSharedState<T>(T shared)
        where T : ISharedData => SaveShared(shared, SyncStatus.Updated);

    bool SaveShared<T>(T shared, SyncStatus status)
        where T : ISharedData
    {
        var (table, id, data) = (shared.GetTableName(), shared.GetId(), Json.Write(shared));
        return WriteRows(() =>
                UpdateOrInsert(table, id, data)
                + Changed(
                    $"UPDATE {Quoted(table)} SET {Column(table, "sync")} = $1 WHERE {Column(table, "id")} = $2",
                    (int)status,
                    id
                )
            ) > 0;
    }

    public bool SaveSharedState(string shared, string sharedId, string sharedData)
    {
        if (sharedTables.Contains(shared))
            return WriteRows(() => UpdateOrInsert(shared, sharedId, sharedData)) > 0;
        Log.Warning($"GameDB - Skipping save of non existing state table: {shared}");
        return false;
    }

    public bool DeleteSharedState<T>(T shared)
        where T : ISharedData
    {
        var (table, id) = (shared.GetTableName(), shared.GetId());
        return WriteRows(() =>
                Changed($"DELETE FROM {Quoted(table)} WHERE {Column(table, "id")} = $1", id)
            ) > 0;
    }

    public bool ClearSharedStateData<T>()
        where T : ISharedData, new()
    {
        string table = new T().GetTableName();
        int rows = WriteRows(() => Changed($"DELETE FROM {Quoted(table)}"));
        Log.Plain($"Clear shared table \"{table}\" - {rows} rows");
        return rows >= 0;
    }

    // ---- sync

    public string LoadSyncInfo(string key)
    {
        if (
            Texts("SELECT sync_info_value FROM sync_info WHERE sync_info_key = $1", key)
            is [var value, ..]
        )
            return value;
        Log.Error($"Missing key in sync_info table :{key}");
        return "";
    }

    public bool SaveSyncInfo(string key, string value) =>
        Write(() =>
            Changed(
                "UPDATE sync_info SET sync_info_value = $1 WHERE sync_info_key = $2",
                value,
                key
            )
        ) > 0;

    public int SetSyncStatus(SyncStatus oldStatus, SyncStatus newStatus) =>
        HasAny(oldStatus)
            ? Write(() =>
                StatusTables.Aggregate(0, (_, table) => SetStatus(table, oldStatus, newStatus))
            )
            : 0;

    public SyncUpdates GetOutdatedData()
    {
        var updates = new SyncUpdates();
        if (!HasAny(SyncStatus.Outdated))
            return updates;
        Write(() =>
        {
            updates.playerData = TakeOutdated("state")
                .ToDictionary(static r => r[0], static r => r[1]);
            foreach (string table in sharedTables)
                if (TakeOutdated(table) is [_, ..] rows)
                    updates.listStateData[table] = rows.ConvertAll(static r => r[1]);
            return 0;
        });
        return updates;
    }

    public int GetOutdatedData(Dictionary<string, string> outdated) =>
        Write(() =>
        {
            var rows = TakeOutdated("state");
            rows.ForEach(row => outdated[row[0]] = row[1]);
            return rows.Count;
        });

    public bool IsEcho(string table, string id, string data)
    {
        string status =
            $"SELECT {Column(table, "sync")} FROM {Quoted(table)} WHERE {Column(table, "id")} = $1";
        lock (gate)
            return TableExists(table)
                && Texts(status, id) is [var sync]
                && sync != $"{(int)SyncStatus.Updated}"
                && SentRows.Has(connection, table, id, data);
    }

    public void ForgetSentRows() =>
        Write(() =>
        {
            SentRows.Forget(connection);
            return 0;
        });

    /// <summary>Reads id and text of a table's outdated rows, and marks them as being on their way.</summary>
    List<string[]> TakeOutdated(string table)
    {
        var rows = connection.Rows(
            $"SELECT {Column(table, "id")}, {Column(table, "data")} FROM {Quoted(table)} WHERE {Column(table, "sync")} = $1",
            (int)SyncStatus.Outdated
        );
        rows.ForEach(row => SentRows.Note(connection, table, row[0], row[1]));
        SetStatus(table, SyncStatus.Outdated, SyncStatus.InProgress);
        return rows;
    }

    /// <summary>The sync asks every few seconds. Looking first spares the disk a write when nothing has changed.</summary>
    bool HasAny(SyncStatus status) =>
        StatusTables.Any(table =>
            Texts(
                $"SELECT 1 FROM {Quoted(table)} WHERE {Column(table, "sync")} = $1 LIMIT 1",
                (int)status
            ).Count > 0
        );

    IEnumerable<string> StatusTables => sharedTables.Prepend("state");

    int SetStatus(string table, SyncStatus from, SyncStatus to) =>
        Changed(
            $"UPDATE {Quoted(table)} SET {Column(table, "sync")} = $1 WHERE {Column(table, "sync")} = $2",
            (int)to,
            (int)from
        );

    // ---- statements

    static string Quoted(string name) => $"\"{name.Replace("\"", "\"\"")}\"";

    static string Column(string table, string what) => Quoted($"{table}_{what}");

    public List<string> GetAllStateTableNames() => GetAllTableNamesWithPostfix("_state");

    public List<string> GetAllTableNamesWithPostfix(string postfix) =>
        [
            .. Texts("SELECT name FROM sqlite_master WHERE type = 'table'")
                .Where(name => name.EndsWith(postfix)),
        ];

    bool TableExists(string name) =>
        Texts("SELECT name FROM sqlite_master WHERE type = 'table' AND name = $1", name).Count > 0;

    /// <summary>The log never shows the values: one of them is the key to the player's account.</summary>
    int Changed(string statement, params ReadOnlySpan<object> values)
    {
        int changed = connection.Run(statement, values);
        if (debugQueries)
            Log.Plain($"GameDB Activated query (affected {changed} rows):\n{statement}");
        return changed;
    }

    int UpdateOrInsert(string table, string id, string data)
    {
        int changed = Changed(
            $"UPDATE {Quoted(table)} SET {Column(table, "data")} = $1 WHERE {Column(table, "id")} = $2",
            data,
            id
        );
        return changed > 0
            ? changed
            : Changed(
                $"INSERT INTO {Quoted(table)} ({Column(table, "id")}, {Column(table, "data")}) VALUES ($1, $2)",
                id,
                data
            );
    }

    /// <summary>The first column of every row; nothing, logged, when it cannot be read.</summary>
    List<string> Texts(string statement, params object[] values)
    {
        lock (gate)
            try
            {
                if (debugQueries)
                    Log.Plain($"GameDB Activating query: {statement}");
                return Patiently(() => connection.Rows(statement, values))
                    .ConvertAll(static row => row[0]);
            }
            catch (SqliteException fault)
            {
                Log.Error($"GameDB: {fault.Message}\n{statement}");
                return [];
            }
    }

    public bool AllOrNothing(Action changes)
    {
        lock (gate)
        {
            CatchUp(); // else the older changes, which are still owed, would come after these
            if (IsBehind || !IsLasting || !TryKeepUnread())
                return false;
            try
            {
                return Write(() =>
                    {
                        isWriting = true;
                        changes();
                        return 0;
                    }) >= 0;
            }
            finally
            {
                isWriting = false;
                owed.Clear();
                owedRows.Clear();
            }
        }
    }

    /// <summary>All changes or none. -1 when they did not reach the file.</summary>
    int Write(Func<int> changes)
    {
        lock (gate)
        {
            if (isWriting)
                return changes(); // AllOrNothing answers for them
            try
            {
                if (isStopped || isHeld && DatabaseFile.IsHeld(connection))
                    return -1;
                return Patiently(() =>
                {
                    Files.Saving?.Invoke();
                    using var transaction = connection.BeginTransaction();
                    int changed = changes();
                    int save = connection.CountSave();
                    Files.Saving?.Invoke();
                    transaction.Commit();
                    if (IsLasting)
                        journal.Soon(save);
                    Files.Saving?.Invoke();
                    return IsLasting ? changed : -1;
                });
            }
            catch (SqliteException fault)
            {
                Log.Error(
                    $"GameDB Failed to perform query {Attempts} times. Canceling query.\n{fault.Message}"
                );
                if (!isHeld)
                    DatabaseFile.MakeRoom(connection);
                return -1;
            }
        }
    }

    /// <summary>Waits for a file that another program holds, but not for ever, and only the first time.</summary>
    T Patiently<T>(Func<T> work)
    {
        for (int attempt = isHeld ? Attempts : 1; ; attempt++)
            try
            {
                var result = work();
                isHeld = false;
                return result;
            }
            catch (SqliteException fault) when (DatabaseFile.IsBusy(fault))
            {
                Log.Warning($"GameDB Query failed due locked database #{attempt}");
                isHeld = attempt >= Attempts;
                if (isHeld)
                    throw;
            }
    }
}
