/*
 * Gives a place its reward and the bounds of its likes.
 */
namespace Hemline;

public sealed class OutfitRankBean
{
    public int Place;
    public CommonRewardType FirstRewardType;
    public int RewardCount;
    public int MinLikes;
    public int MaxLikes;
}
