/*
 * Ties a string id to the model's dress ids, a camera number and a comment's text key.
 */
namespace Hemline;

/// <summary>An outfit to complete.</summary>
public sealed class PickStyleClothesConfigBean
{
    public string ConfigID { get; set; } = "";
    public int CameraType { get; set; }
    public List<string> ModelDressIds { get; set; } = [];

    [TextKey("comment")]
    public string Comment { get; set; } = "";
}
