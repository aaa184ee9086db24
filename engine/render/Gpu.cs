using System.Collections.Concurrent;
using Silk.NET.OpenGL;
using SkiaSharp;

namespace Engine;

/// <summary>The one graphics context, shared by 3D and canvases. Where there is none, everything that draws still answers.</summary>
public static class Gpu
{
    static readonly ConcurrentQueue<Action> dead = new();
    static GL? gl;

    public static bool IsThere => gl is not null;

    /// <summary>True when the processor does the card's work: then pictures are made with far fewer pixels.</summary>
    public static bool IsSoftware { get; private set; }

    /// <summary>Paints canvases on the same context.</summary>
    public static GRContext? Skia { get; private set; }

    internal static GL Gl => gl ?? throw new InvalidOperationException("no graphics context");

    /// <summary>The host calls this once its window has a context.</summary>
    public static void Begin(GL context, GRContext? skia = null)
    {
        gl = context;
        Skia = skia;
        var card = context.GetStringS(StringName.Renderer) ?? "";
        IsSoftware = card.Contains("llvmpipe") || card.Contains("softpipe") || card.Contains("SwiftShader");
    }

    public static void End()
    {
        Sweep();
        gl = null;
        Skia = null;
    }

    /// <summary>Frees what the collector found unused: only the drawing thread may do that.</summary>
    internal static void Sweep()
    {
        while (dead.TryDequeue(out var free))
            free();
    }

    internal static void Later(Action free) => dead.Enqueue(free);
}

/// <summary>Something that lives on the card. Freed on request, else once nobody holds it any more.</summary>
sealed class Handle(uint id, Action<GL, uint> delete)
{
    bool free;

    public uint Id => id;

    ~Handle() => Free();

    public void Free()
    {
        if (free)
            return;
        free = true;
        GC.SuppressFinalize(this);
        Gpu.Later(() =>
        {
            if (Gpu.IsThere)
                delete(Gpu.Gl, id);
        });
    }

    public static Handle Texture(GL gl) => new(gl.GenTexture(), static (gl, id) => gl.DeleteTexture(id));

    public static Handle Buffer(GL gl) => new(gl.GenBuffer(), static (gl, id) => gl.DeleteBuffer(id));

    public static Handle Array(GL gl) => new(gl.GenVertexArray(), static (gl, id) => gl.DeleteVertexArray(id));

    public static Handle Renderbuffer(GL gl) => new(gl.GenRenderbuffer(), static (gl, id) => gl.DeleteRenderbuffer(id));

    public static Handle Framebuffer(GL gl) => new(gl.GenFramebuffer(), static (gl, id) => gl.DeleteFramebuffer(id));
}
