namespace Hemline;

/// <summary>In a duel she stands twice, and then strikes a pose after every rest.</summary>
sealed class DuelAnimationData(params string[] poses) : ISceneAnimationData
{
    int restsLeft = 2;

    public static void BeginPlayer(KivoRoleEntity her) =>
        Begin(her, "OutfitRoleAnimator", new("event01_pose01", "event01_pose02", "event01_pose04"));

    public static void BeginRival(KivoRoleEntity rival) =>
        Begin(
            rival,
            "OutfitNpcAnimator",
            new("event02_pose04", "event02_pose05", "event02_pose06")
        );

    static void Begin(KivoRoleEntity who, string controller, DuelAnimationData source)
    {
        var animation = who.Animation;
        animation.SetAnimatorController(controller);
        animation.SetAnimationData(source);
        animation.SetAutoSwithEnable(true);
        animation.SwitchAnimation();
        animation.SetCrossEnable(true);
    }

    public KVAnimationData GetNextAnimData()
    {
        if (restsLeft-- > 0)
            return new("standby02");
        restsLeft = 1;
        return new(Chance.Of(poses));
    }
}
