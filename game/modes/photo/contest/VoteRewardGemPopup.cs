namespace Hemline;

/// <summary>The reward of a double date's contest in gems, where those are switched on.</summary>
public sealed class VoteRewardGemPopup : VoteRewardPopup
{
    public static new VoteRewardGemPopup? Create() =>
        Open<VoteRewardGemPopup>("VoteRewardPopupGem");

    protected override (CommonRewardType, int)[] Totals =>
        [(CommonRewardType.gem, covershootData.RewardGem)];

    protected override string VideoKind => "rvDoubleRewardVotingSceneGems";

    protected override void ClearTotals() => covershootData.RewardGem = 0;
}
