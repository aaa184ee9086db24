/*
 * Keeps the current order; LastFinishTime is default(DateTime) until it is set.
 */
namespace Hemline;

public sealed class GameGLDTimeLimitData
{
    public DateTime LastFinishTime;
    public int LastFinishOrder = -1;
    public int FinishCount;
    public TimeLimitBean? CurTimeLimitBean;
}
