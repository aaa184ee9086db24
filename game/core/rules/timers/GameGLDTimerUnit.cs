/*
 * Keeps the countdowns in TimerDic, keyed by each id's number as text. InitState empties that
 * dictionary and refills it from the table of hours, while ValidateInit only adds what is missing.
 * The public methods look a countdown up, change it and save if asked. TimerTick first puts
 * impossible times right, then dispatches the signal for countdowns at their end, with a set in
 * memory to keep it from repeating.
 */
using T = Hemline.GameGLDTimerID;

namespace Hemline;

/// <summary>All countdowns. They go on while the game is closed; the end of the first twenty-four is announced once.</summary>
public sealed partial class GameGLDTimerUnit : GameGLDControlUnitBase
{
    const T LastMission = T.Mission6;
    /// <summary>
    /// TimerTick walks the ids by number from Mission1 to this one, so an id's place in the enum
    /// decides whether its end is announced.
    /// </summary>
    const T LastAnnounced = T.FashionTour;

    /// <summary>The countdowns and their hours. A career that lacks one gets it at the next start.</summary>
    static readonly (T Id, double Hours)[] lengths =
    [
        (T.Mission1, 1),
        (T.Mission2, 1),
        (T.Mission3, 1),
        (T.Mission4, 1),
        (T.Mission5, 1),
        (T.Mission6, 1),
        (T.SpecialOffer, 12),
        (T.RewardTime, 1 / 6.0),
        (T.EnergyFull, 1),
        (T.VoteEnergy, GameGLDConfig.VOTE_HOME_COOL_DOWN),
        (T.TimeLimit, 1),
        (T.Ootd, 2),
        (T.Outfit, 4),
        (T.Bag, 3),
        (T.StoreGemRv, 4),
        (T.DailyDeal, 24),
        (T.FestivalCurrencyBar, 1),
        (T.FestivalOffer, 72),
        (T.FashionTour, 120),
        (T.FashionTourEasy, 8),
        (T.FashionTourMiddle, 12),
        (T.FashionTourHard, 24),
        (T.Pencil, 1),
    ];

    /// <summary>
    /// Held in memory only: a countdown still timing past its end is announced again by a new unit.
    /// </summary>
    readonly HashSet<T> announced = [];

    protected override string Key => "GameGLDTimerUnit";

    public Dictionary<string, KivoTimerData> TimerDic => GLDStateModel.TimerDic;

    protected override void InitState()
    {
        TimerDic.Clear();
        ValidateInit();
        GetTimerData(T.EnergyFull)!
            .ChangeNotificationText(
                GLDSync.Notification.GetNoticication(NotificationID.EnergyFull)
            );
    }

    protected override void ValidateInit()
    {
        foreach (var (id, hours) in lengths)
            Add(id, hours);
    }

    /// <summary>
    /// TryAdd leaves a countdown that is already there untouched, so changed hours in the table do
    /// not reach a career that has it.
    /// </summary>
    void Add(T id, double hours) => TimerDic.TryAdd(Name(id), new(TimeSpan.FromHours(hours), ""));

    /// <summary>
    /// Renumbering the enum would hand stored countdowns to other ids.
    /// </summary>
    static string Name(T id) => ((int)id).ToString();

    public KivoTimerData? GetTimerData(T id) => TimerDic.GetValueOrDefault(Name(id));

    public bool StartTimer(T id, bool save)
    {
        if (GetTimerData(id) is not { } timer)
            return false;
        timer.StartTimer();
        // Without this the end of the new run would stay silent if the last one was announced.
        announced.Remove(id);
        SaveIf(save);
        return true;
    }

    public void FinishTimer(T id, bool save) => Change(Running(id), save, t => t.FinishTimer());

    public void ReachTargetNow(T id, bool save) =>
        Change(Running(id), save, t => t.ReachTargetNow());

    public void ResetTimer(T id, bool save) =>
        Change(
            GetTimerData(id),
            save,
            t =>
            {
                t.FinishTimer();
                t.ResetFinishCount();
            }
        );

    public void ResetTimerFinishCount(T id, bool save) =>
        Change(GetTimerData(id), save, t => t.ResetFinishCount());

    /// <summary>
    /// A countdown past its end still counts as running while IsTiming holds, which TimerTick
    /// relies on.
    /// </summary>
    KivoTimerData? Running(T id) => GetTimerData(id) is { IsTiming: true } timer ? timer : null;

    void Change(KivoTimerData? timer, bool save, Action<KivoTimerData> change)
    {
        if (timer is null)
            return;
        change(timer);
        SaveIf(save);
    }

    public int GetTimerFinishCount(T id) => GetTimerData(id)?.FinishCount ?? 0;

    public bool IsTimerTargetReached(T id) => GetTimerData(id)?.IsTargetReached == true;

    /// <summary>A countdown that no order holds; None when all six are busy.</summary>
    public T GetIdleMissionTimerID()
    {
        // A countdown can stand still and yet belong to an order, so both are checked.
        for (var id = T.Mission1; id <= LastMission; id++)
            if (Running(id) is null && Owner.MissionUnit.GetMissionBean(id) is null)
                return id;
        return T.None;
    }

    public static bool IsMissionTimerID(T id) => id is >= T.Mission1 and <= LastMission;

    public void SetMissionTimerText(T id, string client) =>
        SetText(id, NotificationID.NormalMission, client);

    public void SetSelfieTimerText(T id) => SetText(id, NotificationID.SelfieMission);

    /// <summary>
    /// string.Format throws if the text asks for more names than are given, so the selfie text,
    /// which gets none, must have no placeholder.
    /// </summary>
    void SetText(T id, NotificationID text, params object[] names)
    {
        if (
            GetTimerData(id) is { } timer
            && GLDSync.Notification.GetNoticication(text) is { } words
        )
            timer.ChangeNotificationText(string.Format(words, names));
    }

    public bool IsTimerSignalSended(T id) => announced.Contains(id);

    public void SetTimerSignalSendFlag(T id, bool sent)
    {
        if (sent)
            announced.Add(id);
        else
            announced.Remove(id);
    }

    /// <summary>Every second: announces what has run out, also while the game was closed.</summary>
    public void TimerTick()
    {
        CorrectTimes();
        for (var id = T.Mission1; id <= LastAnnounced; id++)
            if (
                !announced.Contains(id)
                && Running(id) is { } timer
                && timer.TargetTime - GameGlobalData.Now < TimeSpan.FromSeconds(1)
            )
            {
                // With 0.4 seconds left the end is moved to now, since waiting for the next tick
                // would announce it late.
                if (!timer.IsTargetReached)
                    ReachTargetNow(id, save: true);
                // Marked before the dispatch: a listener may call StartTimer, which takes the mark
                // away, and marking afterwards would silence that new run.
                announced.Add(id);
                Owner.timerTargetReachedSignal.Dispatch(id);
            }
    }
}
