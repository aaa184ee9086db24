/*
 * Renders the depth of what casts shadows, as a light sees it, into one square texture shared by
 * all callers. Draw sets the light's matrix, clears the texture and lets the Drawing cast into it;
 * Apply then hands texture and matrix to a program, so its values are those of the last Draw.
 * Reserve makes the map on demand, and Rest frees it once neither Reserve nor Apply has touched it
 * for a while.
 */
using System.Numerics;
using Silk.NET.OpenGL;

namespace Engine;

/// <summary>How far the sun reaches, seen from the sun. All cameras share one map.</summary>
sealed unsafe class ShadowMap
{
    const int Side = 2048;

    static ShadowMap? shared;

    /// <summary>
    /// OpenGL names hold only in their own context, so Reserve compares this with the current
    /// Graphics before it hands the map out.
    /// </summary>
    readonly Graphics? home = Graphics.Current;
    readonly Handle texture,
        frame;
    Matrix4x4 view;
    float blur,
        width;
    long used;

    ShadowMap()
    {
        var gl = Gpu.Gl;
        texture = Handle.Texture(gl);
        gl.BindTexture(TextureTarget.Texture2D, texture.Id);
        gl.TexImage2D(
            TextureTarget.Texture2D,
            0,
            InternalFormat.DepthComponent16,
            Side,
            Side,
            0,
            PixelFormat.DepthComponent,
            PixelType.UnsignedShort,
            null
        );
        // Only level 0 is filled, so the filter must be one that asks for no mipmaps, or the
        // texture would be incomplete.
        gl.TexParameter(
            TextureTarget.Texture2D,
            TextureParameterName.TextureMinFilter,
            (int)GLEnum.Nearest
        );
        gl.TexParameter(
            TextureTarget.Texture2D,
            TextureParameterName.TextureMagFilter,
            (int)GLEnum.Nearest
        );
        gl.TexParameter(
            TextureTarget.Texture2D,
            TextureParameterName.TextureWrapS,
            (int)GLEnum.ClampToEdge
        );
        gl.TexParameter(
            TextureTarget.Texture2D,
            TextureParameterName.TextureWrapT,
            (int)GLEnum.ClampToEdge
        );
        frame = Handle.Framebuffer(gl);
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, frame.Id);
        gl.FramebufferTexture2D(
            FramebufferTarget.Framebuffer,
            FramebufferAttachment.DepthAttachment,
            TextureTarget.Texture2D,
            texture.Id,
            0
        );
        // With no colour attached, both buffers are set to none; otherwise older OpenGL calls the
        // framebuffer incomplete.
        gl.DrawBuffer(DrawBufferMode.None);
        gl.ReadBuffer(ReadBufferMode.None);
    }

    public static ShadowMap Reserve()
    {
        if (shared?.home != Graphics.Current)
            shared = null;
        shared ??= new();
        shared.used = Environment.TickCount64;
        return shared;
    }

    /// <summary>Frees it after so long without use: where a processor draws, only pictures that last have such shadows.</summary>
    public static void Rest(long ms)
    {
        if (shared is null || Environment.TickCount64 - shared.used < ms)
            return;
        shared.texture.Free();
        shared.frame.Free();
        shared = null;
    }

    /// <summary>
    /// Null when the camera's light throws no shadow. Otherwise the map's framebuffer and viewport
    /// stay set, so the caller must bind its own target before drawing on.
    /// </summary>
    public static ShadowMap? Draw(Drawing drawing, Camera camera)
    {
        var light = Light.For(camera);
        if (!light.Shadow)
            return null;
        var (centre, width) = drawing.Span(camera);
        var map = Reserve();
        // A look-at matrix breaks down when up runs along the view, so a nearly vertical light
        // takes Z instead.
        var up = MathF.Abs(light.Way.Y) > .99f ? Vector3.UnitZ : Vector3.UnitY;
        // For a Way of length one the eye stands 8 units before the centre, so depths .5 to 16
        // cover 7.5 units before it to 8 behind.
        map.view =
            Matrix4x4.CreateLookAt(centre - light.Way * 8, centre, up)
            * Matrix4x4.CreateOrthographic(width, width, .5f, 16);
        map.width = width;
        map.blur = width > 3 ? .0030f : .0045f;
        var gl = Gpu.Gl;
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, map.frame.Id);
        gl.Viewport(0, 0, Side, Side);
        // Clearing obeys the scissor and the depth mask, so both are set before it.
        gl.Disable(EnableCap.ScissorTest);
        gl.Disable(EnableCap.CullFace);
        gl.Disable(EnableCap.Blend);
        gl.Enable(EnableCap.DepthTest);
        gl.DepthFunc(DepthFunction.Lequal);
        gl.DepthMask(true);
        gl.Clear(ClearBufferMask.DepthBufferBit);
        drawing.Cast(map.view);
        return map;
    }

    /// <summary>
    /// The program must be in use already, since uniforms go to the current one. Texture unit 9
    /// stays active afterwards.
    /// </summary>
    public void Apply(ShaderProgram program)
    {
        used = Environment.TickCount64;
        var gl = Gpu.Gl;
        gl.ActiveTexture(TextureUnit.Texture0 + ShaderProgram.ShadowUnit);
        gl.BindTexture(TextureTarget.Texture2D, texture.Id);
        program.Set("shadowView", view);
        program.Set("shadowBlur", blur);
        program.Set("shadowWidth", width);
    }
}
