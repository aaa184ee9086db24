namespace Hemline;

/// <summary>
/// A mode says that its screens are there by deriving from this class, through <c>ModeScreens</c>. Only then does it call
/// the player, or stand between her and the next level.
/// </summary>
public abstract class PlayableMode
{
    static readonly Lazy<HashSet<MissionType>> all = new(static () =>
        [.. Subsystems.Make<PlayableMode>().Select(static screens => screens.Mode)]
    );

    public abstract MissionType Mode { get; }

    public static bool Exists(MissionType mode) => all.Value.Contains(mode);
}
