using Microsoft.Data.Sqlite;

namespace Hemline;

/// <summary>
/// The player's SQLite file as the game has it open. A save is a transaction in a write-ahead journal: it survives the end of the process at
/// any moment, and waits for no disk. The disk has it a moment later (<see cref="JournalSync"/>). While the folder refuses to be written, a
/// copy in memory stands in for the file.
/// </summary>
sealed class SaveFile
{
    const int Attempts = 3;

    readonly string folder,
        path,
        shipped;
    readonly ShippedDatabase source;
    readonly JournalSync journal;
    readonly StrayCopy beside;
    readonly bool debugQueries;
    SqliteConnection connection;
    bool isHeld,
        isWriting,
        isDead;

    /// <summary>The last save that the file has taken. One with later saves is another career, or this one was played elsewhere.</summary>
    int taken;

    /// <summary>Throws when the file is there and cannot be read, or when a later version of the game has saved in it.</summary>
    public SaveFile(
        string folder,
        string shipped,
        DataElement? configuration,
        IEnumerable<IStateData> records
    )
    {
        bool IsOn(string key) => configuration?[key] is DataPrimitve value && (bool)value;

        this.folder = folder;
        this.shipped = shipped;
        path = Path.Combine(folder, "game.db");
        source = new(shipped, path);
        journal = new(path);
        beside = new(path);
        Keeper = new(
            path,
            journal,
            records
                .DistinctBy(static r => r.GetStateName())
                .ToDictionary(static r => r.GetStateName())
        );
        debugQueries = IsOn("debugQueries");
        try
        {
            connection = Patiently(() => Open(IsOn("forceReset")));
        }
        catch (Exception fault) when (GameDB.IsOfDisk(fault) && !isHeld)
        {
            Log.Error($"progress cannot be saved in {folder}: {fault.Message}");
            IsLasting = false;
            connection = DatabaseFile.CopyToMemory(Keeper.Best ?? shipped);
            taken = connection.LastSave();
        }
    }

    /// <summary>Whoever reads or writes holds it.</summary>
    public Lock Gate { get; } = new();

    public SaveKeeper Keeper { get; }

    /// <summary>False while the copy in memory stands in.</summary>
    public bool IsLasting { get; private set; } = true;

    /// <summary>The next start would not find this career, and may find another in its place.</summary>
    public bool IsAstray { get; private set; }

    /// <summary>This career went astray, and all of it is kept under another name.</summary>
    public bool IsKeptBeside => IsAstray && beside.IsWhole;

    /// <summary>The disk failed, and what it had taken may be gone: all states have to be saved again.</summary>
    public bool HasLost { get; set; }

    /// <summary>The file takes no more changes.</summary>
    public bool IsStopped { get; set; }

    SqliteConnection Open(bool forceReset)
    {
        Directory.CreateDirectory(folder);
        Keeper.Mend();
        source.Prepare(forceReset);
        Keeper.Settle();
        Files.MakePrivate(folder); // it holds the key to the player's account on a server, and so do all copies
        Files.MakePrivate(path);
        var file = DatabaseFile.OpenToSave(
            path,
            "PRAGMA journal_mode = WAL",
            "UPDATE db_version SET db_version_version = db_version_version"
        );
        journal.Hold();
        taken = file.LastSave();
        return file;
    }

    /// <summary>Looks after the file, and opens it again once its folder can be written. False when nothing takes a save now.</summary>
    /// <param name="isNeeded">Something waits to be saved.</param>
    public bool TryReturn(bool isNeeded)
    {
        try
        {
            bool isThere = DatabaseFile.Exists(path); // throws while a network folder is away
            if (IsLasting)
                IsAstray = DatabaseFile.HasMoved(connection);
            if (!IsAstray && (IsLasting ? !isDead : !isNeeded))
                return true;
            if (!isThere)
                Directory.CreateDirectory(folder); // throws while a disk is away: the open file may come back with it
            if (IsLasting)
                Leave();
            if (isThere && (IsAstray || DatabaseFile.HasSavesAfter(taken, path)))
            {
                IsAstray = true;
                return true;
            }
            if (!Files.TryRenewClaim())
                return false;
            if (IsAstray)
                BeginFile();
            Return();
            return true;
        }
        catch (Exception fault) when (GameDB.IsOfDisk(fault) || fault is NewerProgressException)
        {
            return false;
        }
    }

    void Return()
    {
        var file = Open(false);
        connection.Dispose();
        connection = file;
        IsLasting = true;
    }

    /// <summary>Goes on in memory. Where processes share no memory, the open file would keep out whoever opens it anew.</summary>
    void Leave()
    {
        var memory = CopyOrSpare();
        if (IsAstray)
        {
            Log.Warning($"{path} was moved, removed or replaced during the game");
            DatabaseFile.MoveJournal(connection);
            journal.Empty();
        }
        connection.Dispose();
        connection = memory;
        IsLasting = false;
        HasLost |= isDead;
        isDead = false;
        journal.Forget();
    }

    SqliteConnection CopyOrSpare()
    {
        try
        {
            return connection.CopyToMemory();
        }
        catch (SqliteException fault)
        {
            Log.Error($"what {path} held cannot be read any more: {fault.Message}");
            HasLost = true;
            return DatabaseFile.CopyToMemory(Keeper.Spare ?? shipped);
        }
    }

    /// <summary>Writes all that the lost file held into a new one in its place.</summary>
    void BeginFile()
    {
        taken = connection.CountSave(); // makes a spare copy that is still there the older one
        DatabaseFile.DeleteJournals(path);
        connection.CopyTo(path);
        IsAstray = false;
    }

    /// <summary>Returns when all saves so far would outlive a power cut.</summary>
    public void Flush() => journal.Now();

    /// <summary>Keeps a career that went astray under another name.</summary>
    public void KeepAstray()
    {
        if (IsAstray && !IsLasting)
            beside.Keep(connection);
    }

    /// <summary>Leaves the whole save in one file, and a copy of it.</summary>
    public void Close()
    {
        Flush();
        journal.Release();
        connection.Dispose();
        if (IsLasting && !IsAstray)
            Keeper.Settle();
    }

    // ---- statements

    public static string Quoted(string name) => $"\"{name.Replace("\"", "\"\"")}\"";

    public static string Column(string table, string what) => Quoted($"{table}_{what}");

    /// <summary>The names of all tables that end so.</summary>
    public List<string> Tables(string ending) =>
        [
            .. Texts("SELECT name FROM sqlite_master WHERE type = 'table'")
                .Where(name => name.EndsWith(ending)),
        ];

    public bool HasTable(string name) =>
        Texts("SELECT name FROM sqlite_master WHERE type = 'table' AND name = $1", name).Count > 0;

    /// <summary>The log never shows the values: one of them is the key to the player's account.</summary>
    public int Changed(string statement, params ReadOnlySpan<object> values)
    {
        int changed = connection.Run(statement, values);
        if (debugQueries)
            Log.Plain($"GameDB Activated query (affected {changed} rows):\n{statement}");
        return changed;
    }

    public int UpdateOrInsert(string table, string id, string data)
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
    public List<string> Texts(string statement, params object[] values)
    {
        lock (Gate)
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

    /// <summary>Throws when they cannot be read.</summary>
    public List<string[]> Rows(string statement, params object[] values)
    {
        lock (Gate)
            return Patiently(() => connection.Rows(statement, values));
    }

    /// <summary>All changes or none. -1 when nothing keeps them yet. What is written meanwhile belongs to the same transaction.</summary>
    public int Write(Func<int> changes)
    {
        lock (Gate)
        {
            if (isWriting)
                return changes();
            try
            {
                if (IsStopped || isHeld && DatabaseFile.IsHeld(connection))
                    return -1;
                return Patiently(() =>
                {
                    Files.Saving?.Invoke();
                    using var transaction = connection.BeginTransaction();
                    int changed = Run(changes);
                    int save = connection.CountSave();
                    Files.Saving?.Invoke();
                    transaction.Commit();
                    if (IsLasting)
                        journal.Soon(taken = save);
                    Files.Saving?.Invoke();
                    return IsLasting || IsAstray ? changed : -1;
                });
            }
            catch (SqliteException fault)
            {
                Log.Error(
                    $"GameDB Failed to perform query {Attempts} times. Canceling query.\n{fault.Message}"
                );
                if (DatabaseFile.IsDead(fault))
                    Distrust();
                if (!isHeld)
                    DatabaseFile.MoveJournal(connection);
                return -1;
            }
        }
    }

    /// <summary>If the disk comes back, the file has to be opened again, and closing this dead one must not take its new journal away.</summary>
    void Distrust()
    {
        isDead = true;
        DatabaseFile.LeaveJournal(connection);
    }

    int Run(Func<int> changes)
    {
        isWriting = true;
        try
        {
            return changes();
        }
        finally
        {
            isWriting = false;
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
