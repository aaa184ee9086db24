namespace Hemline;

public sealed class GameGLDFashionTourData
{
    public int LastFinishOrder;

    /// <summary>In ticks.</summary>
    public long LastStartTime;
    public FashionTourBean? CurBean;
}
