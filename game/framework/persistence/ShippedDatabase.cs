using Microsoft.Data.Sqlite;

namespace Hemline;

/// <summary>
/// Brings the player's file in line with the one that came with the game. A newer one replaces it whole, but for the player's state rows.
/// Whenever the process dies, either the old file is there or the new one.
/// </summary>
sealed class ShippedDatabase(string shipped, string local)
{
    string Work => local + ".new";

    /// <summary>Throws when there is neither a file to start from nor a place to put it.</summary>
    public void Prepare(bool forceReset)
    {
        int shippedVersion = DatabaseFile.Version(shipped);
        bool exists = File.Exists(local);
        int localVersion = DatabaseFile.Version(local);
        Log.Plain($"GameDB shipped version {shippedVersion}, local version {localVersion}");
        if (exists && !forceReset && localVersion > 0 && localVersion >= shippedVersion)
            return;
        if (shippedVersion == 0)
        {
            if (!exists)
                throw new FileNotFoundException("the game's own database is missing", shipped);
            return;
        }
        Replace(exists, localVersion);
    }

    void Replace(bool exists, int localVersion)
    {
        File.Copy(shipped, Work, true);
        if (exists && !Merge())
        {
            if (localVersion > 0)
            {
                File.Delete(Work); // a readable file is worth more than new settings: the next start tries again
                return;
            }
            SetAside();
        }
        Files.Saving?.Invoke();
        File.Move(Work, local, true);
        Files.Saving?.Invoke();
        Log.Plain($"GameDB - DB UPDATE DONE to Version {DatabaseFile.Version(local)}");
    }

    /// <summary>Carries the player's rows over, all or none.</summary>
    bool Merge()
    {
        try
        {
            using (var connection = DatabaseFile.Open(Work))
            {
                connection.Command("ATTACH DATABASE $1 AS old", local).ExecuteNonQuery();
                using (var transaction = connection.BeginTransaction())
                {
                    connection
                        .Command(
                            "DELETE FROM state WHERE state_id IN (SELECT state_id FROM old.state)"
                        )
                        .ExecuteNonQuery();
                    connection
                        .Command("INSERT INTO state SELECT * FROM old.state")
                        .ExecuteNonQuery();
                    transaction.Commit();
                }
                connection.Command("DETACH DATABASE old").ExecuteNonQuery();
            }
            // The old file's journal must not be applied to the new file.
            using var old = DatabaseFile.Open(local);
            old.Command("PRAGMA journal_mode = DELETE").ExecuteNonQuery();
            return !File.Exists(local + "-wal");
        }
        catch (SqliteException fault)
        {
            Log.Error($"GameDB - init failed:{fault.Message}");
            return false;
        }
    }

    void SetAside()
    {
        var kept = $"{local}.damaged-{Clock.Now:yyyyMMdd-HHmmss}";
        Log.Error($"the saved progress is damaged; it is kept as {kept}");
        File.Move(local, kept, true);
        foreach (var journal in (string[])["-wal", "-shm"])
            File.Delete(local + journal);
    }
}
