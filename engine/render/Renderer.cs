using System.Numerics;
using Silk.NET.OpenGL;

namespace Engine;

public enum RenderQuality
{
    /// <summary>For processors that draw: shadows come from the meshes, and still rooms are kept as a picture.</summary>
    Quick,

    /// <summary>For graphics cards and for pictures: a shadow map and more pixels.</summary>
    Full,
}

/// <summary>Draws what a world's cameras see.</summary>
public static class Renderer
{
    static readonly Drawing drawing = new();
    static Target? screen;
    static RenderQuality? quality;

    /// <summary>Follows the machine until somebody chooses.</summary>
    public static RenderQuality Quality
    {
        get => quality ?? (Gpu.IsSoftware ? RenderQuality.Quick : RenderQuality.Full);
        set => quality = value;
    }

    /// <summary>What the screen's cameras drew last, without canvases.</summary>
    public static Target? Screen => screen.Live();

    /// <summary>
    /// Off-screen cameras first, so that canvases and materials can show their pictures, then the screen's. Canvases are painted after
    /// this: the context is left as Skia wants it.
    /// </summary>
    public static void Draw(World world)
    {
        if (!Gpu.IsThere)
            return;
        Gpu.Sweep();
        var cameras = Scenery.Of(world).Cameras;
        bool shown = false;
        for (int i = 0; i < cameras.Count; i++)
            if (cameras[i].Target is { } picture)
            {
                if (cameras[i].Films)
                    Draw(cameras[i], picture);
            }
            else
                shown = true;
        if (shown)
        {
            var frame = ScreenTarget();
            float last = float.NegativeInfinity;
            while (Next(cameras, ref last) is var order && !float.IsNaN(order))
                for (int i = 0; i < cameras.Count; i++)
                    if (cameras[i].Target is null && cameras[i].Order == order)
                        Draw(cameras[i], frame, Share.All, Quality);
            frame.Finish();
        }
        Present(shown ? screen : null);
        Reset();
    }

    /// <summary>The lowest order above the last one, or not a number.</summary>
    static float Next(List<Camera> cameras, ref float last)
    {
        float next = float.PositiveInfinity;
        foreach (var camera in cameras)
            if (camera.Target is null && camera.Order > last)
                next = MathF.Min(next, camera.Order);
        return last = float.IsPositiveInfinity(next) ? float.NaN : next;
    }

    static Target ScreenTarget()
    {
        int width = (int)Device.Screen.X,
            height = (int)Device.Screen.Y;
        if (screen.Live() is { } same && same.Width == width && same.Height == height)
            return same;
        screen.Live()?.Destroy();
        return screen = new Target(width, height, 4);
    }

    internal static void Draw(Camera camera, Target picture)
    {
        Draw(camera, picture, Share.All, Quality);
        picture.Finish();
        Reset();
    }

    internal static void Draw(Camera camera, Target picture, Share share, RenderQuality quality)
    {
        if (share == Share.All && quality == RenderQuality.Quick && HasRoom(camera))
        {
            var room = camera.Kept ??= new();
            if (room.Fits(camera, picture))
            {
                room.CopyTo(picture);
                share = Share.Moving;
            }
        }
        drawing.Collect(camera, share);
        var shadow = quality == RenderQuality.Full ? ShadowMap.Draw(drawing, camera) : null;
        Drawing.Begin(camera, picture);
        if (share != Share.Moving)
            Drawing.Clear(camera);
        drawing.Show(camera, shadow);
        if (share != Share.Still)
            camera.HasDrawn();
    }

    static bool HasRoom(Camera camera)
    {
        foreach (var model in Scenery.Of(camera.World).Models)
            if (model.Still && camera.Sees.Sees(model.Node))
                return true;
        return false;
    }

    static void Present(Target? picture)
    {
        var gl = Gpu.Gl;
        gl.BindFramebuffer(FramebufferTarget.DrawFramebuffer, 0);
        gl.Disable(EnableCap.ScissorTest);
        if (picture is null)
        {
            gl.ClearColor(0, 0, 0, 1);
            gl.Clear(ClearBufferMask.ColorBufferBit);
            return;
        }
        gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, picture.Finished);
        gl.BlitFramebuffer(
            0,
            0,
            picture.Width,
            picture.Height,
            0,
            picture.Height, // pictures stand on their heads on the card
            picture.Width,
            0,
            ClearBufferMask.ColorBufferBit,
            BlitFramebufferFilter.Nearest
        );
    }

    static void Reset()
    {
        var gl = Gpu.Gl;
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, 0);
        gl.BindVertexArray(0);
        gl.UseProgram(0);
        gl.FrontFace(FrontFaceDirection.Ccw);
        gl.DepthMask(true);
        Graphics.Current?.Skia.ResetContext();
    }
}
