/*
 * Adds a brand and two closing text keys to the job offer inherited from OfferConfig.
 */
namespace Hemline;

public sealed class CoverConfigBean : OfferConfig
{
    public int BrandId { get; set; }

    [TextKey("thanks")]
    public string FinalClientDialog { get; set; } = "";

    [TextKey("answer")]
    public string FinalAnswer { get; set; } = "";
}
