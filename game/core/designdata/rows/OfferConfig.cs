/*
 * Forms the common base of CoverConfigBean and StyleRunConfig, which add their own fields.
 * DialogsDesigner is compact, so it has at most three keys and may have fewer; check its Count
 * before indexing.
 */
namespace Hemline;

/// <summary>A job that a client offers on the phone.</summary>
public abstract class OfferConfig
{
    public int ConfigID { get; set; }
    public int needLevel { get; set; }
    public int RewardVoucher { get; set; }
    public int RewardCash { get; set; }

    [TextKey("name")]
    public string MissionName { get; set; } = "";

    [TextKey("line", 3, Compact = true)]
    public List<string> DialogsDesigner { get; set; } = [];

    [TextKey("question")]
    public string DialogsPlayer { get; set; } = "";
}
