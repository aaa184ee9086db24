namespace Hemline;

/// <summary>A career, first part. Each key belongs to one rule unit.</summary>
public sealed class GameGLDStateData : IStateData
{
    /// <summary>
    /// A game refuses careers with a higher number, since it would drop what it does not know. A version that stores new keys raises it.
    /// </summary>
    public const int VERSION = 32;

    /// <summary>0 in a new record, so that it counts as a new install.</summary>
    public int recordVersion;
    public List<int> InstalledVersions = [];
    public DateTime installTime;

    /// <summary>Units whose part was set up.</summary>
    public Dictionary<string, bool> unitInitDic = [];
    public DateTime lastActiveTime;

    /// <summary>Seconds played in earlier runs.</summary>
    public int gameDuration;
    public Dictionary<string, GameGLDRoleProfileData> roleProfileDic = [];
    public GameGLDRoleOtherData RoleOtherData = new();
    public List<GameGLDRolePhoneBean> CurRolePhoneBeans = [];

    /// <summary>The countdowns by their numbers.</summary>
    public Dictionary<string, KivoTimerData> timerDic = [];
    public GameTimeControl timeControl = new();
    public FistFlowStep firstFlowStateFlags = FistFlowStep.None;
    public SeflieFistFlowStep selfieFirstFlowStateFlags = SeflieFistFlowStep.None;
    public bool IsSelfieTracked;
    public FirstFlowData FirstFlowData = new();
    public GameGLDCharacterData CharacterData = new();
    public GameGLDMissionData MissionData = new();
    public GameGLDCollectionData CollectionData = new();
    public GameGLDTimeLimitData TimeLimitData = new();
    public GameGldOotdOverallData OotdOverallData = new();
    public GameGldGeneralRankOverallData GeneralRankOverallData = new();
    public Dictionary<string, GeneralRankData> GeneralRankDic = [];
    public Dictionary<string, GeneralRankRewardData> GeneralRankRewardDic = [];
    public GameGLDBagMinigameData BagMinigameData = new();
    public EnergyData Energy = new();
    public GameGLDBrandData BrandData = new();
    public bool specialOfferedSmall;
    public bool specialOfferedBig;
    public DateTime specialNextTime;

    /// <summary>A photo waits to be liked on the home screen.</summary>
    public bool IsNeedLikePhone;
    public bool IsShowedRateUs;
    public bool IsNeedShowRateUs;
    public GameGLDOtherData OtherData = new();

    int IStateData.Version => VERSION;

    public string GetStateName() => "gameGLDState";

    public string ToLogString() =>
        $"{GetStateName()}: roleProfile[{roleProfileDic.Count}], timerDic[{timerDic.Count}]";

    public object Clone() => Json.Copy(this);
}
