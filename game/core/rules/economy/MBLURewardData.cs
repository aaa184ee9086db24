using Newtonsoft.Json;

namespace Hemline;

/// <summary>
/// What new levels gave and the player has not seen yet. Every change goes to the settings and to the career's record. The record's copy
/// holds: it is saved with the level and the balances, so each reward is paid once, whichever file is lost or set back.
/// </summary>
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

    static GameGLDControl? Game => GameGLDControl.Instance;
    static GameGLDOtherData? Record => Game?.gldStateModel.OtherData;

    static MBLURewardData Load()
    {
        var queue = Read(Record?.LevelRewards) ?? FromSettings();
        Record?.LevelRewards = Json.Write(queue);
        Record?.PaidLevelReward = null;
        return queue;
    }

    /// <summary>Makes a copy for a record that has none yet. The settings may be missing, or be those of another career.</summary>
    static MBLURewardData FromSettings()
    {
        int level = Game?.gldStateModel.MissionData.CurLevel ?? 1;
        if (Read(Settings.GetText(SaveKey)) is not { } queue)
            return new() { m_SaveLevel = level > 1 ? level : 0 };
        if (queue.m_RewardData is [var first, ..] && Mark(first) == Record?.PaidLevelReward)
            queue.m_RewardData.RemoveAt(0);
        queue.m_RewardData.RemoveAll(reward => reward.level > level);
        queue.m_SaveLevel = Math.Min(queue.m_SaveLevel, level);
        return queue;
    }

    static MBLURewardData? Read(string? text)
    {
        try
        {
            return Json.Read<MBLURewardData>(text ?? "");
        }
        catch (JsonException fault)
        {
            Log.Error($"{SaveKey}: {fault.Message}");
            return null;
        }
    }

    /// <summary>The caller saves the record.</summary>
    void Save()
    {
        Record?.LevelRewards = Json.Write(this);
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
    /// <param name="book">Books it. One save holds that and the shorter queue.</param>
    public MBLURewardItemData? GetNextReward(Action<MBLURewardItemData>? book = null)
    {
        if (!HasReward)
            return null;
        var reward = Payable(m_RewardData[0]);
        Game!.Together(() =>
        {
            book?.Invoke(reward);
            m_RewardData.RemoveAt(0);
            Record!.LevelRewards = Json.Write(this);
        });
        Save();
        return reward;
    }

    static string Mark(MBLURewardItemData reward) =>
        $"{reward.level} {reward.rewardType} {reward.rewardParamInt} {reward.rewardParamStr}".TrimEnd();

    /// <summary>Vouchers that the collections have no room for, all of them, become energy; bottles that would open nothing become gems.</summary>
    static MBLURewardItemData Payable(MBLURewardItemData reward)
    {
        int count = reward.rewardParamInt;
        return reward.rewardType switch
        {
            MBLURewardType.Voucher
                when !Game!.CollectionUnit.HasRoomForBasicVouchers(count)
                    && int.TryParse(reward.rewardParamStr, out int energy) => new(
                reward.level,
                MBLURewardType.Energy,
                energy
            ),
            MBLURewardType.RewardBottle when !Game!.ColorFeatureUnit.HasRoomForBottles(count) =>
                new(reward.level, MBLURewardType.Gem, count * GameGLDConfig.ITEM_PRE_GEM),
            _ => reward,
        };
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
