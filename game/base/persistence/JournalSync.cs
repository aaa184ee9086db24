using System.Globalization;

namespace Hemline;

/// <summary>
/// Brings the database's journal onto the disk soon after each save, on another thread, so that no frame waits for it. It then notes the
/// number of that save: SQLite drops the damaged end of a journal without a word, and only this note shows it at the next start.
/// </summary>
sealed class JournalSync(string database)
{
    readonly Lock gate = new();

    /// <summary>The journal of the file that the game has open. By now another one may have its name.</summary>
    FileStream? held;
    volatile int saved;
    int synced;

    string Note => database + ".saves";

    /// <summary>The last save that the disk is known to have taken; 0 after an orderly close.</summary>
    public int Noted =>
        File.Exists(Note)
        && int.TryParse(File.ReadAllText(Note), CultureInfo.InvariantCulture, out int number)
            ? number
            : 0;

    /// <summary>SQLite has no locks on its journal, which closing this handle could take from it.</summary>
    FileStream Journal => held ??= Files.OpenToSync(database + "-wal");

    /// <summary>The game has opened the file.</summary>
    public void Hold()
    {
        lock (gate)
            Files.Try(() => _ = Journal);
    }

    /// <summary>What it holds must not be applied to another file of that name.</summary>
    public void Empty()
    {
        lock (gate)
            Files.Try(() => held?.SetLength(0));
    }

    /// <summary>The game is about to close the file.</summary>
    public void Release()
    {
        lock (gate)
        {
            held?.Dispose();
            held = null;
        }
    }

    /// <summary>The save of this number has been committed.</summary>
    public void Soon(int save)
    {
        saved = save;
        Task.Run(Now);
    }

    /// <summary>Returns when the disk has all saves so far.</summary>
    public void Now()
    {
        lock (gate)
        {
            int save = saved;
            if (save == synced)
                return;
            try
            {
                Files.Sync(Journal);
                File.WriteAllText(Note, save.ToString(CultureInfo.InvariantCulture));
            }
            catch (Exception fault) when (Files.IsOfDisk(fault))
            {
                Log.Warning($"the last save may not outlive a power cut: {fault.Message}");
            }
            synced = save;
        }
    }

    /// <summary>The journal is gone: the file holds all there is.</summary>
    public void Forget()
    {
        lock (gate)
        {
            Release();
            saved = synced = 0;
            if (File.Exists(Note))
                File.Delete(Note);
        }
    }
}
