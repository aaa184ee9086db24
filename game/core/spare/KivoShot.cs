using System.Numerics;
using SkiaSharp;

namespace Hemline.Spare;

/// <summary>Photographs at any scale, and of figures without their ground.</summary>
public static class KivoShot
{
    /// <param name="fixAlpha">What the camera's ground would fill stays clear.</param>
    public static Texture? CaptureScreen(
        SKRect captureRect,
        Camera? camera = null,
        float scaleFactor = 1,
        TextureFormat format = TextureFormat.ARGB32,
        int antiAliasing = 4,
        bool fixAlpha = false
    )
    {
        if ((camera.Live() ?? KivoMainController.MainCamera) is not { } eye)
        {
            Log.Error("KivoShot->CaptureScreenshot: NO available camera!");
            return null;
        }
        if (format == TextureFormat.Alpha8)
        {
            Log.Error($"KivoShot->CaptureScreenshot: texture format [{format}] NOT supported!");
            return null;
        }
        float Scaled(float pixels) => MathF.Round(pixels * scaleFactor);
        var rect = SKRect.Create(
            Scaled(captureRect.Left),
            Scaled(captureRect.Top),
            Scaled(captureRect.Width),
            Scaled(captureRect.Height)
        );
        return fixAlpha
            ? CaptureRectFixAlphaTexture(rect, eye, format, scaleFactor, antiAliasing)
            : CaptureRectTexture(rect, eye, format, scaleFactor, antiAliasing);
    }

    /// <param name="rect">In the picture's pixels, which are as many as the camera's times the factor.</param>
    public static Texture CaptureRectTexture(
        SKRect rect,
        Camera camera,
        TextureFormat format,
        float scaleFactor = 1,
        int antiAliasing = 4
    ) =>
        KVShot.Capture(
            Vector2.Round(camera.Pixels.Size * scaleFactor),
            rect,
            format,
            [camera],
            antiAliasing
        );

    /// <summary>The same on a clear ground.</summary>
    public static Texture CaptureRectFixAlphaTexture(
        SKRect rect,
        Camera camera,
        TextureFormat format,
        float scaleFactor = 1,
        int antiAliasing = 4
    )
    {
        var (clearing, ground) = (camera.Clearing, camera.Ground);
        camera.Clearing = Clearing.Colour;
        camera.Ground = SKColors.Empty;
        var picture = CaptureRectTexture(rect, camera, format, scaleFactor, antiAliasing);
        camera.Clearing = clearing;
        camera.Ground = ground;
        return picture;
    }

    /// <summary>Clears the ground of a picture that was taken on white, with the help of one that was taken on black.</summary>
    public static void CorrectWhiteBgTextureColors(Texture whiteBgTexture, Texture blackBgTexture)
    {
        for (int y = 0; y < whiteBgTexture.Height; y++)
        for (int x = 0; x < whiteBgTexture.Width; x++)
            whiteBgTexture[x, y] = CorrectWhiteBgColor(whiteBgTexture[x, y], blackBgTexture[x, y]);
    }

    public static SKColor CorrectWhiteBgColor(SKColor whiteBgColor, SKColor blackBgColor)
    {
        if (blackBgColor == SKColors.Empty)
            return whiteBgColor;
        int alpha = Math.Clamp(blackBgColor.Red + 255 - whiteBgColor.Red, 0, 255);
        return alpha == 0
            ? SKColors.Empty
            : new(
                Own(blackBgColor.Red),
                Own(blackBgColor.Green),
                Own(blackBgColor.Blue),
                (byte)alpha
            );

        byte Own(byte share) => (byte)Math.Min(share * 255 / alpha, 255);
    }
}

public static class zzTransparencyCapture
{
    /// <summary>The screen without its ground, as a file in a folder of the player's own.</summary>
    public static void captureScreenshot(string category, string pFileName)
    {
        string path = Path.Combine(Files.Data, category, pFileName);
        Log.Plain($"capture path = {path}");
        using var picture = KivoShot.CaptureScreen(
            SKRect.Create(Device.Screen.X, Device.Screen.Y),
            fixAlpha: true
        );
        if (picture is not null)
            KVShot.Write(picture, path);
    }
}

/// <summary>Takes such a picture at the key C, for developers.</summary>
public sealed class TransparencyCaptureToFile : Component
{
    public string category = "capture";

    protected override void OnUpdate()
    {
        if (Input.Pressed(Key.C))
            Play();
    }

    public void Play() => StartRoutine(Capture());

    System.Collections.IEnumerator Capture()
    {
        yield return Wait.FrameEnd;
        zzTransparencyCapture.captureScreenshot(category, $"{Clock.Now.Ticks}.png");
    }
}
