namespace Hemline;

public enum MatchStatus
{
    Lost,
    Pause,
    Playing,
    Ready,
    Won,
}

/// <summary>The best recorded run of one level.</summary>
public sealed class LevelStateData : ISharedData
{
    public string id = "";
    public int score;
    public int xpGained;
    public MatchStatus status;
    public List<ItemData> itemsInUse = [];
    public List<GameElementData> progress = [];
    public List<GameElementData> currenciesEarned = [];
    public List<GameElementData> properties = [];

    public string GetTableName() => "level_state";

    public string GetId() => id;

    public string ToLogString() =>
        $"[LevelSharedData: LevelConfigId={id}, Score={score}, XpGained={xpGained}, Status={status}, "
        + $"ItemsInUse={itemsInUse.ArrayString()}, Progress={progress.ArrayString()}, "
        + $"CurrenciesEarned={currenciesEarned.ArrayString()}, Properties={properties.ArrayString()}]";

    public object Clone() => Json.Copy(this);
}

/// <summary>The level that is being played, and its dice.</summary>
public sealed class LevelMatchData : ICloneable
{
    public string levelConfigId = "";
    public int seed;

    public object Clone() => MemberwiseClone();

    public override string ToString() =>
        $"[LevelMatchData: LevelConfigId={levelConfigId}, Seed={seed}]";
}

/// <summary>Keeps one row for each level that was played.</summary>
public sealed class LevelStateModel : SharedStateModel<LevelStateData>
{
    /// <summary>A level that was never played gets a new record, which is not stored.</summary>
    public LevelStateData GetLevel(string levelConfigId) =>
        GetSharedStateItem(levelConfigId) ?? new() { id = levelConfigId };

    public bool SetLevel(LevelStateData level) => Save(level);

    public GameElementData GetLevelProgress(string levelConfigId, Enum key) =>
        GetLevel(levelConfigId).progress.Find(element => element.key == key.ToString())
        ?? GameElementData.CreateState(key.ToString(), 0);
}
