namespace Hemline;

/// <summary>A slot of a prize wheel.</summary>
public sealed class SpinWheelConfigBean
{
    public int ConfigID;

    /// <summary>1 for the daily wheel, 2 for the premium one.</summary>
    public int WheelType;
    public CommonRewardType RewardType;
    public int PrizeAmount;

    /// <summary>In per cent; a wheel's slots make 100.</summary>
    public float Chance;

    /// <summary>Gems in place of vouchers that nobody needs any more.</summary>
    public int AlternatePrize;
}
