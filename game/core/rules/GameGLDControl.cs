using System.Collections;

namespace Hemline;

/// <summary>
/// The way to the game's rules and the player's career. One for the whole run; each unit is made when it is first asked for.
/// </summary>
public sealed class GameGLDControl : GameView
{
    GameGLDRoleProfileUnit? roleProfile;
    GameGLDTimerUnit? timers;
    GameGLDCharacterUnit? characters;
    GameGLDMissionUnit? missions;
    GameGLDBrandUnit? brands;
    GameGLDFirstFlowUnit? firstFlow;
    GameGLDTimeLimitUnit? timeLimit;
    GameGLDCoverUnit? covers;
    GameGLDPickStyleUnit? pickStyle;
    GameGLDQuickStyleUnit? quickStyle;
    GameGldOotdUnit? ootd;
    GameGLDOutfitUnit? outfits;
    GameGLDSpecialOfferUnit? specialOffer;
    GameGLDGeneralRankUnit? generalRank;
    GameGLDCollectionUnit? collections;
    GameGLDBagMinigameUnit? bags;
    GameGLDAchievementUnit? achievements;
    GameGLDDailyDealUnit? dailyDeal;
    GameGLDColorFeatureUnit? colorFeature;
    GameGLDFestivalUnit? festival;
    GameGLDSpinWheelUnit? wheels;
    GameGLDFashionTourUnit? fashionTour;
    GameGLDColoringUnit? coloring;
    KivoAssetConfigHolder? clothes;

    [Inject]
    public KivoGlobalRecordModel? globalRecordModel { get; private set; }

    [Inject]
    SyncStatesSignal? syncStatesSignal;

    /// <summary>Counts how often the game server has replaced the career. Units of an earlier era remember things of the old one.</summary>
    internal int Era { get; private set; }

    Routine? ticking;
    bool isGathering,
        isShareDue;
    int frames;
    float rates;

    /// <summary>The only one, for code that is not injected. Null before the game's own module is set up.</summary>
    public static GameGLDControl? Instance { get; private set; }

    public static void SetInstance(GameGLDControl? control) => Instance = control;

    [Inject]
    public GameGLDStateModel gldStateModel { get; internal set; } = null!;

    [Inject]
    public GameGLDStateModel2 gldStateModel2 { get; internal set; } = null!;

    [Inject]
    public IGameDB? gameDB { get; internal set; }

    [Inject]
    public GameGLDTimerTargetReachedSignal timerTargetReachedSignal { get; internal set; } = new();

    [Inject]
    public MBEnergyFreshSignal EnergyFresh { get; internal set; } = new();

    [Inject]
    public KivoAssetControl? assetControl { get; private set; }

    /// <summary>Everything that can be worn. Rules without a game know what the tables say of it.</summary>
    public KivoAssetConfigHolder ConfigHolder =>
        assetControl is { ConfigIsReady: true }
            ? assetControl.ConfigHolder
            : clothes ??= KivoAssetConfigHolder.FromTables();

    /// <summary>The player's main character.</summary>
    public string MainRoleKey => "kivo|Kivo";

    public GameGLDRoleProfileUnit RoleProfileUnit => Unit(ref roleProfile);
    public GameGLDTimerUnit TimerUnit => Unit(ref timers);
    public GameGLDCharacterUnit CharacterUnit => Unit(ref characters);
    public GameGLDMissionUnit MissionUnit => Unit(ref missions);
    public GameGLDBrandUnit BrandUnit => Unit(ref brands);
    public GameGLDFirstFlowUnit FirstFlowUnit => Unit(ref firstFlow);
    public GameGLDTimeLimitUnit TimeLimitUnit => Unit(ref timeLimit);
    public GameGLDCoverUnit CoverUnit => Unit(ref covers);
    public GameGLDPickStyleUnit PickStyleUnit => Unit(ref pickStyle);
    public GameGLDQuickStyleUnit QuickStyleUnit => Unit(ref quickStyle);
    public GameGldOotdUnit OotdUnit => Unit(ref ootd);
    public GameGLDOutfitUnit OutfitUnit => Unit(ref outfits);
    public GameGLDSpecialOfferUnit SpecialOfferUnit => Unit(ref specialOffer);
    public GameGLDGeneralRankUnit GeneralRankUnit => Unit(ref generalRank);
    public GameGLDCollectionUnit CollectionUnit => Unit(ref collections);
    public GameGLDBagMinigameUnit BagMinigameUnit => Unit(ref bags);
    public GameGLDAchievementUnit AchievementUnit => Unit(ref achievements);
    public GameGLDDailyDealUnit DailyDealUnit => Unit(ref dailyDeal);
    public GameGLDColorFeatureUnit ColorFeatureUnit => Unit(ref colorFeature);
    public GameGLDFestivalUnit FestivalUnit => Unit(ref festival);
    public GameGLDSpinWheelUnit SpinWheelUnit => Unit(ref wheels);
    public GameGLDFashionTourUnit FashionTourUnit => Unit(ref fashionTour);
    public GameGLDColoringUnit ColoringUnit => Unit(ref coloring);

    /// <summary>Progress was made that other devices of the player should know.</summary>
    public event Action? ProgressShared;

    /// <summary>A promotion, a show or a challenge has ended.</summary>
    public event Action? BonusMissionFinished;

    public event Action? LevelRaised;

    /// <summary>The game server has sent another career, and the units are made anew for it.</summary>
    public event Action? CareerReplaced;

    /// <summary>Whatever the player pays goes through it.</summary>
    public Purse Purse => field ??= new(this);

    public DateTime LastActiveTime => gldStateModel.LastActiveTime;
    public DateTime installTime
    {
        get => gldStateModel.installTime;
        set => gldStateModel.installTime = value;
    }

    /// <summary>Frames a second, measured every half second; 30 at most.</summary>
    public float Fps { get; private set; } = 30;

    /// <summary>A mode without its screens offers nothing, and nothing waits for it. Rules without a game know all modes.</summary>
    public bool CanPlay(MissionType mode) =>
        mode == MissionType.Normal || Node is null || PlayableMode.Exists(mode);

    /// <summary>A unit that fails to begin is made anew at the next question.</summary>
    T Unit<T>(ref T? unit)
        where T : GameGLDControlUnitBase, new()
    {
        if (unit?.Era == Era)
            return unit;
        var made = new T();
        made.Begin(this);
        return unit = made;
    }

    public void SaveState() => gldStateModel.SaveState();

    public void SaveState2() => gldStateModel2.SaveState();

    /// <summary>Saves a change that touches both records: after a stop in between both are new, or both are old.</summary>
    public void SaveStates() => gameDB?.SaveTogether(gldStateModel, gldStateModel2);

    /// <summary>
    /// Makes one save of a payment and what it buys, or of a reward and its mark: however often the bookings save, both records are written
    /// once, at the end.
    /// </summary>
    public void Together(Action bookings)
    {
        if (gameDB is null || isGathering)
        {
            bookings();
            return;
        }
        isGathering = true;
        isShareDue = false;
        try
        {
            gameDB.Together(() =>
            {
                bookings();
                SaveStates();
            });
        }
        finally
        {
            isGathering = false;
        }
        if (isShareDue)
            ShareProgress();
    }

    /// <summary>Inside <see cref="Together"/> it waits for the save, so that other devices never hear of half a change.</summary>
    public void ShareProgress()
    {
        if (isGathering)
            isShareDue = true;
        else
            ProgressShared?.Invoke();
    }

    internal void CountBonusMission() => BonusMissionFinished?.Invoke();

    internal void AnnounceLevel() => LevelRaised?.Invoke();

    internal void FinishFirstTimeFlow() => globalRecordModel?.FirstTimeFlowOver = true;

    protected override void AddListeners()
    {
        base.AddListeners();
        Listen(timerTargetReachedSignal, OnTimerTargetReached);
        Listen(syncStatesSignal, OnStatesSynced);
        Host.Current.Paused += OnPause;
        Host.Current.Quitting += OnQuit;
    }

    protected override void RemoveListeners()
    {
        Host.Current.Paused -= OnPause;
        Host.Current.Quitting -= OnQuit;
        base.RemoveListeners();
    }

    protected override void Start()
    {
        base.Start();
        SaveState();
        StartRoutine(MeasureFrames());
    }

    protected override void OnUpdate()
    {
        rates += World.TimeScale / World.Delta;
        frames++;
    }

    IEnumerator MeasureFrames()
    {
        while (true)
        {
            Fps = frames == 0 ? 30 : Math.Min(MathF.Round(rates / frames, 1), 30);
            rates = 0;
            frames = 0;
            yield return Wait.Seconds(0.5);
        }
    }

    public void StartupTimerLoop() => ticking ??= StartRoutine(RunTimerLoop());

    IEnumerator RunTimerLoop()
    {
        while (true)
        {
            TimerUnit.TimerTick();
            yield return Wait.Seconds(1);
        }
    }

    void OnTimerTargetReached(GameGLDTimerID timer) =>
        Log.Plain($"{nameof(GameGLDControl)}->{nameof(OnTimerTargetReached)}: {timer}");

    void OnStatesSynced(ICollection<string> names)
    {
        if (!names.Any(static name => name.StartsWith("gameGLDState")))
            return;
        Era++;
        MBLURewardData.Forget();
        CareerReplaced?.Invoke();
    }

    void OnPause(bool paused)
    {
        if (paused)
            RecordOnExit();
        Log.Plain(paused ? "pause" : "back");
    }

    void OnQuit()
    {
        gldStateModel.CountThisRun();
        RecordOnExit();
    }

    public void RecordOnExit()
    {
        gldStateModel.LastActiveTime = GameGlobalData.Now;
        SaveStates();
    }
}
