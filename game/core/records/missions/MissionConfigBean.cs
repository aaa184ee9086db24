using Newtonsoft.Json;

namespace Hemline;

/// <summary>A client's order, as the table has it.</summary>
public sealed class MissionConfigBean
{
    public string ClientID = "";

    /// <summary>Three lines of hers, of which the third may be empty, then the player's answer.</summary>
    [TextKey("phone", 4)]
    public List<string> PhoneDialogs = [];

    [TextKey("visit", 10)]
    public List<string> DeliveryDialogs = [];

    [TextKey("invitation", 7)]
    public List<string> InvitationDialogs = [];

    /// <summary>A few clients want their hair done: her wish, the player's answer, and what she thinks of it.</summary>
    [TextKey("hair", 3)]
    public List<string> HairDialogs = [];

    [TextKey("choice", 7)]
    public List<string> ChoiceDialogs = [];

    /// <summary>The story that the order belongs to, and its place there. One order of a story is open at a time.</summary>
    public int queueIndex;
    public int index;

    [TextKey("name")]
    public string MissionName = "";
    public int RewardCoins;
    public int RewardStars;
    public int eventLikes;
    public int RewardBottles;
    public int needLevel;
    public VenueType VenueType = VenueType.None;

    /// <summary>The delivery's countdown in seconds.</summary>
    public int ExpiredTime;

    /// <summary>One for each category from dress to bag.</summary>
    public List<DemandBean> DemandBeans = [];

    /// <summary>Wishes that any piece may meet.</summary>
    public List<DemandBean> AnyDemandBeans = [];

    [JsonIgnore]
    public string MissionID => GameGlobalData.QueueIndexToMissionID(queueIndex, index);

    [JsonIgnore]
    public bool hasInvitation => InvitationDialogs is [{ Length: > 0 }, ..];

    [JsonIgnore]
    public bool hasHairWish => HairDialogs is [{ Length: > 0 }, ..];

    [JsonIgnore]
    public bool hasChoice => ChoiceDialogs is [{ Length: > 0 }, ..];

    public void CheckDemandInit()
    {
        if (DemandBeans.Count == 0)
            for (
                var category = CatalogsCategoryID.Dress;
                category <= CatalogsCategoryID.Bag;
                category++
            )
                DemandBeans.Add(new() { CategoryID = category });
    }

    public DemandBean? GetDemandBean(CatalogsCategoryID category)
    {
        CheckDemandInit();
        return DemandBeans.Find(demand => demand.CategoryID == category);
    }

    public void ChangeRequiredDemand(
        CatalogsCategoryID category,
        CatalogsFeatureID feature,
        CatalogsColorID color
    )
    {
        var demand = GetDemandBean(category);
        if (demand is null)
            AnyDemandBeans.Add(demand = new() { CategoryID = category });
        demand.isRequired = true;
        demand.FeatureID = feature;
        demand.ColorID = color;
    }
}
