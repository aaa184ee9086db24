namespace Hemline;

public sealed class GameGLDColoringData
{
    public List<ColoringPictureBean> PictureBeans = [];
    public int LastFinishOrder;

    /// <summary>When the event began, in ticks. So are the three ends below, of the easy, the middle and the hard picture.</summary>
    public long LastStartTime;
    public List<long> SubMissionFreshTime = [0, 0, 0];
    public ColoringBean? CurBean;

    /// <summary>The event that ended last, as it was. It goes on when the clock turns out to have been ahead.</summary>
    public ColoringBean? EndedBean;
}
