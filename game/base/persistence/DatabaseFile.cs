using Microsoft.Data.Sqlite;

namespace Hemline;

/// <summary>Opens SQLite files, and tells a busy file from a damaged one.</summary>
static class DatabaseFile
{
    /// <summary>Seconds that a statement waits for a file which another program holds.</summary>
    const int Patience = 1;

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

    /// <summary>5 busy, 6 locked.</summary>
    public static bool IsBusy(SqliteException fault) => fault.SqliteErrorCode is 5 or 6;

    /// <summary>1 no such table, 11 corrupt, 26 no database. A full disk or a missing right says nothing against the file.</summary>
    public static bool IsDamaged(SqliteException fault) => fault.SqliteErrorCode is 1 or 11 or 26;

    /// <summary>Answers at once, where a statement would wait.</summary>
    public static bool IsHeld(SqliteConnection connection) =>
        SQLitePCL.raw.sqlite3_exec(connection.Handle, "BEGIN IMMEDIATE; ROLLBACK") is 5 or 6;

    /// <summary>Moves the journal into the file. On a full disk the next save can then use the journal's room again.</summary>
    public static void MakeRoom(SqliteConnection connection) =>
        SQLitePCL.raw.sqlite3_exec(connection.Handle, "PRAGMA wal_checkpoint");

    /// <summary>0 when there is no file, and when it is damaged. Throws when it cannot be read now.</summary>
    public static int Version(string path)
    {
        if (!File.Exists(path))
            return 0;
        try
        {
            using var connection = OpenToRead(path);
            return connection.Value("PRAGMA quick_check(1)") is "ok"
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

    /// <summary>Reading a file with a journal takes an index file beside it. Where none can be made, there are two ways without.</summary>
    static SqliteConnection OpenToRead(string path)
    {
        try
        {
            return Tried(Open(path));
        }
        catch (SqliteException fault) when (!IsBusy(fault) && !IsDamaged(fault))
        {
            return new FileInfo(path + "-wal") is { Exists: true, Length: > 0 }
                ? Tried(Open(path), "PRAGMA locking_mode = EXCLUSIVE;")
                : Tried(Open(new Uri(path).AbsoluteUri + "?immutable=1", SqliteOpenMode.ReadOnly));
        }

        static SqliteConnection Tried(SqliteConnection connection, string first = "")
        {
            try
            {
                connection.Run(first + "SELECT count(*) FROM sqlite_master");
                return connection;
            }
            catch
            {
                connection.Dispose();
                throw;
            }
        }
    }

    public static SqliteConnection CopyToMemory(string path)
    {
        using var file = OpenToRead(path);
        var memory = Open(":memory:", SqliteOpenMode.Memory);
        file.BackupDatabase(memory);
        return memory;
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
