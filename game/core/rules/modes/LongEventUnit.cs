namespace Hemline;

/// <summary>An event of several days with three jobs at a time, an easy, a middle and a hard one. New jobs come in fixed periods.</summary>
public abstract class LongEventUnit<TBean> : GameGLDControlUnitBase
    where TBean : LongEvent
{
    static readonly TimeSpan length = TimeSpan.FromDays(5);

    protected override int GetPart() => 2;

    protected abstract LongEventData<TBean> Data { get; }

    public TBean? CurBean => Data.CurBean;

    protected abstract int StartLevel { get; }

    protected bool IsLevelReached => Owner.MissionUnit.GetCurLevel() >= StartLevel;

    /// <summary>When the last event's days are over. It keeps them, whatever the clock says meanwhile.</summary>
    protected DateTime EndTime => new DateTime(Data.LastStartTime) + length;

    protected bool IsOver => GameGlobalData.Now >= EndTime;

    public bool IsFinishMission(int number) => Data.LastFinishOrder >= number;

    protected void Begin(TBean bean)
    {
        Data.CurBean = bean;
        Data.EndedBean = null;
        Data.LastStartTime = GameGlobalData.Now.Ticks;
    }

    /// <summary>Ends the event that runs. Only one whose days are over can come back.</summary>
    protected void End()
    {
        if (CurBean is not { } ending)
            return;
        Data.EndedBean = IsOver ? ending : null;
        Data.LastFinishOrder = ending.ConfigBeanId;
        Data.CurBean = null;
    }

    /// <summary>An event that a clock ahead of time has ended goes on when that is put right. True when one does: the caller saves.</summary>
    protected bool GoOn()
    {
        if (CurBean is not null || Data.EndedBean is not { } ended || IsOver)
            return false;
        (Data.CurBean, Data.EndedBean) = (ended, null);
        Data.LastFinishOrder = ended.ConfigBeanId - 1;
        return true;
    }

    /// <summary>The end of the period that runs now, counted from an earlier end.</summary>
    protected static DateTime NextEnd(DateTime end, int hours)
    {
        var late = GameGlobalData.Now - end;
        return end.AddHours(hours * ((int)late.TotalHours / hours + 1));
    }
}
