namespace Hemline;

public sealed class GameGLDLevelBean
{
    public int level;

    /// <summary>What a client's order costs, by platform.</summary>
    public int costEnergyIOS;
    public int costEnergyGP;

    public List<MBLURewardItemData> RewardDatas = [];
    public List<MBLURewardItemData> RewardDatasIOS = [];
    public List<MBLURewardItemData> RewardDatasGP = [];
}
