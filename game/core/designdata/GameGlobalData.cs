using System.Numerics;

namespace Hemline;

public enum HomeState
{
    None = -1,
    Normal,
    Building,
    Decorate,
    SalesGirlDressUp,
    Booking,
    Delivery,
    Mission,
    FirstFlow,
    Designer,
    Selfie,
    Cover,
    TimeLimitTip,
    SelectedRole,
}

public enum CoverDesignMode
{
    None,
    Main,
    Dress,
    Shot,
    Design,
}

/// <summary>What one run of the game remembers from scene to scene. Only the current mission's id is saved.</summary>
public partial class GameGlobalData : KivoGlobalData
{
    public const float WALK_SPEED = 1.15f;
    const int ClosetRound = 5;

    // Developers open all clothes with it.
    public static bool isTempUnlockDress;

    /// <summary>Gems stay out of deliveries, contests and sales.</summary>
    public static bool IsHideFeatures = true;
    public static bool isNeedShowFestival = true;
    public static bool IsSessionFestivalQuestShowed;
    public static bool IsSelfieAvailable = true;
    public static bool IsHomeOpenSpinWheelPop;
    public static bool IsDailyGiftOpen;
    public static bool IsSessionColoringHelpShowed;
    public static bool IsCanShowConsentPopup;
    public static bool IsDailyDealTimerSessionStarted;

    /// <summary>The colour whose bottle the player looked for; the next draw brings it.</summary>
    public static CatalogsColorID AssignedColorBottleId = CatalogsColorID.None;

    // Where the camera stands, and its angles.
    public static readonly Vector3 CameraDefaultPos = new(-0.077f, 1.4f, 3.64f);
    public static readonly Vector3 CameraDefaultAngle = new(6.65f, 180, 0);
    public static readonly Vector3 CameraFarPos = new(-0.077f, 1.4f, 5.26f);
    public static readonly Vector3 CameraFarAngle = new(6.65f, 180, 0);
    public static readonly Vector3 CameraTalkNormalPos = new(-0.6286f, 1.42f, 3.5684f);
    public static readonly Vector3 CameraTalkNormalAngle = new(7.54f, 180, 0);
    public static readonly Vector3 CameraTalkNearPos = new(-0.6286f, 1.567f, 2.291f);
    public static readonly Vector3 CameraTalkNearAngle = new(7.54f, 180, 0);
    public static readonly Vector3 CameraClientPos = new(-0.429f, 1.547f, 1.061f);
    public static readonly Vector3 CameraClientAngle = new(7.3f, -151.2f, 0);
    public static readonly Vector3 CameraEmployeePos = new(-0.579f, 1.513f, 1.567f);
    public static readonly Vector3 CameraEmployeeAngle = new(4.58f, 158.75f, 0);
    public static Vector3 CameraSelfieBrandEmployeePos => new(isPad ? 0.69f : 0.82f, 1.2f, 4);
    public static readonly Vector3 CameraSelfieBrandEmployeeAngle = new(6, 180, 0);
    public static readonly Vector3 CameraSelfiePhotoEmployeePos = new(0, 1.3f, 4.4f);
    public static readonly Vector3 CameraSelfiePhotoEmployeeAngle = new(6.2f, 180, 0);

    /// <summary>Selfies that show all of the outfit. In the others her face and shoulders fill the mirror.</summary>
    public static bool IsWholeSelfie(string pose) => pose is "selfie_pose02" or "selfie_pose06";

    /// <summary>The player's characters, in the order of the choice.</summary>
    static readonly GameRoleID[] mainRoles =
    [
        GameRoleID.Kivo,
        GameRoleID.Kivo2,
        GameRoleID.Kivo3,
        GameRoleID.Kivo4,
        GameRoleID.Kivo5,
    ];

    int closetVisits;

    public GameGlobalData() => Instance = this;

    /// <summary>This run's.</summary>
    public static GameGlobalData? Instance { get; private set; }

    [Inject]
    public GameGLDControl? GLDControl { get; internal set; }

    /// <summary>The one in the shop.</summary>
    public KivoRoleEntity? MannequinRole
    {
        get => field.Live();
        set;
    }

    /// <summary>The latest portrait of the player's character.</summary>
    public Texture? roleAvatar;

    public bool onlyContest;
    public bool isDoubleDateContest;

    /// <summary>Whose rewards were shown last.</summary>
    public int levelPop = -1;
    public HomeState CurHomeSate { get; set; }
    public bool IsSelfieRewardInProcess;
    public bool canClickRole;
    public bool isNextCovershoot;
    public bool isNeedNotificationPopup;
    public bool isNeedFinishAllMissionPopup;
    public bool IsStillInGuide;
    public bool IsNeedContinueSelfie;

    // How the shows hand over to their scenes.
    public bool isStyleInTimeLimit;
    public string styleClientIdInTimeLimit = "";
    public bool isShowInTimeLimit;
    public bool IsStyleInFashionTour;
    public string StyleClientIdInFashionTour = "";
    public bool IsShowInFashionTour;

    /// <summary>League rewards that waited when the league was last looked at.</summary>
    public List<string> PhoneShakeRewards = [];

    /// <summary>A switch for developers and tours: neither the league nor a battle rings the phone.</summary>
    public bool AreRivalsQuiet;
    public CoverDesignMode CurCoverMode = CoverDesignMode.Main;
    public bool IsSessionSpecialShowed;
    public bool IsTrackedPc;

    /// <summary>How the player's character looked when her portrait was taken.</summary>
    public string? roleAvatarLook;

    public MissionBean? CurMissionBean => CurMission as MissionBean;
    public SelfieBean? CurSelfieMissionBean => CurMission as SelfieBean;
    public TimeLimitBean? CurTimeLimitBean => CurMission as TimeLimitBean;
    public OotdBean? CurOotdBean => CurMission as OotdBean;
    public CoverBean? CurCoverBean => CurMission as CoverBean;
    public PickStyleBean? CurPickStyleBean => CurMission as PickStyleBean;
    public QuickStyleBean? CurQuickStyleBean => CurMission as QuickStyleBean;
    public FashionTourBean? CurFashionTourBean => CurMission as FashionTourBean;
    public OutfitBean? CurOutfitBean => CurMission as OutfitBean;
    public ColoringBean? CurColoringBean => CurMission as ColoringBean;

    /// <summary>The current mission as analytics sees it.</summary>
    public DDNAMissionBean curDDNAMissionBean { get; private set; } = new();

    /// <summary>What the player is at now, whatever the mode. Its id is saved, so that the next start finds it again.</summary>
    public IMission? CurMission
    {
        get;
        set
        {
            field = value;
            curDDNAMissionBean = new();
            if (value is not null)
                curDDNAMissionBean.Init(value);
            Remember(value?.MissionID ?? "");
        }
    }

    void Remember(string id)
    {
        if (GLDControl?.gldStateModel.OtherData is not { } saved || saved.CurMissionID == id)
            return;
        saved.CurMissionID = id;
        GLDControl.SaveState();
    }

    public bool IsOotdDebugMode
    {
        get => GLDControl?.gldStateModel.OotdOverallData.IsOotdDebug == true;
        set
        {
            if (GLDControl is { } game)
                game.gldStateModel.OotdOverallData.IsOotdDebug = value;
        }
    }

    /// <summary>No ad on the way into the shop, from the shop to the catalogues, or while a special offer keeps them away.</summary>
    public override bool CanShowInterstitialBetweenScene(
        KivoSceneID prevSceneId,
        KivoSceneID nextSceneId
    ) =>
        GLDControl?.SpecialOfferUnit.IsNoAdsForSpecial() != true
        && (prevSceneId, nextSceneId)
            is not
                (KivoSceneID.CoverPage, KivoSceneID.Catalogs)
                and not
                (KivoSceneID.Loading, KivoSceneID.CoverPage);

    /// <summary>True would open the main store in place of what a button sells. Every button here sells its own.</summary>
    public bool IAPButtonShowMainStore(KivoStoreID storeId) => false;

    public override void ClearRvRelease()
    {
        base.ClearRvRelease();
        KivoRoot.GetInstance<KivoDressStateModel>()?.ClearTempUnlockFlags();
        ButtonStateData.Instance.Clear();
    }

    public static string QueueIndexToMissionID(int queue, int index) => $"Q{queue}M{index}";

    public static (int Queue, int Index) MissionIDToQueueIndex(string id) =>
        id.TrimStart('Q').Split('M') is [var queue, var index]
            ? (int.Parse(queue), int.Parse(index))
            : throw new FormatException($"'{id}' is no order's id");

    /// <summary>Which configuration a role is built from; none for no role.</summary>
    public static string? GetRoleConfigID(GameRoleID role) =>
        role switch
        {
            GameRoleID.None => null,
            GameRoleID.MaleDesigner or GameRoleID.FemaleDesigner or GameRoleID.TimeLimitDesigner =>
                role.ToString(),
            _ => role.ToString().ToLowerInvariant(),
        };

    public IReadOnlyList<(GameRoleID Role, string Name)> MainRoleNames { get; } =
    [.. mainRoles.Select(role => (role, role.ToString()))];

    /// <summary>No window has a notch.</summary>
    public static bool IsIphoneX => false;

    /// <summary>The screens have their narrow form, for windows that are at most 1.5 times as wide as high. Views say what differs in it.</summary>
    public static bool isPad => Letterbox.IsNarrow;
    public static bool IsEnglishLanguage => KivoLanguageSetting.Language == KivoLanguage.English;

    /// <summary>Developers see debug lines and buttons, but films and the pictures of tours show the game as players see it.</summary>
    public static bool IsDebugUiVisible =>
        KivoDebugSettingsData.Instance is { IsGlobalEnabled: true, IsSvEnabled: false };

    /// <summary>Players short of energy are offered a video.</summary>
    public static bool IsEnergyRefillByRv =>
        ABTest27_Group == ABTestGroup.D
        || ABTest148_Group == ABTestGroup.E
            && GameGLDControl.Instance is { } game
            && game.MissionUnit.GetCurLevel() > 10
            && !game.RoleProfileUnit.GameFundCharged;

    public static bool IsFestivalBarEnable =>
        IsFestival && GameGLDControl.Instance?.MissionUnit.GetCurLevel() > 4;

    public static void ClearAssignedColorBottleId() => AssignedColorBottleId = CatalogsColorID.None;

    /// <summary>The way to the closet is shown on every fifth occasion.</summary>
    public bool CouldEnterPc => closetVisits == 0;

    public void AddForEnterPc() => closetVisits = (closetVisits + 1) % ClosetRound;
}
