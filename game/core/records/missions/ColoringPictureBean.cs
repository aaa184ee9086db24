namespace Hemline;

public sealed class ColoringPictureBean
{
    public int ConfigID;
    public ColoringPictureState State;
    public List<int> ColoredRegions = [];
}
