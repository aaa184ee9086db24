using Newtonsoft.Json;

namespace Hemline;

public sealed class ColoringBean : LongEvent
{
    public int FinishColoringCount;
    public List<ColoringPictureBean> CurColoringPictureBeans = [];

    [JsonIgnore]
    public override MissionType missionType => MissionType.Coloring;

    [JsonIgnore]
    public override string avatarImage => "icon_coloring";

    [JsonIgnore]
    public ColoringConfigBean? ConfigBean =>
        GLDSync.Coloring.data.Find(row => row.ID == ConfigBeanId);

    /// <summary>The picture at hand.</summary>
    [JsonIgnore]
    public ColoringPictureBean? CurPictureBean { get; set; }

    ColoringPictureConfigBean? Picture =>
        GLDSync.ColoringPicture.data.Find(row => row.ID == CurPictureBean?.ConfigID);

    public string GetDynimacMissionId() =>
        Picture is { } picture ? $"{MissionID}{picture.DDNAId:D2}" : MissionID;

    public string GetDDNAMissionType() =>
        "bonus_ColorbyNumbers"
        + Suffix((int)(Picture?.MissionType ?? ColoringMissionType.None), "");
}
