using System.Collections.Concurrent;
using Silk.NET.OpenGL;

namespace Engine;

/// <summary>The window's graphics as 3D sees them. Where there are none, everything that draws still answers.</summary>
static class Gpu
{
    static readonly ConcurrentQueue<Action> dead = new();
    static Graphics? known;
    static bool software;

    public static bool IsThere => Graphics.Current is not null;

    public static GL Gl =>
        Graphics.Current?.Gl ?? throw new InvalidOperationException("no graphics");

    /// <summary>The processor does the card's work: pictures must be made with far fewer pixels.</summary>
    public static bool IsSoftware
    {
        get
        {
            if (known == Graphics.Current)
                return software;
            known = Graphics.Current;
            return software = known is not null && IsProcessor(known.Gl);
        }
    }

    /// <summary>The same before the window's graphics are ready.</summary>
    public static bool IsProcessor(GL gl)
    {
        string card = gl.GetStringS(StringName.Renderer);
        return card.Contains("llvmpipe")
            || card.Contains("softpipe")
            || card.Contains("SwiftShader");
    }

    public static void Later(Action free) => dead.Enqueue(free);

    /// <summary>
    /// Takes the card over before drawing: canvases leave their samplers behind, and a sampler's word counts more than the texture's own.
    /// </summary>
    public static void Take()
    {
        Sweep();
        for (uint unit = 0; unit < 16; unit++)
            Gl.BindSampler(unit, 0);
    }

    /// <summary>Frees what nobody holds any more: only the drawing thread may do that.</summary>
    public static void Sweep()
    {
        while (dead.TryDequeue(out var free))
            free();
    }

    /// <summary>
    /// Lets a software renderer finish what it has in hand. Each pass takes the first free place, and its triangles stay there until the next
    /// one comes, megabytes for a dressed figure: with this before them, all figures take the same place.
    /// </summary>
    public static void Settle()
    {
        if (IsSoftware)
            Gl.Finish();
    }

    /// <summary>
    /// A software renderer keeps all that a pass showed, freed or not, and its triangles, until it has as many passes in hand again. So it
    /// gets some empty ones, now and then.
    /// </summary>
    public static void Release()
    {
        const int passes = 24,
            side = 64;
        if (!IsSoftware)
            return;
        var nothing = new Sheet(side, side, 1, false);
        Gl.Disable(EnableCap.ScissorTest);
        for (int i = 0; i < passes; i++)
        {
            Gl.Clear(ClearBufferMask.ColorBufferBit);
            Gl.Flush();
        }
        Gl.BindFramebuffer(FramebufferTarget.Framebuffer, 0);
        nothing.Free();
        Sweep();
    }
}

/// <summary>Something that lives on the card. Freed on request, else once nobody holds it any more.</summary>
sealed class Handle(uint id, Action<GL, uint> delete)
{
    readonly Graphics? home = Graphics.Current;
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
            if (home is not null && home == Graphics.Current)
                delete(home.Gl, id);
        });
    }

    public static Handle Texture(GL gl) =>
        new(gl.GenTexture(), static (gl, id) => gl.DeleteTexture(id));

    public static Handle Buffer(GL gl) =>
        new(gl.GenBuffer(), static (gl, id) => gl.DeleteBuffer(id));

    public static Handle Array(GL gl) =>
        new(gl.GenVertexArray(), static (gl, id) => gl.DeleteVertexArray(id));

    public static Handle Renderbuffer(GL gl) =>
        new(gl.GenRenderbuffer(), static (gl, id) => gl.DeleteRenderbuffer(id));

    public static Handle Framebuffer(GL gl) =>
        new(gl.GenFramebuffer(), static (gl, id) => gl.DeleteFramebuffer(id));
}
