using System.Collections;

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

    /// <summary>For a routine that goes on by itself: auto-play may be switched on at any time.</summary>
    public static IEnumerator Awaited()
    {
        while (!IsAuto)
            yield return null;
    }

    /// <summary>A routine that presses on once a second while the game plays itself.</summary>
    public static IEnumerator PressOn(Action press)
    {
        while (true)
        {
            yield return Awaited();
            press();
            yield return Wait.Seconds(1);
        }
    }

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
