namespace Hemline;

public static class KivoSprite
{
    /// <summary>An image keeps its picture when there is none of that name.</summary>
    public static void SetSprite(Image image, string path, bool nativeSize = false)
    {
        if (ResourceManager.Load<Picture>(path) is not { } picture)
        {
            Log.Error($"{path} : not sprite");
            return;
        }
        image.Picture = picture;
        if (nativeSize)
            image.UseNativeSize();
    }

    public static void SetSpriteWithRealPath(Image image, string path, bool nativeSize = false) =>
        SetSprite(image, path, nativeSize);
}
