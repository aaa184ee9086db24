namespace Hemline;

/// <summary>
/// The game's tuning. What the general table knows is replaced by its row once it is loaded; the rest stands here.
/// </summary>
public static partial class GameGLDConfig
{
    public static int MAIN_ROLE_START_MONEY = 1500;
    public static int MAIN_ROLE_START_GEM = 20;
    public static int MAIN_ROLE_START_ENERGY = 30;
    public static int MAIN_ROLE_MAX_ENERGY = 30;

    /// <summary>An order's energy where the level table says nothing.</summary>
    public static int PRE_MISSION_COST_ENERY = 10;

    /// <summary>Minutes until a point of energy is back.</summary>
    public static int REVERT_PRE_ENERY_TIME = 3;

    public static int VOTE_RIGHT_ENENRY = 1;
    public static int VOTE_WRONG_ENENRY;
    public static int VOTE_RIGHT_PRECENT = 60;
    public static int VOTE_HOME_COOL_DOWN = 8;
    public static int VOTE_RIGHT_CASH_DD = 25;
    public static int VOTE_RIGHT_GEM_DD = 1;

    /// <summary>Cash to skip a minute of a delivery.</summary>
    public static int SPECAIL_DELIVERY_PRE_MIN_COST = 4;

    /// <summary>Gems to skip so many minutes of a delivery.</summary>
    public static List<IntPair> DELIVERY_SPEED_UP = [];

    public static int IDLE_LIKES_PRE = 5;

    /// <summary>Seconds away after which a photo gains likes.</summary>
    public static int IDLE_LIKES_OUTLINE_TIME = 1800;

    public static int BAGMINIGAME_SMALL_ENERGY = 3;
    public static int BAGMINIGAME_LARGY_ENERGY = 7;
    public static int BAGMINIGAME_SMALL_CASH = 50;
    public static int BAGMINIGAME_LARGY_CASH = 150;
    public static int BAGMINIGAME_SMALL_GEM = 1;
    public static int BAGMINIGAME_LARGE_GEM = 3;
    public static int BAGMINIGAME_FESTIVAL_CURRENCY = 3;
    public static int BAGMINIGAME_KEEP_PRIZES_GEM = 10;

    public static int COVER_DESIGN_ENERGY_STEP_1 = 7;
    public static int COVER_DESIGN_ENERGY_STEP_2 = 5;
    public static int COVER_DESIGN_ENERGY_STEP_3 = 5;

    /// <summary>A higher energy cap, and its price in gems.</summary>
    public static List<IntPair> MAX_ENERGY_COSTS = [];

    /// <summary>So many vouchers at so many gems each; the third pack holds what the brand still needs.</summary>
    public static List<IntPair> VOUCHER_BRAND_STORE = [];
    public static List<IntPair> VOUCHER_BRAND_STORE_CUR_FESTIVAL = [];

    public static float ENERGY_REFILL_PRE_GEM = 1.65f;
    public static IntPair ENERGY_REFILL_ENERGY_GEM = new(140, 120);
    public static int ENERGY_REFILL_ENERGY_BY_RV = 10;
    public static int TICKETS_PRE_GEM = 45;
    public static int RV_REWARD_GRM = 2;
    public static int RV_REWARD_INTERVAL_HOURS = 4;

    /// <summary>Gems and their chance in per cent, then the gems otherwise.</summary>
    public static List<IntPair> MISSION_EVENT_REWARD_GEM = [];
    public static int VOUCHER_PRE_GEM = 25;
    public static int ITEM_PRE_GEM = 10;

    public static int FESTIVAL_CURRENCY_RV_INTERVAL = 60;
    public static int FESTIVAL_CURRENCY_RV_REWARD = 5;
    public static int FESTIVAL_CURRENCY_REWARD_ON_DAILY_DEAL = 25;
    public static int FESTIVAL_CURRENCY_NOTI_LOWER_LIMIT = 40;
    public static int FESTIVAL_OFFER_TIMER_LENGHT = 72;

    /// <summary>Gems to claim a missed day, by the number of days claimed late; further ones cost as much as the last.</summary>
    public static readonly int[] FESTIVAL_CALENDER_REMEDY_SIGN = [0, 0, 2, 3, 5, 10];

    public static int NEXT_DAILY_SPINWHEEL_TIME = 18;
    public static int DAILY_PREMIUM_SPIN_COUNT = 3;
    public static int COLORING_CURRENCY_RV_INTERVAL = 60;
    public static readonly List<int> COLORING_GEM_PRICE = [10, 20, 30];

    /// <summary>Hours between two outfit battles.</summary>
    public static int OUTFIT_INTERVAL_HOUR = 1;

    /// <summary>The phone platform's column, or the other one.</summary>
    public static T ByPlatform<T>(T phone, T other) =>
        Device.Platform == Platform.Phone ? phone : other;

    /// <summary>Takes over every value that the row has under the same name.</summary>
    public static void Take(GameGLDGeneralBean row)
    {
        foreach (var value in typeof(GameGLDGeneralBean).GetFields())
            typeof(GameGLDConfig).GetField(value.Name)?.SetValue(null, value.GetValue(row));
        MAIN_ROLE_START_ENERGY = ByPlatform(
            row.MAIN_ROLE_START_ENERGY_GP,
            row.MAIN_ROLE_START_ENERGY_IOS
        );
        MAIN_ROLE_MAX_ENERGY = ByPlatform(
            row.MAIN_ROLE_MAX_ENERGY_GP,
            row.MAIN_ROLE_MAX_ENERGY_IOS
        );
        if (GameGlobalData.ABTest27_Group == ABTestGroup.F)
            OUTFIT_INTERVAL_HOUR = VER_144_F_OUTFIT_INTERVAL_HOUR;
    }
}
