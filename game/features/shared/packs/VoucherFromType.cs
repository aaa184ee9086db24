namespace Hemline;

/// <summary>Where a pack of vouchers comes from. The names stand in analytics.</summary>
public enum VoucherFromType
{
    None,
    home_DailyReward,
    GeneralLeaderboard,
    LeaderBoard_scene,
    TimeLimit_Show,
    home_Levelup,
    BagMinigame,
    CoverDesign,
    PickStyle,
    AdventCalendar,
    ValentinesCalendar,
    FashionTour_Show,
}
