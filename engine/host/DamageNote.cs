using System.Text;

namespace Engine;

/// <summary>What the player has still to be told of a damaged file. It lies on the disk too, since the game may end before it can tell her.</summary>
public sealed class DamageNote(string path)
{
    /// <summary>Found in this run, or in one that ended before she had read of it.</summary>
    public Damage? Damage { get; private set; } = Read(path);

    static Damage? Read(string path)
    {
        try
        {
            return
                File.Exists(path)
                && File.ReadAllText(path).Split('\n', 2) is [var word, var kept]
                && Enum.TryParse<Recovery>(word, out var recovery)
                ? new(recovery, kept == "" ? null : kept)
                : null;
        }
        catch (Exception fault) when (Files.IsOfDisk(fault))
        {
            return null;
        }
    }

    public void Write(Damage damage)
    {
        Damage = damage;
        Files.TryWrite(path, Encoding.UTF8.GetBytes($"{damage.Recovery}\n{damage.Kept}"));
    }

    /// <summary>The player has read it, and need not be told again.</summary>
    public void Delete()
    {
        Damage = null;
        Files.Try(() => File.Delete(path));
    }
}
