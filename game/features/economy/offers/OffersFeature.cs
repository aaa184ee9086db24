namespace Hemline;

/// <summary>The daily gift, the daily deal and the special offer greet the player on the home screen.</summary>
public sealed class OffersFeature : HomeFeature
{
    /// <summary>The setting by which a developer's run keeps deal, special offer and wheels behind their buttons, and designers away.</summary>
    public const string QuietKey = "QuietOffers";

    /// <summary>In this run the daily gift does not come either.</summary>
    static bool isGiftQuiet;

    static GameGLDControl Game => GameGLDControl.Instance!;

    public static bool IsQuiet => Device.IsDeveloper && Settings.GetInt(QuietKey) == 1;

    /// <summary>Leaves tours a free home screen. The offers stay quiet after a restart too; the gift comes again then.</summary>
    public static void SetQuiet(bool isQuiet)
    {
        isGiftQuiet = isQuiet;
        Settings.Set(QuietKey, isQuiet ? 1 : 0);
        Settings.Save();
    }

    public override void Plug(HomeHooks home)
    {
        home.Checks[HomeCheck.PlayDailyGift] = PlayDailyGift;
        home.Checks[HomeCheck.PlayDailyDeal] = PlayDailyDeal;
        home.Checks[HomeCheck.PlaySpecialOffer] = PlaySpecialOffer;
        home.HudStarted += static hud => SpecialOfferTime.Create(hud);
        home.SpecialOffer = static hud => hud.Node.FirstBelow<SpecialOfferTime>()?.Launch();
        home.FirstOffer = static () => SpecailStorePanel.Create(MainStoreType.SpecialStoreSmall);
        home.EnergizerPack = static () => EnergizerPackPopup.Create();
    }

    static bool PlayDailyGift(HomeLoadControl home)
    {
        if (
            GameGlobalData.ABTest148_Group == ABTestGroup.G
            && Game.MissionUnit.GetCurLevel() < GameGLDConfig.VER_148_GROUP_G_DAILYREWARD_OPEN_LEVEL
        )
            return false;
        DailyRewardData.Instance.UpdateDayIndex();
        GameGlobalData.IsDailyGiftOpen = !isGiftQuiet && DailyRewardData.RewardReady;
        if (!GameGlobalData.IsDailyGiftOpen)
            return false;
        DailyrewardPopup.Create().onClose += () =>
        {
            Game.SpinWheelUnit.InitSpinState();
            Game.ShareProgress();
            if (KivoMainController.sceneSwitchControl == null) // a pack of vouchers may have led to the collections
                home.OnEnterInterent();
        };
        return true;
    }

    static bool PlayDailyDeal(HomeLoadControl home)
    {
        var deals = Game.DailyDealUnit;
        if (
            IsQuiet
            || !deals.IsDailyDealEnable()
            || deals.DailyDealData.IsPopupShoewdToday
            || deals.BrandBeans.Count == 0
        )
            return false;
        DailyDealPopup.Open(deals.BrandBeans).onClose = home.OnEnterInterent;
        deals.DailyDealData.IsPopupShoewdToday = true;
        Game.SaveState2();
        return true;
    }

    /// <summary>The offer has one chance in a run, and none in a newcomer's first: there the first sale shows it.</summary>
    static bool PlaySpecialOffer(HomeLoadControl home)
    {
        var run = GameGlobalData.Instance!;
        if (
            IsQuiet
            || Game.gldStateModel is { SpecialOfferedBig: true } or { IsNewInstalled: true }
            || run.IsSessionSpecialShowed
        )
            return false;
        run.IsSessionSpecialShowed = true;
        if (!Game.SpecialOfferUnit.ShowNewSpecial())
            return false;
        DDNA.Impression("SpecialOfferImpression", DDNASceneName.home_scene);
        StoreReport.Source(DDNASceneName.home_scene, "auto");
        SpecialOffers.OpenCurrent().OnSpecialFinished = home.OnEnterInterent;
        return true;
    }
}
