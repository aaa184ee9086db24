using Newtonsoft.Json;

namespace Hemline;

public sealed class FashionTourBean : LongEvent
{
    /// <summary>Ticks of the day on which the help was last shown.</summary>
    public long CheckDayKey = DateTime.UnixEpoch.Ticks;

    /// <summary>Pictures still to be dealt.</summary>
    public List<int>? CardIndexList;
    public int GlobePoint;

    /// <summary>The points up to which the bar's prizes are paid. Older records lack it: there all are paid.</summary>
    public int? PaidPoint;
    public List<FashionTourSubBean> CurFashionTourSubBeans = [];

    /// <summary>The board has a finished job's points to book, or a prize to pay.</summary>
    [JsonIgnore]
    public bool IsUnsettled =>
        PaidPoint < GlobePoint || CurFashionTourSubBeans.Exists(static card => card.IsUnbooked);

    [JsonIgnore]
    public override MissionType missionType => MissionType.FashionTour;

    [JsonIgnore]
    public override string avatarImage => "icon_earth_002";

    [JsonIgnore]
    public override string avatarBgImage => "icon_earth_001";

    [JsonIgnore]
    public override GameGLDTimerID TimerID
    {
        get => GameGLDTimerID.FashionTour;
        set { }
    }

    [JsonIgnore]
    public override bool isNeedStartTimer => Timer?.IsTiming == false;

    [JsonIgnore]
    public FashionTourConfigBean? ConfigBean =>
        GLDSync.FashionTourMission.data.Find(row => row.ID == ConfigBeanId);

    /// <summary>The card at hand.</summary>
    [JsonIgnore]
    public FashionTourSubBean? CurSubBean { get; set; }

    FashionTourSubConfigBean? Row(FashionTourSubBean? card) => (card ?? CurSubBean)?.SubConfigBean;

    public string GetDynimacMissionID(FashionTourSubBean? card = null) =>
        Row(card) is { } row ? $"{MissionID}{row.DDNAId:D2}" : MissionID;

    public string GetDDNAMissionType(FashionTourSubBean? card = null) =>
        "bonus_fashionTour" + Suffix((int)(Row(card)?.MissionType ?? 0) - 1, "_");

    public string GetDDNAButtonSource(FashionTourSubBean? card = null) =>
        Row(card) is { } row
            ? $"{MissionID}_{row.MissionID:D2}_{string.Join('/', row.BrandIDs)}"
            : MissionID;
}
