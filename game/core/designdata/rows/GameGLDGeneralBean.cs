/*
 * Supplies defaults through field initialisers, so loading the row replaces just the values it
 * names. Start and maximum energy exist once per platform, 30 on iOS and 100 on GP, so a change
 * for both means editing both versions.
 */
namespace Hemline;

/// <summary>The tuning of the whole game. The table has one row; what it leaves out keeps the values written here.</summary>
public sealed class GameGLDGeneralBean
{
    public int MAIN_ROLE_START_MONEY = 1500;
    public int MAIN_ROLE_START_GEM = 25;
    public int MAIN_ROLE_START_ENERGY_IOS = 30;
    public int MAIN_ROLE_MAX_ENERGY_IOS = 30;
    public int MAIN_ROLE_START_ENERGY_GP = 100;
    public int MAIN_ROLE_MAX_ENERGY_GP = 100;
    public int PRE_MISSION_COST_ENERY = 10;
    public int REVERT_PRE_ENERY_TIME = 3;
    public int VOTE_RIGHT_ENENRY = 1;
    /// <summary>
    /// Has no initialiser and so stays 0 when the row leaves it out, unlike the 1 for a right vote.
    /// </summary>
    public int VOTE_WRONG_ENENRY;
    public int VOTE_RIGHT_PRECENT = 60;
    public int VOTE_HOME_COOL_DOWN = 8;
    public int SPECAIL_DELIVERY_PRE_MIN_COST = 4;
    public int IDLE_LIKES_PRE = 5;
    public int IDLE_LIKES_OUTLINE_TIME = 1800;
    public int BAGMINIGAME_SMALL_ENERGY = 3;
    public int BAGMINIGAME_LARGY_ENERGY = 7;
    public int BAGMINIGAME_SMALL_CASH = 50;
    public int BAGMINIGAME_LARGY_CASH = 150;
    public int BAGMINIGAME_SMALL_GEM = 1;
    public int BAGMINIGAME_LARGE_GEM = 3;
    public int BAGMINIGAME_FESTIVAL_CURRENCY = 3;
    public int COVER_DESIGN_ENERGY_STEP_1 = 7;
    public int COVER_DESIGN_ENERGY_STEP_2 = 5;
    public int COVER_DESIGN_ENERGY_STEP_3 = 5;
    /// <summary>
    /// The pair lists start empty: without a value in the row there is no step to find, not a
    /// built-in one.
    /// </summary>
    public List<IntPair> MAX_ENERGY_COSTS = [];
    public List<IntPair> DELIVERY_SPEED_UP = [];
    public List<IntPair> VOUCHER_BRAND_STORE = [];
    public List<IntPair> VOUCHER_BRAND_STORE_CUR_FESTIVAL = [];
    /// <summary>
    /// The one fraction here: a product such as 3 × 1.65 = 4.95 need not be whole.
    /// </summary>
    public float ENERGY_REFILL_PRE_GEM = 1.65f;
    public int TICKETS_PRE_GEM = 45;
    public int RV_REWARD_GRM = 2;
    public int RV_REWARD_INTERVAL_HOURS = 4;
    public List<IntPair> MISSION_EVENT_REWARD_GEM = [];
    public int VOUCHER_PRE_GEM = 25;
    public int ITEM_PRE_GEM = 10;
}
