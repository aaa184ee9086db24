namespace Hemline;

/// <summary>Claims what achievements pay, and closes their list.</summary>
sealed class AchievementsAuto : AutoPlay
{
    public override IEnumerable<string> Doors =>
        Game.AchievementUnit.IsCanReward() ? ["btnAchievement"] : [];

    public override IEnumerable<string> Taps => ["achievements/claim", "achievements/cross"];
}
