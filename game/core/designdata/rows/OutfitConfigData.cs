/*
 * Adds the rival, the leaderboard and the reward to the shared challenge, and tells the base class
 * where to look up its conversations.
 */
namespace Hemline;

/// <summary>An outfit battle.</summary>
public sealed class OutfitConfigData : ChallengeConfig
{
    public int OutfitId { get; set; }

    /// <summary>What the jury scores.</summary>
    public List<OutfitStyleID> StyleIds { get; set; } = [];
    public string NpcId { get; set; } = "";
    public string LeaderboardId { get; set; } = "";
    public CommonRewardType RewardType { get; set; }
    public int RewardValue { get; set; }

    /// <summary>
    /// Called by the base class for a non-empty id. A conversation found is kept; a null, as when
    /// there is no GameGLDControl instance, is looked up again at the next read.
    /// </summary>
    protected override ChallengeDialog? Talk(string id) =>
        GameGLDControl.Instance?.OutfitUnit.GetOutfitConfigDialogDataById(id);
}
