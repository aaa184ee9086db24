namespace Hemline;

/// <summary>The festival: a calendar of presents, a cover of its own, an offer, a currency that is worth nothing afterwards.</summary>
public sealed class GameGLDFestivalUnit : GameGLDControlUnitBase
{
    const int DaysForEvent = 6;

    protected override string Key => "GameGLDFestivalUnit";

    protected override int GetPart() => 2;

    GameGLDFestivalData Data => GLDStateModel2.FestivalData;

    public bool FestivalBought
    {
        get => Data.FestivalOfferBought;
        set => Data.FestivalOfferBought = value;
    }

    /// <summary>Nothing is sold, so this alone keeps gems from coming without end.</summary>
    public bool GemsTaken
    {
        get => Data.GemsTaken;
        set
        {
            Data.GemsTaken = value;
            Owner.SaveState2();
        }
    }

    public bool FestivalExchangeShowed
    {
        get => Data.FestivalExchangeShowed;
        set => Data.FestivalExchangeShowed = value;
    }

    protected override void ValidateInit()
    {
        if (Data.CalendarBeans.Count == 0)
            Data.CalendarBeans.AddRange(
                GLDSync.FestivalCalendar.data.Select(row => new FestivalCalendarBean
                {
                    ConfigID = row.ConfigID,
                })
            );
    }

    /// <summary>
    /// Each career has its festival once. It begins on the morning after she has reached its level, and waits for who stays away. Once she has
    /// taken part it keeps its days, whatever the clock says meanwhile: when that is put right, the festival goes on.
    /// </summary>
    public void Plan()
    {
        GameGlobalData.FestivalCalenderStartDateTime =
            Data.FirstDay == default ? GameGlobalData.FirstFestival : Data.FirstDay;
        if (GameGlobalData.IsFestival && FestivalExchangeShowed) // on a clock that was ahead; she earns its currency again
        {
            FestivalExchangeShowed = false;
            Owner.SaveState2();
        }
        if (
            Data.FirstDay == GameGlobalData.FirstFestival
            || HasTakenPart
            || !IsReachFestivalLevel()
        )
            return;
        // Tours and colouring events keep away from a festival to come. It leaves time for one, or a player who comes seldom would never meet them.
        bool hasLongEvents = Owner.MissionUnit.GetCurLevel() >= GameGLDConfig.FASHION_TOUR_LEVEL;
        var next = GameGlobalData.Now.Date.AddDays(hasLongEvents ? DaysForEvent : 1);
        bool isOver = GameGlobalData.Now.Ticks > GameGlobalData.FestivalEndDate;
        if (!isOver && GameGlobalData.FestivalCalenderStartDateTime <= next)
            return;
        Data.FirstDay = GameGlobalData.FestivalCalenderStartDateTime = next; // she stayed away, or the clock was put back
        Owner.TimerUnit.FinishTimer(GameGLDTimerID.FestivalOffer, save: false); // the festival that she missed may have started it
        Owner.SaveStates();
    }

    bool HasTakenPart =>
        FestivalBought
        || GemsTaken
        || FestivalExchangeShowed
        || Data.CoverState
        || Data.CalendarBeans.Exists(static day => day.state != 0);

    public FestivalCalendarConfigBean? GetConfigBean(int day) =>
        GLDSync.FestivalCalendar.data.Find(row => row.ConfigID == day);

    public List<FestivalCalendarBean> GetCalendarBeans() => Data.CalendarBeans;

    public bool IsReachFestivalLevel() =>
        Owner.MissionUnit.GetCurLevel() >= GameGLDConfig.FESTIVAL_LEVEL;

    /// <summary>True once in a run, unless today's present is taken.</summary>
    public bool IsNeedShowCalendar()
    {
        if (!IsReachFestivalLevel() || !GameGlobalData.isNeedShowFestival)
            return false;
        int day = (
            GameGlobalData.Now.Date - GameGlobalData.FestivalCalenderStartDateTime.Date
        ).Days;
        if (Data.CalendarBeans.Find(bean => bean.ConfigID == day + 1) is { state: > 0 })
            return false;
        GameGlobalData.isNeedShowFestival = false;
        return true;
    }

    public bool IsEnoughCurrency() =>
        GameGlobalData.IsFestival
        && Owner.RoleProfileUnit.FestivalCurrencyAmount
            >= GameGLDConfig.FESTIVAL_CURRENCY_NOTI_LOWER_LIMIT;

    public bool IsNeedShowCurrencyNotification() =>
        Owner.CollectionUnit.IsCanRewardFestivalVoucher()
        && (
            Owner.CollectionUnit.GetVoucherCount(CatalogsBrandID.Festival) > 0 || IsEnoughCurrency()
        );

    public bool IsFestivalOfferEnable() =>
        GameGlobalData.IsFestival && !FestivalBought && IsReachFestivalLevel();

    /// <summary>The offer shows by itself once a day.</summary>
    public bool IsFestivalOfferCanShow() =>
        !GameDataExtension.IsSameDay(new(Data.FestivalOfferShowedTime), GameGlobalData.Now);

    public void FestivalOfferPurchaseHandle(bool save)
    {
        FestivalBought = true;
        Save2If(save);
    }

    public bool IsCanFestivalCover() =>
        GameGlobalData.IsFestival
        && !Data.CoverState
        && Owner.CoverUnit.CurBean is null
        && IsReachFestivalLevel();

    /// <summary>Nobody has stored it yet.</summary>
    public CoverBean? CreatFestivalCoverBean() =>
        IsCanFestivalCover()
            ? Owner.CoverUnit.OnCreateCoverBean(GameGLDConfig.FESTIVAL_COVER_MISSION)
            : null;

    public void FinishFestivalCover(bool save)
    {
        Data.CoverState = true;
        Save2If(save);
    }
}
