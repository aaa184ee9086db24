namespace Hemline;

public sealed class FestivalCalendarConfigBean
{
    /// <summary>The day of the calendar.</summary>
    public int ConfigID { get; set; }
    public CommonRewardType rewardType { get; set; }
    public int rewardCount { get; set; }

    /// <summary>The prize when the day is claimed late.</summary>
    public int remedyRewardCount { get; set; }

    /// <summary>The gems in place of vouchers that nobody needs any more.</summary>
    public int secondRewardGem { get; set; }
}
