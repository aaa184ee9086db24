/*
 * Serves the ranks that experience earns, and defines the messages about a change of rank. Ranks
 * have two orders: GetRankForXp goes by the threshold xp, GetRanks by index. RankChange pairs
 * present and former ranks of player and team, and travels with RankChangedSignal.
 */
namespace Hemline;

/// <summary>A rank that experience earns.</summary>
public sealed class RankConfigData : IConfigData
{
    public string id = "";
    public int index;
    public string name = "";
    /// <summary>
    /// The threshold, compared strictly. With ranks at 0 and 100, an experience of 100 still gives
    /// the rank at 0, and 101 the one at 100. An experience of 0 gives null.
    /// </summary>
    public int xp;
    public string rankUpTextId = "";
    public List<GameElementData> restrictions = [];
    public List<GenericPropertyData> properties = [];

    public string GetTableName() => "rank_config";

    public string GetId() => id;

    public string ToLogString() =>
        $"RankConfigData: Id:{id}, Name: {name}, Xp:{xp}, RankUpTextId:{rankUpTextId}, Index:{index},"
        + $"Restrictions:{restrictions.ArrayString()},Properties:{properties.ArrayString()}";

    public object Clone() => Json.Copy(this);
}

/// <summary>Serves the ranks.</summary>
public sealed class RankConfigModel : ConfigModel<RankConfigData>
{
    /// <summary>
    /// The caller gets a copy, whereas GetRankForXp and GetRanks hand out the rows themselves.
    /// </summary>
    public RankConfigData? GetRank(string id) => CopyOf(id);

    /// <summary>A rank is reached only above its threshold, not at it.</summary>
    public RankConfigData? GetRankForXp(int xp) =>
        Configs.Where(rank => rank.xp < xp).OrderBy(static rank => rank.xp).LastOrDefault();

    public List<RankConfigData> GetRanks() => [.. Configs.OrderBy(static rank => rank.index)];

    public string GetName(string id) => GetConfig(id).name;

    public int GetXp(string id) => GetConfig(id).xp;

    public string GetRankUpTextId(string id) => GetConfig(id).rankUpTextId;

    public int GetIndex(string id) => GetConfig(id).index;

    public List<GameElementData> GetRestrictions(string id) => GetConfig(id).restrictions;
}

/// <summary>Where the player and her team stand now, and where they stood before.</summary>
public sealed class RankChange(
    int playerRank,
    int previousPlayerRank,
    int teamRank,
    int previousTeamRank
)
{
    /// <summary>
    /// The constructor takes the player's ranks before the team's, the reverse of the order here.
    /// All four are int, so swapped arguments would compile unnoticed.
    /// </summary>
    public int teamRank = teamRank;
    public int previousTeamRank = previousTeamRank;
    public int playerRank = playerRank;
    public int previousPlayerRank = previousPlayerRank;

    /// <summary>
    /// With four zeros, both of the properties below say that nothing has changed.
    /// </summary>
    public RankChange()
        : this(0, 0, 0, 0) { }

    /// <summary>
    /// True for a fall as well as a rise.
    /// </summary>
    public bool IsPlayerRankChanged => playerRank != previousPlayerRank;
    public bool IsTeamRankChanged => teamRank != previousTeamRank;

    /// <summary>
    /// The anonymous object sets the names in the JSON, and leaves out the two derived properties.
    /// </summary>
    public override string ToString() =>
        Json.Write(
            new
            {
                teamRank,
                previousTeamRank,
                playerRank,
                previousPlayerRank,
            }
        );
}

/// <summary>The player has reached a rank; carries its index.</summary>
public sealed class RankUpSignal : Signal<int>;

public sealed class RankChangedSignal : Signal<RankChange>;
