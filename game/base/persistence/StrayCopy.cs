using Microsoft.Data.Sqlite;

namespace Hemline;

/// <summary>The career that is played, kept beside another one that has taken its place.</summary>
/// <param name="path">That place.</param>
sealed class StrayCopy(string path)
{
    string? place;
    int last = -1;

    /// <summary>It holds all that was saved.</summary>
    public bool IsWhole { get; private set; }

    /// <summary>Writes it anew if something has been saved since the last time.</summary>
    public void Keep(SqliteConnection career)
    {
        IsWhole = false;
        try
        {
            int save = career.LastSave();
            if (save != last)
                Write(career);
            last = save;
            IsWhole = true;
        }
        catch (Exception fault) when (GameDB.IsOfDisk(fault))
        {
            Log.Error($"this career cannot be kept beside {path}: {fault.Message}");
        }
    }

    void Write(SqliteConnection career)
    {
        if (place is null)
            Log.Warning($"{path} is another career now: the one that is played is kept beside it");
        place ??= $"{path}.replaced-{Clock.Now:yyyyMMdd-HHmmss}";
        career.CopyTo(place, true);
        Files.MakePrivate(place);
        Task.Run(() => Files.Try(Sync)); // no frame waits for the disk
    }

    void Sync()
    {
        using var file = Files.OpenToSync(place!);
        Files.Sync(file);
    }
}
