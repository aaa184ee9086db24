/*
 * Picks the file name of a design table from the player's test groups, language and festival
 * dates, and hands out the table made from it. Each property works out a name and passes it to
 * Table, directly or through Rows, which makes the table on first request and keeps it under that
 * name. When a group or the festival changes, the next read simply asks for another name, and the
 * earlier table stays in the cache beside the new one. Callers should therefore read the property
 * again instead of holding on to a table.
 */
using static Hemline.ABTestGroup;

namespace Hemline;

/// <summary>
/// The way to every design table. Some have variants for test groups, for colour bottles, for the festival or for a language: which one
/// holds is decided anew at each call.
/// </summary>
public static class GLDSync
{
    /// <summary>
    /// Keyed by file name, not by property, so variants of one table live side by side.
    /// </summary>
    static readonly Dictionary<string, object> tables = [];

    /// <summary>Where the files come from; null for one that is missing.</summary>
    public static Func<string, string?> Source { get; set; } = Resources.Load<string>;

    /// <summary>
    /// The order of the tests is the order of precedence: a player in group H of 148 and also in
    /// group G of 26 gets general_148_h.
    /// </summary>
    public static IGLDSyncGernal General =>
        Table(
            Group148 == H ? "general_148_h"
                : Group26 == G ? "general_0224_g"
                : "general",
            name => new GeneralTable(name)
        );

    /// <summary>
    /// The IAP_Z switch wins over the test group.
    /// </summary>
    public static IGoogleSheetSync<StoreItemData> IAP =>
        Rows<StoreItemData>(
            GameGlobalData.IAP_Z ? "iap_z"
            : Group148 == D ? "iap_148_d"
            : "iap"
        );

    public static IGLDSyncItems Items =>
        Table(Group148 == B ? "items_148_b" : "items", name => new ItemTable(name));

    public static IGLDSyncItemsPrice ItemsPrice =>
        Table(WithBottles("items_price"), name => new PriceTable(name));

    /// <summary>
    /// The bottle variant comes last, so an old user stays on levels_1220_old even with bottles on.
    /// While GameGLDControl.Instance is null the comparison with true fails, and the choice falls
    /// through to the bottle test.
    /// </summary>
    public static IGLDSyncLevel Level =>
        Table(
            Group148 == H ? "levels_148_h"
                : Group26 == G ? "levels_0224_g"
                : GameGLDControl.Instance?.gldStateModel.OtherData.IsOldUser134 == true
                    ? "levels_1220_old"
                : WithBottles("levels"),
            name => new LevelTable(name)
        );

    /// <summary>
    /// Group28 is tested arm by arm here and not through WithBottles, because the sets differ: B
    /// and E share a file, while C and D, which do have bottles, go on to the tests below. With
    /// Group28 at B and Group27 at B the result is normal_missions_1230_b, as the first match ends
    /// the search.
    /// </summary>
    public static IGoogleSheetSync<MissionConfigBean> NormalMission =>
        Rows<MissionConfigBean>(
            Group148 == C ? "normal_missions_148_c"
            : Group28 is B or E ? "normal_missions_1230_b"
            : Group28 == F ? "normal_missions_147_f"
            : Group26 == G ? "normal_missions_0224_dg"
            : Group27 == B ? "normal_missions_144_b"
            : "normal_missions"
        );

    /// <summary>
    /// Languages without an arm of their own share demand_french. A change of language takes effect
    /// at the next read.
    /// </summary>
    public static IGLDSyncDemand Demand =>
        Table(
            KivoLanguageSetting.Language switch
            {
                KivoLanguage.German => "demand_german",
                KivoLanguage.Spanish => "demand_spanish",
                KivoLanguage.Italien => "demand_italian",
                KivoLanguage.Portuguese => "demand_portuguese",
                KivoLanguage.Russia => "demand_russian",
                _ => "demand_french",
            },
            name => new DemandTable(name)
        );

    /// <summary>
    /// The festival's file replaces the bottle variant too. IsFestival compares the game clock with
    /// the ten festival days, so the answer can change in the middle of a run.
    /// </summary>
    public static IGoogleSheetSync<OotdRankBean> OOTDRank =>
        Rows<OotdRankBean>(
            GameGlobalData.IsFestival ? "ootd_rank_festival" : WithBottles("ootd_rank")
        );

    /// <summary>
    /// Tests the same group as OutfitLeaderBoard, so that the battles and their leaderboards switch
    /// together. Change both conditions or neither.
    /// </summary>
    public static IGoogleSheetSync<OutfitConfigData> Outfit =>
        Rows<OutfitConfigData>(Group27 == H ? "outfit_144_h" : "outfit");

    public static IGoogleSheetSync<OutfitLeaderBoardConfigData> OutfitLeaderBoard =>
        Rows<OutfitLeaderBoardConfigData>(
            Group27 == H ? "outfit_leaderboards_144_h" : "outfit_leaderboards"
        );

    public static IGoogleSheetSync<TimeLimitConfigBean> TLE =>
        Rows<TimeLimitConfigBean>(WithBottles("timelimit_mission"));

    public static IGoogleSheetSync<PickStyleConfigBean> PickStyle =>
        Rows<PickStyleConfigBean>(WithBottles("pick_style"));

    public static IGLDSyncDailyReward DailyReward =>
        Table(WithBottles("daily_reward"), name => new DailyRewardTable(name));

    /// <summary>
    /// Follows the same precedence as OOTDRank, but its festival file ends in _gala.
    /// </summary>
    public static IGLDSyncBagMinigame BagMinigame =>
        Table(
            GameGlobalData.IsFestival ? "bag_mini_game_gala" : WithBottles("bag_mini_game"),
            name => new BagTable(name)
        );

    /// <summary>
    /// From here on the names are fixed: no group, language or date changes which file is read.
    /// </summary>
    public static IGLDSyncVenue Venue => Table("venues", name => new VenueTable(name));
    public static IGLDSyncCashRv CashRv => Table("cash_rv", name => new CashVideoTable(name));
    public static IGLDSyncNpcNames NpcNames => Table("npc_names", name => new NpcNameTable(name));
    public static IGLDSyncNoticication Notification =>
        Table("notifications", name => new NotificationTable(name));
    public static IGLDSyncCoverDesignText CoverDesignText =>
        Table("cover_design_text", name => new CoverTextTable(name));

    /// <summary>
    /// The name depends on no group, so the choice is the same before and after the groups are set.
    /// </summary>
    public static IGoogleSheetSync<ABTestBean> ABTest => Rows<ABTestBean>("test_groups");
    public static IGoogleSheetSync<AchievementConfigBean> Achievement =>
        Rows<AchievementConfigBean>("achievement");
    public static IGoogleSheetSync<BrandBean> Brand => Rows<BrandBean>("brands");
    public static IGoogleSheetSync<GameGLDClientBean> Client => Rows<GameGLDClientBean>("clients");
    public static IGoogleSheetSync<ColoringConfigBean> Coloring =>
        Rows<ColoringConfigBean>("coloring");
    public static IGoogleSheetSync<ColoringPictureConfigBean> ColoringPicture =>
        Rows<ColoringPictureConfigBean>("coloring_picture");
    public static IGoogleSheetSync<CoverConfigBean> CoverDesign =>
        Rows<CoverConfigBean>("cover_design");
    public static IGoogleSheetSync<FestivalCalendarConfigBean> FestivalCalendar =>
        Rows<FestivalCalendarConfigBean>("calendar_festival");
    public static IGoogleSheetSync<GeneralRankRewardData> GeneralRank =>
        Rows<GeneralRankRewardData>("general_rank");
    public static IGoogleSheetSync<GeneralRankNameBean> GeneralRankNames =>
        Rows<GeneralRankNameBean>("general_rank_names");
    public static IGoogleSheetSync<OotdConfigData> OOTD => Rows<OotdConfigData>("ootd");
    public static IGoogleSheetSync<OotdConfigDialogData> OOTDDialog =>
        Rows<OotdConfigDialogData>("ootd_dialog");
    public static IGoogleSheetSync<OutfitConfigDialogData> OutfitDialog =>
        Rows<OutfitConfigDialogData>("outfit_dialog");
    public static IGoogleSheetSync<OutfitNpcConfigData> OutfitNpc =>
        Rows<OutfitNpcConfigData>("outfit_npc");
    public static IGoogleSheetSync<OutfitRankBean> OutfitRank =>
        Rows<OutfitRankBean>("outfit_rank");
    public static IGoogleSheetSync<TLEReminderBean> TLEReminder =>
        Rows<TLEReminderBean>("timelimit_reminder");
    public static IGoogleSheetSync<FashionTourSubConfigBean> FashionTour =>
        Rows<FashionTourSubConfigBean>("fashion_tour");
    public static IGoogleSheetSync<FashionTourConfigBean> FashionTourMission =>
        Rows<FashionTourConfigBean>("fashion_tour_mission");
    /// <summary>
    /// One file serves both variants of pick_style.
    /// </summary>
    public static IGoogleSheetSync<PickStyleClothesConfigBean> PickStyleClothes =>
        Rows<PickStyleClothesConfigBean>("pick_style_clothes");
    public static IGoogleSheetSync<QuickStyleConfigBean> QuickStyle =>
        Rows<QuickStyleConfigBean>("quick_style");
    public static IGoogleSheetSync<QuickStyleClothesConfigBean> QuickStyleClothes =>
        Rows<QuickStyleClothesConfigBean>("quick_style_clothes");
    public static IGoogleSheetSync<SelfieConfigData> SelfieMission =>
        Rows<SelfieConfigData>("selfie_missions");
    public static IGoogleSheetSync<SpinWheelConfigBean> SpinWheel =>
        Rows<SpinWheelConfigBean>("spinwheel");

    /// <summary>
    /// These are properties and not fields so that each read sees the present group. A copy made
    /// when the class is first used could stay at None.
    /// </summary>
    static ABTestGroup Group26 => GameGlobalData.ABTest26_Group;
    static ABTestGroup Group27 => GameGlobalData.ABTest27_Group;
    static ABTestGroup Group28 => GameGlobalData.ABTest28_Group;
    static ABTestGroup Group148 => GameGlobalData.ABTest148_Group;

    /// <summary>
    /// With Group28 at B, C or D, "levels" becomes "levels_147_bcd". Every name passed here thus
    /// stands for two files.
    /// </summary>
    static string WithBottles(string name) =>
        GameGlobalData.IsBottleFeature ? name + "_147_bcd" : name;

    /// <summary>Forgets the tables for a test that has changed their files.</summary>
    internal static void Forget() => tables.Clear();

    /// <summary>
    /// Inside the lambda Table is the class, outside it the method below.
    /// </summary>
    static Table<TRow> Rows<TRow>(string name) => Table(name, n => new Table<TRow>(n));

    /// <summary>
    /// The table is stored only after create returns. If create throws, nothing is kept and the
    /// next call tries again; a constructor that asked for its own name would recurse without end.
    /// </summary>
    static T Table<T>(string name, Func<string, T> create)
        where T : class
    {
        if (!tables.TryGetValue(name, out object? table))
            tables[name] = table = create(name);
        // A name must always be asked for with the same T, since the cast throws if another type
        // was stored under it.
        return (T)table;
    }
}
