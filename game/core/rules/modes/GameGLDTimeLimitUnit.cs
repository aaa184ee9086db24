namespace Hemline;

/// <summary>Fashion shows: models to dress in the clothes of certain brands before the curtain rises.</summary>
public sealed class GameGLDTimeLimitUnit : GameGLDControlUnitBase
{
    const int Last = 18;

    /// <summary>The first four are for beginners and never come again.</summary>
    const int FirstRepeated = 5;

    protected override string Key => "GameGLDTimeLimitUnit";

    GameGLDTimeLimitData Data => GLDStateModel.TimeLimitData;

    public TimeLimitBean? CurTimeLimitBean => Data.CurTimeLimitBean;

    /// <summary>The home screen has pointed at the show since the game was started.</summary>
    public bool IsTip { get; set; }

    public TimeLimitConfigBean? GetConfigBeanByOrder(int order) =>
        GLDSync.TLE.data.Find(row => row.Order == order);

    /// <summary>The next show, which nobody has stored yet.</summary>
    public TimeLimitBean? CreateTimeLimitBean() =>
        CurTimeLimitBean is null
        && Owner.FashionTourUnit.CurBean is null
        && Owner.MissionUnit.GetCurLevel() >= GameGLDConfig.TIME_LIMIT_START_LEVEL
        && GameGlobalData.Now - Data.LastFinishTime >= TimeSpan.FromDays(1)
        && NextRow() is { } row
            ? OnCreateTimeLimitBean(row)
            : null;

    TimeLimitConfigBean? NextRow()
    {
        int order = Data.LastFinishOrder;
        for (int tries = 0; tries < Last; tries++)
        {
            order =
                order < 0 ? 1
                : order >= Last ? FirstRepeated
                : order + 1;
            if (GetConfigBeanByOrder(order) is { } row)
                return row;
        }
        return null;
    }

    public TimeLimitBean OnCreateTimeLimitBean(TimeLimitConfigBean row) =>
        new()
        {
            MissionID = $"T{Data.FinishCount + 1:D3}",
            ConfigOrder = row.Order,
            ClientIds = Models.Book(Models.Runway, row.ModelsCount),
            RewardsDressIds = Owner.BrandUnit.GetRandomUnrewardDressIdsFromBrand(
                row.BrandIDs,
                row.RewardDressCount
            ),
        };

    public void AcceptTimeLimitBean(TimeLimitBean bean, bool save)
    {
        if (CurTimeLimitBean is not null)
            return;
        bean.State = TimeLimitState.Accept;
        Data.CurTimeLimitBean = bean;
        // Not before: the phone may ring for a long time.
        Owner.BrandUnit.ExcludeUnrewardDressIds(bean.RewardsDressIds);
        if (bean.ConfigBean is { } row)
            bean.Timer?.ChangeInterval(TimeSpan.FromSeconds(row.ExpiredTime), false);
        IsTip = true;
        SaveIf(save);
    }

    public void FinishMission(bool save)
    {
        if (CurTimeLimitBean is not { } bean)
            return;
        DDNA.Send(DDNAType.missionCompleted);
        Owner.BrandUnit.ClearExcludeUnRewardDressIds(bean.RewardsDressIds, save: false);
        Owner.TimerUnit.FinishTimer(bean.TimerID, save: false);
        Data.LastFinishTime = GameGlobalData.Now;
        Data.LastFinishOrder = bean.ConfigOrder;
        Data.CurTimeLimitBean = null;
        Data.FinishCount++;
        SaveIf(save);
        Owner.CountBonusMission();
    }

    /// <summary>Asked at each start: a show that a clock ahead of time has ended takes its other models, once that is put right.</summary>
    public void GoOn()
    {
        if (
            CurTimeLimitBean is
            {
                State: TimeLimitState.StyleEnd,
                isFinishAllModels: false,
                Timer: { IsTiming: true, IsTargetReached: false }
            } show
        )
            show.State = TimeLimitState.StyleStart;
    }

    public bool CheckIsTip() => CurTimeLimitBean is { State: TimeLimitState.StyleStart } && !IsTip;

    public bool IsOpenGroupBC() =>
        Data.FinishCount > 0
        || CurTimeLimitBean is not null
        || Owner.MissionUnit.IsFinishedMission(GameGLDConfig.VER_141_GROUP_BC_MISSION);
}
