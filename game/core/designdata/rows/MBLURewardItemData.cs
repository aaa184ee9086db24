namespace Hemline;

/// <summary>One thing that a new level gives.</summary>
public sealed class MBLURewardItemData
{
    public int level;
    public MBLURewardType rewardType;

    /// <summary>The client; for vouchers the energy that takes their place when none can be given.</summary>
    public string? rewardParamStr;

    /// <summary>The brand, the venue or the amount.</summary>
    public int rewardParamInt;

    public MBLURewardItemData() { }

    public MBLURewardItemData(int level, MBLURewardType type, string parameter)
    {
        this.level = level;
        rewardType = type;
        rewardParamStr = parameter;
    }

    public MBLURewardItemData(int level, MBLURewardType type, int parameter)
    {
        this.level = level;
        rewardType = type;
        rewardParamInt = parameter;
    }
}
