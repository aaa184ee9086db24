/*
 * Lists the design tables as plain data: the name of each, the type that its rows are read into,
 * and the suffixes of its variants. TablesBaker turns an entry into one job for the table and one
 * for each suffix, so "levels" with "148_h" lays tables/levels_148_h.csv over tables/levels.csv
 * and becomes gld/levels_148_h.json. TablesCheckCommand walks the same list to time the reading
 * and to count rows. A new table or variant therefore has to be entered here before it is baked or
 * checked.
 */
using Hemline;

namespace Bake;

/// <summary>Which tables there are, what their rows are, and their variants. The game asks for all but those of 0224_bd, _d, _e and 0304.</summary>
static class Tables
{
    /// <summary>
    /// Goes as it stands into the names of sheets and baked tables, so another value here needs the
    /// sheets renamed too.
    /// </summary>
    const string Bottles = "147_bcd";

    /// <summary>
    /// Name and suffix together must be unique, since TableSource keys a dictionary by the
    /// resulting paths and a duplicate throws: a variant "text" of "cover_design" would collide
    /// with the table "cover_design_text". Several tables may share a row type, as the demand
    /// tables do. The type also steers the baking: rows of MissionConfigBean are sorted by level
    /// and queue before they are written.
    /// </summary>
    public static readonly (string Name, Type Row, string[] Variants)[] All =
    [
        ("general", typeof(GameGLDGeneralBean), ["148_h", "0224_g"]),
        ("levels", typeof(GameGLDLevelBean), ["148_h", "0224_g", "1220_old", Bottles, "0224_bd"]),
        (
            "normal_missions",
            typeof(MissionConfigBean),
            ["148_c", "1230_b", "147_f", "0224_dg", "144_b"]
        ),
        ("demand_french", typeof(GameGLDDemandBean), []),
        ("demand_german", typeof(GameGLDDemandBean), []),
        ("demand_italian", typeof(GameGLDDemandBean), []),
        ("demand_portuguese", typeof(GameGLDDemandBean), []),
        ("demand_russian", typeof(GameGLDDemandBean), []),
        ("demand_spanish", typeof(GameGLDDemandBean), []),
        ("clients", typeof(GameGLDClientBean), []),
        ("brands", typeof(BrandBean), []),
        ("items", typeof(DressItemBean), ["148_b"]),
        ("items_price", typeof(DressItemPriceBean), [Bottles]),
        ("venues", typeof(GameGLDVenueBean), []),
        ("achievement", typeof(AchievementConfigBean), []),
        ("daily_reward", typeof(GameGLDDailyRewardBean), [Bottles]),
        ("cash_rv", typeof(GameGLDCashRvBean), []),
        ("selfie_missions", typeof(SelfieConfigData), []),
        ("cover_design", typeof(CoverConfigBean), ["0224_d"]),
        ("cover_design_text", typeof(CoverTextConfigBean), []),
        ("coloring", typeof(ColoringConfigBean), []),
        ("coloring_picture", typeof(ColoringPictureConfigBean), []),
        ("bag_mini_game", typeof(GameGLDBagMinigameBean), [Bottles, "gala"]),
        ("calendar_festival", typeof(FestivalCalendarConfigBean), []),
        ("ootd", typeof(OotdConfigData), []),
        ("ootd_dialog", typeof(OotdConfigDialogData), []),
        ("ootd_rank", typeof(OotdRankBean), [Bottles, "festival"]),
        ("outfit", typeof(OutfitConfigData), ["144_h"]),
        ("outfit_dialog", typeof(OutfitConfigDialogData), []),
        ("outfit_leaderboards", typeof(OutfitLeaderBoardConfigData), ["144_h"]),
        ("outfit_npc", typeof(OutfitNpcConfigData), []),
        ("outfit_rank", typeof(OutfitRankBean), []),
        ("general_rank", typeof(GeneralRankRewardData), []),
        ("general_rank_names", typeof(GeneralRankNameBean), []),
        ("npc_names", typeof(NpcNameBean), []),
        ("timelimit_mission", typeof(TimeLimitConfigBean), [Bottles, "0224_d", "0224_e"]),
        ("timelimit_reminder", typeof(TLEReminderBean), []),
        ("fashion_tour_mission", typeof(FashionTourConfigBean), []),
        ("fashion_tour", typeof(FashionTourSubConfigBean), []),
        ("pick_style", typeof(PickStyleConfigBean), [Bottles, "0224_d"]),
        ("pick_style_clothes", typeof(PickStyleClothesConfigBean), []),
        ("quick_style", typeof(QuickStyleConfigBean), ["0224_d"]),
        ("quick_style_clothes", typeof(QuickStyleClothesConfigBean), []),
        ("iap", typeof(StoreItemData), ["z", "148_d", "0304_b", "0304_c"]),
        ("notifications", typeof(GameGLDNoticicationBean), []),
        ("spinwheel", typeof(SpinWheelConfigBean), []),
        ("test_groups", typeof(ABTestBean), []),
    ];
}
