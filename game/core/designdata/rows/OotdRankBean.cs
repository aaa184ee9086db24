namespace Hemline;

/// <summary>A place in the outfit of the day. Lists hold one entry for each of three brackets of player levels.</summary>
public sealed class OotdRankBean
{
    public int Place;

    /// <summary>Players in this place's band.</summary>
    public int PlayerCount;

    /// <summary>The chances to end here, in per cent.</summary>
    public List<int> Chances = [];
    public CommonRewardType FirstRewardType;
    public CommonRewardType SecondRewardType;
    public List<int> RewardCounts = [];
    public List<int> MinLikes = [];
    public List<int> MaxLikes = [];
}
