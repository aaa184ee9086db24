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
            return Json.Read<MBLURewardData>(Settings.GetText(SaveKey)) ?? new();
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

    public MBLURewardItemData? GetNextReward()
    {
        if (!HasReward)
            return null;
        var reward = m_RewardData[0];
        m_RewardData.RemoveAt(0);
        Save();
        var collections = GameGLDControl.Instance!.CollectionUnit;
        if (
            reward.rewardType == MBLURewardType.Voucher
            && !collections.IsCanRewardVoucher(collections.CollectionBasicBrandIds)
            && int.TryParse(reward.rewardParamStr, out int energy)
        )
            return new(reward.level, MBLURewardType.Energy, energy);
        return reward;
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
