namespace Hemline;

/// <summary>What the photo shoot and the contest share during one visit of their scene: the poses, the photos and the rewards so far.</summary>
public sealed class CovershootData
{
    const string GuideStep = "CoverShootGuideStep";

    static readonly (float From, float To) AnyRange = (.5f, .85f);

    /// <summary>The parts of each venue's six clips in which the pose is at its best, in hundredths; one row for each set of clips.</summary>
    // csharpier-ignore
    static readonly (int From, int To)[][] bestParts =
    [
        [(24, 36), (49, 66), (24, 40), (24, 40), (24, 48), (23, 39)],
        [(13, 42), (75, 83), (21, 29), (24, 44), (63, 79), (24, 40)],
        [(24, 40), (23, 39), (60, 80), (24, 40), (55, 70), (64, 80)],
        [(60, 83), (25, 49), (15, 44), (47, 58), (23, 54), (60, 70)],
        [(60, 83), (57, 74), (62, 77), (16, 40), (21, 41), (21, 43)],
        [(17, 33), (19, 38), (16, 31), (59, 76), (56, 85), (58, 75)],
        [(62, 78), (58, 83), (23, 39), (60, 80), (62, 77), (24, 40)],
    ];

    /// <summary>The venues in the order of their sets of clips: the studio comes before the pool.</summary>
    static readonly VenueType[] venues =
    [
        VenueType.Venue1_RedCarpet,
        VenueType.Venue2_Ceremony,
        VenueType.Venue3_Club,
        VenueType.Venue4_Villa,
        VenueType.Venue6_Photoshot,
        VenueType.Venue5_PoolParty,
        VenueType.Venue7_Boat,
    ];

    readonly Dictionary<VenueType, List<GameCovershootPoseData>> poseItemDic = [];
    readonly Dictionary<string, (float From, float To)> poseRandomRangeDict = new()
    {
        ["double_date_pose01"] = (.67f, .81f),
        ["double_date_pose02"] = (.53f, .63f),
    };

    public readonly List<GameCovershootPoseData> m_DoubleDatePoseItemlist =
    [
        ForTwo(1, "event03_pose04", "event01_pose05"),
        ForTwo(2, "event03_pose06", "event03_pose02"),
        ForTwo(3, "event04_pose01", "event03_pose03"),
        ForTwo(4, "double_date_pose01", "event04_pose03"),
        ForTwo(5, "event04_pose02", "event06_pose06"),
        ForTwo(6, "double_date_pose02", "event01_pose01"),
    ];

    /// <summary>Asks the scene to pay the likes of the posted photo.</summary>
    public readonly Signal CovershootRequestStarSignal = new();

    /// <summary>The photos of the shoot, in the order of their taking.</summary>
    public readonly List<Picture> photoSprites = [];

    /// <summary>The left and the right photo of the next vote.</summary>
    public readonly List<Picture> votePhotoTextureList = [];

    /// <summary>The fans that the posted photo brings.</summary>
    public int expPoint;

    bool isPosted;

    /// <summary>What the votes have won, until a popup shows it.</summary>
    public int RewardEnergy,
        RewardCash,
        RewardGem;

    /// <summary>The hint that the model can be turned, until she is.</summary>
    public Node? RoleArrow;

    public CovershootData()
    {
        foreach (var (set, venue) in venues.Index())
        {
            poseItemDic[venue] = GameCovershootPoseData.Set($"event{set + 1:D2}_pose");
            foreach (var (pose, best) in poseItemDic[venue].Zip(bestParts[set]))
                poseRandomRangeDict[pose.m_AnimName] = (best.From / 100f, best.To / 100f);
        }
    }

    /// <summary>Books the likes of the posted photo as fans, once.</summary>
    public void PayLikes()
    {
        if (isPosted)
            return;
        isPosted = true;
        GameGLDControl.Instance!.MissionUnit.EndShoot();
        KivoRoot.GetInstance<MBFansAddSingal>()!.Dispatch(expPoint);
    }

    static GameCovershootPoseData ForTwo(int index, string first, string second) =>
        new()
        {
            m_Index = index,
            isDoubleDate = true,
            m_AnimName = first,
            m_AnimName2 = second,
        };

    public List<GameCovershootPoseData> GetPoseItemlist(VenueType venue) =>
        poseItemDic.GetValueOrDefault(venue) ?? [];

    public List<GameCovershootPoseData> GetDoubleDatePoseItemlist() => m_DoubleDatePoseItemlist;

    public GameCovershootPoseData? GetDoubleDatePoseByAnimName(string animName) =>
        m_DoubleDatePoseItemlist.Find(pose => pose.m_AnimName == animName);

    /// <summary>The part of a clip in which the contest photographs it, in shares of its length.</summary>
    public (float From, float To) GetRangeByAnimName(string animName) =>
        poseRandomRangeDict.GetValueOrDefault(animName, AnyRange);

    /// <summary>0 until a hand has shown the player her first shoot.</summary>
    public static int GetCoverShootGuideStep() => Settings.GetInt(GuideStep, 0);

    public static void SetCoverShootGuideStep(int step)
    {
        Settings.Set(GuideStep, step);
        Settings.Save();
    }
}
