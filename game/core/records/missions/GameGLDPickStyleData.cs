/*
 * Keeps the current order; LastFinishOrder starts below 0, before order 0.
 */
namespace Hemline;

public sealed class GameGLDPickStyleData
{
    public int LastFinishOrder = -1;
    public PickStyleBean? CurBean;
}
