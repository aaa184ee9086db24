using System.Numerics;
using SkiaSharp;

namespace Hemline;

/// <summary>Whether a picture keeps what is clear in it: all do but <see cref="RGB24"/>. Here every channel has eight bits.</summary>
public enum TextureFormat
{
    Alpha8 = 1,
    RGB24 = 3,
    RGBA32 = 4,
    ARGB32 = 5,
    RGBAHalf = 17,
    RGBAFloat = 20,
}

/// <summary>
/// Photographs, in the full light, and their files. Rectangles are in pixels, and their Top is the lower edge: pictures count from the lower
/// left. No camera means the main one.
/// </summary>
public static class KVShot
{
    const float CanvasHeight = 768;

    public static Texture GetScreenShot(float ratio) =>
        GetScreenShotWithRect(
            SKRect.Create(Device.Screen.X * ratio, Device.Screen.Y * ratio),
            null,
            TextureFormat.RGB24
        );

    /// <summary>The middle of the screen in its whole height; the width is in canvas units.</summary>
    public static Texture GetScreenShotWithWidth(
        float _ShotWidth,
        Camera? pCamera,
        TextureFormat pTextureFormat
    )
    {
        var screen = Device.Screen;
        float width = screen.Y / CanvasHeight * _ShotWidth;
        return Capture(
            screen,
            SKRect.Create((screen.X - width) / 2, 0, width, screen.Y),
            pTextureFormat,
            [OrMain(pCamera)]
        );
    }

    /// <summary>All that the camera sees, at the size of a rectangle that lies at the origin.</summary>
    public static Texture GetScreenShotWithRect(
        SKRect pRect,
        Camera? pCamera,
        TextureFormat pTextureFormat
    ) => Capture(new(pRect.Width, pRect.Height), pRect, pTextureFormat, [OrMain(pCamera)]);

    /// <summary>A part of the screen.</summary>
    public static Texture GetScreenShotWithRectaa(SKRect pRect, Camera? pCamera) =>
        CaptureCameras(pRect, OrMain(pCamera));

    /// <summary>A part of the screen as these cameras draw it, one over the other.</summary>
    public static Texture CaptureCameras(SKRect rect, params IReadOnlyList<Camera?> cameras) =>
        Capture(Device.Screen, rect, TextureFormat.RGB24, cameras);

    /// <summary>What a part of a canvas shows within its own rectangle, filters included, in the screen's pixels.</summary>
    public static Texture CaptureCanvas(Node part)
    {
        var stage = Stage.Of(part.World);
        using var image = stage.Film(part, stage.Scale, SKColors.White);
        using var pixels = SKBitmap.FromImage(image);
        return Texture.From(pixels);
    }

    /// <summary>
    /// Takes a tiny photo for nobody. Where a processor draws, photos have a finer light than the screen, and the first one would hold up its
    /// frame while the shaders for that are made. So this is called while something hides the scene, and does nothing once they are there.
    /// </summary>
    public static void Rehearse()
    {
        if (OrMain(null) is { } camera && Renderer.IsNewToPhotos(camera))
            GetScreenShot(1f / 48).Destroy();
    }

    static Camera? OrMain(Camera? camera) => camera.Live() ?? KivoMainController.MainCamera;

    internal static Texture Capture(
        Vector2 size,
        SKRect rect,
        TextureFormat format,
        IReadOnlyList<Camera?> cameras,
        int samples = 4
    )
    {
        if (IsMiddleStrip(size, rect, cameras))
        {
            size.X = rect.Width;
            rect = SKRect.Create(0, rect.Top, rect.Width, rect.Height);
        }
        using var film = new Target((int)size.X, (int)size.Y, samples);
        Renderer.InFullLight(() =>
        {
            foreach (var camera in cameras)
            {
                if (camera.Live() is not { } lens)
                    continue;
                foreach (var face in lens.World.Root.Below<FaceShapes>())
                    face.Pose(); // a blink lasts a moment, a photo stays
                lens.Render(film);
            }
        });
        var picture = film.Cut((int)rect.Left, (int)rect.Top, (int)rect.Width, (int)rect.Height);
        if (format == TextureFormat.RGB24)
        {
            byte[] pixels = picture.Pixels;
            for (int at = 3; at < pixels.Length; at += 4)
                pixels[at] = 255;
        }
        PhotoWatch.Add(picture);
        return picture;
    }

    /// <summary>A camera sees the middle of a wide picture just as it sees a narrow one, so the sides need not be drawn.</summary>
    static bool IsMiddleStrip(Vector2 size, SKRect rect, IReadOnlyList<Camera?> cameras) =>
        rect.Width < size.X
        && MathF.Abs(rect.MidX - size.X / 2) <= 1
        && cameras.All(static camera =>
            camera is null || camera.Viewport == new Vector4(0, 0, 1, 1)
        );

    public static Texture ScaleTexture(Texture source, int targetWidth, int targetHeight)
    {
        var scaled = new Texture(targetWidth, targetHeight) { Repeats = source.Repeats };
        for (int y = 0; y < scaled.Height; y++)
        for (int x = 0; x < scaled.Width; x++)
            scaled[x, y] = KivoTexture.ToColour(
                source.Sample(new Vector2(x + .5f, y + .5f) / scaled.Size)
            );
        return scaled;
    }

    /// <summary>
    /// Writes a picture into the cache, for a file that is handed on. Answers its path; none without a picture, or when it could not be
    /// written.
    /// </summary>
    public static string SaveTexture(string fileName, Texture? texture)
    {
        string path = Path.Combine(Files.Data, "cache", fileName);
        return texture != null && Write(texture, path) ? path : "";
    }

    public static string GetTexturePersistentDataPath(string pTextureName) =>
        $"{Files.Data}/{pTextureName}.png";

    /// <summary>False when it could not be written; an earlier picture of that name is still whole then.</summary>
    public static bool SaveTextureToPersistentDataPath(
        Texture pTargetTexture,
        string pTextureName
    ) => Write(pTargetTexture, GetTexturePersistentDataPath(pTextureName));

    /// <summary>A new texture, which the caller frees. It is null when the file is missing, damaged or cannot be read.</summary>
    public static Texture? LoadTextureFromPersistentDataPath(string pTextureName) =>
        LoadTexture(GetTexturePersistentDataPath(pTextureName));

    /// <summary>The same for a file anywhere.</summary>
    public static Texture? LoadTexture(string path)
    {
        Texture? read = null;
        if (File.Exists(path))
            Try(path, () => read = Texture.Decode(File.ReadAllBytes(path), path));
        return read;
    }

    public static void DeleteTextureInPersistentDataPath(string pTextureName) =>
        Delete(GetTexturePersistentDataPath(pTextureName));

    internal static bool Write(Texture texture, string path) =>
        Try(path, () => Files.Write(path, texture.Png()));

    public static void Delete(string path)
    {
        if (File.Exists(path))
            Try(path, () => File.Delete(path));
    }

    public static bool Try(string path, Action work)
    {
        try
        {
            work();
            return true;
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            Log.Error($"{path}: {fault.Message}");
            return false;
        }
    }
}
