using System.Numerics;
using Silk.NET.OpenGL;

namespace Engine;

/// <summary>
/// Screens are laid out for windows of 16:10 and wider. Where a desktop forces a narrower one, the game keeps to its middle, between two
/// plain bands.
/// </summary>
public sealed class Letterbox
{
    public const float Narrowest = 1.6f;

    Sheet? copy;

    /// <summary>How much of a window the game fills, in pixels.</summary>
    public static Vector2 Inside(int width, int height) =>
        new(width, MathF.Min(height, MathF.Round(width / Narrowest)));

    /// <summary>Lifts what was drawn from the window's foot to its middle.</summary>
    public void Lift(int band)
    {
        if (band <= 0)
            return;
        var (width, height) = ((int)Device.Screen.X, (int)Device.Screen.Y);
        if (copy is null || (copy.Width, copy.Height) != (width, height))
        {
            copy?.Free();
            copy = new(width, height, 1, withDepth: false);
        }
        copy.TakeWindow(width, height);
        var gl = Gpu.Gl;
        var area = new Area(0, 0, width, height);
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, 0);
        gl.ClearColor(.165f, .078f, .188f, 1);
        gl.Clear(ClearBufferMask.ColorBufferBit);
        copy.CopyTo(0, area, area.Lower(band), ClearBufferMask.ColorBufferBit);
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, 0);
        Graphics.Current!.Skia.ResetContext();
    }
}
