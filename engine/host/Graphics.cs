using Silk.NET.OpenGL;
using SkiaSharp;

namespace Engine;

/// <summary>The window's one graphics context, shared by the 3D renderer and the canvas painter. A headless run has none.</summary>
public sealed class Graphics(GL gl, GRContext skia) : IDisposable
{
    const int ShownLatelyMs = 200,
        ShortMs = 1000,
        LongMs = 5000,
        Much = 32 << 20;

    long tidied;

    /// <summary>The programs before this number have lost their sources.</summary>
    uint seen = 1;

    public static Graphics? Current { get; internal set; }

    public GL Gl => gl;
    public GRContext Skia => skia;

    /// <summary>In pixels.</summary>
    public int Width { get; private set; }
    public int Height { get; private set; }

    /// <summary>The window itself, for the canvas painter. After own GL calls: <c>Skia.ResetContext()</c>.</summary>
    public SKSurface Surface { get; private set; } = null!;

    /// <summary>The painter would keep the pictures and shadows of every scene, up to some hundred megabytes. What still shows stays.</summary>
    internal void Purge()
    {
        skia.PurgeUnusedResources(ShownLatelyMs);
        DropSources();
    }

    /// <summary>
    /// Frees after each frame what nobody has needed for some seconds. Without this the painter keeps what closed screens showed. While it
    /// holds much, one second has to do: prizes that grow and fly leave something behind in every frame.
    /// </summary>
    internal void Tidy()
    {
        skia.GetResourceCacheUsage(out _, out long held);
        if (held > Much)
            skia.PurgeUnusedResources(ShortMs);
        long now = Environment.TickCount64;
        if (now - tidied < LongMs)
            return;
        tidied = now;
        skia.PurgeUnusedResources(LongMs);
        VectorPicture.LetGo(now - LongMs);
        ShadowMap.Rest(LongMs);
        Renderer.Rest(LongMs);
        Heap.Tidy(!Renderer.DrewRooms);
        Gpu.Release();
    }

    /// <summary>
    /// A program has no more use for the shaders that it was linked from, the painter's programs neither. But while they are attached, the
    /// driver keeps half a megabyte for each.
    /// </summary>
    unsafe void DropSources()
    {
        const int kinds = 2;
        const uint most = 4096; // numbers may be of any size
        var shaders = stackalloc uint[kinds];
        uint next = gl.CreateProgram();
        gl.DeleteProgram(next);
        if (next < seen || next - seen > most) // it gives old numbers again, or any
            seen = 1;
        for (uint program = seen; program < Math.Min(next, seen + most); program++)
        {
            if (!gl.IsProgram(program))
                continue;
            uint count;
            gl.GetAttachedShaders(program, kinds, &count, shaders);
            for (int i = 0; i < count; i++)
                gl.DetachShader(program, shaders[i]);
        }
        seen = next;
    }

    /// <summary>
    /// What the window shows so far, in so many times fewer rows and columns. It is made smaller before it is read: a popup's first frame
    /// would wait for the whole window.
    /// </summary>
    internal SKImage Smaller(int times)
    {
        Surface.Flush();
        skia.Flush();
        using var pixels = new SKBitmap(
            new SKImageInfo(
                Math.Max(1, Width / times),
                Math.Max(1, Height / times),
                SKColorType.Rgba8888,
                SKAlphaType.Opaque
            )
        );
        var small = new Sheet(pixels.Width, pixels.Height, 1, withDepth: false);
        small.TakeWindow(Width, Height, upsideDown: true); // its rows begin at its foot
        small.Read(pixels.GetPixelSpan());
        small.Free();
        skia.ResetContext();
        pixels.SetImmutable();
        return SKImage.FromBitmap(pixels);
    }

    internal void Resize(int width, int height)
    {
        if ((width, height) == (Width, Height))
            return;
        Width = width;
        Height = height;
        Surface?.Dispose();
        using var target = new GRBackendRenderTarget(
            width,
            height,
            0,
            8,
            new GRGlFramebufferInfo(0, 0x8058)
        );
        Surface = SKSurface.Create(skia, target, GRSurfaceOrigin.BottomLeft, SKColorType.Rgba8888);
    }

    public void Dispose()
    {
        Surface?.Dispose();
        skia.Dispose();
        gl.Dispose();
        Current = null;
    }
}
