/*
 * Keeps the current challenge, null without one, beside its finish count and time.
 */
namespace Hemline;

public sealed class GameGldOotdOverallData
{
    public bool IsOotdDebug;
    public int FinishOotdCount;
    public DateTime LastFinishTime;
    public bool IsNotiOsPopupShowed;
    public OotdBean? CurDbOotdBean;
}
