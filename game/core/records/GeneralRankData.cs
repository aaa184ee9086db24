namespace Hemline;

/// <summary>A rival in the league.</summary>
public sealed class GeneralRankData
{
    public int RankId;
    public string Name = "";
    public int Likes;
    public string AvatarIconName = "";
}
