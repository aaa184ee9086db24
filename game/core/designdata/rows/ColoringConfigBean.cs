/*
 * Describes a colouring mission by a brand and text keys; a line without a text stays as an empty
 * entry, so the five positions hold.
 */
namespace Hemline;

public sealed class ColoringConfigBean
{
    public int ID { get; set; }
    public int RewardBrandID { get; set; }

    [TextKey("name")]
    public string MissionName { get; set; } = "";

    [TextKey("line", 5)]
    public List<string> Dialogs { get; set; } = [];
}
