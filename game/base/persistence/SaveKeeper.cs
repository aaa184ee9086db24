using Microsoft.Data.Sqlite;
using Newtonsoft.Json;

namespace Hemline;

/// <summary>A later version of the game has saved here. This one knows less, and would write only what it knows.</summary>
public sealed class NewerProgressException(string record)
    : FormatException($"the record {record} was saved by a later version of the game");

/// <summary>
/// Guards the player's database against damage. At every start and close it keeps a checked spare copy; a damaged file is copied aside,
/// with its journal, before the spare takes its place. A folder with no trace of a database is a new player's, or was reset.
/// </summary>
/// <param name="records">One of each kind that the game stores, by their names.</param>
sealed class SaveKeeper(
    string path,
    JournalSync journal,
    IReadOnlyDictionary<string, IStateData> records
)
{
    /// <summary>Where SQLite's header counts how often a program has changed the file, and where the game counts its saves.</summary>
    const int Changes = 24,
        Saves = 60;

    readonly string spare = Path.ChangeExtension(path, ".spare.db");
    readonly DamageNote note = new(path + ".damage");
    string? kept;

    /// <summary>The file is damaged, and the disk may refuse to mend it.</summary>
    bool isSpareBetter;

    public Damage? Damage => note.Damage;

    /// <summary>The file to read from while none can be mended; null when there is no good one. Throws when there is no telling.</summary>
    public string? Best =>
        isSpareBetter ? spare
        : DatabaseFile.Exists(path) && Faults(path) is not null ? path
        : null;

    bool HasJournal => new FileInfo(path + "-wal") is { Exists: true, Length: > 0 };

    /// <summary>There is no trace of a database.</summary>
    public bool IsFresh => !DatabaseFile.Exists(path) && !HasJournal && !File.Exists(spare);

    /// <summary>The player has read of it.</summary>
    public void ForgetDamage() => note.Delete();

    /// <summary>
    /// Called before the game opens the file. Throws when the disk refuses, and when a later version has saved; nothing is overwritten
    /// then.
    /// </summary>
    public void Mend()
    {
        if (IsFresh)
            return;
        var faults = DatabaseFile.Exists(path) && HasDecayed() ? null : Faults(path);
        if (faults is [])
        {
            if (DatabaseFile.LastSave(path) < journal.Noted)
                SetAside(Recovery.SetBack);
        }
        else if (Faults(spare) is [])
        {
            isSpareBetter = true;
            SetAside(Recovery.Restored);
            DatabaseFile.DeleteJournals(path);
            Files.Write(path, File.ReadAllBytes(spare));
        }
        else
        {
            SetAside(Recovery.Lost);
            Empty(faults ?? Faults(path) ?? []);
        }
        journal.Forget();
    }

    /// <summary>Moves the journal into the file while the game has it closed, and copies it if it is sound.</summary>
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
        catch (Exception fault) when (GameDB.IsOfDisk(fault) || fault is NewerProgressException)
        {
            Log.Warning($"no new spare copy of the progress: {fault.Message}");
        }
    }

    /// <summary>A disk may spoil the file while the game has it open, and sees nothing of it. Its twin in memory takes its place. False while it cannot.</summary>
    public bool TryRenew(SqliteConnection twin)
    {
        try
        {
            if (
                File.Exists(path)
                && Faults(path) is not [] and var faults
                && twin.IsSound()
                && (faults is null || !faults.SequenceEqual(Faults(twin)))
            )
                Renew(twin);
            return true;
        }
        catch (Exception fault) when (GameDB.IsOfDisk(fault) || fault is NewerProgressException)
        {
            Log.Warning($"{path} cannot be written anew: {fault.Message}");
            return false;
        }
    }

    void Renew(SqliteConnection twin)
    {
        string whole = path + ".whole";
        try
        {
            twin.CopyTo(whole);
            string place = Files.Keep(path, "-wal");
            DatabaseFile.DeleteJournals(path);
            File.Move(whole, path, true);
            Log.Warning(
                $"{path} was damaged during the game: it is whole again, and kept as {place}"
            );
        }
        finally
        {
            File.Delete(whole);
        }
    }

    byte[]? SealedSpare() => Seal.Holds(spare) ? File.ReadAllBytes(spare) : null;

    /// <summary>Nobody has saved since the copy was made, and yet the two differ. A wrong digit or key would pass every other check.</summary>
    bool HasDecayed()
    {
        if (SealedSpare() is not { } copy)
            return false;
        byte[] bytes = File.ReadAllBytes(path);
        return IsSame(Changes) && IsSame(Saves) && !bytes.SequenceEqual(copy);

        bool IsSame(int at) =>
            bytes.Length >= at + sizeof(int)
            && bytes.AsSpan(at, sizeof(int)).SequenceEqual(copy.AsSpan(at, sizeof(int)));
    }

    /// <summary>The names of the records that cannot be understood; null when the whole file is missing or damaged. Throws for newer ones.</summary>
    List<string>? Faults(string file)
    {
        if (DatabaseFile.Version(file) == 0)
            return null;
        try
        {
            using var connection = DatabaseFile.OpenToRead(file);
            return Faults(connection);
        }
        catch (SqliteException fault) when (DatabaseFile.IsDamaged(fault))
        {
            return null;
        }
    }

    List<string> Faults(SqliteConnection connection)
    {
        var rows = connection.Rows("SELECT state_id, state_data FROM state");
        if (
            rows.Find(row => records.TryGetValue(row[0], out var record) && IsNewer(record, row[1]))
            is [var newer, ..]
        )
            throw new NewerProgressException(newer);
        return [.. rows.Where(row => !IsUnderstood(row[0], row[1])).Select(static row => row[0])];
    }

    /// <summary>The text was saved by a later version of the game.</summary>
    /// <param name="record">Any of its kind.</param>
    public static bool IsNewer(IStateData record, string text)
    {
        try
        {
            return Json.Read<Stamp>(text)?.recordVersion > record.Version;
        }
        catch (JsonException)
        {
            return false;
        }
    }

    /// <summary>All that the player's records say. Those of a new player say nothing yet, and damaged ones begin anew.</summary>
    public string Career(SqliteConnection connection) =>
        string.Join(
            '\n',
            connection
                .Rows(
                    "SELECT state_id, state_data FROM state WHERE state_data <> '{}' ORDER BY state_id"
                )
                .Where(row => IsUnderstood(row[0], row[1]))
                .Select(static row => string.Concat(row))
        );

    /// <summary>A new player's record is "{}". One without any text has lost it.</summary>
    bool IsUnderstood(string name, string text)
    {
        try
        {
            if (records.TryGetValue(name, out var record))
                _ = Json.Read(text, record.GetType()) ?? throw new FormatException("it is empty");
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
        string? place = File.Exists(path) || HasJournal ? path : null; // where it stays if the disk refuses a copy
        try
        {
            if (place is not null)
                place = kept ??= Files.Keep(path, "-wal", "-journal");
        }
        finally
        {
            note.Write(new(recovery, place));
        }
        Log.Error($"the saved progress is damaged or missing: {Damage}");
    }

    /// <summary>These records begin anew; the others go on. A copy that a server still has may take the place of an empty one.</summary>
    void Empty(List<string> names)
    {
        foreach (string name in names)
        {
            using var connection = DatabaseFile.Open(path);
            connection.Run(
                "UPDATE state SET state_data = '{}', state_sync = 0 WHERE state_id = $1",
                name
            );
        }
    }

    /// <summary>The one key of a record by which an older game knows a newer one's.</summary>
    sealed class Stamp
    {
        public int recordVersion;
    }
}
