namespace Hemline;

/// <summary>A place of a league that pays.</summary>
public sealed class GeneralRankRewardData
{
    public int RewardDataId;
    public int LeagueNumber;
    public int RankFlag;

    /// <summary>Likes of the rival at that place.</summary>
    public int LikeFlag;
    public int Cash;
    public int Gem;
    public int Energy;
    public int Voucher;
    public int ItemCount;
    public int BagTicket;

    /// <summary>Comes from the player's record, never from the table.</summary>
    public bool HaveCollected;
}
