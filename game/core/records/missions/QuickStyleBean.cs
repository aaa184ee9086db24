/*
 * Records a job as its models, a row number and a state, all saved; the table row is found through
 * ConfigID at each read and is null when none matches.
 */
using Newtonsoft.Json;

namespace Hemline;

public sealed class QuickStyleBean : ModeMission
{
    public List<string> ModelIds = [];
    public int ConfigID;
    public QuickStyleState State;

    public override bool isLater { get; set; }

    [JsonIgnore]
    public override MissionType missionType => MissionType.QuickStyle;

    [JsonIgnore]
    public override string avatarImage => "icon_quick_style_02";

    [JsonIgnore]
    public override string avatarBgImage => "icon_quick_style_01";

    [JsonIgnore]
    public QuickStyleConfigBean? ConfigBean =>
        GLDSync.QuickStyle.data.Find(row => row.ConfigID == ConfigID);
}
