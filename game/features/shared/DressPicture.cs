namespace Hemline;

public static class DressPicture
{
    /// <summary>False for a piece that nobody knows; the image keeps what it shows.</summary>
    public static bool ShowDress(this Image image, string itemId)
    {
        var item = GameGLDControl.Instance?.ConfigHolder.GetItemHolder(itemId);
        item?.LoadIconImage(image);
        return item is not null;
    }
}
