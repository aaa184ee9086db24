/*
 * Holds the fixed levels, order ids, clothes ids, prices and counts of the game, next to the
 * tuning that GameGLDConfig.Take loads. Take walks the public fields of the general table's row
 * and writes each into the static field of the same name, so the plain static fields here are only
 * starting values that a row may replace. The constants cannot be replaced that way: SetValue
 * throws on a const, so a row must not have a field named like one. Renaming a static field cuts
 * its link to the row without any error, because Take skips names it does not find.
 */
namespace Hemline;

public static partial class GameGLDConfig
{
    // The levels from which parts of the game are open.
    public const int VER_144_G_OUTFIT_OPEN_LEVEL = 3;
    public const int SELFIE_START_LEVEL = 4;
    public const int DAILY_DEAL_LEVEL = 4;
    public const int FESTIVAL_LEVEL = 5;
    public const int VER_144_G_TLE_OPEN_LEVEL = 5;
    public const int VER_148_GROUP_G_DAILYREWARD_OPEN_LEVEL = 5;
    public const int VER_148_GROUP_G_SPIN_OPEN_LEVEL = 8;
    public const int FASHION_TOUR_LEVEL = 10;
    public const int Coloring_LEVEL = 10;
    public const int VER_148_GROUP_F_SPIN_OPEN_LEVEL = 12;
    /// <summary>
    /// From here to the end of the levels the values are static fields, which Take can overwrite.
    /// Read them when they are needed, as a copy made before the row is loaded keeps the number
    /// written here.
    /// </summary>
    public static int OUTFIT_OPEN_LEVEL = 3;
    public static int START_COLOR_FEATURE_LEVEL = 4;
    public static int TIME_LIMIT_START_LEVEL = 5;
    public static int BAG_MINIGAME_LEVEL = 6;
    public static int COVER_START_LEVEL = 7;
    public static int PICK_STYLE_START_LEVEL = 8;
    public static int ACHIEVEMENT_START_LEVEL = 10;

    // Orders that teach something.
    public const string MISSION_ID_GUIDE = "Q0M1";
    /// <summary>
    /// The ids have the form that GameGlobalData.QueueIndexToMissionID builds: queue 1 and index 1
    /// give Q1M1, and MissionIDToQueueIndex turns that back into (1, 1).
    /// </summary>
    public const string MISSION_ID_GUIDE_AGAIN = "Q1M1";
    public const string MISSION_ID_GUIDE_ACC = "Q1M2";
    /// <summary>
    /// The same order as MISSION_ID_GUIDE_ACC and VER_141_GROUP_BC_MISSION. The three are separate
    /// constants, so moving one leaves the others on Q1M2.
    /// </summary>
    public const string MISSION_ID_GUIDE_UNLOCK = "Q1M2";
    public const string VER_141_GROUP_BC_MISSION = "Q1M2";
    public const string MISSION_ID_NOTIFICATION = "Q1M4";
    /// <summary>
    /// Unlike the constants above, this id and the next one can be replaced by a row that has a
    /// field of the same name.
    /// </summary>
    public static string OotdCanShowFlagMissionId = "Q1M5";
    public static string COLOR_BOTTLE_GUIDE_MISSION = "Q2M3";

    // Clothes that the lessons point at.
    public const string FTUE_SELECT_SHOES_ID = "casual_shoes_004_005";
    public const string FTUE_ACC_SELECT_ID = "earring_007_002";
    public const string FTUE_UNLOCK_SELECT_ID = "romantic_dress_001_001";
    public const string COLLECTION_FIRST_DRESS_ID = "designer_dress_003_001";
    /// <summary>
    /// Can be replaced from the row like COLOR_BOTTLE_GUIDE_MISSION. Each is matched by its own
    /// name, so a row with only one of them changes only that one.
    /// </summary>
    public static string COLOR_BOTTLE_GUIDE_DRESS = "romantic_dress_003_001";

    // Energy and prices.
    public const int PRE_PICK_STYLE_COST_ENERY = 10;
    public const int DOUBLE_DATE_COST_ENERY = 5;
    public const int ENERGY_LOW_WARING = 10;
    /// <summary>
    /// The lower end of a range whose upper end is the next constant; keep it at or below 15.
    /// </summary>
    public const int COVER_ENERGY_RANGE_MIN = 7;
    public const int COVER_ENERGY_RANGE_MAX = 15;
    public const int TLE_DRESS_OUT_GEM = 2;
    public const int TLE_SPECIAL_PRIZE_OUT_GEM = 3;
    public const int FESTIVAL_OFFER_ALTER_GEM = 75;
    public const int VER_144_C_CASH_RV_REWARD = 150;

    // Times and counts.
    public const int MAX_MISSION_COUNT = 3;
    public const int DAILY_DEAL_INTERVAL_HOURS = 24;
    public const int FIXED_SPECIAL_TIMER_INTERVAL = 48;
    /// <summary>
    /// In group F of test 27, Take sets OUTFIT_INTERVAL_HOUR to this after copying the row, so 24
    /// hours win over whatever the row says.
    /// </summary>
    public const int VER_144_F_OUTFIT_INTERVAL_HOUR = 24;
    public const int PHONE_MAX_IDLE_COUNT = 10;
    public const int MAX_ROTATE_SPEED = 15;
    public const int MAX_LEAGUE_NUMBER = 8;
    public const int MAX_RANKING_PLACE = 100;

    /// <summary>Numbered from 0, so that the last one is 100.</summary>
    public const int MAX_BAG_MINIGAME_COUNT = 101;
    public const int FESTIVAL_COVER_MISSION = 1003;
    public const int EnergizerPackBrandId = 41;

    /// <summary>Settings key.</summary>
    public const string BAG_MINIGAME_SHOW = "baminigame_show";

    // What the player's characters wear at first.
    public const string EMPLOYEE_DEF_CASUAL_SHIRT_001_003 = "casual_shirt_001_003",
        EMPLOYEE_DEF_SWAG_PANTS_001_001 = "swag_pants_001_001",
        EMPLOYEE_DEF_CASUAL_SHIRT_001_005 = "casual_shirt_001_005",
        EMPLOYEE_DEF_SWAG_PANTS_001_003 = "swag_pants_001_003",
        EMPLOYEE_DEF_CASUAL_SHIRT_001_002 = "casual_shirt_001_002",
        EMPLOYEE_DEF_SWAG_PANTS_001_002 = "swag_pants_001_002",
        EMPLOYEE_DEF_CASUAL_SHOES_002_002 = "casual_shoes_002_002",
        EMPLOYEE_DEF_CASUAL_SHIRT_005_001 = "casual_shirt_005_001",
        EMPLOYEE_DEF_CASUAL_PANTS_004_002 = "casual_pants_004_002",
        EMPLOYEE_DEF_CASUAL_SHOES_001_001 = "casual_shoes_001_001",
        EMPLOYEE_DEF_CASUAL_DRESS_002_001 = "casual_dress_002_001",
        EMPLOYEE_DEF_DESIGNER_SHOES_004_001 = "designer_shoes_004_001";

    // Clothes of people in the scenes.
    public const string DEAULT_TOP_DRESS_ID = "model_default_outfit_top";

    /// <summary>File name of the saved cover photo.</summary>
    public static readonly string[] COVR_DESIGN_SHOT = ["cover_design_shot"];

    /// <summary>
    /// One outfit to a row, each in the order top, trousers or skirt, shoes. As with the arrays
    /// below, readonly protects only the reference: a caller that writes to an element changes it
    /// for everyone.
    /// </summary>
    public static readonly string[][] COVER_MODEL_DRESS_IDS =
    [
        ["casual_shirt_001_002", "casual_pants_001_002", "swag_shoes_001_002"],
        ["casual_shirt_001_005", "casual_skirt_006_001", "casual_shoes_001_002"],
        ["casual_shirt_001_004", "casual_pants_001_001", "casual_shoes_004_002"],
    ];
    /// <summary>
    /// The first id is the same text as DEAULT_TOP_DRESS_ID, so change the two together.
    /// </summary>
    public static readonly string[] MODEL_BIKINI_DRESS_IDS =
    [
        "model_default_outfit_top",
        "model_default_outfit_bottom",
        "client_09_jasminegreen_model_shoes",
    ];
    public static readonly string[] BAG_MINI_GAME_ROLE_DRESS_IDS =
    [
        "designer_shades_005_001",
        "designer_shirt_005_001",
        "designer_shoes_005_001",
        "designer_skirt_005_001",
    ];
    /// <summary>
    /// Has two pieces where the usual outfit above has four, as one dress stands in for shirt and
    /// skirt and there are no shades. Go by the array's length, not by a fixed count or position.
    /// </summary>
    public static readonly string[] BAG_MINI_GAME_ROLE_FESTIVAL_DRESS_IDS =
    [
        "designer_dress_031_001",
        "designer_shoes_031_001",
    ];
    public static readonly string[] SPIN_WHEEL_ROLE_DRESS_IDS =
    [
        "clinet_spinwheel_top",
        "casual_pants_008_001",
    ];
    /// <summary>
    /// Begins with hair and names no shoes, so the position of an id does not tell its kind across
    /// these arrays.
    /// </summary>
    public static readonly string[] PREMIUM_WHEEL_ROLE_DRESS_IDS =
    [
        "hair_007_001",
        "client_preimumwheel_dress",
        "necklace_011_003",
        "earring_015_001",
    ];

    /// <summary>The first clothes that a new player may choose from.</summary>
    public static readonly string[] VER_147_G_DRESS_IDS =
    [
        "designer_shirt_018_001",
        "swag_shirt_007_006",
        "party_shirt_001_003",
        "swag_pants_006_003",
        "casual_pants_008_001",
        "casual_skirt_006_001",
        "romantic_shoes_005_002",
        "swag_shoes_010_002",
        "casual_shoes_012_001",
    ];
}
