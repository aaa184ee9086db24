using System.Numerics;
using Silk.NET.OpenGL;

namespace Engine;

public enum RenderQuality
{
    /// <summary>For processors that draw: shadows come from the meshes, and what stands still is kept as a picture.</summary>
    Quick,

    /// <summary>For graphics cards and for pictures that last: a shadow map, and several samples a pixel.</summary>
    Full,
}

/// <summary>Draws what a world's cameras see.</summary>
public static class Renderer
{
    /// <summary>How much of a frame is spent before the rest of a picture is left out: behind a curtain, and for a camera that nobody sees yet.</summary>
    const double CurtainedMs = 25,
        UnseenMs = 15;

    /// <summary>After so many unfinished frames behind one curtain a frame may take twice as long, then three times: even the busiest machine ends.</summary>
    const int Patience = 15;

    static readonly Vector4 whole = new(0, 0, 1, 1);
    static readonly Drawing drawing = new();
    static Target? screen;
    static bool isPhoto;
    static int pass,
        unfinished; // frames since the curtain closed

    /// <summary>What the machine can do, and <see cref="InFullLight"/> always all.</summary>
    public static RenderQuality Quality =>
        Gpu.IsSoftware && !isPhoto ? RenderQuality.Quick : RenderQuality.Full;

    /// <summary>A processor draws in the finer light of photos.</summary>
    internal static bool IsPhoto => isPhoto && Gpu.IsSoftware;

    /// <summary>A photo of what this camera sees now would have to make shaders first.</summary>
    public static bool IsNewToPhotos(Camera camera)
    {
        if (Quality != RenderQuality.Quick)
            return false;
        var sheet = ScreenTarget().Sheet;
        drawing.Collect(camera, Share.All, sheet);
        return drawing.IsNewToPhotos(camera, new(0, 0, sheet.Width, sheet.Height));
    }

    /// <summary>Draws as photos are drawn on every machine.</summary>
    public static void InFullLight(Action draw)
    {
        isPhoto = true;
        try
        {
            draw();
        }
        finally
        {
            isPhoto = false;
        }
    }

    /// <summary>In the last frame a camera had no kept picture of its room: it moves, or has just stopped.</summary>
    internal static bool DrewRooms { get; private set; }

    /// <summary>What the screen's cameras drew last, without canvases.</summary>
    public static Target? Screen => screen.Live();

    /// <summary>
    /// Draws off-screen cameras first, so that canvases and materials can show their pictures, then the screen's. Canvases are painted
    /// after this: the context is left as Skia wants it.
    /// </summary>
    public static void Draw(World world)
    {
        if (!Gpu.IsThere)
            return;
        Gpu.Take();
        pass++;
        DrewRooms = false;
        if (Quality == RenderQuality.Quick)
            SelfShadow.Refresh(world);
        var cameras = Scenery.Of(world).OrderedCameras();
        var stage = Stage.Of(world);
        bool shown = false,
            hidden = stage.IsCovered; // behind a popup's backdrop
        bool curtained = stage.IsCurtained;
        if (!curtained)
            unfinished = 0;
        else if (!stage.IsSeenWhole)
            unfinished++;
        Drawing.HasGaps = false;
        if (curtained)
            Drawing.EndIn(CurtainedMs * (1 + unfinished / Patience) - world.Times.Update);
        foreach (var camera in cameras)
            if (camera.Films && camera.Target is { } film)
            {
                bool unseen = !curtained && camera.Unseen > 0 && Quality == RenderQuality.Quick;
                if (unseen)
                {
                    camera.Unseen--;
                    Drawing.EndIn(UnseenMs);
                }
                Live(camera, film);
                if (unseen)
                    Drawing.Deadline = long.MaxValue;
            }
        foreach (var camera in cameras)
            if (camera.Target is null && !hidden)
            {
                ScreenTarget().Open = stage.Open;
                Live(camera, ScreenTarget());
                shown = true;
            }
        stage.IsSeenWhole = !Drawing.IsLate && !Drawing.HasGaps;
        stage.Deadline = Drawing.Deadline;
        Drawing.Deadline = long.MaxValue;
        if (!shown && !hidden && pass > 1)
            Reserve();
        if (shown && !curtained)
            screen!.Present();
        else
            Clear();
        Reset();
    }

    /// <summary>Large pictures are slow to make. Frames that show no room make them, one each; the game's first frame has no time for it.</summary>
    static void Reserve()
    {
        bool quick = Quality == RenderQuality.Quick;
        if (!ScreenTarget().Reserve(quick) && !quick)
            ShadowMap.Reserve();
    }

    /// <summary>Between two scenes, what only the old one needed goes.</summary>
    internal static void Shed()
    {
        if (Quality != RenderQuality.Quick)
            return;
        screen.Live()?.Shed();
        ShaderProgram.Tidy();
    }

    /// <summary>After a visit the shop has no more use for its sheet, and neither has a popup that covers the shop.</summary>
    internal static void Rest(long ms)
    {
        if (Quality == RenderQuality.Quick)
            screen.Live()?.Rest(ms);
    }

    static Target ScreenTarget()
    {
        int width = (int)Device.Screen.X,
            height = (int)Device.Screen.Y;
        if (screen.Live() is { } same && same.Width == width && same.Height == height)
            return same;
        screen.Live()?.Destroy();
        return screen = new Target(width, height);
    }

    /// <summary>One of the pictures that are drawn anew each frame. Several cameras may draw into it.</summary>
    static void Live(Camera camera, Target picture)
    {
        bool quick = Quality == RenderQuality.Quick;
        var room = quick && HasRoom(camera) ? camera.Kept ??= new() : null;
        bool moves = room?.HasChanged(camera, picture) == true;
        if (picture.Pass != pass)
        {
            picture.Begin(
                quick,
                quick ? MathF.Min(1, Device.Screen.Y / picture.Height) : 1,
                moves || camera.Sees == Layers.None // one colour has no edges to soften
            );
            if (
                quick
                && room is null
                && picture.Open is null
                && camera.Clearing == Clearing.Colour
                && camera.Viewport == whole
            )
                picture.Ground = camera.Ground;
        }
        else if (picture.Ground is not null)
            picture.Ground = null; // several cameras share it
        picture.Pass = pass;
        if (!moves && room?.Restore(camera, picture) == true)
        {
            Gpu.Settle();
            Draw(camera, picture, Share.Moving, Quality);
        }
        else
        {
            DrewRooms |= room is not null;
            Draw(camera, picture, Share.All, Quality);
        }
        camera.HasDrawn();
    }

    /// <summary>A picture that somebody asked for: as fine as it was ordered.</summary>
    internal static void Draw(Camera camera, Target picture)
    {
        Gpu.Take();
        picture.Begin(false);
        Draw(camera, picture, Share.All, Quality);
        camera.HasDrawn();
        picture.Finish();
        Reset();
    }

    static void Draw(Camera camera, Target picture, Share share, RenderQuality light)
    {
        drawing.Collect(camera, share, picture.Sheet);
        ShadowMap? shadow = null;
        if (light == RenderQuality.Full)
        {
            Gpu.Settle();
            shadow = ShadowMap.Draw(drawing, camera);
            Gpu.Settle();
        }
        var window = Drawing.Begin(camera, picture.Sheet);
        var open = window.Within(picture.Open ?? window);
        Drawing.Aim(picture.Sheet, window, open);
        if (share != Share.Moving)
            Drawing.Clear(camera);
        drawing.Show(camera, shadow, open);
        if (share == Share.All && HasRoom(camera))
            picture.Touch(window);
        else
            drawing.Cover(picture);
        Drawing.ShowParticles(camera, window, picture);
    }

    static bool HasRoom(Camera camera)
    {
        foreach (var model in Scenery.Of(camera.World).Models)
            if (model.Still && camera.Sees.Sees(model.Node))
                return true;
        return false;
    }

    static void Clear()
    {
        var gl = Gpu.Gl;
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, 0);
        gl.Disable(EnableCap.ScissorTest);
        gl.ClearColor(0, 0, 0, 1);
        gl.Clear(ClearBufferMask.ColorBufferBit);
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
