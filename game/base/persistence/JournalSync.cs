using System.Globalization;

namespace Hemline;

/// <summary>
/// Brings the database's journal onto the disk soon after each save, on another thread, so that no frame waits for it. It then notes the
/// number of that save: SQLite drops the damaged end of a journal without a word, and only this note shows it at the next start.
/// </summary>
sealed class JournalSync(string database)
{
    readonly Lock gate = new();
    volatile int saved;
    int synced;

    /// <summary>What the note says, if it is still this file's.</summary>
    int noted;

    string Note => database + ".saves";

    /// <summary>The last save that the disk is known to have taken; 0 after an orderly close.</summary>
    public int Noted =>
        File.Exists(Note)
        && int.TryParse(File.ReadAllText(Note), CultureInfo.InvariantCulture, out int number)
            ? number
            : 0;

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
                // SQLite holds no locks on its journal, which closing this handle could take from it.
                using (
                    var journal = File.Open(
                        database + "-wal",
                        FileMode.Open,
                        FileAccess.Write,
                        FileShare.ReadWrite | FileShare.Delete
                    )
                )
                    Files.Sync(journal);
                File.WriteAllText(Note, save.ToString(CultureInfo.InvariantCulture));
                noted = save;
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
            saved = synced = noted = 0;
            if (File.Exists(Note))
                File.Delete(Note);
        }
    }

    /// <summary>The file is no longer there. One that has taken its place may have brought a note of its own.</summary>
    public void Leave()
    {
        lock (gate)
        {
            saved = synced;
            if (Noted == noted)
                Forget();
        }
    }
}
