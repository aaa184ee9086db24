namespace Hemline;

public sealed class CoverConfigBean
{
    public int ConfigID { get; set; }
    public int needLevel { get; set; }
    public int BrandId { get; set; }
    public int RewardVoucher { get; set; }

    /// <summary>The cash that is paid when no voucher can be given.</summary>
    public int RewardCash { get; set; }

    [TextKey("name")]
    public string MissionName { get; set; } = "";

    [TextKey("line", 3, Compact = true)]
    public List<string> DialogsDesigner { get; set; } = [];

    [TextKey("question")]
    public string DialogsPlayer { get; set; } = "";

    [TextKey("thanks")]
    public string FinalClientDialog { get; set; } = "";

    [TextKey("answer")]
    public string FinalAnswer { get; set; } = "";
}
