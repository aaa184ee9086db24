namespace Hemline;

/// <summary>The golden wheel of the store group Z. It keeps no counts and pays only gems, which are booked before the wheel moves.</summary>
public sealed class GamePremiumWheelZPopup : GoldenWheelPopup
{
    protected override bool HasSpinsLeft => true;

    /// <summary>Every spin is drawn afresh.</summary>
    protected override int PendingSlot
    {
        get => WheelDay.NoSlot;
        set { }
    }

    public static GamePremiumWheelZPopup? Create(KivoStoreID storeID)
    {
        var popup = ShowPopup<GamePremiumWheelZPopup>("PremiumWheelZPopup");
        popup?.m_StoreID = storeID;
        return popup;
    }

    protected override Prize? PrizeOf(SpinWheelConfigBean row) =>
        row.RewardType == CommonRewardType.gem ? base.PrizeOf(row) : null;

    protected override bool BeginSpin()
    {
        ReportSpinsGranted(SpinsOfPack);
        ReportSpinSpent();
        AddReward();
        return true;
    }

    protected override void SpendSpin() { }
}
