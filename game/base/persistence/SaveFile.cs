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
        path;
    readonly ShippedDatabase source;
    readonly JournalSync journal;
    readonly bool debugQueries;

    /// <summary>All that the file has taken, in memory: a disk that is gone does not tell. It also stands in for the file.</summary>
    readonly SqliteConnection twin;

    /// <summary>The open file, or its twin.</summary>
    SqliteConnection connection;
    bool isHeld,
        isWriting;

    /// <summary>The file has refused a save. Its disk may have been pulled out.</summary>
    public bool IsSuspect { get; private set; }

    /// <summary>A number that each opening writes into the file anew: one that was played on elsewhere has another.</summary>
    int mark;

    /// <summary>The last save that the file has taken.</summary>
    int taken;

    /// <summary>
    /// What the file said when the copy in memory began: one that says anything else when it comes back is another career. Null while the
    /// copy holds all that a lost file did.
    /// </summary>
    string? left;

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
        path = Path.Combine(folder, "game.db");
        source = new(shipped, path);
        journal = new(path);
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
            left = Keeper.Career(connection);
        }
        twin = IsLasting ? connection.CopyToMemory() : connection;
    }

    /// <summary>Whoever reads or writes holds it.</summary>
    public Lock Gate { get; } = new();

    public SaveKeeper Keeper { get; }

    /// <summary>False while the copy in memory stands in.</summary>
    public bool IsLasting { get; private set; } = true;

    /// <summary>The file is no longer where the next start will look, and another may have its place.</summary>
    public bool IsAstray { get; private set; }

    /// <summary>The next start would not find what is saved now.</summary>
    public bool IsLost => IsAstray || !IsLasting;

    /// <summary>The copy in memory has the last save too.</summary>
    public bool IsCopied { get; private set; } = true;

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
        mark = Random.Shared.Next(); // the game's own dice may repeat
        return DatabaseFile.OpenToSave(
            path,
            "PRAGMA journal_mode = WAL",
            FormattableString.Invariant($"PRAGMA application_id = {mark}")
        );
    }

    /// <summary>Looks after the file, and opens it again once its folder can be written. False when it takes nothing now.</summary>
    /// <param name="isNeeded">Something waits to be saved.</param>
    public bool TryReturn(bool isNeeded)
    {
        try
        {
            bool isThere = DatabaseFile.Exists(path); // throws while a network folder is away
            if (IsLasting)
                IsAstray = DatabaseFile.HasMoved(connection);
            if (IsLasting && isThere && (IsSuspect || IsAstray) && TryReopen())
                IsSuspect = IsAstray = false;
            if (IsAstray)
            {
                if (!isThere)
                    Directory.CreateDirectory(folder); // throws while a disk is away: the open file may come back with it
                if (IsLasting)
                    Leave();
                if (isThere)
                    return false; // it may be another career
            }
            else if (IsLasting || !isNeeded)
                return true;
            if (!Files.TryRenewClaim())
                return false;
            if (left is null || Keeper.IsFresh)
                BeginFile();
            return TryOpenAgain();
        }
        catch (Exception fault) when (GameDB.IsOfDisk(fault) || fault is NewerProgressException)
        {
            return false;
        }
    }

    /// <summary>
    /// A disk that was pulled out and put back answers only those who open the file anew, and may have given it a new number: then it seems
    /// moved. False unless it has all saves of this opening, and none of another.
    /// </summary>
    bool TryReopen()
    {
        try
        {
            if (
                IsAstray ? DatabaseFile.IsAlive(connection, mark) : DatabaseFile.IsAlone(connection)
            )
                return false; // it was replaced; or it keeps us out, and may recover
            using (var seen = DatabaseFile.OpenToRead(path))
                if (seen.Mark() != mark || seen.LastSave() < taken)
                    return false;
            if (!Files.TryRenewClaim()) // the old claim went with the disk
                return false;
            if (!Keeper.TryRenew(twin))
                return false;
            var file = DatabaseFile.OpenToSave(path);
            DatabaseFile.Abandon(connection);
            connection = file;
            return true;
        }
        catch (SqliteException)
        {
            return false;
        }
    }

    /// <summary>False when another career lies there, which is left alone.</summary>
    bool TryOpenAgain()
    {
        var file = Open(false);
        try
        {
            IsAstray = Keeper.Career(file) != left;
            if (IsAstray)
                Log.Warning($"{path} is back with another career than this one");
            else
                connection = file;
            return IsLasting = !IsAstray;
        }
        finally
        {
            if (connection != file)
                file.Dispose();
        }
    }

    /// <summary>
    /// Goes on in memory. The journal may have kept its old name, and would be applied to whatever file lies there at the next start.
    /// </summary>
    void Leave()
    {
        Log.Warning($"{path} was moved, removed or replaced during the game");
        connection.BackupDatabase(twin); // throws while its disk is away: that may come back, and go on taking saves
        DatabaseFile.EmptyJournal(connection);
        connection.Dispose();
        connection = twin;
        left = null;
        IsLasting = false;
        journal.Leave();
    }

    /// <summary>Closes a file that refuses to the end. Its twin takes what is still owed, and is kept beside it.</summary>
    public void GiveUp()
    {
        if (!IsLasting || !(IsSuspect || isHeld || IsAstray))
            return;
        CloseFile();
        connection = twin;
        IsLasting = false;
    }

    /// <summary>Writes all that the copy in memory holds into a new file.</summary>
    void BeginFile()
    {
        Directory.CreateDirectory(folder);
        connection.CountSave(); // makes a spare copy that is still there the older one
        DatabaseFile.DeleteJournals(path);
        connection.CopyTo(path);
        left = Keeper.Career(connection);
        IsAstray = false;
    }

    /// <summary>Returns when all saves so far would outlive a power cut.</summary>
    public void Flush() => journal.Now();

    /// <summary>Leaves the whole save in one file, and a copy of it.</summary>
    public void Close()
    {
        if (IsLasting)
            CloseFile();
        else if (!IsThere())
            KeepBeside();
        twin.Dispose();
    }

    void CloseFile()
    {
        Flush();
        if (IsAstray || IsSuspect && !TryReopen())
        {
            DatabaseFile.Abandon(connection); // another career may lie there
            return;
        }
        connection.Dispose();
        Keeper.TryRenew(twin);
        Keeper.Settle();
    }

    /// <summary>The file that lies there says the same as the copy in memory.</summary>
    bool IsThere()
    {
        try
        {
            using var file = DatabaseFile.OpenToRead(path);
            return Keeper.Career(file) == Keeper.Career(connection)
                && SharedTexts(file) == SharedTexts(connection);
        }
        catch (SqliteException)
        {
            return false;
        }
    }

    string SharedTexts(SqliteConnection holder) =>
        string.Join(
            '\n',
            Tables("_state")
                .SelectMany(table =>
                    holder.Rows(
                        $"SELECT {Column(table, "id")}, {Column(table, "data")} FROM {Quoted(table)} ORDER BY 1"
                    )
                )
                .Select(static row => string.Concat(row))
        );

    /// <summary>Leaves the file that lies there as it is.</summary>
    void KeepBeside()
    {
        string place = $"{path}.replaced-{Clock.Now:yyyyMMdd-HHmmss}";
        try
        {
            connection.CopyTo(place);
            Files.MakePrivate(place);
            Log.Warning($"{path} did not take this career: it is kept as {place}");
        }
        catch (Exception fault) when (GameDB.IsOfDisk(fault))
        {
            Log.Error($"this career could not be kept as {place}: {fault.Message}");
        }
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
        Tell($"GameDB Activated query (affected {changed} rows):\n{statement}");
        return changed;
    }

    /// <summary>A line for whoever has asked to see the queries.</summary>
    public void Tell(string line)
    {
        if (debugQueries)
            Log.Plain(line);
    }

    public int UpdateOrInsert(string table, string id, string data)
    {
        int changed = Changed(
            $"UPDATE {Quoted(table)} SET {Column(table, "data")} = $1 WHERE {Column(table, "id")} = $2",
            data,
            id
        );
        if (changed > 0)
            return changed;
        Tell("GameDB Update failed (new id), inserting new row");
        return Changed(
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
                Tell($"GameDB Activating query: {statement}");
                return Patiently(() => connection.Rows(statement, values))
                    .ConvertAll(static row => row[0]);
            }
            catch (SqliteException fault)
            {
                Log.Error($"GameDB: {fault.Message}\n{statement}");
                return [];
            }
    }

    /// <summary>The JSON text of each record in a table.</summary>
    /// <param name="asker">Who reads them, for whoever has asked to see the queries.</param>
    public List<string> Records(string table, string asker)
    {
        string statement = $"SELECT {Column(table, "data")} FROM {Quoted(table)}";
        var rows = Texts(statement);
        Tell($"GameDB {asker} (got {rows.Count} records): {statement}");
        return rows;
    }

    /// <summary>Throws when they cannot be read.</summary>
    public List<string[]> Rows(string statement, params object[] values)
    {
        lock (Gate)
            return Patiently(() => connection.Rows(statement, values));
    }

    /// <summary>All changes or none. -1 when they did not reach the file. What is written meanwhile belongs to the same transaction.</summary>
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
                int rows = Patiently(() =>
                {
                    Files.Saving?.Invoke();
                    using var transaction = connection.BeginTransaction();
                    int changed = Run(changes);
                    int save = connection.CountSave();
                    Files.Saving?.Invoke();
                    transaction.Commit();
                    IsSuspect = false;
                    if (IsLasting)
                        Note(save);
                    Files.Saving?.Invoke();
                    return IsLasting ? changed : -1;
                });
                if (IsLasting)
                    CopyToTwin();
                return rows;
            }
            catch (SqliteException fault)
            {
                Log.Error(
                    $"GameDB Failed to perform query {Attempts} times. Canceling query.\n{fault.Message}"
                );
                IsSuspect = !isHeld && !DatabaseFile.IsFull(fault);
                if (!isHeld)
                    DatabaseFile.MakeRoom(connection);
                return -1;
            }
        }
    }

    void Note(int save)
    {
        taken = save;
        if (!DatabaseFile.HasMoved(connection)) // another career that has its place would seem set back
            journal.Soon(save);
    }

    /// <summary>A save that the file has taken counts, even when it cannot be copied.</summary>
    void CopyToTwin()
    {
        try
        {
            connection.BackupDatabase(twin);
            IsCopied = true;
        }
        catch (SqliteException fault)
        {
            Log.Warning($"{path} has the last save, its copy in memory has not: {fault.Message}");
            IsSuspect = true;
            IsCopied = false;
        }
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
