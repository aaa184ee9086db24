namespace Hemline;

/// <summary>What a draw has granted. Both members are null when it gave nothing.</summary>
public sealed record RewardData(List<GameElementData>? rewards = null, string? rewardItemId = null);

/// <summary>Decides whether a reward is due, picks its item, multiplies it, and books it together with the claim.</summary>
public sealed class RewardService(
    RewardStateModel rewardStateModel,
    RewardConfigModel rewardConfigModel,
    RewardItemConfigModel rewardItemConfigModel,
    ServerTime serverTime,
    CollectGameElementsSignal collectGameElementsSignal,
    RestrictionVerifier restrictionVerifier,
    IGameDB gameDB
)
{
    const string Tag = nameof(RewardService);

    /// <summary>The next claim of these rewards follows a watched video.</summary>
    readonly HashSet<string> rvFactors = [];
    bool socialFactor;

    public bool EligbleForReward(string id) => VerifyDelayPassed(id) && VerifyRestrictions(id);

    public bool VerifyDelayPassed(string id)
    {
        var config = rewardConfigModel.GetConfig(id);
        if (config.delays.Count == 0 || config.delayType == DelayType.None)
            return true;
        var elapsed = serverTime.GetLocalTime() - rewardStateModel.LastClaimed(id);
        return elapsed >= config.WaitBefore(rewardStateModel.NextReward(id));
    }

    public bool VerifyRestrictions(string id) =>
        restrictionVerifier.VerifyRestrictions(rewardConfigModel.GetRestrictions(id));

    /// <summary>Tells whether a streak is broken.</summary>
    public bool TimeForConsecutiveRewardPassed(string id)
    {
        if (rewardConfigModel.GetById(id) is not { rewardType: RewardType.Consecutive } config)
            return false;
        var today = serverTime.GetDateStart(serverTime.GetLocalTime());
        var lastDay = serverTime.GetDateStart(rewardStateModel.LastClaimed(id));
        return (today - lastDay).TotalDays > config.DelayBefore(rewardStateModel.NextReward(id));
    }

    public void UpdateConsecutiveStatus(string id)
    {
        if (TimeForConsecutiveRewardPassed(id))
            ResetState(id);
    }

    public List<RewardItemConfigData> RewardsList(string id) =>
        rewardItemConfigModel.GetRewards(id);

    public void ResetState(string id) => rewardStateModel.ResetRewards(id);

    /// <summary>The factor holds for all rewards, until the game is closed.</summary>
    public void ActivateSocialFactor(string id) => socialFactor = true;

    public void ActivateRVFactor(string id) => rvFactors.Add(id);

    public float WeightNormalizingFactor(IEnumerable<RewardItemConfigData> items) =>
        1 / items.Sum(static item => item.weight);

    /// <summary>Grants the next item of a calendar or a streak. The list is empty when none is due.</summary>
    public List<GameElementData> CollectReward(string id)
    {
        if (!EligbleForReward(id))
            return [];
        UpdateConsecutiveStatus(id);
        return Claim(rewardStateModel.NextReward(id)).rewards ?? [];
    }

    public List<GameElementData>? CollectRandomReward(string id) =>
        CollectRandomReward(id, ItemIds(id), checkIfEligible: true).rewards;

    public List<GameElementData>? CollectImmediateRandomReward(string id) =>
        CollectRandomReward(id, ItemIds(id), checkIfEligible: false).rewards;

    /// <summary>Draws among so many items, which are themselves picked at random.</summary>
    public RewardData CollectRandomReward(string id, int subsetSize)
    {
        var ids = ItemIds(id);
        Chance.Shuffle(ids);
        return CollectRandomReward(id, ids.Take(subsetSize), checkIfEligible: true);
    }

    /// <summary>An item that the subset names twice has twice its chance.</summary>
    public RewardData CollectRandomReward(
        string id,
        IEnumerable<string> subset,
        bool checkIfEligible
    )
    {
        if (checkIfEligible && !EligbleForReward(id))
            return new();
        var named = subset.ToLookup(static itemId => itemId);
        var candidates = RewardsList(id).SelectMany(item => named[item.id].Select(_ => item));
        return Claim(Draw([.. candidates], Chance.Value));
    }

    /// <summary>Multiplies and grants the amounts of one item. It records no claim.</summary>
    public List<GameElementData> ClaimItemConfigId(string itemId)
    {
        var item = rewardItemConfigModel.GetItemById(itemId);
        var config = rewardConfigModel.GetConfig(item.rewardConfigId);
        bool hasVideo = rvFactors.Remove(config.id) && item.allowRVFactor;
        bool isSocial =
            item.allowSocialFactor && socialFactor && (!hasVideo || config.doubleFactor);
        foreach (var amount in item.rewards)
        {
            if (hasVideo)
                Multiply(amount, config.rvFactor);
            if (isSocial)
                Multiply(amount, config.socialFactor);
            if (item.rangeMultiplayer <= 1)
                continue;
            float luck = Chance.Range(1, item.rangeMultiplayer);
            Log.Plain($"RewardService - Applying random range multiplier : {luck}", Tag);
            Multiply(amount, luck);
        }
        collectGameElementsSignal.Dispatch(item.rewards);
        return item.rewards;
    }

    static void Multiply(GameElementData amount, float factor) =>
        amount.value = (int)MathF.Round(factor * amount.value);

    List<string> ItemIds(string id) => RewardsList(id).ConvertAll(static item => item.id);

    RewardItemConfigData? Draw(List<RewardItemConfigData> candidates, float roll)
    {
        candidates.RemoveAll(static item => item.weight <= 0);
        float factor = WeightNormalizingFactor(candidates),
            sum = 0;
        foreach (var candidate in candidates)
        {
            sum += factor * candidate.weight;
            if (roll <= sum)
                return candidate;
        }
        return candidates.LastOrDefault(); // rounding has left the sum below the roll
    }

    RewardData Claim(RewardItemConfigData? item)
    {
        RewardData result = new();
        if (item is not null)
            gameDB.Together(() =>
            {
                result = new(ClaimItemConfigId(item.id), item.id);
                rewardStateModel.ClaimReward(item.rewardConfigId, item.id);
            });
        return result;
    }
}

/// <summary>Asks the server for the time whenever the game comes back, so that a reward's button is not fooled by the device's clock.</summary>
public class RewardButtonView : GameView
{
    [Inject]
    ServerTime serverTime = null!;

    [Inject]
    GameResumedSignal? gameResumedSignal;

    protected override void AddListeners() => Listen(gameResumedSignal, OnResumed);

    void OnResumed(float secondsAway)
    {
        Log.Plain("RewardButtonView - Requesting refresh of server time");
        serverTime.Refresh();
    }
}
