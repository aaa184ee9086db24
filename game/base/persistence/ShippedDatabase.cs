using Microsoft.Data.Sqlite;

namespace Hemline;

/// <summary>
/// Brings the player's file in line with the one that came with the game. A newer one replaces it whole, but for the player's state rows.
/// Whenever the process dies, either the old file is there or the new one.
/// </summary>
sealed class ShippedDatabase(string shipped, string local)
{
    static readonly string[] journals = ["-wal", "-shm", "-journal"];

    string Work => local + ".new";

    /// <summary>False when the player has no file yet, or a damaged one. Throws when there is no telling.</summary>
    public bool IsReadable => Exists && DatabaseFile.Version(local) > 0;

    /// <summary>A folder that may not be looked into is not an empty one.</summary>
    bool Exists
    {
        get
        {
            try
            {
                return !File.GetAttributes(local).HasFlag(FileAttributes.Directory);
            }
            catch (IOException fault)
                when (fault is FileNotFoundException or DirectoryNotFoundException)
            {
                return false;
            }
        }
    }

    /// <summary>Throws when there is neither a file to start from nor a place to put it.</summary>
    public void Prepare(bool forceReset)
    {
        int shippedVersion = DatabaseFile.Version(shipped);
        bool exists = Exists;
        int localVersion = DatabaseFile.Version(local);
        Log.Plain($"GameDB shipped version {shippedVersion}, local version {localVersion}");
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
                File.Delete(Work);
        }
    }

    /// <summary>What an earlier file of that name left would be applied to the new one.</summary>
    static void DeleteJournals(string file)
    {
        foreach (var journal in journals)
            if (File.Exists(file + journal))
                File.Delete(file + journal);
    }

    void Replace(bool exists, int localVersion)
    {
        DeleteJournals(Work);
        File.WriteAllBytes(Work, File.ReadAllBytes(shipped)); // a copy would inherit an installation's "read only"
        if (exists && !Merge() && localVersion > 0)
            return; // a readable file is worth more than new settings: the next start tries again
        if (exists && localVersion == 0)
            SetAside();
        DeleteJournals(local);
        using (var file = File.OpenWrite(Work))
            file.Flush(true);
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
                connection.Run("ATTACH DATABASE $1 AS old", local);
                using (var transaction = connection.BeginTransaction())
                {
                    connection.Run(
                        "DELETE FROM state WHERE state_id IN (SELECT state_id FROM old.state)"
                    );
                    connection.Run("INSERT INTO state SELECT * FROM old.state");
                    transaction.Commit();
                }
                connection.Run("DETACH DATABASE old");
            }
            // The old file's journal must not be applied to the new file.
            using var old = DatabaseFile.Open(local);
            old.Run("PRAGMA journal_mode = DELETE");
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
        // A copy: until the new file takes its place, a start that follows a stop must find this one.
        foreach (var part in journals.Append("").Where(part => File.Exists(local + part)))
            File.Copy(local + part, kept + part, true);
    }
}
