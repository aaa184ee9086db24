namespace Hemline;

/// <summary>Five days of pictures to colour by numbers. The pencils come from all other modes.</summary>
public sealed class GameGLDColoringUnit : LongEventUnit<ColoringBean>
{
    /// <summary>The second easy one: whoever gets it knows how it works.</summary>
    const int Learned = 2;

    static readonly ColoringMissionType[] difficulties =
    [
        ColoringMissionType.Easy,
        ColoringMissionType.Middle,
        ColoringMissionType.Hard,
    ];

    protected override string Key => "GameGLDColoringUnit";

    protected override GameGLDColoringData Data => GLDStateModel2.ColoringData;

    /// <summary>The home screen is to open the event's popup at the next arrival.</summary>
    public bool IsOpenColoringPopupInHome;

    /// <summary>The player has taken the lesson's free pencils.</summary>
    public bool IsClickFreeBtn;

    /// <summary>For developers: the picture that ends next counts as finished, and its successor does not wait.</summary>
    public bool IsClickDebugButton;

    public List<ColoringPictureBean> AllPictureBeans => Data.PictureBeans;
    public int LastFinishOrder => Data.LastFinishOrder;
    protected override int StartLevel => GameGLDConfig.Coloring_LEVEL;

    protected override void ValidateInit() =>
        Data.PictureBeans.AddRange(
            GLDSync
                .ColoringPicture.data.Where(row =>
                    !Data.PictureBeans.Exists(picture => picture.ConfigID == row.ID)
                )
                .Select(row => new ColoringPictureBean { ConfigID = row.ID })
                .ToList()
        );

    public bool IsColoringEnable() => IsLevelReached;

    public int GetConfigMissionCount() => GLDSync.Coloring.data.Count;

    public ColoringConfigBean? GetConfigBeanByID(int id) =>
        GLDSync.Coloring.data.Find(row => row.ID == id);

    public ColoringConfigBean? GetColoringConfigBeanByBrand(int brand) =>
        GLDSync.Coloring.data.Find(row => row.RewardBrandID == brand);

    public ColoringPictureConfigBean? GetPictureConfigBean(int id) =>
        GLDSync.ColoringPicture.data.Find(row => row.ID == id);

    /// <summary>The next event, which nobody has stored yet.</summary>
    public ColoringBean? CreateColoringBean() =>
        CurBean is null && IsLevelReached && GetConfigBeanByID(Data.LastFinishOrder + 1) is { } row
            ? OnCreateColoringBean(row.ID)
            : null;

    public static ColoringBean OnCreateColoringBean(int id) =>
        new() { MissionID = $"Coloring{id:D3}", ConfigBeanId = id };

    public void AcceptBean(ColoringBean bean, bool save)
    {
        if (CurBean is not null)
            return;
        Begin(bean);
        Data.SubMissionFreshTime = [0, 0, 0];
        foreach (var difficulty in difficulties)
            CreateColoringPictureBean(difficulty);
        bean.FinishColoringCount = 0;
        Save2If(save);
    }

    List<ColoringPictureConfigBean> Pictures(ColoringMissionType difficulty) =>
        [
            .. GLDSync
                .ColoringPicture.data.Where(row =>
                    row.ParentID == CurBean?.ConfigBeanId && row.MissionType == difficulty
                )
                .OrderBy(row => row.ID),
        ];

    public int GetCurrentMissionCount(ColoringMissionType difficulty) => Pictures(difficulty).Count;

    public bool IsLastMission(ColoringMissionType difficulty) =>
        CurBean?.LastFinishOrder[(int)difficulty] == GetCurrentMissionCount(difficulty) - 1;

    /// <summary>Deals the next picture; null after the last one. It waits until the running period has ended.</summary>
    public ColoringPictureBean? CreateColoringPictureBean(ColoringMissionType difficulty)
    {
        if (CurBean is not { } coloring || IsLastMission(difficulty))
            return null;
        int kind = (int)difficulty;
        var row = Pictures(difficulty)[++coloring.LastFinishOrder[kind]];
        var picture = new ColoringPictureBean { ConfigID = row.ID };
        var end = new DateTime(Data.SubMissionFreshTime[kind]);
        if (end == default)
            end = GameGlobalData.Now.AddHours(row.ExpiredTime);
        else if (end > GameGlobalData.Now)
            picture.State = ColoringPictureState.None;
        else
            end = NextEnd(end, row.ExpiredTime);
        Data.SubMissionFreshTime[kind] = end.Ticks;

        if (row.ID == Learned)
            Owner.FirstFlowUnit.ChangeColoringState(FirstColoringStep.Finish, save: true);
        coloring.CurColoringPictureBeans.RemoveAll(old => IsOf(old, difficulty));
        coloring.CurColoringPictureBeans.Add(picture);
        Owner.SaveState2();
        if (picture.State == ColoringPictureState.Start)
            Tell(picture);
        return picture;
    }

    /// <summary>The pictures that can still be finished: each waits until the hours of the one before it are over, and the event may end first.</summary>
    public int CountPicturesToCome() => difficulties.Sum(CountToCome);

    int CountToCome(ColoringMissionType difficulty)
    {
        if (
            GetPictureBeanByType(difficulty)
            is not { ConfigBean: { } row, State: not ColoringPictureState.End } picture
        )
            return 0; // the last one has ended
        int kind = (int)difficulty,
            waiting = GetCurrentMissionCount(difficulty) - 1 - CurBean!.LastFinishOrder[kind];
        var next = new DateTime(Data.SubMissionFreshTime[kind]);
        bool isOver = next <= GameGlobalData.Now;
        if (isOver)
            next = NextEnd(next, row.ExpiredTime).AddHours(-row.ExpiredTime); // its successor has been due since
        int open = 0;
        if (picture.State == ColoringPictureState.None)
            waiting++;
        else if (picture.State == ColoringPictureState.Finish || !isOver)
            open = 1;
        double periods = (GetColoringEndTime() - next) / TimeSpan.FromHours(row.ExpiredTime);
        return open + Math.Clamp((int)Math.Ceiling(periods), 0, waiting);
    }

    bool IsOf(ColoringPictureBean picture, ColoringMissionType difficulty) =>
        GetPictureConfigBean(picture.ConfigID)?.MissionType == difficulty;

    /// <summary>A waiting picture's time has come.</summary>
    public void ChangBeanStateStart(ColoringPictureBean picture)
    {
        if (GetPictureConfigBean(picture.ConfigID) is not { } row)
            return;
        int kind = (int)row.MissionType;
        Data.SubMissionFreshTime[kind] = NextEnd(
            new(Data.SubMissionFreshTime[kind]),
            row.ExpiredTime
        ).Ticks;
        picture.State = ColoringPictureState.Start;
        Owner.SaveState2();
        Tell(picture);
    }

    void Tell(ColoringPictureBean picture) =>
        DDNA.Send(
            DDNAType.missionAvailable,
            new()
            {
                ["missionID"] = CurBean!.GetDynimacMissionId(picture),
                ["missionType"] = CurBean.GetDDNAMissionType(picture),
            }
        );

    public ColoringPictureBean? GetPictureBeanByType(ColoringMissionType difficulty) =>
        CurBean?.CurColoringPictureBeans.Find(picture => IsOf(picture, difficulty));

    public void RemoveMission(ColoringMissionType difficulty)
    {
        CurBean?.CurColoringPictureBeans.RemoveAll(picture => IsOf(picture, difficulty));
        Owner.SaveState2();
    }

    public void FinishPictureMission()
    {
        if (CurBean is { } coloring)
            coloring.FinishColoringCount++;
        Owner.SaveState2();
    }

    public DateTime GetColoringEndTime() => EndTime;

    /// <summary>When the difficulty's picture ends, or opens if it still waits.</summary>
    public DateTime GetPeriodEnd(ColoringMissionType difficulty) =>
        new(Data.SubMissionFreshTime[(int)difficulty]);

    /// <summary>A picture is finished, and the event's popup has not paid it yet.</summary>
    public bool IsPrizeDue =>
        CurBean?.CurColoringPictureBeans.Exists(static picture =>
            picture is { State: ColoringPictureState.Finish, ConfigBean: not null }
        ) == true;

    /// <summary>Ends an event whose days are over, but not before its finished pictures are paid. One that ended too early goes on.</summary>
    public void CheckIsHaveMission()
    {
        if (CurBean is not null && IsOver && !IsPrizeDue)
            FinishMission();
        else if (GoOn())
            Owner.SaveState2();
    }

    public bool IsWithInColoring()
    {
        CheckIsHaveMission();
        return CurBean is not null;
    }

    public void FinishMission()
    {
        if (CurBean is { } coloring)
        {
            coloring.CurPictureBean = null;
            DDNA.Send(
                DDNAType.missionCompleted,
                new()
                {
                    ["missionID"] = coloring.GetDynimacMissionId(),
                    ["missionName"] = coloring.MissionID,
                    ["missionType"] = coloring.GetDDNAMissionType(),
                    ["startedType"] = "immediate",
                }
            );
            End();
            if (GameGlobalData.Instance is { } run && run.CurColoringBean == coloring)
                run.CurMission = null;
        }
        Owner.SaveState2();
    }

    // Pencils that other modes give while the event runs.

    /// <summary>The pencils for an order, or for a video.</summary>
    public static (ColoringPencilType Pencil, int Amount) GetRegularPencilConfigReward() =>
        Chance.Range(0, 101) switch
        {
            < 30 => (ColoringPencilType.Red, 1),
            < 50 => (ColoringPencilType.Red, 2),
            < 80 => (ColoringPencilType.Silver, 1),
            _ => (ColoringPencilType.Gold, 1),
        };

    /// <summary>The pencils for a battle that was won.</summary>
    public static (ColoringPencilType Pencil, int Amount) GetOutfitPencilConfigReward() =>
        Chance.Range(0, 101) switch
        {
            < 30 => (ColoringPencilType.Red, 3),
            < 60 => (ColoringPencilType.Silver, 2),
            _ => (ColoringPencilType.Gold, 1),
        };

    /// <summary>The pencils for a fashion show.</summary>
    public static (ColoringPencilType Pencil, int Amount) GetTlePencilConfigReward() =>
        (Chance.Range(0, 101) < 50 ? ColoringPencilType.Silver : ColoringPencilType.Gold, 1);
}
