/*
 * Describes a tour and its reward steps. RewardPoints, RewardTypes and RewardCount run in
 * parallel: entry i of each belongs to the same step, so add or remove entries in all three
 * together.
 */
namespace Hemline;

public sealed class FashionTourConfigBean
{
    public int ID { get; set; }

    /// <summary>Globe points, and what reaching them gives.</summary>
    public List<int> RewardPoints { get; set; } = [];
    public List<CommonRewardType> RewardTypes { get; set; } = [];
    public List<int> RewardCount { get; set; } = [];
    public int RewardBrandPoint { get; set; }
    public int RewardBrandID { get; set; }

    [TextKey("name")]
    public string MissionName { get; set; } = "";

    [TextKey("line", 5)]
    public List<string> Dialogs { get; set; } = [];
}
