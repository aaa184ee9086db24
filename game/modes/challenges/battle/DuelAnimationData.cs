/*
 * Chooses the next clip for a duelling role, with a count of rests kept apart for player and
 * rival.
 */
namespace Hemline;

/// <summary>In a duel she stands twice, and then strikes a pose after every rest.</summary>
sealed class DuelAnimationData(params string[] poses) : ISceneAnimationData
{
    int restsLeft = 2;

    public static void BeginPlayer(KivoRoleEntity her) =>
        her.Animation.Act(
            "OutfitRoleAnimator",
            new DuelAnimationData("event01_pose01", "event01_pose02", "event01_pose04")
        );

    public static void BeginRival(KivoRoleEntity rival) =>
        rival.Animation.Act(
            "OutfitNpcAnimator",
            new DuelAnimationData("event02_pose04", "event02_pose05", "event02_pose06")
        );

    public KVAnimationData GetNextAnimData()
    {
        // From 2, two calls give the standby and the third a pose; the count is then set to 1, so
        // rest and pose alternate.
        if (restsLeft-- > 0)
            return new("standby02");
        restsLeft = 1;
        return new(Chance.Of(poses));
    }
}
