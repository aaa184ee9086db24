namespace Hemline;

public sealed class GeneralRankNameBean
{
    public int LeagueNumber;

    /// <summary>The badge's picture and the name's text key.</summary>
    public string LeagueNumberName = "";
}
