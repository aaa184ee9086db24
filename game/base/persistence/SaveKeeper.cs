using Microsoft.Data.Sqlite;

namespace Hemline;

/// <summary>
/// Guards the player's database against damage. At every start and close it keeps a checked spare copy; a damaged file is copied aside,
/// with its journal, before the spare takes its place. A folder with no trace of a database is a new player's, or was reset.
/// </summary>
/// <param name="records">The classes that the stored records are read into, by their names.</param>
sealed class SaveKeeper(string path, JournalSync journal, IReadOnlyDictionary<string, Type> records)
{
    /// <summary>SQLite's header. Every program that changes the file counts that in it.</summary>
    const int Header = 100;

    readonly string spare = Path.ChangeExtension(path, ".spare.db");
    string? kept;

    /// <summary>What was wrong at the start.</summary>
    public Damage? Damage { get; private set; }

    /// <summary>The file to read from while none can be mended; null when there is no good one. Throws when there is no telling.</summary>
    public string? Best =>
        Damage?.Recovery == Recovery.Restored ? spare
        : DatabaseFile.Exists(path) && Faults(path) is not null ? path
        : null;

    bool HasJournal => new FileInfo(path + "-wal") is { Exists: true, Length: > 0 };

    /// <summary>Before the game opens the file. Throws when the disk refuses; nothing is overwritten then.</summary>
    public void Mend()
    {
        bool exists = DatabaseFile.Exists(path);
        if (!exists && !HasJournal && !File.Exists(spare))
            return;
        var faults = Faults(path);
        if (faults is [] && !HasDecayed())
        {
            if (DatabaseFile.LastSave(path) < journal.Noted)
                SetAside(Recovery.SetBack);
        }
        else if (Faults(spare) is [])
        {
            SetAside(Recovery.Restored);
            DatabaseFile.DeleteJournals(path);
            Files.Write(path, File.ReadAllBytes(spare));
        }
        else
        {
            SetAside(Recovery.Lost);
            Empty(faults ?? []);
        }
        journal.Forget();
    }

    /// <summary>While the game has the file closed: moves the journal into it, and copies it if it is sound.</summary>
    public void Settle()
    {
        try
        {
            if (!File.Exists(path) || !DatabaseFile.TryDropJournal(path))
                return;
            journal.Forget();
            byte[] bytes = File.ReadAllBytes(path);
            if (SealedSpare()?.SequenceEqual(bytes) == true || Faults(path) is not [])
                return;
            Files.Write(spare, bytes);
            Files.Write(Seal.Beside(spare), Seal.Of(bytes));
        }
        catch (Exception fault) when (GameDB.IsOfDisk(fault))
        {
            Log.Warning($"no new spare copy of the progress: {fault.Message}");
        }
    }

    byte[]? SealedSpare() => Seal.Holds(spare) ? File.ReadAllBytes(spare) : null;

    /// <summary>Nobody has saved since the copy was made, and yet the two differ. A wrong digit or key would pass every other check.</summary>
    bool HasDecayed()
    {
        if (SealedSpare() is not { } copy)
            return false;
        byte[] bytes = File.ReadAllBytes(path);
        return bytes.AsSpan().StartsWith(copy.AsSpan(0, Header)) && !bytes.SequenceEqual(copy);
    }

    /// <summary>The names of the records that cannot be understood; null when the whole file is missing or damaged.</summary>
    List<string>? Faults(string file)
    {
        if (DatabaseFile.Version(file) == 0)
            return null;
        try
        {
            using var connection = DatabaseFile.OpenToRead(file);
            return
            [
                .. connection
                    .Rows("SELECT state_id, state_data FROM state")
                    .Where(row => !IsUnderstood(row[0], row[1]))
                    .Select(static row => row[0]),
            ];
        }
        catch (SqliteException fault) when (DatabaseFile.IsDamaged(fault))
        {
            return null;
        }
    }

    bool IsUnderstood(string name, string text)
    {
        try
        {
            if (records.TryGetValue(name, out var type))
                Json.Read(text, type);
            return true;
        }
        catch (Exception fault) // whatever it is, the game would meet it too
        {
            Log.Error($"the record {name} cannot be understood: {fault.Message}");
            return false;
        }
    }

    void SetAside(Recovery recovery)
    {
        bool isThere = File.Exists(path) || HasJournal;
        Damage = new(recovery, isThere ? path : null); // where it stays if the disk refuses a copy
        if (isThere)
            Damage = new(recovery, kept ??= Files.Keep(path, "-wal", "-journal"));
        Log.Error($"the saved progress is damaged or missing: {Damage}");
    }

    /// <summary>These records begin anew; the others go on.</summary>
    void Empty(List<string> names)
    {
        foreach (string name in names)
        {
            using var connection = DatabaseFile.Open(path);
            connection.Run("UPDATE state SET state_data = '{}' WHERE state_id = $1", name);
        }
    }
}
