namespace Hemline;

public sealed class GameGLDColoringData
{
    public List<ColoringPictureBean> PictureBeans = [];
    public int LastFinishOrder;

    /// <summary>In ticks, as the three ends below: for easy, middle and hard pictures.</summary>
    public long LastStartTime;
    public List<long> SubMissionFreshTime = [0, 0, 0];
    public ColoringBean? CurBean;
}
