/*
 * Gives the rest of the game access to the first part of a career and works out, at the start,
 * which version stored it. ValidateInit notes the stored version before it writes the current one,
 * and the checks for a new install or an update rest on that note for the whole run. Most
 * properties pass straight through to the stored data, so changing a returned dictionary or
 * section changes the record itself. Play time is the exception, being the stored seconds plus
 * those of this run.
 */
using System.Text.RegularExpressions;

namespace Hemline;

/// <summary>The record of a career, first part.</summary>
public sealed class GameGLDStateModel : StateModel<GameGLDStateData>, IUnitMarks
{
    /// <summary>Careers up to this one go through the update (<see cref="GameDataPreparation"/>), which also begins rewards and offers anew.</summary>
    const int LastToUpdate = 30;

    public int Version => GameGLDStateData.VERSION;

    /// <summary>The version that was stored when this run began.</summary>
    public int RecordedVersion { get; private set; }
    /// <summary>
    /// Meaningful only after ValidateInit has run: before that, RecordedVersion is 0 and each
    /// career looks new.
    /// </summary>
    public bool IsNewInstalled => RecordedVersion < 1;
    /// <summary>
    /// A stored 30 is updated, while 31 is not and neither is a new record with 0.
    /// </summary>
    public bool ShouldUpdated => RecordedVersion is >= 1 and <= LastToUpdate;

    public DateTime LastActiveTime
    {
        get => _data.lastActiveTime;
        set => _data.lastActiveTime = value;
    }
    public DateTime installTime
    {
        get => _data.installTime;
        set => _data.installTime = value;
    }

    /// <summary>Seconds played, this run included. Writing replaces those of earlier runs.</summary>
    public int gameDuration
    {
        // Fractions of a second are cut off, and without a host the run counts as 0. With 100
        // stored and 50.8 seconds run, this reads 150.
        get => _data.gameDuration + (int)(Host.Current?.World.RealTime ?? 0);
        set => _data.gameDuration = value;
    }

    /// <summary>The run ends: its seconds join the stored ones.</summary>
    public void CountThisRun() => _data.gameDuration = gameDuration;

    public Dictionary<string, KivoTimerData> TimerDic => _data.timerDic;
    public GameTimeControl TimeContorl => _data.timeControl;
    public Dictionary<string, GameGLDRoleProfileData> RoleProfileDic => _data.roleProfileDic;
    public GameGLDRoleOtherData RoleOtherData => _data.RoleOtherData;
    public List<GameGLDRolePhoneBean> CurRolePhoneBeans
    {
        get => _data.CurRolePhoneBeans;
        set => _data.CurRolePhoneBeans = value;
    }
    public bool IsNeedLikePhone
    {
        get => _data.IsNeedLikePhone;
        set => _data.IsNeedLikePhone = value;
    }
    public bool IsShowedRateUs
    {
        get => _data.IsShowedRateUs;
        set => _data.IsShowedRateUs = value;
    }
    public FistFlowStep FirstFlowStateFlags
    {
        get => _data.firstFlowStateFlags;
        set => _data.firstFlowStateFlags = value;
    }
    public SeflieFistFlowStep SelfieFirstFlowStateFlags
    {
        get => _data.selfieFirstFlowStateFlags;
        set => _data.selfieFirstFlowStateFlags = value;
    }
    public bool IsSelfieTracked
    {
        get => _data.IsSelfieTracked;
        set => _data.IsSelfieTracked = value;
    }
    public FirstFlowData FirstFlowData => _data.FirstFlowData;
    public GameGLDCharacterData CharacterData
    {
        get => _data.CharacterData;
        set => _data.CharacterData = value;
    }
    public GameGLDMissionData MissionData
    {
        get => _data.MissionData;
        set => _data.MissionData = value;
    }
    public GameGLDCollectionData CollectionData => _data.CollectionData;
    public GameGLDTimeLimitData TimeLimitData => _data.TimeLimitData;
    public GameGldOotdOverallData OotdOverallData => _data.OotdOverallData;
    public GameGldGeneralRankOverallData GeneralRankOverallData => _data.GeneralRankOverallData;
    public Dictionary<string, GeneralRankData> GeneralRankDic => _data.GeneralRankDic;
    public Dictionary<string, GeneralRankRewardData> GeneralRankRewardDic =>
        _data.GeneralRankRewardDic;
    public GameGLDBagMinigameData BagMinigameData => _data.BagMinigameData;
    public EnergyData Energy => _data.Energy;
    public GameGLDBrandData BrandData => _data.BrandData;
    public bool SpecialOfferedSmall
    {
        get => _data.specialOfferedSmall;
        set => _data.specialOfferedSmall = value;
    }
    public bool SpecialOfferedBig
    {
        get => _data.specialOfferedBig;
        set => _data.specialOfferedBig = value;
    }
    public DateTime specialNextTime
    {
        get => _data.specialNextTime;
        set => _data.specialNextTime = value;
    }
    public GameGLDOtherData OtherData => _data.OtherData;

    /// <summary>
    /// The key's presence is the mark; the stored value is not looked at.
    /// </summary>
    public bool IsUnitInited(string unit) => _data.unitInitDic.ContainsKey(unit);

    /// <summary>
    /// TryAdd leaves an existing mark as it is, so marking a unit twice does no harm.
    /// </summary>
    public void SetUnitInited(string unit) => _data.unitInitDic.TryAdd(unit, true);

    public bool SaveState() => Save();

    /// <summary>Energy comes back by itself, and is worked out again after a start.</summary>
    protected override string Lasting(string text) =>
        Regex.Replace(text, "\"(Energy|m_EnergyTime)\":[^,}]*", "");

    protected override bool ValidateInit()
    {
        // Must come before the next line, which overwrites the stored number. A career stored as
        // 28 keeps 28 here and is then stamped 32, so ShouldUpdated stays true for this run.
        RecordedVersion = _data.recordVersion;
        _data.recordVersion = Version;
        // Adds the version found in the record, not the current one: a new install adds 0, and 32
        // joins at the next start. The check keeps each number in the list once.
        if (!_data.InstalledVersions.Contains(RecordedVersion))
            _data.InstalledVersions.Add(RecordedVersion);
        // Existing careers keep their first install time.
        if (IsNewInstalled)
            installTime = GameGlobalData.Now;
        return base.ValidateInit();
    }
}
