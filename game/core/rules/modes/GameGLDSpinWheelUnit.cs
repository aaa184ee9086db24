namespace Hemline;

/// <summary>The prize wheels: a free spin every day, and the premium wheel for those who bought spins.</summary>
public sealed partial class GameGLDSpinWheelUnit : GameGLDControlUnitBase
{
    const int Daily = 1;
    const int Premium = 2;

    protected override string Key => "GameGLDSpinWheelUnit";

    protected override int GetPart() => 2;

    /// <summary>Whoever changes it saves the second record.</summary>
    public GameGLDSpinWheelData Data => GLDStateModel2.SpinWheelData;

    static List<SpinWheelConfigBean> Slots(int wheel) =>
        GLDSync.SpinWheel.data.FindAll(slot => slot.WheelType == wheel);

    public SpinWheelConfigBean? GetConfigBean(int id) =>
        GLDSync.SpinWheel.data.Find(slot => slot.ConfigID == id);

    /// <summary>Vouchers that the player does not need become gems, and stay so for this run.</summary>
    public static List<SpinWheelConfigBean> GetSpinWheelBeans(int neededVouchers)
    {
        var slots = Slots(Daily);
        foreach (var slot in slots)
            if (slot.RewardType == CommonRewardType.voucher && slot.PrizeAmount > neededVouchers)
            {
                slot.RewardType = CommonRewardType.gem;
                slot.PrizeAmount = slot.AlternatePrize;
            }
        return slots;
    }

    public static List<SpinWheelConfigBean> GetPremiumWheelBeans() => Slots(Premium);

    /// <summary>Where the wheel will stop.</summary>
    public static int Draw(List<SpinWheelConfigBean> slots)
    {
        float drawn = Chance.Range(0f, 100f);
        int slot = slots.FindIndex(slot => (drawn -= slot.Chance) <= 0);
        return slot < 0 ? slots.Count - 1 : slot;
    }

    public bool IsEnableSpin() =>
        Owner.MissionUnit.GetCurLevel()
        >= GameGlobalData.ABTest148_Group switch
        {
            ABTestGroup.G => GameGLDConfig.VER_148_GROUP_G_SPIN_OPEN_LEVEL,
            ABTestGroup.F => GameGLDConfig.VER_148_GROUP_F_SPIN_OPEN_LEVEL,
            _ => 1,
        };

    /// <summary>Called at every visit of the home screen: the first one that finds the wheels open sets them going.</summary>
    public void InitSpinState()
    {
        if (!IsEnableSpin() || Data.SpinWheelState != -1)
            return;
        Data.SpinWheelState = 0;
        Data.DailySpinPremiumCount = GameGLDConfig.DAILY_PREMIUM_SPIN_COUNT;
        Owner.SaveState2();
    }
}
