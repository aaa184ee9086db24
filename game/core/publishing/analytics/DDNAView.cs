/*
 * Listens to KivoSignals and passes each told event through Build to KivoFlurry. Shop name, scene
 * and button arrive by signals of their own and are remembered here, so they must be told before
 * the shop event that should carry them, and they stay until the clear signal comes. Shared looks
 * up one key at a time in the game's state, in these shop fields or in the static flags, at the
 * moment an event is built. The static scene fields are written by the scene handlers and can be
 * set from outside too.
 */
namespace Hemline;

/// <summary>Turns what the screens tell into analytics events, each with the player's state and where she is.</summary>
public sealed partial class DDNAView : GameView
{
    const string Unset = "null",
        Unknown = "NA";

    /// <summary>False when the player herself asked for the store, from a bar.</summary>
    public static bool isInitiator = true;

    /// <summary>The next entry reports it. It is the present scene, unless whoever starts a change of scene knows better.</summary>
    public static string SceneEnterSource = "";
    public static string SceneExitSource = "";
    public static float LastExitRealTime;
    public static string CurSceneName = "";

    [Inject]
    GameGlobalData GlobalData = null!;

    [Inject]
    GameGLDControl GLDControl = null!;

    /// <summary>
    /// Starts as None, the enum's zero value, which is also what CleanShop restores.
    /// </summary>
    DDNAShopName mDDNAShopName;
    string mShopSceneSource = Unset,
        mShopButtonSource = Unset;

    protected override void AddListeners()
    {
        base.AddListeners();
        Listen(KivoSignals.GameDDNASingle, DDNARoute);
        Listen(KivoSignals.GameDDNAShopNameSingle, OnShopNameChange);
        Listen(KivoSignals.GameDDNAShopSourceSingle, OnShopSourceChange);
        Listen(KivoSignals.GameDDNAShopClearSingle, CleanShop);
    }

    void OnShopNameChange(DDNAShopName shop) => mDDNAShopName = shop;

    void OnShopSourceChange(string scene, string button)
    {
        mShopSceneSource = scene;
        mShopButtonSource = button;
    }

    /// <summary>
    /// Resets isInitiator along with the shop, so a store opened from a bar does not mark the
    /// events that follow.
    /// </summary>
    void CleanShop()
    {
        mDDNAShopName = DDNAShopName.None;
        mShopSceneSource = mShopButtonSource = Unset;
        isInitiator = true;
    }

    /// <summary>Counting must never stop the screen that tells.</summary>
    void DDNARoute(DDNAType kind, Dictionary<string, object?> told)
    {
        // Building stands inside the try as well, so a missing entry or a failed cast in a handler
        // costs that one event and a line in the log.
        try
        {
            if (Build(kind, told) is { } values)
                KivoFlurry.LogEventDeltaDNA(kind.ToString(), values);
        }
        catch (Exception fault)
        {
            Log.Error($"The event {kind} was not sent: {fault}");
        }
    }

    /// <summary>The keys that describe the player, as things stand now. Null for any other key.</summary>
    object? Shared(string key)
    {
        // Both are fetched before the key is looked at, so even a key such as "isInitiator" goes
        // through GlobalData and GLDControl.
        var mission = GlobalData.curDDNAMissionBean;
        var profile = GLDControl.RoleProfileUnit;
        // A misspelt key raises no error but is sent with null, so a new key in the lists of
        // events needs its arm here. "colorbyNumbersLevel" is the player's own level while a
        // colouring is current, and -1 otherwise.
        return key switch
        {
            "characterName" => GLDControl.CharacterUnit.SelectEmployeeBean.roleNickName,
            "softCurrencyBalance" => profile.MainRoleCurrencyAmount,
            "staminaBalance" => profile.Energy.GetEnergy(),
            "missionID" => OrCloset(mission.missionID),
            "missionName" => OrCloset(mission.missionName),
            "missionType" => OrCloset(mission.missionType),
            "isTutorial" => IsTutorial,
            "missionStartedType" => mission.startedType,
            "deliveryType" => mission.deliveryType,
            "userLevel" => profile.GetMainRoleFansLevel(),
            "userXP" => profile.MainFans.Value,
            "userLeague" => $"{GLDControl.GeneralRankUnit.GeneralRankOverallData.CurLeagueNumber}",
            "voucherBalance" => GLDControl.CollectionUnit.GetVoucherCount(
                GLDControl.CollectionUnit.CollectionAllBrandIds
            ),
            "miniGameTicketBalance" => GLDControl.BagMinigameUnit.GetBagTicket(),
            "hardCurrencyBalance" => profile.MainRoleGemAmount,
            "colourBottleBalance" => GLDControl.ColorFeatureUnit.GetAllBottlesCount(),
            "fsXP" => GLDControl.FashionTourUnit.GlobePoint,
            "redPencilBalance" => profile.GetPencilAmount(ColoringPencilType.Red),
            "goldPencilBalance" => profile.GetPencilAmount(ColoringPencilType.Gold),
            "silverPencilBalance" => profile.GetPencilAmount(ColoringPencilType.Silver),
            "colorbyNumbersLevel" => GLDControl.ColoringUnit.CurBean is null
                ? -1
                : profile.GetMainRoleFansLevel(),
            "starterPackTimer" => GLDControl.SpecialOfferUnit.GetStartPackTotalSceonds(),
            "dailyDealTimer" => GLDControl.DailyDealUnit.GetTimerTotalSceonds(),
            "achievementRewardAvailable" => GLDControl.AchievementUnit.IsCanReward(),
            "avgFPS" => GLDControl.Fps,
            "isInitiator" => isInitiator,
            "shopName" or "shopID" => mDDNAShopName.ToString(),
            "shopType" => ShopType,
            "locationSource" => mShopSceneSource,
            "buttonSource" => mShopButtonSource,
            _ => null,
        };
    }

    /// <summary>
    /// Compares with the text "null", not with a null reference: a mission whose id is that text is
    /// reported as "personalCloset".
    /// </summary>
    static string OrCloset(string text) => text == Unset ? "personalCloset" : text;

    /// <summary>
    /// One of three is enough: the first flow is not over, the mission is Q0M1 or Q1M1, or the
    /// selfie flow is unfinished during a "bonus_selfie" mission. The last &amp;&amp; binds tighter
    /// than the ||, so an unfinished selfie flow alone does not count.
    /// </summary>
    bool IsTutorial =>
        !GLDControl.FirstFlowUnit.isOver
        || GlobalData.CurMissionBean?.MissionID is "Q0M1" or "Q1M1"
        || !GLDControl.FirstFlowUnit.isSelfieOver
            && GlobalData.curDDNAMissionBean.missionType == "bonus_selfie";

    /// <summary>
    /// Shops without an arm of their own, main_cash or main_gem for instance, count as
    /// "regularStore".
    /// </summary>
    string ShopType =>
        mDDNAShopName switch
        {
            DDNAShopName.None => "nullStore",
            DDNAShopName.main_specialOffer => "promoStore",
            DDNAShopName.lowEnergy => "lowEnergyStore",
            DDNAShopName.main_ticket => "ticketStore",
            DDNAShopName.brand_voucher => "brandVoucherStore",
            DDNAShopName.PremiumWheel => "PremiumWheel",
            _ => "regularStore",
        };
}
