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

    /// <summary>The reward of a level that was paid with this very save, and may still stand in its queue.</summary>
    public string? PaidLevelReward;
}
