using System.Numerics;
using Silk.NET.OpenGL;

namespace Engine;

/// <summary>
/// Screens have two forms: a wide one for windows of 16:10 and wider, and a narrow one for those from 3:2 down to 4:3. A scene keeps the form
/// in which it was opened; only the home screen changes it in between. Where the window has another shape, the game keeps to its middle,
/// between two plain bands.
/// </summary>
public sealed class Letterbox
{
    public const float Narrowest = 4 / 3f;
    const float MostNarrow = 1.5f,
        LeastWide = 1.6f;

    Sheet? copy;

    /// <summary>Which form holds until the next scene. The game asks <c>GameGlobalData.isPad</c>.</summary>
    public static bool IsNarrow { get; private set; }

    /// <summary>Takes the form that suits a window.</summary>
    public static void Choose(Vector2 window) => IsNarrow = AsksForNarrow(window);

    /// <summary>The form that holds is the one that suits a window.</summary>
    public static bool Suits(Vector2 window) => IsNarrow == AsksForNarrow(window);

    static bool AsksForNarrow(Vector2 window) => window.X / window.Y <= MostNarrow;

    /// <summary>How much of a window the game fills, in pixels.</summary>
    public static Vector2 Inside(Vector2 window) =>
        new(
            IsNarrow ? MathF.Min(window.X, MathF.Round(window.Y * MostNarrow)) : window.X,
            MathF.Min(window.Y, MathF.Round(window.X / (IsNarrow ? Narrowest : LeastWide)))
        );

    /// <summary>Moves what was drawn from the window's lower left corner to its middle.</summary>
    public void Centre(Vector2 bands)
    {
        if (bands == default)
        {
            copy?.Free();
            copy = null;
            return;
        }
        var (width, height) = ((int)Device.Screen.X, (int)Device.Screen.Y);
        if (copy is null || (copy.Width, copy.Height) != (width, height))
        {
            copy?.Free();
            copy = new(width, height, 1, withDepth: false);
        }
        copy.TakeWindow(width, height);
        var gl = Gpu.Gl;
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, 0);
        gl.ClearColor(.165f, .078f, .188f, 1);
        gl.Clear(ClearBufferMask.ColorBufferBit);
        var (left, foot) = ((int)bands.X, (int)bands.Y);
        copy.CopyTo(
            0,
            new(0, 0, width, height),
            new(left, foot, left + width, foot + height),
            ClearBufferMask.ColorBufferBit
        );
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, 0);
        Graphics.Current!.Skia.ResetContext();
    }
}
