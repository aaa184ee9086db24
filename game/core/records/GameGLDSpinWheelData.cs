/*
 * Stores the state of the daily and the premium spin, each with its own drawn result. Times are
 * kept as DateTime ticks and start at the Unix epoch, so unset ones read as long past.
 */
namespace Hemline;

public sealed class GameGLDSpinWheelData
{
    public bool IsCanPremiumSPin;
    public bool SpinWheelRedPointActive;
    public long CheckDayKey = DateTime.UnixEpoch.Ticks;
    public long DailySpinPlayTime = DateTime.UnixEpoch.Ticks;
    public long NextDailySpinTime = DateTime.UnixEpoch.Ticks;
    public int SpinWheelState = -1;
    public int SpinPremiumCount;
    public int DailySpinPremiumCount;

    /// <summary>Where the next spin ends: drawn in advance, -1 for not yet.</summary>
    public int DailySpinRewardIndex = -1;
    public int PremiumSpinRewardIndex = -1;
    public int DailyActivitySpinCount;
}
