namespace Hemline;

/// <summary>Switches of a developer's run: the game plays itself, and nothing runs out.</summary>
public static class GameDebugAutoMission
{
    static bool auto;
    static bool cash;
    static bool energy;
    static bool clothes;

    /// <summary>At this level the game takes no further order by itself.</summary>
    public static int GoalLevel { get; set; } = int.MaxValue;

    public static bool IsAuto
    {
        get => auto;
        set => auto = value && KivoDebugSettingsData.Instance.IsGlobalEnabled;
    }
    public static bool IsInfiniteCash
    {
        get => cash && auto;
        set => cash = value;
    }
    public static bool IsInfiniteEnergy
    {
        get => energy && auto;
        set => energy = value;
    }
    public static bool IsUseUnlockDress
    {
        get => clothes && auto;
        set => clothes = value;
    }
}
