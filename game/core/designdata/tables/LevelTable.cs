/*
 * Answers what a level gives and costs, from rows matched by their exact level number. A level
 * without a row gives no rewards and has the built-in energy cost.
 */
namespace Hemline;

public interface IGLDSyncLevel : IGoogleSheetSync<GameGLDLevelBean>
{
    int MaxLevel { get; }
    List<MBLURewardItemData> GetRewardItemDatas(int level);

    /// <summary>Energy of a client's order at that level.</summary>
    int GetNormalMissionCostEnergy(int level);

    /// <summary>How wide each level is; every one counts as one.</summary>
    List<int> GetLevelIntervals();
}

sealed class LevelTable(string name) : Table<GameGLDLevelBean>(name), IGLDSyncLevel
{
    /// <summary>
    /// Reads the last row, so the rows must stand in rising order of level. An empty table counts
    /// as level 1.
    /// </summary>
    public int MaxLevel => data.Count > 0 ? data[^1].level : 1;

    public List<MBLURewardItemData> GetRewardItemDatas(int level)
    {
        // Rewards for both platforms come first, then those of the running one. The list is new at
        // each call.
        List<MBLURewardItemData> rewards = Find(level) is { } row
            ?
            [
                .. row.RewardDatas,
                .. GameGLDConfig.ByPlatform(row.RewardDatasGP, row.RewardDatasIOS),
            ]
            : [];
        Log.Plain(
            $"[Level up] level:{level} isGp:{Device.Platform == Platform.Phone} type{Path} reward:{Json.Write(rewards)}"
        );
        return rewards;
    }

    public int GetNormalMissionCostEnergy(int level) =>
        Find(level) is { } row
            ? GameGLDConfig.ByPlatform(row.costEnergyGP, row.costEnergyIOS)
            : GameGLDConfig.PRE_MISSION_COST_ENERY;

    /// <summary>
    /// Three rows give [1, 1, 1].
    /// </summary>
    public List<int> GetLevelIntervals() => data.ConvertAll(_ => 1);

    GameGLDLevelBean? Find(int level) => data.Find(row => row.level == level);
}
