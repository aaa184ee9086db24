using Hemline;

namespace Bake;

/// <summary>The gems that a regular player gets in a day for nothing. Together they should about buy one voucher.</summary>
static class GemIncome
{
    const int WakingHours = 16,
        BagGames = 3,
        DaysForAchievements = 50;

    /// <summary>Of a game's nine bags she takes home about four.</summary>
    const double BagShare = 4 / 9.0;

    public static (string Source, double Gems)[] PerDay() =>
        [
            ("daily reward", GLDSync.DailyReward.data.Average(day => day.Gem)),
            ("wheel", OfOneSpin(1)),
            ("golden wheel", GameGLDConfig.DAILY_PREMIUM_SPIN_COUNT * OfOneSpin(2)),
            (
                "bags",
                BagGames
                    * BagShare
                    * GLDSync.BagMinigame.data.Average(game => game.BagValues.Sum(InBag))
            ),
            (
                "videos",
                GameGLDConfig.RV_REWARD_GRM * WakingHours / GameGLDConfig.RV_REWARD_INTERVAL_HOURS
            ),
            ("achievements", AchievementsPerDay),
        ];

    static double AchievementsPerDay =>
        GLDSync
            .Achievement.data.SelectMany(row => row.RewardsType.Zip(row.Rewards))
            .Where(reward => reward.First == CommonRewardType.gem)
            .Sum(reward => reward.Second) / (double)DaysForAchievements;

    /// <summary>The gems of a day, in whole ones.</summary>
    public static int OfAchievements() => (int)AchievementsPerDay;

    static double OfOneSpin(int wheel) =>
        GLDSync
            .SpinWheel.data.Where(slot =>
                slot.WheelType == wheel && slot.RewardType == CommonRewardType.gem
            )
            .Sum(slot => slot.PrizeAmount * slot.Chance / 100);

    static int InBag(int bag) =>
        (BagType)bag switch
        {
            BagType.SmallGemPack => GameGLDConfig.BAGMINIGAME_SMALL_GEM,
            BagType.LargeGemPack => GameGLDConfig.BAGMINIGAME_LARGE_GEM,
            _ => 0,
        };
}
