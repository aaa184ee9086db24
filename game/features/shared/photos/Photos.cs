using SkiaSharp;

namespace Hemline;

/// <summary>Takes photos of the scene and frees them again. A photo's pixels stay in memory until somebody frees it.</summary>
public static class Photos
{
    const float Foot = .15f,
        Side = .8f;

    /// <summary>The square of the screen that a shutter photographs, in pixels from the lower left.</summary>
    public static SKRect TakeAreaRect => Square(Side, Foot);

    /// <summary>A square in the middle of the screen's width. Its side and its lower edge are shares of the screen's height.</summary>
    public static SKRect Square(float side, float foot)
    {
        var screen = Device.Screen;
        float pixels = MathF.Round(side * screen.Y);
        return SKRect.Create((screen.X - pixels) / 2, MathF.Round(foot * screen.Y), pixels, pixels);
    }

    /// <summary>A part of the screen as these cameras see it, one over the other. They need not be switched on.</summary>
    public static Picture Take(SKRect area, params IReadOnlyList<Camera?> cameras) =>
        KVTool.TextureToSprite(KVShot.CaptureCameras(area, cameras));

    /// <summary>The middle of the screen in its whole height, so many canvas units wide.</summary>
    public static Picture TakeStrip(
        float width,
        Camera? camera,
        TextureFormat format = TextureFormat.RGB24
    ) => KVTool.TextureToSprite(KVShot.GetScreenShotWithWidth(width, camera, format));

    /// <summary>Gives the photos' memory back, and empties the list.</summary>
    public static void Free(List<Picture> photos)
    {
        foreach (var photo in photos)
            photo.Texture.Destroy();
        photos.Clear();
    }

    extension(Picture photo)
    {
        /// <summary>The pixels of a photo that was taken here.</summary>
        public Texture Texture => ((TexturePicture)photo).Texture;
    }
}
