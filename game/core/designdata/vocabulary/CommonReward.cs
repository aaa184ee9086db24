namespace Hemline;

public static class CommonReward
{
    /// <summary>The currency of the present festival.</summary>
    public static readonly CommonRewardType Festival = CommonRewardType.reels;
}
