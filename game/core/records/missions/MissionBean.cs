using Newtonsoft.Json;

namespace Hemline;

/// <summary>A client's order that the player was offered or has accepted.</summary>
public sealed class MissionBean : IMission
{
    GameGLDClientBean? client;

    public int queueIndex { get; set; }
    public int index { get; set; }
    public bool isCostedEnergy { get; set; }

    /// <summary>Energy of the double date that followed the sale.</summary>
    public bool isCostedEnergy2 { get; set; }
    public bool isLater { get; set; }
    public bool isFlyedAvatar { get; set; }

    /// <summary>The cash that was paid for clothes. It is given back unless the order is completed.</summary>
    public int needRevertCoins { get; set; }
    public GameGLDTimerID TimerID { get; set; }
    public List<DemandBean> DemandBeans { get; set; } = [];
    public List<DemandBean> AnyDemandBeans { get; set; } = [];

    /// <summary>How the delivery ended: "regular", "deliverNow" or "RV".</summary>
    public string deliveryType { get; set; } = "regular";
    public int cashAmount { get; set; }
    public MissionState State { get; set; } = MissionState.None;

    /// <summary>How the player has made her up; null while she looks as she came.</summary>
    public MakeupLook? Makeup
    {
        get;
        set
        {
            field = value;
            if (client is not null)
                value?.WriteTo(client);
        }
    }

    /// <summary>Accessories that the salon has put on her; null while she has not been there.</summary>
    public List<string>? SalonPieces { get; set; }

    /// <summary>The salon's picture of painted hair is hers.</summary>
    public bool isHairPainted { get; set; }

    /// <summary>The player has left the salon, and does not come back to it after a restart.</summary>
    public bool isSalonOver { get; set; }

    // These belong to the running delivery only.

    [JsonIgnore]
    public bool isChangeDecorate { get; set; }

    /// <summary>The player has left the make-up table with "Done".</summary>
    [JsonIgnore]
    public bool isDecorateDone { get; set; }

    [JsonIgnore]
    public bool isWatchRv { get; set; }

    [JsonIgnore]
    public bool isWatchHairRv { get; set; }

    [JsonIgnore]
    public int GemAmount { get; set; }

    [JsonIgnore]
    public int FesCurrencyAmount { get; set; }

    [JsonIgnore]
    public List<CatalogsColorID> ColorBottles { get; set; } = [];

    /// <summary>The kind of pencil, and how many.</summary>
    [JsonIgnore]
    public IntPair ColoringPencil { get; set; }

    [JsonIgnore]
    public string MissionID
    {
        get => GameGlobalData.QueueIndexToMissionID(queueIndex, index);
        set { }
    }

    /// <summary>The id as analytics counts it.</summary>
    [JsonIgnore]
    public string MissionID2Int => $"{queueIndex:d2}{index:d3}";

    [JsonIgnore]
    public MissionConfigBean? ConfigBean =>
        GameGLDControl.Instance?.MissionUnit.GetMissionConfigBean(queueIndex, index);

    /// <summary>Her own copy, which may be made up.</summary>
    [JsonIgnore]
    public GameGLDClientBean? ClientBean
    {
        get
        {
            if (ConfigBean is { } row && client?.ClientID != row.ClientID)
            {
                client = GameGLDControl
                    .Instance?.CharacterUnit.GetClientBeanByID(row.ClientID)
                    ?.Clone();
                if (client is not null)
                    Makeup?.WriteTo(client);
            }
            return client;
        }
        set => client = value;
    }

    /// <summary>As she came. What was done to her before the game was closed differs from it, too.</summary>
    [JsonIgnore]
    public MakeupLook LookOfHerOwn =>
        MakeupLook.Of(
            GameGLDControl.Instance!.CharacterUnit.GetClientBeanByID(ClientBean!.ClientID)!
        );

    [JsonIgnore]
    public string avatarImage => $"client_avatar_{ClientBean?.ClientIndex:D2}";

    [JsonIgnore]
    public string avatarBgImage => $"client_avatar_bg_{ClientBean?.ClientIndex:D2}";

    [JsonIgnore]
    public List<DemandBean> AllDemandBeans => [.. DemandBeans, .. AnyDemandBeans];

    [JsonIgnore]
    public KivoTimerData? Timer => GameGLDControl.Instance?.TimerUnit.GetTimerData(TimerID);

    [JsonIgnore]
    public MissionType missionType => MissionType.Normal;

    [JsonIgnore]
    public bool isNeedStartTimer => State == MissionState.Ordered && Timer?.IsTiming == false;

    [JsonIgnore]
    public bool hasAccRequired =>
        DemandBeans.Exists(demand =>
            demand.isRequired && CatalogsDataExtension.IsAccessory(demand.CategoryID)
        );

    /// <summary>Dressed from top to toe.</summary>
    [JsonIgnore]
    public bool IsCheckSuit => CheckSuitMissRendererIds().Count == 0;

    public DemandBean? GetDemandBean(CatalogsCategoryID category) =>
        DemandBeans.Find(demand => demand.CategoryID == category);

    /// <param name="all">Accessories only otherwise.</param>
    public void CleanDemandBeans(bool all)
    {
        foreach (var demand in DemandBeans)
            if (all || CatalogsDataExtension.IsAccessory(demand.CategoryID))
                demand.DressItemID = null;
    }

    /// <summary>A new order shares the wishes of its row.</summary>
    public void CheckDemandInit()
    {
        if (DemandBeans.Count == 0 && ConfigBean is { } row)
        {
            DemandBeans = row.DemandBeans;
            AnyDemandBeans = row.AnyDemandBeans;
        }
    }

    public List<string> GetAllDressIds() =>
        [
            .. DemandBeans.Where(demand => demand.isFinish).Select(demand => demand.DressItemID!),
            .. SalonPieces ?? [],
        ];

    /// <summary>What is still bare.</summary>
    /// <param name="planned">These count as worn, and what does not go with them is off.</param>
    public List<KivoRoleRendererID> CheckSuitMissRendererIds(
        params List<CatalogsCategoryID> planned
    )
    {
        bool Wears(CatalogsCategoryID category) =>
            planned.Contains(category)
            || Has(category)
                && !planned.Exists(other =>
                    CatalogsDataExtension.IsCatogoryConflict(category, other)
                );
        var bare = new List<KivoRoleRendererID>();
        if (!Wears(CatalogsCategoryID.Dress))
        {
            if (!Wears(CatalogsCategoryID.Shirt) && !Wears(CatalogsCategoryID.Coat))
                bare.Add(KivoRoleRendererID.Body);
            if (!Wears(CatalogsCategoryID.Skirt) && !Wears(CatalogsCategoryID.Pants))
                bare.Add(KivoRoleRendererID.Leg);
        }
        if (!Wears(CatalogsCategoryID.Shoes))
            bare.Add(KivoRoleRendererID.Foot);
        return bare;
    }

    /// <summary>Something is chosen that cannot be worn with this category.</summary>
    public bool isConflicFinish(CatalogsCategoryID category) =>
        DemandBeans.Exists(demand =>
            demand.CategoryID != category
            && demand.isFinish
            && CatalogsDataExtension.IsCatogoryConflict(category, demand.CategoryID)
        );

    /// <summary>The piece just chosen pushes off what covers the same parts of the body.</summary>
    public void ChangeConflicBeans(DemandBean chosen)
    {
        if (chosen.DressItemHolder is not { } piece)
            return;
        foreach (var demand in DemandBeans)
            if (
                demand.CategoryID != chosen.CategoryID
                && demand.DressItemHolder is { } other
                && (other.CoverLayer & piece.CoverLayer) != 0
            )
                demand.DressItemID = null;
    }

    /// <summary>Any of the chosen pieces has the wished colour and style.</summary>
    public bool isAnyFinish(DemandBean wish) =>
        DemandBeans.Exists(demand => demand.DressItemHolder is { } item && wish.IsMetBy(item));

    bool Has(CatalogsCategoryID category) => GetDemandBean(category)?.isFinish == true;
}
