namespace Hemline;

/// <summary>What a tournament gives for a rank, or for a step of progress.</summary>
public sealed class EventPrizeData : ICloneable
{
    public GameElementData prize = GameElementData.CreateItem("", 0);

    /// <summary>The rank or the step that earns it.</summary>
    public int value;

    public object Clone() => Json.Copy(this);

    public override string ToString() => $"[EventPrizeData: ItemId={prize}, Value={value}]";
}

/// <summary>A tournament, as the game server announces it. The code calls tournaments events.</summary>
public sealed class EventConfigData : IConfigData
{
    public string id = "";
    public string name = "";
    public string description = "";
    public string objectiveId = "";
    public DateTime startTime;
    public DateTime endTime;
    public List<string> levels = [];
    public List<string> affinityItems = [];
    public List<EventPrizeData> rankPrizes = [];
    public List<EventPrizeData> progressionPrizes = [];

    /// <summary>The first is its banner, the second the picture of its prize.</summary>
    public List<AssetData> assets = [];
    public List<GenericPropertyData> properties = [];
    public List<GameElementData> restrictions = [];

    public string GetTableName() => "event_config";

    public string GetId() => id;

    public string ToLogString() =>
        $"EventConfigData: Id: {id}, Name: {name}, Description: {description}, ObjectiveId: {objectiveId}, StartTime: {startTime}, EndTime: {endTime}, "
        + $"\n\t\t\tLevels: {levels.ArrayString()}, AffinityItems: {affinityItems.ArrayString()}, Rank Prizes: {rankPrizes.ArrayString()}, "
        + $"Progression Prizes: {progressionPrizes.ArrayString()}, Assets: {assets.ArrayString()}, Properties:{properties.ArrayString()}";

    public object Clone() => Json.Copy(this);
}

/// <summary>Serves the tournaments. Its getters expect an id that exists.</summary>
public sealed class EventConfigModel : ConfigModel<EventConfigData>
{
    public bool EventExists(string eventId) => Find(eventId) is not null;

    public string GetName(string eventId) => Row(eventId).name;

    public string GetDescription(string eventId) => Row(eventId).description;

    public List<string> GetLevels(string eventId) => Row(eventId).levels;

    public List<string> GetAffinityItems(string eventId) => Row(eventId).affinityItems;

    public List<AssetData> GetAssets(string eventId) => Row(eventId).assets;

    public List<GenericPropertyData> GetProperties(string eventId) => Row(eventId).properties;

    public List<GameElementData> GetRestrictions(string eventId) => Row(eventId).restrictions;

    public DateTime GetEventEndDate(string eventId) => Row(eventId).endTime;

    /// <summary>The furthest step comes first.</summary>
    public List<EventPrizeData> GetProgressionPrizes(string eventId) =>
        Sorted(Row(eventId).progressionPrizes, static (a, b) => b.value.CompareTo(a.value));

    /// <summary>The best rank comes first.</summary>
    public List<EventPrizeData> GetRankPrizes(string eventId) =>
        Sorted(Row(eventId).rankPrizes, static (a, b) => a.value.CompareTo(b.value));

    static List<EventPrizeData> Sorted(
        List<EventPrizeData> prizes,
        Comparison<EventPrizeData> order
    )
    {
        prizes.Sort(order);
        return prizes;
    }
}
