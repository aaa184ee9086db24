namespace Hemline;

/// <summary>What everybody may know of a team.</summary>
public sealed class TeamInfo
{
    public string? id;
    public string? name;
    public int fansCount;

    /// <summary>The country has its two letters of ISO 3166-1.</summary>
    public string? countryId;
    public List<AssetData> assets = [];

    public override string ToString() => Json.Write(this);
}

public enum TeamMedalType
{
    gold,
    silver,
    bronze,
}

/// <summary>A team and how it stands.</summary>
public sealed class TeamData() : ICloneable
{
    public string? id;
    public TeamInfo teamInfo = new();
    public int fansCount;
    public int score;
    public int rankChange;
    public List<GenericPropertyData> properties = [];

    public TeamData(
        string? id,
        TeamInfo teamInfo,
        int fansCount,
        int score,
        int rankChange,
        List<GenericPropertyData>? properties
    )
        : this()
    {
        this.id = id;
        this.teamInfo = teamInfo;
        this.fansCount = fansCount;
        this.score = score;
        this.rankChange = rankChange;
        this.properties = properties ?? [];
    }

    public GenericPropertyData GetProperty(string id) =>
        properties.Find(property => property.id == id) ?? new();

    public int GetMedals(TeamMedalType medalType) =>
        int.TryParse(GetProperty(medalType.ToString()).value, out int count) ? count : 0;

    /// <summary>The copy shares its <see cref="teamInfo"/>.</summary>
    public object Clone() =>
        new TeamData(id, teamInfo, fansCount, score, rankChange, properties.Clone());

    public override string ToString() => Json.Write(this);
}

/// <summary>The ids of a country's best players and teams.</summary>
public sealed class TopData
{
    public List<string> topPlayers = [];
    public List<string> topTeams = [];
}
