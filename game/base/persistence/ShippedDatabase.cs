using Microsoft.Data.Sqlite;

namespace Hemline;

/// <summary>
/// Brings the player's file in line with the one that came with the game. A newer one replaces it whole, but for the player's state rows and
/// what the sync remembers of them.
/// Whenever the process dies, either the old file is there or the new one. A damaged one has been kept before (<see cref="SaveKeeper"/>).
/// </summary>
sealed class ShippedDatabase(string shipped, string local)
{
    string Work => local + ".new";

    /// <summary>Throws when there is neither a file to start from nor a place to put it.</summary>
    public void Prepare(bool forceReset)
    {
        int shippedVersion = DatabaseFile.Version(shipped);
        bool exists = DatabaseFile.Exists(local);
        int localVersion = DatabaseFile.Version(local);
        Log.Plain(
            DatabaseFile.Exists(shipped)
                ? $"GameDB Found streaming asset: {shipped} version={shippedVersion}"
                : $"GameDB Not found streaing asset:{shipped}"
        );
        Log.Plain(
            exists
                ? $"GameDB Found db: {local} vesion ={localVersion}"
                : $"GameDB Not found db:{local}"
        );
        if (forceReset)
            Log.Plain("GameDB Forcing database reset by local config setting");
        if (exists && !forceReset && localVersion > 0 && localVersion >= shippedVersion)
            return;
        if (shippedVersion == 0)
        {
            if (!exists)
                throw new FileNotFoundException("the game's own database is missing", shipped);
            return;
        }
        Log.Plain(
            exists
                ? "GameDB Found newer version of database in assest, storing current state and updating new configs"
                : "GameDB No local DB copy over the source db"
        );
        try
        {
            Replace(exists, localVersion);
        }
        catch (Exception fault)
            when (localVersion > 0 && fault is IOException or UnauthorizedAccessException)
        {
            Log.Error($"GameDB - init failed:{fault.Message}");
        }
        finally
        {
            if (File.Exists(Work))
            {
                Log.Plain("GameDB - Deleting temp DB Copy");
                File.Delete(Work);
            }
        }
    }

    void Replace(bool exists, int localVersion)
    {
        DatabaseFile.DeleteJournals(Work);
        Log.Plain("GameDB DB temp copy");
        File.WriteAllBytes(Work, File.ReadAllBytes(shipped)); // a copy would inherit an installation's "read only"
        if (exists && !Merge() && localVersion > 0)
            return; // a readable file is worth more than new settings: the next start tries again
        if (exists)
            Log.Plain("GameDB - Local DB copy exists - overriding");
        DatabaseFile.DeleteJournals(local);
        using (var file = File.OpenWrite(Work))
            Files.Sync(file);
        Files.Saving?.Invoke();
        File.Move(Work, local, true);
        Files.Saving?.Invoke();
        Log.Plain($"GameDB - DB UPDATE DONE to Version {DatabaseFile.Version(local)}");
    }

    /// <summary>Without the time of the last download, the server would send all states again, and its older copies would win.</summary>
    static void CarrySyncOver(SqliteConnection connection)
    {
        try
        {
            connection.Run(
                $"INSERT OR REPLACE INTO sync_info SELECT * FROM old.sync_info WHERE sync_info_key = $1 OR sync_info_key LIKE '{SentRows.Prefix}state %'",
                SyncKeys.LastStateUpdate
            );
        }
        catch (SqliteException fault) // the states are worth more
        {
            Log.Warning($"what the sync remembers is lost: {fault.Message}");
        }
    }

    /// <summary>Carries the player's rows over, all or none.</summary>
    bool Merge()
    {
        try
        {
            using (var connection = DatabaseFile.Open(Work))
            {
                Run("ATTACH DATABASE $1 AS old", local);
                using (var transaction = connection.BeginTransaction())
                {
                    Run("DELETE FROM state WHERE state_id IN (SELECT state_id FROM old.state)");
                    Run("INSERT INTO state SELECT * FROM old.state");
                    transaction.Commit();
                }
                CarrySyncOver(connection);
                Run("DETACH DATABASE old");

                void Run(string statement, params ReadOnlySpan<object> values)
                {
                    Log.Plain($"GameDB - {statement}");
                    connection.Run(statement, values);
                }
            }
            return DatabaseFile.TryDropJournal(local); // it must not be applied to the new file
        }
        catch (SqliteException fault)
        {
            Log.Error($"GameDB - init failed:{fault.Message}");
            return false;
        }
    }
}
