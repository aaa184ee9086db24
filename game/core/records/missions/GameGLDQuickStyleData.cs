/*
 * Keeps the current order, null without one, and the last finished.
 */
namespace Hemline;

public sealed class GameGLDQuickStyleData
{
    public int LastFinishOrder = -1;
    public QuickStyleBean? CurBean;
}
