namespace Hemline;

public enum RewardType
{
    Advent,
    Consecutive,
    NonConsecutive,
    Random,
    MysteryBox,
}

public enum DelayType
{
    Hours,
    Days,
    Minutes,
    None,
}

/// <summary>A reward that can be claimed again and again: how often, by whom, and with which multipliers.</summary>
public sealed class RewardConfigData : IConfigData
{
    public string id = "";
    public RewardType rewardType;
    public DelayType delayType;

    /// <summary>Items take these in turn, by their index.</summary>
    public List<int> delays = [];
    public float socialFactor;
    public float rvFactor;

    /// <summary>Both multipliers may apply to one claim.</summary>
    public bool doubleFactor;
    public bool permanentSocialFactor;
    public List<GameElementData> restrictions = [];

    public string GetTableName() => "reward_config";

    public string GetId() => id;

    public string ToLogString() => ToString();

    public object Clone() => Json.Copy(this);

    /// <summary>Tells the delay before an item, in the unit of the delay type.</summary>
    public int DelayBefore(RewardItemConfigData? item) =>
        delays.Count == 0 ? 0 : delays[Math.Abs(item?.index ?? 0) % delays.Count];

    /// <summary>The answer is null for a delay type that is no unit of time.</summary>
    public TimeSpan? WaitBefore(RewardItemConfigData? item) =>
        delayType switch
        {
            DelayType.Hours => TimeSpan.FromHours(DelayBefore(item)),
            DelayType.Days => TimeSpan.FromDays(DelayBefore(item)),
            DelayType.Minutes => TimeSpan.FromMinutes(DelayBefore(item)),
            _ => null,
        };

    public override string ToString() =>
        $"[RewardConfigData: id={id}, rewardType={rewardType}, delayType={delayType}, delays={delays.ArrayString()}, "
        + $"socialFactor={socialFactor}, rvFactor={rvFactor}, doubleFactor={doubleFactor}, "
        + $"permanentSocialFactor={permanentSocialFactor}, restrictions={restrictions.ArrayString()}]";
}

/// <summary>One day of a calendar, one step of a streak, or one lot of a draw.</summary>
public sealed class RewardItemConfigData : IConfigData
{
    public string id = "";
    public float weight;

    /// <summary>Each amount is multiplied by a number between 1 and this.</summary>
    public float rangeMultiplayer = 1;
    public List<GameElementData> rewards = [];
    public List<GameElementData> restrictions = [];
    public bool allowSocialFactor;
    public bool allowRVFactor;
    public string rewardConfigId = "";
    public int index;

    public string GetTableName() => "reward_item_config";

    public string GetId() => id;

    public string ToLogString() => nameof(RewardItemConfigData);

    public object Clone() => Json.Copy(this);
}

/// <summary>Serves the rewards. The getters of lists and of the delay type expect an id that exists.</summary>
public sealed class RewardConfigModel : ConfigModel<RewardConfigData>
{
    public RewardConfigData? GetById(string id) => CopyOf(id);

    public RewardType GetRewardType(string id) => Find(id)?.rewardType ?? RewardType.Advent;

    public List<GameElementData> GetRestrictions(string id) => Row(id).restrictions;

    public List<int> GetDelays(string id) => Row(id).delays;

    public DelayType GetDelayType(string id) => Row(id).delayType;
}

/// <summary>Serves copies of the items of rewards.</summary>
public sealed class RewardItemConfigModel : ConfigModel<RewardItemConfigData>
{
    public RewardItemConfigData GetItemById(string itemId) => GetConfig(itemId);

    public List<GameElementData> GetRewardsForItem(string itemId) => CopyOf(itemId)?.rewards ?? [];

    public List<RewardItemConfigData> GetRewards(string rewardId) =>
        [
            .. Configs
                .Where(item => item.rewardConfigId == rewardId)
                .OrderBy(static item => item.index)
                .Select(Json.Copy),
        ];

    public int GetRewardsLength(string rewardId) =>
        Configs.Count(item => item.rewardConfigId == rewardId);
}
