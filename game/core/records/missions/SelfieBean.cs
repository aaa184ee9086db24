using Newtonsoft.Json;

namespace Hemline;

/// <summary>A promotion: photos of the player's own character in the clothes of a brand.</summary>
public sealed class SelfieBean : IMission
{
    public string MissionID { get; set; } = "";
    public bool isCostedEnergy { get; set; }
    public bool isLater { get; set; }
    public bool isFlyedAvatar { get; set; }
    public GameGLDTimerID TimerID { get; set; }

    /// <summary>Decides the row of the table.</summary>
    public int acceptLevel;
    public List<int> BrandIds = [];

    /// <summary>Clothes to choose from, by the brand's number.</summary>
    public Dictionary<string, List<string>> BrandDressIds = [];
    public int SelectBrandID = -1;
    public SelfieState State = SelfieState.None;
    public List<string> DressIds = [];

    /// <summary>The photo in the phone, and its second picture.</summary>
    public string? photoFileName;
    public string? photoFileNamePanel;

    [JsonIgnore]
    public string MissionName => Language.Get("game_txt_promotion_deal");

    [JsonIgnore]
    public bool IsSelfieRvWatched { get; set; }

    [JsonIgnore]
    public GameGLDClientBean? ClientBean { get; set; }

    [JsonIgnore]
    public MissionType missionType => MissionType.Selfie;

    [JsonIgnore]
    public string avatarImage => "client_avatar_designer";

    [JsonIgnore]
    public string avatarBgImage => "client_avatar_bg_designer";

    [JsonIgnore]
    public KivoTimerData? Timer => GameGLDControl.Instance?.TimerUnit.GetTimerData(TimerID);

    [JsonIgnore]
    public bool isNeedStartTimer => State == SelfieState.Selfie && Timer?.IsTiming == false;

    [JsonIgnore]
    public SelfieConfigData? ConfigData =>
        GLDSync.SelfieMission.data.Find(row => row.level == acceptLevel);

    [JsonIgnore]
    public int costEnergy => ConfigData?.energyCost ?? 0;

    [JsonIgnore]
    public int RewardCoins => ConfigData?.ConfigItem.reward ?? 0;

    /// <summary>In seconds.</summary>
    [JsonIgnore]
    public int ExpiredTime => (ConfigData?.ConfigItem.waitTime ?? 0) * 60;

    /// <summary>The promoted brand's name.</summary>
    [JsonIgnore]
    public string BrandIdsDesc =>
        BrandIds is [int brand] ? CatalogsDataExtension.GetBrandShowName(brand) : "";
}
