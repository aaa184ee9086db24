namespace Hemline;

/// <summary>A contest's reward in energy, and after a double date in cash too.</summary>
public sealed class VoteRewardPopup : VoteRewardPopupBase
{
    public static VoteRewardPopup? Create() => Open<VoteRewardPopup>(nameof(VoteRewardPopup));

    protected override (CommonRewardType, int)[] Totals =>
        GlobalData.isDoubleDateContest
            ? [Energy, (CommonRewardType.cash, coverShootData.RewardCash)]
            : [Energy];

    (CommonRewardType, int) Energy => (CommonRewardType.energy, coverShootData.RewardEnergy);

    protected override string VideoKind =>
        GlobalData.isDoubleDateContest
            ? "rvDoubleRewardVotingSceneCashAndEnergy"
            : "rvDoubleRewardVotingSceneEnergy";

    protected override void ClearTotals() =>
        coverShootData.RewardEnergy = coverShootData.RewardCash = 0;
}

/// <summary>The reward of a double date's contest in gems.</summary>
public sealed class VoteRewardGemPopup : VoteRewardPopupBase
{
    public static VoteRewardGemPopup? Create() => Open<VoteRewardGemPopup>("VoteRewardPopupGem");

    protected override (CommonRewardType, int)[] Totals =>
        [(CommonRewardType.gem, coverShootData.RewardGem)];

    protected override string VideoKind => "rvDoubleRewardVotingSceneGems";

    protected override void ClearTotals() => coverShootData.RewardGem = 0;
}
