/*
 * Offers each level's row as a run and holds one run at a time. Next builds a run from the current
 * level's row without storing it, AcceptBean starts and stores it, and FinishMission records its
 * id and clears it. Subclasses supply the rows, the stored state and the making of a run.
 */
namespace Hemline;

/// <summary>A styling game against the clock. Each level that has a row offers it once.</summary>
public abstract class StyleRunUnit<TBean, TRow> : GameGLDControlUnitBase
    where TBean : ModeMission
    where TRow : StyleRunConfig
{
    protected override int GetPart() => 2;

    protected abstract List<TRow> Rows { get; }
    protected abstract int LastFinishOrder { get; set; }
    protected virtual int StartLevel => 1;

    public abstract TBean? CurBean { get; protected set; }

    public TRow? GetConfigBeanByID(int id) => Rows.Find(row => row.ConfigID == id);

    /// <param name="level">-1 for the current one.</param>
    public TRow? GetConfigBeanByLevel(int level = -1)
    {
        if (level < 0)
            level = Owner.MissionUnit.GetCurLevel();
        // The first row in the list wins if several share a level; null means that the level has
        // none.
        return Rows.Find(row => row.needLevel == level);
    }

    /// <summary>The level's run, which nobody has stored yet.</summary>
    protected TBean? Next() =>
        CurBean is null
        && Owner.MissionUnit.GetCurLevel() >= StartLevel
        && GetConfigBeanByLevel() is { } row
        && row.ConfigID != LastFinishOrder
            ? Create(row)
            : null;

    protected abstract TBean Create(TRow row);
    protected abstract void Start(TBean bean);
    protected abstract int Id(TBean bean);

    public void AcceptBean(TBean bean, bool save)
    {
        // A run in progress stays, and the new one is dropped without being started.
        if (CurBean is not null)
            return;
        Start(bean);
        CurBean = bean;
        Save2If(save);
    }

    public void FinishMission(bool save)
    {
        if (CurBean is not { } bean)
            return;
        // Next compares the level's row with this id, so the run just finished is not offered
        // again.
        LastFinishOrder = Id(bean);
        CurBean = null;
        Owner.CountBonusMission();
        Save2If(save);
    }
}
