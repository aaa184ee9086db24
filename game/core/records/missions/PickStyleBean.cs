/*
 * Records a job as a row number and a state; the row itself is searched for at each read and is
 * null when ConfigID matches none.
 */
using Newtonsoft.Json;

namespace Hemline;

public sealed class PickStyleBean : ModeMission
{
    public int ConfigID;
    public PickStyleState State;

    public override bool isLater { get; set; }

    [JsonIgnore]
    public override MissionType missionType => MissionType.PickStyle;

    [JsonIgnore]
    public override string avatarImage => "icon_pick_style";

    [JsonIgnore]
    public PickStyleConfigBean? ConfigBean =>
        GLDSync.PickStyle.data.Find(row => row.ConfigID == ConfigID);
}
