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

    /// <summary>For bronze, silver and gold, as the two lists below.</summary>
    public List<int> Triggers { get; set; } = [];
    public List<CommonRewardType> RewardsType { get; set; } = [];
    public List<int> Rewards { get; set; } = [];
}
