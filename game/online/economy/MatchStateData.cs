/*
 * Holds the record of a match: its level data and one entry for each player. MatchStateModel edits
 * these objects in place, and copies are made through Clone, which drops each player's actions.
 */
namespace Hemline;

public enum PlayerType
{
    /// <summary>
    /// Being the zero value, this is what a new PlayerMatchData starts with, and
    /// MatchStateModel.Player relies on that to find the entry it has just added.
    /// </summary>
    Local,
    Remote,
}

/// <summary>What one player has reached in a match.</summary>
public sealed class PlayerMatchData : ICloneable
{
    public SocialStateData? playerProfile;
    public PlayerType playerType;
    public List<GameElementData> currenciesEarned = [];
    public int xpGained;
    public int score;
    public List<GameElementData> progress = [];
    public List<ItemData> itemsInUse = [];
    public MatchStatus matchStatus;
    public List<GameElementData> properties = [];
    public int index;

    /// <summary>A copy of the player begins without these.</summary>
    public List<object> actions = [];

    public object Clone()
    {
        // The list is replaced on a shallow copy, so the live player keeps its actions; the JSON
        // copy then separates the remaining data.
        var bare = (PlayerMatchData)MemberwiseClone();
        bare.actions = [];
        return Json.Copy(bare);
    }
}

/// <summary>The running match, or the last one that ended.</summary>
public sealed class MatchStateData : IStateData
{
    public List<PlayerMatchData> playersMatchData = [];
    public LevelMatchData levelMatchData = new();

    public string GetStateName() => "matchState";

    public string ToLogString() =>
        $"MatchStateData: LevelData:{levelMatchData}, Players:{playersMatchData.ArrayString()}";

    public object Clone() =>
        new MatchStateData
        {
            playersMatchData = playersMatchData.ConvertAll(static player =>
                (PlayerMatchData)player.Clone()
            ),
            levelMatchData = (LevelMatchData)levelMatchData.Clone(),
        };
}
