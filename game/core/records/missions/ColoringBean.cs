/*
 * Holds the player's run of the colouring event: the pictures dealt, the number finished and the
 * one at hand. The configuration rows are looked up by id on each read.
 */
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
    public override string avatarBgImage => "icon_coloring_wheel";

    [JsonIgnore]
    public ColoringConfigBean? ConfigBean =>
        GLDSync.Coloring.data.Find(row => row.ID == ConfigBeanId);

    /// <summary>The picture at hand.</summary>
    [JsonIgnore]
    public ColoringPictureBean? CurPictureBean { get; set; }

    /// <summary>
    /// Uses CurPictureBean when no picture is passed; with neither, no row matches and the result
    /// is null.
    /// </summary>
    ColoringPictureConfigBean? Row(ColoringPictureBean? picture) =>
        GLDSync.ColoringPicture.data.Find(row => row.ID == (picture ?? CurPictureBean)?.ConfigID);

    /// <summary>
    /// Adds the row's number in two digits, so 3 appends "03"; without a row the plain MissionID is
    /// returned.
    /// </summary>
    public string GetDynimacMissionId(ColoringPictureBean? picture = null) =>
        Row(picture) is { } row ? $"{MissionID}{row.DDNAId:D2}" : MissionID;

    public string GetDDNAMissionType(ColoringPictureBean? picture = null) =>
        "bonus_ColorbyNumbers"
        + Suffix((int)(Row(picture)?.MissionType ?? ColoringMissionType.None), "");
}
