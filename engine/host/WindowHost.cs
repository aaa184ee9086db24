using System.Diagnostics;
using System.Numerics;
using System.Runtime.InteropServices;
using SDL;
using Silk.NET.OpenGL;
using SkiaSharp;
using static SDL.SDL3;

namespace Engine;

/// <summary>The native window.</summary>
public sealed unsafe class WindowHost : Host
{
    const string Icon = "hemline";
    const int FastestScreen = 240;

    /// <summary>Whoever works in another window may still watch this one.</summary>
    const int BackgroundRate = 20,
        HiddenRate = 10;

    /// <summary>
    /// What the canvas painter may keep where a processor draws: a screen needs some twenty programs, and the driver holds a third of a megabyte
    /// for each. Room for letters comes in pieces of this size, up to four of them.
    /// </summary>
    const int Programs = 40,
        Letters = 2 << 20;

    readonly DesktopWindow desktop;
    readonly SDL_Window* window;
    readonly SDL_GLContextState* context;
    readonly float? frame;
    readonly WindowInput input;
    readonly AudioDevice? sound;
    readonly Letterbox letterbox = new();
    Vector2 bands; // at the left of the game and below it, in pixels, and as much on the other sides
    bool isBehind; // another window has the player's attention
    long last = Stopwatch.GetTimestamp();

    /// <param name="isChosen">The player has asked for this size. Else she finds the window as she left it.</param>
    /// <param name="frame">
    /// A length that every frame pretends to last, for runs that are to be repeated exactly. Such a run hears nothing of the desktop's
    /// mouse, keys and focus: another window that closes over it is enough to move the pointer in the middle of a scripted tap.
    /// </param>
    public WindowHost(
        string title,
        int width,
        int height,
        float? frame = null,
        bool isChosen = false
    )
    {
        this.frame = frame;
        DesktopWindow.Introduce(title);
        if (!SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO))
            throw new NoDisplayException(SDL_GetError() ?? "");
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 3);
        SDL_GL_SetAttribute(
            SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK,
            (int)SDL_GLProfile.SDL_GL_CONTEXT_PROFILE_CORE
        );
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_STENCIL_SIZE, 8);
        desktop = new(title, width, height, frame is not null, isChosen);
        window = desktop.Handle;
        context = SDL_GL_CreateContext(window);
        if (context == null)
            throw new NoDisplayException(SDL_GetError() ?? "");
        SDL_GL_SetSwapInterval(frame is null ? 1 : 0);
        var gl = GL.GetApi(Driver.Find);
        var kept = new GRContextOptions();
        if (Gpu.IsProcessor(gl))
            (kept.RuntimeProgramCacheSize, kept.GlyphCacheTextureMaximumBytes) = (
                Programs,
                Letters
            );
        var skia = GRContext.CreateGl(
            GRGlInterface.CreateOpenGl(static name =>
                name.StartsWith("egl") ? 0 : Driver.Find(name)
            ),
            kept
        );
        Graphics.Current = new Graphics(gl, skia);
        input = new WindowInput(window);
        Input.ReadClipboard = static () => SDL_GetClipboardText() ?? "";
        Input.WriteClipboard = static text => SDL_SetClipboardText(text);
        if (frame is null)
        {
            Quitting += desktop.Remember;
            if (Pictures.Load(Icon) is { } icon)
                desktop.ShowIcon(icon);
            sound = AudioDevice.Open(World.Sound);
            Device.Locale = PreferredLocale() ?? Device.Locale;
        }
        Measure();
        World.Draw = Draw;
    }

    /// <summary>Frames pass without being drawn; pictures can still be taken.</summary>
    public bool Skims
    {
        get => World.Draw is null;
        set => World.Draw = value ? null : Draw;
    }

    public bool WaitsForScreen
    {
        set => SDL_GL_SetSwapInterval(value ? 1 : 0);
    }

    public override void Step()
    {
        input.Look();
        SDL_Event e;
        while (SDL_PollEvent(&e))
            Handle(e);
        long now = Stopwatch.GetTimestamp();
        float passed = (float)Stopwatch.GetElapsedTime(last, now).TotalSeconds;
        last = now;
        input.FollowFocus();
        input.FollowMouse();
        float seconds = frame ?? Math.Min(passed, .1f); // a stutter slows the game down for a moment, it never jumps
        Frame(seconds, frame is null ? passed - seconds : 0);
        if (!Skims && !IsPaused)
            Present();
        if (frame is not null)
            return;
        desktop.Follow();
        Rest(now);
    }

    void Present()
    {
        letterbox.Centre(bands);
        SDL_GL_SwapWindow(window);
    }

    /// <summary>
    /// Not every screen holds frames back, and none does for a minimised window. A graphics card goes with the screen; a processor that
    /// draws gives no more frames than the game asks for.
    /// </summary>
    void Rest(long frameStart)
    {
        double rate =
            desktop.IsHidden ? HiddenRate
            : isBehind ? BackgroundRate
            : Gpu.IsSoftware ? Device.FrameRate
            : FastestScreen;
        var left = TimeSpan.FromSeconds(1 / rate) - Stopwatch.GetElapsedTime(frameStart);
        if (left > TimeSpan.Zero)
            SDL_DelayNS((ulong)left.TotalNanoseconds);
    }

    /// <summary>The first of the player's languages, as "de-DE".</summary>
    static string? PreferredLocale()
    {
        int count;
        var all = SDL_GetPreferredLocales(&count);
        if (all == null)
            return null;
        string? Read(byte* text) => Marshal.PtrToStringUTF8((nint)text);
        string? name = count == 0 ? null : $"{Read(all[0]->language)}-{Read(all[0]->country)}";
        SDL_free(all);
        return name?.TrimEnd('-');
    }

    /// <summary>3D first, canvases on top.</summary>
    void Draw()
    {
        long start = Stopwatch.GetTimestamp();
        Renderer.Draw(World);
        Scenery = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        start = Stopwatch.GetTimestamp();
        Paint(World);
        Canvas = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }

    static void Paint(World world)
    {
        var graphics = Graphics.Current!;
        graphics.Skia.ResetContext();
        Stage.Of(world).Paint(graphics.Surface.Canvas);
        graphics.Surface.Flush();
        graphics.Skia.Flush();
        if (Heap.WasCollected())
            graphics.Purge();
        graphics.Tidy();
    }

    /// <summary>
    /// Shows a view after the game has ended, with the reason in its label of that name, until a click or a key. The system's own message
    /// box cannot spell every language.
    /// </summary>
    public void Explain(string view, string reason)
    {
        var world = new World();
        Views.Create(view, world.Root)?.Find("reason")?.Get<Label>()?.Value = reason;
        SDL_PumpEvents(); // what was pressed while the game still ran is no answer
        SDL_FlushEvents(
            (uint)SDL_EventType.SDL_EVENT_KEY_DOWN,
            (uint)SDL_EventType.SDL_EVENT_MOUSE_WHEEL
        );
        SDL_Event e;
        do
        {
            Measure();
            Stage.Of(world).Resize((int)Device.Screen.X, (int)Device.Screen.Y);
            world.Step(0);
            Paint(world);
            Present();
        } while (
            SDL_WaitEvent(&e)
            && e.Type
                is not (
                    SDL_EventType.SDL_EVENT_QUIT
                    or SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN
                    or SDL_EventType.SDL_EVENT_KEY_DOWN
                )
        );
    }

    /// <summary>What the last frame's two kinds of painting took, in milliseconds.</summary>
    public double Scenery { get; private set; }
    public double Canvas { get; private set; }

    /// <summary>The window as PNG, drawn anew with the full light.</summary>
    public byte[] TakePicture()
    {
        var stage = Stage.Of(World);
        bool isSeenWhole = stage.IsSeenWhole;
        Renderer.InFullLight(Draw);
        stage.IsSeenWhole = isSeenWhole; // a curtain waits for the game's own frames, and a run that skims has none
        // No snapshot: the surface would hand it out again next frame, since it does not see the renderer draw.
        var surface = Graphics.Current!.Surface;
        var size = surface.Canvas.DeviceClipBounds;
        using var image = new SKBitmap(size.Width, size.Height);
        surface.ReadPixels(image.Info, image.GetPixels(), image.RowBytes, 0, 0);
        using var png = image.Encode(SKEncodedImageFormat.Png, 90);
        return png.ToArray();
    }

    void Handle(SDL_Event e)
    {
        switch (e.Type)
        {
            case SDL_EventType.SDL_EVENT_QUIT:
                IsOver = true;
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_PIXEL_SIZE_CHANGED:
                Measure();
                break;
            case var _ when frame is not null:
                break;
            case SDL_EventType.SDL_EVENT_KEY_DOWN when SwitchesFull(e.key):
                if (!e.key.repeat)
                    desktop.SwitchFull();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED:
                Pause(true);
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_RESTORED
            or SDL_EventType.SDL_EVENT_WINDOW_MAXIMIZED:
                Pause(false);
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST:
                isBehind = true;
                Focus(false);
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED:
                isBehind = false;
                Focus(true);
                break;
            default:
                input.Handle(e);
                break;
        }
    }

    static bool SwitchesFull(SDL_KeyboardEvent pressed) =>
        pressed.key == SDL_Keycode.SDLK_F11
        || pressed.key == SDL_Keycode.SDLK_RETURN && (pressed.mod & SDL_Keymod.SDL_KMOD_ALT) != 0;

    public override void Resize(int width, int height)
    {
        SDL_SetWindowSize(window, width, height);
        SDL_SyncWindow(window);
        SDL_GL_SwapWindow(window); // only a swap gives the picture behind the window its new size
        Measure();
    }

    void Measure()
    {
        int width,
            height;
        SDL_GetWindowSizeInPixels(window, &width, &height);
        Device.Dpi = 96 * SDL_GetWindowDisplayScale(window);
        WindowInput.Density = SDL_GetWindowPixelDensity(window);
        Window = new(width, height);
        Fit();
    }

    protected override void Fit()
    {
        base.Fit();
        var free = Window - Device.Screen;
        WindowInput.Bands = bands = new((int)free.X / 2, (int)free.Y / 2);
        Graphics.Current!.Resize((int)Device.Screen.X, (int)Device.Screen.Y);
    }

    public override void Dispose()
    {
        sound?.Dispose();
        Graphics.Current?.Dispose();
        SDL_GL_DestroyContext(context);
        desktop.Dispose();
        SDL_Quit();
        base.Dispose();
    }
}

/// <summary>There is no screen to open a window on, or no graphics on it.</summary>
public sealed class NoDisplayException(string reason) : Exception(reason);
