namespace Hemline;

public sealed class AchievementConfigBean
{
    public int ConfigID { get; set; }

    [TextKey("name")]
    public string AchievementName { get; set; } = "";

    [TextKey("about")]
    public string AchievementDesc { get; set; } = "";
    public AchievementType Type { get; set; }

    /// <summary>The colour, style or category that counts; empty where all do.</summary>
    public string AchievementParam { get; set; } = "";

    /// <summary>How much bronze, silver and gold ask for; the two lists below have the same order.</summary>
    public List<int> Triggers { get; set; } = [];
    public List<CommonRewardType> RewardsType { get; set; } = [];
    public List<int> Rewards { get; set; } = [];
}
