/*
 * Names the kinds and grades that game modes choose between. Some enums put None at -1 and their
 * first real member at 0; in the others that have a None it is 0, and so the default value.
 */
namespace Hemline;

public enum VenueType
{
    None = -1,
    /// <summary>
    /// The number in a name is one more than its value: this one is 0.
    /// </summary>
    Venue1_RedCarpet,
    Venue2_Ceremony,
    Venue3_Club,
    Venue4_Villa,
    Venue5_PoolParty,
    Venue6_Photoshot,
    Venue7_Boat,
}

/// <summary>
/// The names become text keys: Two is read from game_txt_request_amount_two.
/// </summary>
public enum RequestAmount
{
    None,
    Any,
    Two,
    Three,
    All,
}

public enum RequestType
{
    None,
    Custom,
    Accessory,
    FreeStyle,
}

public enum TimeLimitType
{
    None = -1,
    FashionShow,
}

public enum FashionTourMissionType
{
    None,
    Easy,
    Middle,
    Hard,
}

public enum ColoringMissionType
{
    None = -1,
    Easy,
    Middle,
    Hard,
}

public enum ColoringPencilType
{
    None = -1,
    Red,
    Silver,
    Gold,
}

public enum NotificationID
{
    General,
    EnergyFull,
    NormalMission,
    SelfieMission,
    OOTDPRIZE,
}
