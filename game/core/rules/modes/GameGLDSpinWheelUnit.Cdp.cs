/*
 * Carries the state of the wheel and the time of the next daily spin to and from the cross-device
 * save; values marked absent leave the local ones alone.
 */
namespace Hemline;

// What of this travels in the cross-device save.
public sealed partial class GameGLDSpinWheelUnit : ICdpPart
{
    public void dataToCdp(GLDtoCDPData data)
    {
        data.wheelState = Data.SpinWheelState;
        data.wheelTime = Data.NextDailySpinTime;
    }

    public void dataFromCdp(GLDtoCDPData data)
    {
        const int PremiumOpen = 1;
        if (data.wheelState != GLDtoCDPData.AbsentWheelState)
            Data.SpinWheelState = data.wheelState;
        // The count of premium spins does not travel, so this state fills it up again.
        if (data.wheelState == PremiumOpen)
            Data.DailySpinPremiumCount = GameGLDConfig.DAILY_PREMIUM_SPIN_COUNT;
        if (data.wheelTime != GLDtoCDPData.Absent)
            Data.NextDailySpinTime = data.wheelTime;
    }
}
