/*
 * Holds the progress of one battle and looks its table row up by CurOutfitId at each read, so a
 * new id changes ConfigBean and Row together.
 */
using Newtonsoft.Json;

namespace Hemline;

/// <summary>An outfit battle.</summary>
public sealed class OutfitBean : ChallengeMission
{
    public int CurOutfitId;
    public OutfitState State;
    public int Score;
    public int Place;
    public int SelectBgIndex;

    /// <summary>The rival's, in the duel that has just been seen.</summary>
    [JsonIgnore]
    public int RivalScore;

    [JsonIgnore]
    public override MissionType missionType => MissionType.Outfit;

    [JsonIgnore]
    public override GameGLDTimerID TimerID
    {
        // The timer is the same for all outfit battles, so the setter ignores its value.
        get => GameGLDTimerID.Outfit;
        set { }
    }

    [JsonIgnore]
    public OutfitConfigData? ConfigBean =>
        GLDSync.Outfit.data.Find(row => row.OutfitId == CurOutfitId);

    [JsonIgnore]
    public override ChallengeConfig? Row => ConfigBean;
}
