using Newtonsoft.Json;

namespace Hemline;

/// <summary>A magazine cover, from the choice of the model to the printed page.</summary>
public sealed class CoverBean : ModeMission
{
    public List<string> ClientIds = [];
    public int ConfigID;
    public int SelModelIndex;
    public List<string> modelDressIds = [];
    public CoverState State;

    public override bool isLater { get; set; }

    public override bool isCostedEnergy
    {
        get => ConfigID == GameGLDConfig.FESTIVAL_COVER_MISSION || base.isCostedEnergy;
        set => base.isCostedEnergy = value;
    }

    [JsonIgnore]
    public override MissionType missionType => MissionType.Cover;

    [JsonIgnore]
    public override string avatarImage => "client_avatar_cover_design";

    [JsonIgnore]
    public CoverConfigBean? ConfigBean =>
        GLDSync.CoverDesign.data.Find(row => row.ConfigID == ConfigID);
}
