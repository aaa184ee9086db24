namespace Hemline;

/// <summary>
/// What a mode shows over the home screen when a call or an avatar hands over to it. A mode brings its own by deriving from this.
/// </summary>
public abstract class ModeScreens : PlayableMode
{
    static Dictionary<MissionType, ModeScreens>? all;

    /// <summary>Its popup; for a selfie the shoot, which sends the home screen's buttons away.</summary>
    protected abstract void Show(IMission mission, Action? closed);

    /// <summary>The same right after the invitation, where a mode may explain itself first.</summary>
    protected virtual void Introduce(IMission mission, Action closed) => Show(mission, closed);

    public static void Open(IMission mission) => Of(mission).Show(mission, null);

    public static void OpenAfterCall(IMission mission, Action closed) =>
        Of(mission).Introduce(mission, closed);

    static ModeScreens Of(IMission mission)
    {
        all ??= Subsystems.Make<ModeScreens>().ToDictionary(static screens => screens.Mode);
        return all[mission.missionType];
    }
}
