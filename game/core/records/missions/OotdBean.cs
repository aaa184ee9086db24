using Newtonsoft.Json;

namespace Hemline;

/// <summary>An outfit of the day, from the call to the results.</summary>
public sealed class OotdBean : ChallengeMission
{
    public int CurOotdId;
    public int FinishedVoteCount;
    public OotdState State;
    public bool IsExpirationTimerStarted;

    /// <summary>The piece that is set aside as the prize.</summary>
    public string rankRewardDressId = "";
    public int rankPlace;
    public int rankStartScore;
    public int rankTargetScore;
    public int rankEndScore;

    /// <summary>-1 not entered, 0 put off, 1 entered.</summary>
    public int startType;
    public DateTime ShouldFinishTime;
    public DateTime ShouldFinishTimeAfterPrize;

    [JsonIgnore]
    public override MissionType missionType => MissionType.Ootd;

    [JsonIgnore]
    public override GameGLDTimerID TimerID
    {
        get => GameGLDTimerID.Ootd;
        set { }
    }

    [JsonIgnore]
    public OotdConfigData? ConfigBean => GLDSync.OOTD.data.Find(row => row.OotdId == CurOotdId);

    [JsonIgnore]
    public override ChallengeConfig? Row => ConfigBean;
}
