namespace Hemline;

/// <summary>The festival's greetings on the home screen: calendar, quest and offer while it runs, the exchange after it.</summary>
sealed class FestivalFeature : HomeFeature
{
    static HomeLoadControl? greeted;

    static GameGLDControl Game => GameGLDControl.Instance!;

    public static TimeSpan TimeLeft =>
        new DateTime(GameGlobalData.FestivalEndDate) - GameGlobalData.Now;

    /// <summary>The festival runs, and the player's level takes part in it.</summary>
    public static bool IsOn =>
        GameGlobalData.IsFestival && Game.FestivalUnit.IsReachFestivalLevel();

    public override void Plug(HomeHooks home)
    {
        home.Buttons["btnFestivalCalendar"] = static () => FestivalCalendarPopup.Create();
        home.Checks[HomeCheck.PlayFestivalCalendar] = OnceAVisit(PlayFestivalCalendar);
        home.Checks[HomeCheck.PlayFestivalQuest] = OnceAVisit(PlayFestivalQuest);
        home.Checks[HomeCheck.PlayFestivalOffer] = OnceAVisit(PlayFestivalOffer);
        home.Checks[HomeCheck.PlayFestivalExchange] = PlayFestivalExchange;
    }

    /// <summary>
    /// The festival greets her once each time she comes home: gifts and wheels do so too, and she wants to be in. What is due besides waits
    /// for the next time.
    /// </summary>
    static Func<HomeLoadControl, bool> OnceAVisit(Func<HomeLoadControl, bool> greeting) =>
        home =>
        {
            if (greeted == home || !greeting(home))
                return false;
            greeted = home;
            return true;
        };

    static bool Greet(HomeLoadControl home, GameGenericPopupBase? popup)
    {
        popup?.onClose += home.OnEnterInterent;
        return popup is not null;
    }

    static bool PlayFestivalCalendar(HomeLoadControl home) =>
        GameGlobalData.IsFestival
        && Game.FestivalUnit.IsNeedShowCalendar()
        && Greet(home, FestivalCalendarPopup.Create());

    static bool PlayFestivalQuest(HomeLoadControl home)
    {
        if (!IsOn || GameGlobalData.IsSessionFestivalQuestShowed)
            return false;
        GameGlobalData.IsSessionFestivalQuestShowed = true;
        return Greet(home, FestivalQuestPopup.Create());
    }

    static bool PlayFestivalOffer(HomeLoadControl home)
    {
        if (
            !Game.FestivalUnit.IsFestivalOfferCanShow()
            || !FestivalOfferPopup.IsOpen()
            || FestivalOfferPopup.Create(true) is not { } offer
        )
            return false;
        offer.OnPurchaseFinished = home.OnEnterInterent;
        Game.gldStateModel2.FestivalData.FestivalOfferShowedTime = GameGlobalData.Now.Ticks;
        Game.SaveState2();
        return true;
    }

    static bool PlayFestivalExchange(HomeLoadControl home)
    {
        if (
            TimeLeft > TimeSpan.Zero
            || Game.FestivalUnit.FestivalExchangeShowed
            || Game.RoleProfileUnit.FestivalCurrencyAmount <= 0
            || FestivalExchangePopup.Create() is not { } exchange
        )
            return false;
        exchange.OnFinishAction = home.OnEnterInterent;
        return true;
    }
}
