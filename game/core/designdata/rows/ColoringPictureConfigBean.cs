namespace Hemline;

public sealed class ColoringPictureConfigBean
{
    public int ID { get; set; }
    public int ParentID { get; set; }
    public int DDNAId { get; set; }
    public ColoringMissionType MissionType { get; set; }

    /// <summary>In hours.</summary>
    public int ExpiredTime { get; set; }

    /// <summary>The price in red, silver and gold pencils.</summary>
    public List<int> PencilPrices { get; set; } = [];
    public string PictureFile { get; set; } = "";
}
