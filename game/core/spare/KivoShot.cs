using System.Numerics;
using SkiaSharp;

namespace Hemline;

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
        var (clearing, ground) = (eye.Clearing, eye.Ground);
        if (fixAlpha)
        {
            eye.Clearing = Clearing.Colour;
            eye.Ground = SKColors.Empty;
        }
        var picture = KVShot.Capture(
            Vector2.Round(eye.Pixels.Size * scaleFactor),
            rect,
            format,
            [eye],
            antiAliasing
        );
        eye.Clearing = clearing;
        eye.Ground = ground;
        return picture;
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
