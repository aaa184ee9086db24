using Newtonsoft.Json;

namespace Hemline;

/// <summary>What new levels gave and the player has not seen yet. Kept in the settings, saved at every change.</summary>
public sealed class MBLURewardData
{
    const string SaveKey = "MBLURewardData";

    static MBLURewardData? instance;

    [JsonProperty]
    List<MBLURewardItemData> m_RewardData = [];

    /// <summary>The highest level whose rewards were queued.</summary>
    [JsonProperty]
    int m_SaveLevel;

    [JsonIgnore]
    public bool HasReward => m_RewardData.Count > 0;

    public static MBLURewardData Instance => instance ??= Load();

    /// <summary>Another career may have been opened.</summary>
    internal static void Forget() => instance = null;

    static MBLURewardData Load()
    {
        try
        {
            var queue = Json.Read<MBLURewardData>(Settings.GetText(SaveKey)) ?? new();
            if (queue.m_RewardData is [var first, ..] && Mark(first) == Paid)
            {
                queue.m_RewardData.RemoveAt(0);
                queue.Save();
            }
            Paid = null;
            return queue;
        }
        catch (JsonException fault)
        {
            Log.Error($"{SaveKey}: {fault.Message}");
            return new();
        }
    }

    void Save()
    {
        Settings.Set(SaveKey, Json.Write(this));
        Settings.Save();
    }

    /// <summary>Queues the rewards of every level up to this one that was not queued before.</summary>
    public void AddReward(int level)
    {
        if (m_SaveLevel >= level)
            return;
        // The second level is reached within the first lessons: one reward is enough there.
        for (int reached = Math.Max(m_SaveLevel + 1, 2); reached <= level; reached++)
            m_RewardData.AddRange(
                GLDSync.Level.GetRewardItemDatas(reached).Take(reached == 2 ? 1 : int.MaxValue)
            );
        m_SaveLevel = level;
        Save();
    }

    /// <summary>Takes the oldest reward from the queue.</summary>
    /// <param name="book">
    /// Books it and saves the game. The queue lies in another file than the balances, so that save also notes which reward it paid:
    /// a game that stops between the two writes neither loses it nor pays it again.
    /// </param>
    public MBLURewardItemData? GetNextReward(Action<MBLURewardItemData>? book = null)
    {
        if (!HasReward)
            return null;
        var reward = Payable(m_RewardData[0]);
        Paid = Mark(m_RewardData[0]);
        book?.Invoke(reward);
        m_RewardData.RemoveAt(0);
        Save();
        Paid = null;
        return reward;
    }

    static string? Paid
    {
        get => GameGLDControl.Instance?.gldStateModel.OtherData.PaidLevelReward;
        set => GameGLDControl.Instance?.gldStateModel.OtherData.PaidLevelReward = value;
    }

    static string Mark(MBLURewardItemData reward) =>
        $"{reward.level} {reward.rewardType} {reward.rewardParamInt} {reward.rewardParamStr}".TrimEnd();

    /// <summary>Vouchers that the collections have no room for, all of them, become energy.</summary>
    static MBLURewardItemData Payable(MBLURewardItemData reward)
    {
        if (
            reward.rewardType != MBLURewardType.Voucher
            || GameGLDControl.Instance!.CollectionUnit.HasRoomForBasicVouchers(
                reward.rewardParamInt
            )
        )
            return reward;
        return int.TryParse(reward.rewardParamStr, out int energy)
            ? new(reward.level, MBLURewardType.Energy, energy)
            : reward;
    }

    public void ClearReward() => Start(0);

    /// <summary>Levels reached elsewhere give nothing here.</summary>
    public void fromCdp(int level) => Start(level);

    void Start(int level)
    {
        m_RewardData.Clear();
        m_SaveLevel = level;
        Save();
    }
}
