namespace Hemline;

public sealed class GameGLDFestivalData
{
    /// <summary>When the career's festival begins; none before the player is near it.</summary>
    public DateTime FirstDay;
    public List<FestivalCalendarBean> CalendarBeans = [];
    public bool CoverState;
    public bool FestivalOfferBought;

    /// <summary>The store's pack of gems.</summary>
    public bool GemsTaken;
    public long FestivalOfferShowedTime = DateTime.UnixEpoch.Ticks;
    public bool FestivalExchangeShowed;
    public FestivalFistFlowStep FestivalGuideState;
}
