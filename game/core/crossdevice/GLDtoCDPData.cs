using Newtonsoft.Json;

namespace Hemline;

/// <summary>A rule unit whose share of the career travels in the cross-device save.</summary>
public interface ICdpPart
{
    void dataToCdp(GLDtoCDPData data);

    /// <summary>The caller saves.</summary>
    void dataFromCdp(GLDtoCDPData data);
}

/// <summary>The summary of a career that a cross-device save holds. A number that is <see cref="Absent"/> was not known to the game that wrote it.</summary>
public sealed class GLDtoCDPData
{
    public const int Version = 4,
        Absent = -1,
        AbsentWheelState = -2;

    /// <summary>The id of the stored save from which this was read; null for the career's own summary.</summary>
    [JsonIgnore]
    public string? SaveId;

    public int dataVer = 1;
    public int likes;
    public int cash;
    public int energy;

    /// <summary>The player has played so many seconds.</summary>
    public int duration;
    public Dictionary<string, MissionProgressBean> QueueProgress = [];
    public List<MissionBean> CurMissionBeans = [];
    public DateTime saveTime = GameGlobalData.Now;

    /// <summary>The calendar of daily gifts, as JSON.</summary>
    public string dailyReward = "";
    public DateTime installTime = GameGlobalData.Now;
    public bool SpecialOfferedSmall;
    public bool specialOfferedBig;
    public bool IsNoAdsForever;
    public Dictionary<string, int> CurVoucherDict = [];
    public bool GetedBeat;
    public bool IsGeted;

    /// <summary>Only old saves have these: pieces that were bought for vouchers.</summary>
    public List<string> VoucherRewardItems = [];
    public List<int> PayBrands = [];
    public int ticket;
    public List<int> CoverProgress = [];
    public int League = Absent;
    public List<int> CollectFlags = [];
    public int psId = Absent;

    /// <summary>The owned clothes, by their short ids.</summary>
    public List<int> rewardDressIds = [];
    public List<int> guides = [];
    public int gem = Absent;
    public int maxEnergy = Absent;
    public List<AchievementBean> achievements = [];
    public Dictionary<string, int> bottle = [];
    public bool bottled;
    public bool IsCharged;
    public int qsId = Absent;
    public int reels = Absent;
    public List<int> pencils = [Absent, Absent, Absent];
    public long wheelTime = Absent;
    public int wheelState = AbsentWheelState;
}
