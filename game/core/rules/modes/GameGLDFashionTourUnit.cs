namespace Hemline;

/// <summary>Fashion tours: five days of small shows all over the world, for points that open a brand.</summary>
public sealed class GameGLDFashionTourUnit : LongEventUnit<FashionTourBean>
{
    const int Pictures = 10;
    const int PicturesOfSecond = 13;

    static readonly FashionTourMissionType[] difficulties =
    [
        FashionTourMissionType.Easy,
        FashionTourMissionType.Middle,
        FashionTourMissionType.Hard,
    ];

    protected override string Key => "GameGLDFashionTourUnit";

    protected override GameGLDFashionTourData Data => GLDStateModel2.FashionTourData;

    /// <summary>A developer's switch: the next card counts as finished, and its successor opens at once.</summary>
    public bool IsClickDebugButton;

    /// <summary>Runs before a tour ends, for what it still has to pay.</summary>
    public Action<FashionTourBean>? Ending;

    public int GlobePoint => CurBean?.GlobePoint ?? 0;
    protected override int StartLevel => GameGLDConfig.FASHION_TOUR_LEVEL;

    public bool IsFashionTourEnable() => IsLevelReached;

    public int GetConfigMisionCount() => GLDSync.FashionTourMission.data.Count;

    public FashionTourConfigBean? GetConfigBeanByID(int tour) =>
        GLDSync.FashionTourMission.data.Find(row => row.ID == tour);

    public FashionTourSubConfigBean? GetConfigBeanByOrder(int card) =>
        GLDSync.FashionTour.data.Find(row => row.MissionID == card);

    /// <summary>The next tour, which nobody has stored yet. Not while a show has begun.</summary>
    public FashionTourBean? CreateFashionTourBean() =>
        CurBean is null
        && !IsFinishMission(GetConfigMisionCount())
        && IsLevelReached
        && !IsShowAtWork()
            ? OnCreateFashionTourBean(Data.LastFinishOrder + 1)
            : null;

    bool IsShowAtWork() =>
        Owner.TimeLimitUnit.CurTimeLimitBean is { } show
        && (
            show.State >= TimeLimitState.StyleStart
            || show.ConfigBean?.CoseEnergyPerModel > 0 && show.isCostedEnergy
        );

    public static FashionTourBean OnCreateFashionTourBean(int tour) =>
        new() { MissionID = $"FT{tour:D3}", ConfigBeanId = tour };

    public void AcceptBean(FashionTourBean bean, bool save)
    {
        if (CurBean is not null)
            return;
        Begin(bean);
        foreach (var difficulty in difficulties)
            CreateTimeFashionTourSubBean(difficulty, true);
        bean.GlobePoint = 0;
        Owner.TimerUnit.StartTimer(bean.TimerID, save: true);
        Save2If(save);
    }

    List<FashionTourSubConfigBean> Cards(FashionTourMissionType difficulty) =>
        [
            .. GLDSync
                .FashionTour.data.Where(row =>
                    row.ParentMissionID == CurBean?.ConfigBeanId && row.MissionType == difficulty
                )
                .OrderBy(row => row.MissionID),
        ];

    public int GetCurrentMissionCount(FashionTourMissionType difficulty) => Cards(difficulty).Count;

    /// <summary>Deals the next card, from the first again after the last.</summary>
    /// <param name="reset">The period begins now. Otherwise the card waits until the running one has ended.</param>
    public FashionTourSubBean CreateTimeFashionTourSubBean(
        FashionTourMissionType difficulty,
        bool reset
    )
    {
        var tour = CurBean!;
        var cards = Cards(difficulty);
        int place = (int)difficulty - 1;
        tour.LastFinishOrder[place] = (tour.LastFinishOrder[place] + 1) % cards.Count;
        var row = cards[tour.LastFinishOrder[place]];
        var card = new FashionTourSubBean
        {
            ConfigOrder = row.MissionID,
            ClientIds = Models.Book(Models.Runway, row.ModelsCount),
            CardIndex = GetCardIndex(difficulty),
            State = FashionTourState.Accept,
        };
        var timer = card.Timer!;
        if (reset || !timer.IsTiming)
            StartPeriod(card);
        else if (timer.IsTargetReached)
            timer.ChangeTarget(NextEnd(timer.TargetTime, row.ExpiredTime));
        else
            card.State = FashionTourState.Unavailable;
        tour.CurFashionTourSubBeans.RemoveAll(old => IsOf(old, difficulty));
        tour.CurFashionTourSubBeans.Add(card);
        Owner.SaveStates();
        return card;
    }

    static void StartPeriod(FashionTourSubBean card)
    {
        if (card is not { Timer: { } timer, SubConfigBean: { } row })
            return;
        timer.ChangeInterval(TimeSpan.FromHours(row.ExpiredTime), false);
        timer.StartTimer();
    }

    static bool IsOf(FashionTourSubBean card, FashionTourMissionType difficulty) =>
        card.SubConfigBean?.MissionType == difficulty;

    /// <summary>A waiting card's time has come: its deadline is one period later.</summary>
    public void ChangBeanStateAccept(FashionTourSubBean card)
    {
        card.State = FashionTourState.Accept;
        if (card is { Timer: { } timer, SubConfigBean: { } row })
            timer.ChangeInterval(
                TimeSpan.FromHours(row.ExpiredTime + (int)timer.IntervalTime.TotalHours),
                true
            );
        Owner.SaveStates();
    }

    public FashionTourSubBean? GetFashionTourBeanByType(FashionTourMissionType difficulty) =>
        CurBean?.CurFashionTourSubBeans.Find(card => IsOf(card, difficulty));

    public void RemoveMission(FashionTourMissionType difficulty)
    {
        CurBean?.CurFashionTourSubBeans.RemoveAll(card => IsOf(card, difficulty));
        Owner.SaveState2();
    }

    public void AddProgress(int points)
    {
        if (CurBean is { } tour)
            tour.GlobePoint += points;
        Owner.SaveState2();
    }

    /// <summary>Deals the cards' pictures. The second tour begins with three that are new.</summary>
    public int GetCardIndex(FashionTourMissionType difficulty)
    {
        var tour = CurBean!;
        bool isSecond = tour.ConfigBeanId == 2;
        if (isSecond && tour.CardIndexList is null)
        {
            if (difficulty == FashionTourMissionType.Hard)
                tour.CardIndexList = [.. Enumerable.Range(1, Pictures)];
            return Pictures + (int)difficulty;
        }
        var left = tour.CardIndexList ??= [];
        if (left.Count == 0)
            left.AddRange(
                Enumerable
                    .Range(1, isSecond ? PicturesOfSecond : Pictures)
                    .Except(tour.CurFashionTourSubBeans.Select(card => card.CardIndex))
            );
        int picture = Chance.Of(left);
        left.Remove(picture);
        return picture;
    }

    /// <summary>The number of the cards' timer, as text.</summary>
    public static string GetTimerName(FashionTourMissionType difficulty) =>
        difficulty == FashionTourMissionType.None
            ? ""
            : $"{(int)GameGLDTimerID.FashionTour + (int)difficulty}";

    public static string GetCardName(int picture) => $"card_{picture:D3}";

    public void FinishMission()
    {
        if (CurBean is { } ending)
            Ending?.Invoke(ending);
        for (
            var timer = GameGLDTimerID.FashionTour;
            timer <= GameGLDTimerID.FashionTourHard;
            timer++
        )
            Owner.TimerUnit.GetTimerData(timer)?.FinishTimer();
        End();
        Owner.SaveStates();
    }

    /// <summary>
    /// Goes on with a tour that a clock ahead of time has ended, once that is put right and no show has begun. Its jobs have a whole period again;
    /// new ones take the place of those that waited or were too late.
    /// </summary>
    public void Resume()
    {
        if (IsShowAtWork() || !GoOn())
            return;
        Owner.Together(() =>
        {
            Owner.TimerUnit.StartTimer(GameGLDTimerID.FashionTour, save: false);
            CurBean!.Timer!.ChangeTarget(EndTime);
            foreach (var difficulty in difficulties)
                if (
                    GetFashionTourBeanByType(difficulty) is
                    { State: >= FashionTourState.Accept and not FashionTourState.TimeEnd } job
                )
                {
                    if (job is { State: FashionTourState.ModelFinish, isFinishAllModels: false })
                        job.State = FashionTourState.InProgress; // only its deadline had ended the styling
                    StartPeriod(job);
                }
                else
                    CreateTimeFashionTourSubBean(difficulty, true);
        });
    }

    /// <summary>True once a day.</summary>
    public bool IsTodayShowHelpPopup()
    {
        if (
            CurBean is not { } tour
            || GameDataExtension.IsSameDay(new(tour.CheckDayKey), GameGlobalData.Now)
        )
            return false;
        tour.CheckDayKey = GameGlobalData.Now.Ticks;
        Owner.SaveState2();
        return true;
    }
}
