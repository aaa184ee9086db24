using System.Runtime.InteropServices;
using Microsoft.Data.Sqlite;

namespace Hemline;

/// <summary>Opens SQLite files, and tells a busy file from a damaged one.</summary>
static class DatabaseFile
{
    /// <summary>Seconds that a statement waits for a file which another program holds.</summary>
    const int Patience = 1;

    /// <summary>SQLite's switch that keeps a closing connection from moving the journal into the file.</summary>
    const int NoCheckpointOnClose = 1006;

    const string Alone = "PRAGMA locking_mode = EXCLUSIVE";

    static readonly string[] journals = ["-wal", "-shm", "-journal"];

    /// <summary>A folder that may not be looked into is not an empty one: that throws.</summary>
    public static bool Exists(string path)
    {
        try
        {
            return !File.GetAttributes(path).HasFlag(FileAttributes.Directory);
        }
        catch (IOException fault)
            when (fault is FileNotFoundException or DirectoryNotFoundException)
        {
            return false;
        }
    }

    /// <summary>What an earlier file of that name left would be applied to the new one.</summary>
    public static void DeleteJournals(string path)
    {
        foreach (string journal in journals)
            if (File.Exists(path + journal))
                File.Delete(path + journal);
    }

    /// <summary>Moves the journal into the file, which is then the whole save. False on a full disk, and while another program has it open.</summary>
    public static bool TryDropJournal(string path)
    {
        using var connection = OpenToSave(path);
        SQLitePCL.raw.sqlite3_exec(connection.Handle, "PRAGMA journal_mode = DELETE");
        return !File.Exists(path + "-wal");
    }

    /// <summary>
    /// Opens the player's file. Commits wait for no disk; moving the journal into the file does. The journal's index lies in memory that
    /// processes share. Some network folders have none: there the game keeps the index to itself, and no other program can look into the
    /// file meanwhile.
    /// </summary>
    /// <param name="first">Statements that show whether it can be written.</param>
    public static SqliteConnection OpenToSave(string path, params string[] first)
    {
        first = [$"PRAGMA synchronous = {(Files.IsFleeting ? "OFF" : "NORMAL")}", .. first];
        try
        {
            return Tried(Open(path), first);
        }
        catch (SqliteException fault) when (!IsBusy(fault) && !IsDamaged(fault))
        {
            return Tried(Open(path), [Alone, .. first]);
        }
    }

    /// <summary>
    /// The folder of an open file was renamed or removed, or another file has its place. Whatever is saved now, the next start would not find.
    /// </summary>
    public static bool HasMoved(SqliteConnection connection)
    {
        const int Question = 20; // SQLITE_FCNTL_HAS_MOVED
        return FileControl(connection.Handle!, "main", Question, out int moved) == 0 && moved != 0;
    }

    [DllImport("e_sqlite3", EntryPoint = "sqlite3_file_control")]
    static extern int FileControl(
        SQLitePCL.sqlite3 database,
        string name,
        int operation,
        out int answer
    );

    /// <summary>Saves are numbered, in a field of the header that SQLite leaves to its users.</summary>
    public static int LastSave(string path)
    {
        using var connection = OpenToRead(path);
        return connection.LastSave();
    }

    /// <summary>Gives the transaction under way the next number.</summary>
    public static int CountSave(this SqliteConnection connection)
    {
        int save = connection.LastSave() + 1;
        connection.Run(FormattableString.Invariant($"PRAGMA user_version = {save}"));
        return save;
    }

    /// <summary>The number in the header's other free field.</summary>
    public static int Mark(this SqliteConnection connection) =>
        Convert.ToInt32(connection.Value("PRAGMA application_id"));

    public static int LastSave(this SqliteConnection connection) =>
        Convert.ToInt32(connection.Value("PRAGMA user_version"));

    public static SqliteConnection Open(string path, SqliteOpenMode mode = SqliteOpenMode.ReadWrite)
    {
        var connection = new SqliteConnection(
            new SqliteConnectionStringBuilder
            {
                DataSource = path,
                Mode = mode,
                Pooling = false, // a pooled handle would keep the old file when a new one takes its place
                DefaultTimeout = Patience,
            }.ToString()
        );
        try
        {
            connection.Open();
            return connection;
        }
        catch
        {
            connection.Dispose();
            throw;
        }
    }

    /// <summary>Closes a file whose disk is gone. The journal that now has its name may be in use.</summary>
    public static void Abandon(SqliteConnection connection) => SparingJournal(connection).Dispose();

    /// <summary>The journal stays as it is when this connection closes.</summary>
    static SqliteConnection SparingJournal(SqliteConnection connection)
    {
        SQLitePCL.raw.sqlite3_db_config(connection.Handle, NoCheckpointOnClose, 1, out _);
        return connection;
    }

    /// <summary>
    /// The file takes its own mark once more, or is busy or full. One whose disk was pulled out does not, though memory may still answer for it.
    /// </summary>
    public static bool IsAlive(SqliteConnection connection, int mark) =>
        SQLitePCL.raw.sqlite3_exec(
            connection.Handle,
            FormattableString.Invariant($"PRAGMA application_id = {mark}; PRAGMA wal_checkpoint")
        )
            is 0
                or 5
                or 6
                or 13;

    /// <summary>Nobody else can open the file, not even the game once more.</summary>
    public static bool IsAlone(SqliteConnection connection) =>
        connection.Value("PRAGMA locking_mode") is "exclusive";

    /// <summary>5 busy, 6 locked.</summary>
    public static bool IsBusy(SqliteException fault) => fault.SqliteErrorCode is 5 or 6;

    /// <summary>13 no room.</summary>
    public static bool IsFull(SqliteException fault) => fault.SqliteErrorCode is 13;

    /// <summary>11 corrupt, 26 no database. A full disk or a missing right says nothing against the file.</summary>
    public static bool IsSpoilt(SqliteException fault) => fault.SqliteErrorCode is 11 or 26;

    /// <summary>Spoilt, or without a table: 1.</summary>
    public static bool IsDamaged(SqliteException fault) =>
        IsSpoilt(fault) || fault.SqliteErrorCode is 1;

    /// <summary>No later try succeeds either. 19: it is against a rule of the table.</summary>
    public static bool IsHopeless(SqliteException fault) =>
        IsDamaged(fault) || fault.SqliteErrorCode is 19;

    /// <summary>Answers at once, where a statement would wait.</summary>
    public static bool IsHeld(SqliteConnection connection) =>
        SQLitePCL.raw.sqlite3_exec(connection.Handle, "BEGIN IMMEDIATE; ROLLBACK") is 5 or 6;

    /// <summary>Moves the journal into the file and leaves nothing of it: it must not be applied to another file of that name.</summary>
    public static void EmptyJournal(SqliteConnection connection) =>
        SQLitePCL.raw.sqlite3_exec(connection.Handle, "PRAGMA wal_checkpoint(TRUNCATE)");

    /// <summary>Moves the journal into the file. On a full disk the next save can then use the journal's room again.</summary>
    public static void MakeRoom(SqliteConnection connection) =>
        SQLitePCL.raw.sqlite3_exec(connection.Handle, "PRAGMA wal_checkpoint");

    public static bool IsSound(this SqliteConnection connection) =>
        connection.Value("PRAGMA quick_check(1)") is "ok";

    /// <summary>0 when there is no file, and when it is damaged. Throws when it cannot be read now.</summary>
    public static int Version(string path)
    {
        if (new FileInfo(path) is not { Exists: true, Length: > 1 })
            return 0; // SQLite would take it for a new database, and delete its journal
        try
        {
            using var connection = OpenToRead(path);
            return connection.IsSound()
                ? Convert.ToInt32(
                    connection.Value("SELECT db_version_version FROM db_version") as long?
                )
                : 0;
        }
        catch (SqliteException fault) when (IsDamaged(fault))
        {
            Log.Warning($"GameDB CheckDBVersion - no db, assuming version 0.\n{fault.Message}");
            return 0;
        }
    }

    /// <summary>
    /// Leaves the file and its journal as they are. Reading a file with a journal takes an index file beside it. Where none can be made,
    /// there are two ways without.
    /// </summary>
    public static SqliteConnection OpenToRead(string path)
    {
        try
        {
            return Tried(SparingJournal(Open(path)));
        }
        catch (SqliteException fault) when (!IsBusy(fault) && !IsDamaged(fault))
        {
            return new FileInfo(path + "-wal") is { Exists: true, Length: > 0 }
                ? Tried(SparingJournal(Open(path)), Alone)
                : Tried(Open(new Uri(path).AbsoluteUri + "?immutable=1", SqliteOpenMode.ReadOnly));
        }
    }

    /// <summary>The statements run one by one: of several in one text only the first one's failure would show.</summary>
    static SqliteConnection Tried(SqliteConnection connection, params string[] first)
    {
        try
        {
            foreach (string statement in first)
                connection.Run(statement);
            connection.Run("SELECT count(*) FROM sqlite_master");
            return connection;
        }
        catch
        {
            connection.Dispose();
            throw;
        }
    }

    public static SqliteConnection CopyToMemory(string path)
    {
        using var file = OpenToRead(path);
        return file.CopyToMemory();
    }

    public static SqliteConnection CopyToMemory(this SqliteConnection file)
    {
        var memory = Open(":memory:", SqliteOpenMode.Memory);
        file.BackupDatabase(memory);
        return memory;
    }

    /// <summary>Writes all that a connection holds into a file that is not there yet, whole or not at all.</summary>
    public static void CopyTo(this SqliteConnection connection, string path)
    {
        string work = path + ".new";
        File.Delete(work);
        try
        {
            using (var copy = Open(work, SqliteOpenMode.ReadWriteCreate))
                connection.BackupDatabase(copy);
            File.Move(work, path);
        }
        finally
        {
            File.Delete(work); // on a full disk a part of it
        }
    }

    /// <summary>The number of rows that changed.</summary>
    public static int Run(
        this SqliteConnection connection,
        string statement,
        params ReadOnlySpan<object> values
    )
    {
        using var command = connection.Command(statement, values);
        return command.ExecuteNonQuery();
    }

    /// <summary>The first column of the first row.</summary>
    public static object? Value(
        this SqliteConnection connection,
        string statement,
        params ReadOnlySpan<object> values
    )
    {
        using var command = connection.Command(statement, values);
        return command.ExecuteScalar();
    }

    public static List<string[]> Rows(
        this SqliteConnection connection,
        string statement,
        params ReadOnlySpan<object> values
    )
    {
        using var command = connection.Command(statement, values);
        using var reader = command.ExecuteReader();
        var rows = new List<string[]>();
        while (reader.Read())
            rows.Add([
                .. Enumerable
                    .Range(0, reader.FieldCount)
                    .Select(i => reader.IsDBNull(i) ? "" : reader.GetString(i)),
            ]);
        return rows;
    }

    static SqliteCommand Command(
        this SqliteConnection connection,
        string statement,
        params ReadOnlySpan<object> values
    )
    {
        var command = connection.CreateCommand();
        command.CommandText = statement;
        for (int i = 0; i < values.Length; i++)
            command.Parameters.AddWithValue($"${i + 1}", values[i]);
        return command;
    }
}
