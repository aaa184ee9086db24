namespace Hemline;

/// <summary>Which of all modes calls next, and what the player has accepted of them.</summary>
public sealed partial class GameGLDMissionUnit
{
    const int DaysBetween = 7;

    /// <summary>The long events in their order, with the days that they keep away from a festival.</summary>
    static readonly (MissionType Type, int Id, int Margin)[] longEvents =
    [
        (MissionType.FashionTour, 1, 2),
        (MissionType.Coloring, 1, 5),
        (MissionType.FashionTour, 2, 2),
    ];

    /// <summary>Who may call before the clients, the first one first.</summary>
    static readonly (MissionType Mode, Func<GameGLDMissionUnit, IMission?> Create)[] callers =
    [
        (MissionType.Normal, unit => unit.CreateRelatedMission()),
        (MissionType.Cover, unit => unit.Owner.FestivalUnit.CreatFestivalCoverBean()),
        (MissionType.Outfit, unit => unit.CreateBattle()),
        (MissionType.TimeLimit, unit => unit.Owner.TimeLimitUnit.CreateTimeLimitBean()),
        (MissionType.Selfie, unit => unit.CreatePromotion()),
        (MissionType.Cover, unit => unit.Owner.CoverUnit.CreateCoverBean()),
        (MissionType.PickStyle, unit => unit.Owner.PickStyleUnit.CreatePickStyleBean()),
        (MissionType.QuickStyle, unit => unit.Owner.QuickStyleUnit.CreateQuickStyleBean()),
    ];

    /// <summary>All that is accepted and not over, in the order of the home screen's avatars.</summary>
    public List<IMission> RunningMissions
    {
        get
        {
            IMission?[] all =
            [
                .. GetCurMissionBeans(),
                .. GLDStateModel.MissionData.CurSelfieMissionBeans,
                Owner.CoverUnit.CurBean,
                Owner.PickStyleUnit.CurBean,
                Owner.TimeLimitUnit.CurTimeLimitBean,
                Owner.QuickStyleUnit.CurBean,
                Owner.FashionTourUnit.CurBean,
                Owner.ColoringUnit.CurBean,
            ];
            return [.. all.OfType<IMission>()];
        }
    }

    /// <summary>Starts the countdown of a mission that waits for it. False when there is none to start.</summary>
    public bool StartCountdown(IMission mission)
    {
        if (mission is SelfieBean { State: SelfieState.Selfie, Timer: null } posted)
            GiveSelfieTimer(posted);
        if (!mission.isNeedStartTimer)
            return false;
        Owner.TimerUnit.StartTimer(mission.TimerID, save: true);
        return true;
    }

    /// <summary>An offer that nobody has stored yet, or null. Asked every few seconds: it costs little and changes nothing.</summary>
    public IMission? CheckHasMission()
    {
        foreach (var (mode, create) in callers)
            if (Owner.CanPlay(mode) && create(this) is { } offer)
                return offer;
        return CreateMissionBean();
    }

    OutfitBean? CreateBattle() =>
        GameGlobalData.IsOutfitFeature
        && GameGlobalData.Instance is not { AreRivalsQuiet: true }
        && Owner.OutfitUnit.CreateOutfitMission() is { IsBeanHaveDialog: true } battle
            ? battle
            : null;

    SelfieBean? CreatePromotion() =>
        Owner.FirstFlowUnit.IsSelfieFirstDialog() || GameGlobalData.IsSelfieAvailable
            ? CreateSelfieMissionBean()
            : null;

    IMission? CreateRelatedMission()
    {
        if (
            GameGlobalData.IsFestival
            || Owner.FashionTourUnit.CurBean is not null
            || Owner.ColoringUnit.CurBean is not null
            || Owner.TimerUnit.IsLongBehind // it would be over as soon as the clock is put right
        )
            return null;
        int next = Array.FindIndex(
            longEvents,
            entry =>
                Owner.CanPlay(entry.Type)
                && (
                    entry.Type == MissionType.FashionTour
                        ? !Owner.FashionTourUnit.IsFinishMission(entry.Id)
                        : !Owner.ColoringUnit.IsFinishMission(entry.Id)
                )
        );
        if (next < 0)
            return null;
        var now = GameGlobalData.Now;
        var (type, _, margin) = longEvents[next];
        if (
            now > new DateTime(GameGlobalData.FestivalStartDate).AddDays(-margin)
            && now.Ticks < GameGlobalData.FestivalEndDate
        )
            return null;
        if (next > 0 && now < LastStart(longEvents[next - 1].Type).AddDays(DaysBetween))
            return null;
        return type == MissionType.FashionTour
            ? Owner.FashionTourUnit.CreateFashionTourBean()
            : Owner.ColoringUnit.CreateColoringBean();
    }

    DateTime LastStart(MissionType type) =>
        new(
            type == MissionType.FashionTour
                ? GLDStateModel2.FashionTourData.LastStartTime
                : GLDStateModel2.ColoringData.LastStartTime
        );

    /// <summary>What the player was at when the game was closed.</summary>
    public IMission? RevertCurMissionForGlobalData()
    {
        string id = GLDStateModel.OtherData.CurMissionID;
        return string.IsNullOrEmpty(id)
            ? null
            : GetMissionBean(id)
                ?? Data.CurSelfieMissionBeans.Find(selfie => selfie.MissionID == id)
                ?? (IMission?)(
                    Owner.TimeLimitUnit.CurTimeLimitBean is { } show && show.MissionID == id
                        ? show
                        : null
                );
    }
}
