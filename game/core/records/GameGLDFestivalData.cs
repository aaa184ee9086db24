namespace Hemline;

public sealed class GameGLDFestivalData
{
    public List<FestivalCalendarBean> CalendarBeans = [];
    public bool CoverState;
    public bool FestivalOfferBought;
    public long FestivalOfferShowedTime = DateTime.UnixEpoch.Ticks;
    public bool FestivalExchangeShowed;
    public FestivalFistFlowStep FestivalGuideState;
}
