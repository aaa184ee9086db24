using Microsoft.Data.Sqlite;

namespace Hemline;

/// <summary>
/// All that is stored of the player: state records, shared rows, configuration, and what the sync with a server remembers. Each row is one
/// JSON text in her file (<see cref="SaveFile"/>). The states are here, with the queue of those that the file has not taken yet.
/// </summary>
public sealed partial class GameDB : IGameDB, IDisposable
{
    readonly SaveFile file;
    readonly SyncMarks marks;
    readonly SharedRows shared;
    readonly string folder;

    /// <summary>States that the file has not taken yet. They go with the next ones, so that it never holds half of a change.</summary>
    readonly Dictionary<string, (string Data, SyncStatus Status)> owed = [];

    /// <summary>Changes of shared rows that the file has not taken yet, in their order: the last one of each row.</summary>
    readonly OrderedDictionary<string, Func<int>> owedRows = [];

    /// <summary>Texts of records that could not be understood, by the file that is to keep them. No state is saved before it does.</summary>
    readonly Dictionary<string, string> unkept = [];
    bool isClosed;
    Dictionary<string, string>? gathered;
    OrderedDictionary<string, Func<int>>? gatheredRows;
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
        this.folder = folder;
        records = records?.ToList() ?? [];
        file = new(folder, shipped, configuration, records);
        marks = new(file);
        shared = new(file, WriteRows);
        AddMissing(records.Select(static r => r.GetStateName()));
    }

    /// <summary>False: the player's folder refuses to be written, and the game plays on a copy in memory.</summary>
    public bool IsLasting => file.IsLasting;

    /// <summary>What was wrong with the file at the start.</summary>
    public Damage? Damage => file.Keeper.Damage;

    public void ForgetDamage() => file.Keeper.ForgetDamage();

    /// <summary>Progress would be lost if the game ended now.</summary>
    public bool IsBehind => file.IsAstray || owed.Count > 0 || owedRows.Count > 0;

    public static bool IsOfDisk(Exception fault) =>
        Files.IsOfDisk(fault) || fault is SqliteException;

    /// <summary>
    /// Offers the file once more what it refused: the disk may have room again, the other program may be gone. It also notices when the file
    /// is no longer where the next start will look.
    /// </summary>
    public void CatchUp()
    {
        lock (file.Gate)
            if (!file.IsStopped && file.TryReturn(IsBehind) && IsBehind)
                SaveOwed();
    }

    /// <summary>Returns when all saves so far would outlive a power cut.</summary>
    public void Flush() => file.Flush();

    /// <summary>The file takes no more changes.</summary>
    public void Stop()
    {
        lock (file.Gate)
        {
            CatchUp();
            if (IsBehind)
                file.GiveUp();
            if (file.IsLost)
                SaveOwed(); // the copy that is kept has all saves
            file.IsStopped = true;
        }
    }

    /// <summary>Leaves the whole save in one file, and a copy of it.</summary>
    public void Terminate()
    {
        lock (file.Gate)
        {
            if (isClosed)
                return;
            Log.Plain("GameDB.Terminate()");
            Stop();
            isClosed = true;
            file.Close();
        }
    }

    public void Dispose() => Terminate();

    // ---- state

    /// <summary>
    /// A save fills only a row that is there. A record that has lost its own, or that came later than the career, begins anew: neither is damage.
    /// </summary>
    void AddMissing(IEnumerable<string> records)
    {
        string[] missing = [.. records.Except(file.Texts("SELECT state_id FROM state"))];
        if (missing is [])
            return;
        Log.Warning($"GameDB: no row for {string.Join(", ", missing)}: begins anew");
        file.Write(() =>
            missing.Sum(name =>
                file.Changed(
                    "INSERT OR IGNORE INTO state (state_id, state_data) VALUES ($1, '{}')",
                    name
                )
            )
        );
    }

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
            lock (file.Gate)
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
        foreach (var (place, text) in unkept)
        {
            if (!Files.TryWrite(place, System.Text.Encoding.UTF8.GetBytes(text)))
                return false;
            Log.Warning($"the text that could not be understood is kept as {place}");
            unkept.Remove(place);
        }
        return true;
    }

    public string? StateText(string stateId) =>
        file.Rows("SELECT state_data FROM state WHERE state_id = $1", stateId) is [[var text]]
            ? text
            : null;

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
        lock (file.Gate)
        {
            foreach (var (row, change) in rows)
                PutLast(owedRows, row, change);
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
        lock (file.Gate)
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
        var rows = owedRows.Values.ToList();
        int expected = owed.Count;
        (Func<int> Change, SqliteException Fault)? refused = null;
        int changed = Write();
        if (file.IsLasting && refused is (_, var fault) && DatabaseFile.IsSpoilt(fault))
        {
            file.TryReturn(true); // writes it anew from memory, before a save takes the damage there too
            if (file.IsSuspect)
                return false;
            changed = Write();
        }
        while (refused is var (hopeless, _))
        {
            rows.Remove(hopeless); // it must not hold up all else
            changed = Write();
        }
        if (changed >= 0 && file.IsCopied) // a copy without them could not stand in for the file
        {
            owed.Clear();
            owedRows.Clear();
        }
        return changed == expected;

        int Write()
        {
            refused = null;
            return file.Write(() => WriteOwed(rows, ref refused));
        }
    }

    /// <param name="refused">A change that no later try would save either. SQLite takes nothing after damage until it begins anew.</param>
    int WriteOwed(List<Func<int>> rows, ref (Func<int>, SqliteException)? refused)
    {
        foreach (var change in rows)
            try
            {
                change();
            }
            catch (SqliteException fault) when (DatabaseFile.IsHopeless(fault))
            {
                Log.Error($"GameDB: a shared row cannot be saved: {fault.Message}");
                refused = (change, fault);
                throw;
            }
        return owed.Sum(s =>
            file.Changed(
                // Saving the same text again is nothing that the server has to hear of.
                "UPDATE state SET state_data = $1, state_sync = CASE WHEN $2 = 1 AND state_data = $1 THEN state_sync ELSE $2 END WHERE state_id = $3",
                s.Value.Data,
                (int)s.Value.Status,
                s.Key
            )
        );
    }

    static void PutLast(OrderedDictionary<string, Func<int>> changes, string row, Func<int> change)
    {
        changes.Remove(row);
        changes.Add(row, change);
    }

    /// <summary>A change of a shared row. Inside <see cref="Together"/> it waits for the end, and it never overtakes one that is owed.</summary>
    int WriteRows(string row, Func<int> change)
    {
        lock (file.Gate)
        {
            if (gatheredRows is null && owedRows.Count == 0)
            {
                int rows = file.Write(change);
                if (rows < 0 || !file.IsCopied)
                    owedRows.Add(row, change);
                return rows;
            }
            PutLast(gatheredRows ?? owedRows, row, change);
            return gatheredRows is not null || SaveOwed() ? 1 : -1;
        }
    }

    public bool AllOrNothing(Action changes)
    {
        lock (file.Gate)
        {
            CatchUp(); // else the older changes, which are still owed, would come after these
            if (IsBehind || !IsLasting || !TryKeepUnread())
                return false;
            try
            {
                return file.Write(() =>
                    {
                        changes();
                        return 0;
                    }) >= 0;
            }
            finally
            {
                owed.Clear();
                owedRows.Clear();
            }
        }
    }
}
