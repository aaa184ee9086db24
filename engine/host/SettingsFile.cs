namespace Engine;

/// <summary>What became of a file of the player's that was found damaged.</summary>
public enum Recovery
{
    /// <summary>The file's spare copy has taken its place.</summary>
    Restored,

    /// <summary>The file is whole, but lacks its last changes.</summary>
    SetBack,

    /// <summary>There is no spare copy: what cannot be read begins anew.</summary>
    Lost,
}

/// <summary>A damage that the player is to be told of.</summary>
/// <param name="Kept">Where the damaged file lies; null when it was gone.</param>
public sealed record Damage(Recovery Recovery, string? Kept);

/// <summary>The text of the settings on the disk, sealed, with a spare copy that is written right after it.</summary>
/// <param name="writing">Comes before each write.</param>
sealed class SettingsFile(string folder, Action writing)
{
    readonly Lock gate = new();
    readonly string path = Path.Combine(folder, "settings.txt"),
        spare = Path.Combine(folder, "settings.spare.txt");
    readonly DamageNote note = new(Path.Combine(folder, "settings.damage"));

    /// <summary>The file could not be read, and may be the only good copy.</summary>
    bool isUntouchable;

    /// <summary>No file was found, and none is written yet.</summary>
    bool isNew;

    /// <summary>The newest text on its way. One that is overtaken is never written.</summary>
    string? sent;
    bool isRefused;

    public string Folder => folder;

    /// <summary>The disk has refused the last text, or somebody has moved the file away.</summary>
    public bool IsBehind => isRefused || !File.Exists(path);
    public Damage? Damage => note.Damage;

    /// <summary>The player has read of it.</summary>
    public void ForgetDamage() => note.Delete();

    /// <summary>The best text there is; an empty one for a new player.</summary>
    public string Read()
    {
        string? text = null;
        string? kept = null;
        try
        {
            text = TextOf(path);
            if (text is { Length: > 0 } && Seal.Fits(text) != false)
                return text;
            if (string.IsNullOrEmpty(text) && !File.Exists(spare))
            {
                isNew = text is null;
                return ""; // earlier versions wrote no settings as an empty file
            }
            if (text is not null)
                kept = Files.Keep(path);
        }
        catch (Exception fault) when (Files.IsOfDisk(fault))
        {
            Log.Error($"settings not read, and none are saved in this run: {fault.Message}");
            isUntouchable = true;
            kept = path;
        }
        string? copy = SpareText();
        note.Write(new(copy is null ? Recovery.Lost : Recovery.Restored, kept));
        Log.Error($"the settings are damaged or missing: {Damage}");
        return copy ?? text ?? "";
    }

    public void Send(string text)
    {
        sent = text;
        if (Files.IsFleeting || Files.Saving is not null) // a tour that counts writes gets each in its turn
            Finish();
        else
            Task.Run(Finish);
    }

    /// <summary>Returns when no text is on its way. False when the disk has refused the last one.</summary>
    public bool Finish()
    {
        lock (gate)
        {
            if (Interlocked.Exchange(ref sent, null) is { } text)
            {
                writing();
                isRefused = !Write(text);
            }
            return !isRefused;
        }
    }

    /// <summary>False when the disk refuses: the old file stays whole.</summary>
    bool Write(string text)
    {
        if (isUntouchable)
            return false;
        if (isNew && (File.Exists(path) || File.Exists(spare)))
        {
            Log.Error("older settings have come back with their disk: none are saved in this run");
            isUntouchable = true;
            return false;
        }
        text = Seal.Above(text);
        try
        {
            Files.Write(path, text);
            isNew = false;
        }
        catch (Exception fault) when (Files.IsOfDisk(fault))
        {
            Log.Error($"settings not saved: {fault.Message}");
            return false;
        }
        WriteSpare(text);
        return true;
    }

    /// <summary>Writes the copy without waiting for the disk: a power cut that spoils it finds the file itself whole.</summary>
    void WriteSpare(string text)
    {
        try
        {
            File.WriteAllText(spare + ".new", text);
            File.Move(spare + ".new", spare, true);
        }
        catch (Exception fault) when (Files.IsOfDisk(fault))
        {
            Log.Warning($"no spare copy of the settings: {fault.Message}");
        }
    }

    string? SpareText()
    {
        try
        {
            return TextOf(spare) is { } text && Seal.Fits(text) == true ? text : null;
        }
        catch (Exception fault) when (Files.IsOfDisk(fault))
        {
            return null;
        }
    }

    /// <summary>Null when there is no such file. Throws when there is no telling.</summary>
    static string? TextOf(string file)
    {
        try
        {
            return File.ReadAllText(file);
        }
        catch (IOException fault)
            when (fault is FileNotFoundException or DirectoryNotFoundException)
        {
            return null;
        }
    }
}
