/*
 * Maps a string id to a list of item ids.
 */
namespace Hemline;

public sealed class QuickStyleClothesConfigBean
{
    public string ConfigID { get; set; } = "";
    public List<string> ItemIds { get; set; } = [];
}
