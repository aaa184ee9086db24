namespace Hemline;

/// <summary>One claim of a reward.</summary>
public sealed class RewardItemData : ICloneable
{
    public string rewardItemConfigId = "";
    public string rewardConfigId = "";
    public string rewardDate = "";

    public object Clone() => MemberwiseClone();
}

/// <summary>The claims of each reward's current cycle, oldest first.</summary>
public sealed class RewardStateData : IStateData
{
    public List<RewardItemData> rewards = [];

    public string GetStateName() => "rewardState";

    public string ToLogString() => ToString();

    public object Clone() => Json.Copy(this);

    public override string ToString() => $"[RewardStateData: rewards={rewards}]";
}

/// <summary>Remembers what was claimed, and knows what comes next.</summary>
public sealed class RewardStateModel(
    RewardConfigModel rewardConfigModel,
    RewardItemConfigModel rewardItemConfigModel,
    ServerTime serverTime
) : StateModel<RewardStateData>
{
    const string Never = "2015-01-01T00:00:00Z";

    public RewardStateData GetData() => GetState();

    /// <summary>Claims of items that the reward no longer has are left out.</summary>
    public List<RewardItemData> GetRewardHistory(string rewardId)
    {
        var items = rewardItemConfigModel.GetRewards(rewardId);
        return GetData()
            .rewards.FindAll(claim =>
                claim.rewardConfigId == rewardId
                && items.Exists(item => item.id == claim.rewardItemConfigId)
            );
    }

    public List<RewardItemConfigData> GetRewardItemHistory(string rewardId) =>
        GetRewardHistory(rewardId)
            .ConvertAll(claim => rewardItemConfigModel.GetItemById(claim.rewardItemConfigId));

    public List<int> GetRewardIndexHistory(string rewardId) =>
        GetRewardItemHistory(rewardId).ConvertAll(static item => item.index);

    public int GetLastRewardIndex(string rewardId) => GetLastReward(rewardId)?.index ?? 0;

    public RewardItemConfigData? GetLastReward(string rewardId) =>
        GetRewardItemHistory(rewardId).LastOrDefault();

    public string GetLastRewardedDate(string rewardId) =>
        GetRewardHistory(rewardId).LastOrDefault()?.rewardDate ?? Never;

    /// <summary>Tells the local time of the last claim.</summary>
    public DateTime LastClaimed(string rewardId) =>
        serverTime.ToLocal(GetLastRewardedDate(rewardId));

    /// <summary>The answer is null only for a reward without items.</summary>
    public RewardItemConfigData? NextReward(string rewardId)
    {
        var items = rewardItemConfigModel.GetRewards(rewardId);
        string? lastId = GetLastReward(rewardId)?.id;
        bool isAdvent = rewardConfigModel.GetRewardType(rewardId) == RewardType.Advent;
        int skip = isAdvent ? CalendarSkip(rewardId) : 1;
        int last = items.FindIndex(item => item.id == lastId);
        return last >= 0 && last + skip < items.Count ? items[last + skip] : items.FirstOrDefault();
    }

    /// <summary>An item that is claimed a second time begins a new cycle.</summary>
    public bool ClaimReward(string rewardId, string itemId)
    {
        if (
            _data.rewards.Exists(claim =>
                claim.rewardConfigId == rewardId && claim.rewardItemConfigId == itemId
            )
        )
            ResetRewards(rewardId);
        _data.rewards.Add(
            new()
            {
                rewardItemConfigId = itemId,
                rewardConfigId = rewardId,
                rewardDate = serverTime.GetAsServerString(),
            }
        );
        return Save();
    }

    /// <summary>Forgets the claims in memory. The next save writes that down.</summary>
    public void ResetRewards(string rewardId) =>
        _data.rewards.RemoveAll(claim => claim.rewardConfigId == rewardId);

    /// <summary>A calendar moves on while the player is away.</summary>
    int CalendarSkip(string rewardId)
    {
        if (rewardConfigModel.GetById(rewardId) is not { delays: [int delay] } config)
        {
            Log.Error(
                $"RewardConfigId {rewardId} is Advent but has more than one delay or none at all, set to only have one delay value"
            );
            return 0;
        }
        if (delay == 0)
            return 1;
        var now = serverTime.GetLocalTime();
        double elapsed =
            config.delayType == DelayType.Days
                ? (serverTime.GetDateStart(now) - LastClaimed(rewardId)).TotalDays
                : (now - LastClaimed(rewardId)).TotalHours;
        return Math.Max(1, (int)(elapsed / delay));
    }
}
