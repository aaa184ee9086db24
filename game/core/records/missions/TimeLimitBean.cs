using Newtonsoft.Json;

namespace Hemline;

/// <summary>A runway event.</summary>
public sealed class TimeLimitBean : EventMission
{
    public List<string> ClientIds = [];
    public int ConfigOrder;

    /// <summary>The outfits that are paid, by model.</summary>
    public Dictionary<string, List<string>> ModelsDressIds = [];
    public List<string> RewardsDressIds = [];
    public TimeLimitState State;

    /// <summary>Whose outfit was paid last.</summary>
    [JsonIgnore]
    public string NeedDealClientId = "";

    public bool isFinishAllModels => ModelsDressIds.Count >= ClientIds.Count;

    public override bool isCostedEnergy
    {
        get => ConfigBean?.CoseEnergyPerModel < 1 || base.isCostedEnergy;
        set => base.isCostedEnergy = value;
    }

    [JsonIgnore]
    public override MissionType missionType => MissionType.TimeLimit;

    [JsonIgnore]
    public override string avatarImage => "client_avatar_time_limit";

    [JsonIgnore]
    public override string avatarBgImage => "client_avatar_time_limit_bg";

    [JsonIgnore]
    public override GameGLDTimerID TimerID
    {
        get => GameGLDTimerID.TimeLimit;
        set { }
    }

    /// <summary>On a clock that is years behind it waits: the deadline would have passed once that is put right.</summary>
    [JsonIgnore]
    public override bool isNeedStartTimer =>
        State == TimeLimitState.StyleStart
        && Timer?.IsTiming == false
        && Game?.TimerUnit.IsLongBehind == false;

    [JsonIgnore]
    public TimeLimitConfigBean? ConfigBean =>
        GLDSync.TLE.data.Find(row => row.Order == ConfigOrder);

    [JsonIgnore]
    public bool IsRewardVoucher =>
        ConfigBean?.RewardVoucherCount > 0
        && Game?.CollectionUnit.IsCanRewardBasicVoucher() == true;

    /// <summary>The energy for the whole show, or for what was done of it: an unfinished one only gives back what it cost.</summary>
    public int GetRewardsEnergy(bool real) =>
        ConfigBean is not { } row ? 0
        : !real ? ClientIds.Count * row.RewardEnergy
        : ModelsDressIds.Count * (isFinishAllModels ? row.RewardEnergy : row.CoseEnergyPerModel);

    /// <summary>The event and the number of the model at work.</summary>
    public string GetDynimacMissionID() =>
        $"{MissionID}{Math.Clamp(ModelsDressIds.Count + 1, 1, Math.Max(ClientIds.Count, 1)):D2}";
}
