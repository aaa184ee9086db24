namespace Hemline;

/// <summary>What the two styling games have in common.</summary>
public abstract class StyleRunConfig
{
    public int ConfigID { get; set; }
    public int needLevel { get; set; }
    public int needEnergy { get; set; }
    public List<string> ClothesIds { get; set; } = [];
    public int RewardCash { get; set; }
    public int RewardTicket { get; set; }
    public int RewardVoucher { get; set; }
    public int RewardEnergy { get; set; }
    public int RewardBottle { get; set; }

    [TextKey("name")]
    public string MissionName { get; set; } = "";

    [TextKey("line", 3, Compact = true)]
    public List<string> DialogsDesigner { get; set; } = [];

    [TextKey("question")]
    public string DialogsPlayer { get; set; } = "";

    [TextKey("end", 2, Compact = true)]
    public List<string> DialogsFinial { get; set; } = [];
}
