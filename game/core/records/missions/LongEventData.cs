namespace Hemline;

/// <summary>What is saved of the events of one kind that last several days.</summary>
public abstract class LongEventData<TBean>
    where TBean : LongEvent
{
    public int LastFinishOrder;

    /// <summary>When the last event began, in ticks.</summary>
    public long LastStartTime;
    public TBean? CurBean;

    /// <summary>The event that ended last, as it was. It goes on when the clock turns out to have been ahead.</summary>
    public TBean? EndedBean;
}
