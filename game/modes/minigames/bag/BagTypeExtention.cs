namespace Hemline;

/// <summary>The groups into which the contents of bags fall.</summary>
public static class BagTypeExtention
{
    public static bool IsEnergy(this BagType type) =>
        type is BagType.SmallEnergyPack or BagType.LargeEnergyPack;

    public static bool IsCash(this BagType type) =>
        type is BagType.SmallMoneyPack or BagType.LargeMoneyPack;

    public static bool IsGem(this BagType type) =>
        type is BagType.SmallGemPack or BagType.LargeGemPack;

    /// <summary>What a content pays; a key and the heart pay nothing.</summary>
    public static CommonRewardType Reward(this BagType type) =>
        type switch
        {
            BagType.RandomVoucher => CommonRewardType.voucher,
            BagType.Bottle => CommonRewardType.bottle,
            BagType.FestivalCurrency => CommonReward.Festival,
            _ when type.IsEnergy() => CommonRewardType.energy,
            _ when type.IsCash() => CommonRewardType.cash,
            _ when type.IsGem() => CommonRewardType.gem,
            _ => CommonRewardType.None,
        };

    /// <summary>How much of one kind some bags hold together.</summary>
    public static int AmountOf(this List<(BagType Type, int Amount)> bags, CommonRewardType kind) =>
        bags.Where(bag => bag.Type.Reward() == kind).Sum(static bag => bag.Amount);
}
