namespace Hemline;

public sealed class OutfitLeaderBoardConfigData
{
    public string Id = "";

    /// <summary>Rising scores: whoever reaches the first k of them ends at place 20 - k.</summary>
    public List<int> LeaderBoardValues = [];
}
