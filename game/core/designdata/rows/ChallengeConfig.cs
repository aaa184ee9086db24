using Newtonsoft.Json;

namespace Hemline;

/// <summary>What the outfit of the day and the outfit battle have in common: a caller, requests, a price.</summary>
public abstract class ChallengeConfig
{
    public string MissionId { get; set; } = "";

    /// <summary>Conversations before and after; empty when nobody calls.</summary>
    public string PhonePreID { get; set; } = "";
    public string PhonePostID { get; set; } = "";
    public List<RequestBean> RequestBeans { get; set; } = [];

    /// <summary>The price is in energy, not in cash.</summary>
    public bool IsEnergyCostType { get; set; }
    public int CostCount { get; set; }
    public string ImageName { get; set; } = "";

    [TextKey("name")]
    public string MissionName { get; set; } = "";

    [TextKey("popup")]
    public string PopupText { get; set; } = "";

    [TextKey("wish")]
    public string RequirmentDesc { get; set; } = "";

    /// <summary>Null, and told, for an id that no row has.</summary>
    protected abstract ChallengeDialog? Talk(string id);

    [JsonIgnore]
    public ChallengeDialog? PhonePreDialogData =>
        PhonePreID == "" ? null : field ??= Talk(PhonePreID);

    [JsonIgnore]
    public ChallengeDialog? PhonePostDialogData =>
        PhonePostID == "" ? null : field ??= Talk(PhonePostID);

    /// <summary>Who calls.</summary>
    [JsonIgnore]
    public string ClientId => PhonePreDialogData?.ClientId ?? "";
}
