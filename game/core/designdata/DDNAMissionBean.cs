/*
 * Turns the mission the player is at into the id, type, start mode and rewards that analytics
 * reports. GameGlobalData.CurMission makes a fresh bean at each assignment and calls Init only for
 * a mission that is not null, so an untouched bean answers with "null", 0 or an empty list. Init
 * copies what it needs once, while the properties ask the mission again at each read, and some of
 * them store the answer.
 */
namespace Hemline;

/// <summary>A mission of any mode in the words of analytics. Several of them are worked out anew at each question.</summary>
public sealed class DDNAMissionBean
{
    /// <summary>Reported for what was never set.</summary>
    const string Unset = "null";

    IMission? mission;
    string id = Unset;
    string type = Unset;
    string started = Unset;

    public string missionName = Unset;
    public string deliveryType = Unset;
    public int xpAmount;

    public void Init(IMission of)
    {
        mission = of;
        // Stands for all modes but orders, which put their own delivery type over it below.
        deliveryType = "regular";
        (id, type) = of switch
        {
            MissionBean m => (
                m.MissionID2Int,
                m.ConfigBean?.hasInvitation == true ? "regular_doubleDate" : "regular"
            ),
            TimeLimitBean => (id, "bonus_timelimit"),
            OotdBean m => (m.ConfigBean?.MissionId ?? id, "bonus_OOTD"),
            OutfitBean m => (m.ConfigBean?.MissionId ?? id, "bonus_Outfit"),
            SelfieBean m => (m.MissionID, "bonus_selfie"),
            CoverBean m => (m.MissionID, "bonus_Cover"),
            PickStyleBean m => (m.MissionID, "regular_whats_her_style"),
            QuickStyleBean m => (m.MissionID, "bonus_quickStyle"),
            FashionTourBean m => (m.MissionID, "bonus_fashionTour"),
            _ => (of.MissionID, "bonus_ColorbyNumbers"),
        };
        // The switch leaves a TimeLimitBean's id as it was, so its name has to come from MissionID
        // directly.
        missionName = of is TimeLimitBean ? of.MissionID : id;
        if (of is not MissionBean order)
            return;
        deliveryType = order.deliveryType;
        xpAmount = order.ConfigBean?.RewardStars ?? 0;
    }

    public string missionID
    {
        // The first four arms store the new id over whatever was set. A CoverBean with ConfigID 7
        // and State 5 gives MC00703, as the state is held between 1 and 3.
        get =>
            mission switch
            {
                TimeLimitBean show => id = show.GetDynimacMissionID(),
                FashionTourBean tour => id = tour.GetDynimacMissionID(),
                ColoringBean coloring => id = coloring.GetDynimacMissionId(),
                CoverBean cover => id =
                    $"MC{cover.ConfigID:D3}{Math.Clamp((int)cover.State, 1, 3):D2}",
                _ => id,
            };
        set => id = value;
    }

    public string missionType
    {
        // A type that was set shows only for modes without an arm here.
        get =>
            mission switch
            {
                FashionTourBean tour => tour.GetDDNAMissionType(),
                ColoringBean coloring => coloring.GetDDNAMissionType(),
                _ => type,
            };
        set => type = value;
    }

    public string startedType
    {
        // Reading also writes the field. A value that was set survives only without a mission, or
        // for an OotdBean whose startType is none of 1, 0 and -1. The bare OotdBean arm must stay
        // above the isLater one, which would otherwise decide for such a bean.
        get =>
            started = mission switch
            {
                null => started,
                OotdBean { startType: 1 } => "immediate",
                OotdBean { startType: 0 } => "later",
                OotdBean { startType: -1 } => "not started",
                OotdBean => started,
                { isLater: true } => "later",
                _ => "immediate",
            };
        set => started = value;
    }

    public int cashAmount =>
        mission switch
        {
            MissionBean order => order.cashAmount,
            SelfieBean selfie => selfie.RewardCoins,
            OotdBean challenge => challenge.rankPlace,
            _ => 0,
        };

    /// <summary>
    /// Orders and selfies give one entry even without a configuration, then with the amount 0.
    /// </summary>
    public List<Dictionary<string, object?>> GetRewardItems() =>
        mission switch
        {
            MissionBean order => [Likes(order.ConfigBean?.RewardStars ?? 0)],
            SelfieBean selfie => [Likes(selfie.ConfigData?.postLikes ?? 0)],
            _ => [],
        };

    static Dictionary<string, object?> Likes(int amount) =>
        new()
        {
            ["item"] = new Dictionary<string, object?>
            {
                ["itemAmount"] = amount,
                ["itemName"] = "xpPoints",
                ["itemType"] = "xpPoints",
            },
        };
}
