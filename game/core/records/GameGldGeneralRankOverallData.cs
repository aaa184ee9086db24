namespace Hemline;

/// <summary>Where the player stands in the leagues.</summary>
public sealed class GameGldGeneralRankOverallData
{
    public int CurLeagueNumber = 1;
    public int LastRank = 100;
    public List<string> RankingIds = [];
}
