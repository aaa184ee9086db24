namespace Hemline;

public sealed class GameGLDOtherData
{
    public bool IsReqedNotification;

    /// <summary>How often the special offer was shown since it was last bought.</summary>
    public int SessionSpecialCounter;
    public bool IsNoAdsForever;
    public string CurMissionID = "";
    public bool SheltBrandTip;
    public bool FreeEnergyTracked;
    public bool GameFundCharged;
    public bool IsOldUser134;

    /// <summary>The player has not voted yet.</summary>
    public bool IsFirstVote = true;

    /// <summary>The queue of level rewards, as text.</summary>
    public string? LevelRewards;

    /// <summary>Only in records without that queue: the reward that was paid last, and may still stand in the settings' queue.</summary>
    public string? PaidLevelReward;

    /// <summary>The calendar of daily gifts as it is after the gift that this very save paid, while the settings may still lack it.</summary>
    public string? PaidDailyReward;
}
