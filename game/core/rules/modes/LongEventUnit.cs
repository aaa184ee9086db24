namespace Hemline;

/// <summary>An event of several days with three jobs at a time, an easy, a middle and a hard one. New jobs come in fixed periods.</summary>
public abstract class LongEventUnit<TBean> : GameGLDControlUnitBase
    where TBean : LongEvent
{
    protected override int GetPart() => 2;

    public abstract TBean? CurBean { get; protected set; }

    protected abstract int StartLevel { get; }

    protected bool IsLevelReached => Owner.MissionUnit.GetCurLevel() >= StartLevel;

    /// <summary>The end of the period that runs now, counted from an earlier end.</summary>
    protected static DateTime NextEnd(DateTime end, int hours)
    {
        var late = GameGlobalData.Now - end;
        return end.AddHours(hours * ((int)late.TotalHours / hours + 1));
    }
}
