/*
 * Follows a cover through its states, with the chosen model, her clothes and the configuration row
 * found by ConfigID. State decides both the energy price and the button's text of the step that
 * comes next. NeedCostEnergy does not look at IsFree; that shows in isCostedEnergy.
 */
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

    /// <summary>The festival's cover costs no energy.</summary>
    [JsonIgnore]
    public bool IsFree => ConfigID == GameGLDConfig.FESTIVAL_COVER_MISSION;

    public override bool isCostedEnergy
    {
        // A free cover reads as paid whatever is stored. The setter still writes the stored value,
        // which counts for the other covers.
        get => IsFree || base.isCostedEnergy;
        set => base.isCostedEnergy = value;
    }

    /// <summary>The energy for the step that begins now, or for that of another state.</summary>
    public int NeedCostEnergy(CoverState state = CoverState.None) =>
        (state == CoverState.None ? State : state) switch
        {
            CoverState.Accept => GameGLDConfig.COVER_DESIGN_ENERGY_STEP_1,
            CoverState.Dress => GameGLDConfig.COVER_DESIGN_ENERGY_STEP_2,
            CoverState.Shot => GameGLDConfig.COVER_DESIGN_ENERGY_STEP_3,
            _ => 0,
        };

    /// <summary>
    /// None stands for the cover's own State. Accept, Dress and Shot have a text, and any other
    /// state gives an empty one, just as its energy is 0.
    /// </summary>
    public string GetStateBtnLabel(CoverState state = CoverState.None) =>
        (state == CoverState.None ? State : state) switch
        {
            CoverState.Accept => Language.Get("game_txt_cover_model"),
            CoverState.Dress => Language.Get("game_txt_cover_photoshoot"),
            CoverState.Shot => Language.Get("game_txt_cover_editing"),
            _ => "",
        };

    [JsonIgnore]
    public override MissionType missionType => MissionType.Cover;

    [JsonIgnore]
    public override string avatarImage => "client_avatar_cover_design";

    /// <summary>
    /// Searched anew on each read; null when no row has this ConfigID.
    /// </summary>
    [JsonIgnore]
    public CoverConfigBean? ConfigBean =>
        GLDSync.CoverDesign.data.Find(row => row.ConfigID == ConfigID);
}
