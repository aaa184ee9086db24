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

    /// <summary>0 when there is no file, and when it is damaged. Throws when another program holds it.</summary>
    public static int Version(string path)
    {
        if (!File.Exists(path))
            return 0;
        try
        {
            using var connection = Open(path);
            return Convert.ToInt32(
                connection.Command("SELECT db_version_version FROM db_version").ExecuteScalar() ?? 0
            );
        }
        catch (SqliteException fault) when (!IsBusy(fault))
        {
            Log.Warning($"GameDB CheckDBVersion - no db, assuming version 0.\n{fault.Message}");
            return 0;
        }
    }

    public static SqliteCommand Command(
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
