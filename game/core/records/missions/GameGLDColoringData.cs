namespace Hemline;

public sealed class GameGLDColoringData : LongEventData<ColoringBean>
{
    public List<ColoringPictureBean> PictureBeans = [];

    /// <summary>When the easy, the middle and the hard picture end, in ticks.</summary>
    public List<long> SubMissionFreshTime = [0, 0, 0];
}
