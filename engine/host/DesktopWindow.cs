using System.Globalization;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Engine;

/// <summary>
/// The window as the desktop sees it: its name, its icon and its size. A player finds it as she left it, filling the screen too.
/// </summary>
sealed unsafe class DesktopWindow : IDisposable
{
    const int LeastWidth = 800,
        LeastHeight = 600;

    /// <summary>Wider than any screen. Some desktops read "no limit" as a limit of none.</summary>
    const float Widest = 100;

    const string SizeKey = "window",
        FullKey = "fullScreen",
        MaximizedKey = "maximized";

    const int SettlingMs = 500;

    /// <summary>Whether it is to fill the screen, until the desktop has obeyed. A busy one may take longer than the game is still open.</summary>
    bool? asked;

    (int Width, int Height) size;

    /// <summary>When it got this size; null once that is remembered.</summary>
    long? resized;

    /// <param name="isFixed">Exactly this size, whatever the screen's scale, and nothing is remembered: for scripts.</param>
    /// <param name="isChosen">The size was asked for just now, and counts more than the last one.</param>
    public DesktopWindow(string title, int width, int height, bool isFixed, bool isChosen)
    {
        var flags =
            SDL_WindowFlags.SDL_WINDOW_OPENGL
            | SDL_WindowFlags.SDL_WINDOW_RESIZABLE
            | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY;
        if (!isFixed)
        {
            if (!isChosen)
            {
                (width, height) = LastSize() ?? Scaled(width, height);
                flags |= LastState();
            }
            (width, height) = Fit(width, height);
        }
        Handle = SDL_CreateWindow(title, width, height, flags);
        if (Handle == null)
            throw new NoDisplayException(SDL_GetError() ?? "");
        SDL_SetWindowMinimumSize(Handle, LeastWidth, LeastHeight);
        SDL_SetWindowAspectRatio(Handle, Letterbox.Narrowest, Widest); // tiling desktops do as they like
    }

    public SDL_Window* Handle { get; }

    /// <summary>Minimised, or wholly below other windows where the desktop tells that.</summary>
    public bool IsHidden =>
        Is(SDL_WindowFlags.SDL_WINDOW_MINIMIZED | SDL_WindowFlags.SDL_WINDOW_OCCLUDED);

    bool IsFull => Is(SDL_WindowFlags.SDL_WINDOW_FULLSCREEN);

    bool IsMaximized => Is(SDL_WindowFlags.SDL_WINDOW_MAXIMIZED);

    (int Width, int Height) Size
    {
        get
        {
            int width,
                height;
            SDL_GetWindowSize(Handle, &width, &height);
            return (width, height);
        }
    }

    bool Is(SDL_WindowFlags flag) => (SDL_GetWindowFlags(Handle) & flag) != 0;

    /// <summary>Names the game before the desktop hears of it at all: taskbars and sound mixers show this name.</summary>
    public static void Introduce(string title)
    {
        SDL_SetAppMetadata(title, Device.Version, Device.PackageId);
        SDL_SetHint(SDL_HINT_VIDEO_X11_NET_WM_BYPASS_COMPOSITOR, "0"); // or other windows lose their shadows while the game is open
    }

    /// <summary>On some desktops a window counts in the screen's pixels, however small these are.</summary>
    static (int Width, int Height) Scaled(int width, int height)
    {
        float scale = Math.Max(1, SDL_GetDisplayContentScale(SDL_GetPrimaryDisplay()));
        return ((int)(width * scale), (int)(height * scale));
    }

    /// <summary>A screen smaller than the window that was asked for still shows it whole.</summary>
    static (int Width, int Height) Fit(int width, int height)
    {
        SDL_Rect free;
        return SDL_GetDisplayUsableBounds(SDL_GetPrimaryDisplay(), &free)
            ? (Math.Min(width, free.w), Math.Min(height, free.h))
            : (width, height);
    }

    static (int Width, int Height)? LastSize() =>
        Settings.GetText(SizeKey).Split(' ') is [var width, var height]
        && int.TryParse(width, CultureInfo.InvariantCulture, out int wide)
        && int.TryParse(height, CultureInfo.InvariantCulture, out int high)
        && wide >= LeastWidth
        && high >= LeastHeight
            ? (wide, high)
            : null;

    static SDL_WindowFlags LastState() =>
        Settings.GetInt(FullKey) == 1 ? SDL_WindowFlags.SDL_WINDOW_FULLSCREEN
        : Settings.GetInt(MaximizedKey) == 1 ? SDL_WindowFlags.SDL_WINDOW_MAXIMIZED
        : 0;

    public void SwitchFull()
    {
        bool fills = !(asked ?? IsFull);
        asked = fills;
        Remember();
        Settings.Save();
        if (!SDL_SetWindowFullscreen(Handle, fills))
            asked = null;
        SDL_SyncWindow(Handle); // else the screen's size may be remembered for the window's own
    }

    /// <summary>What fills the screen has no size of its own: the last one stays.</summary>
    public void Remember()
    {
        Settings.Set(FullKey, asked ?? IsFull ? 1 : 0);
        if (IsFull)
            return;
        Settings.Set(MaximizedKey, IsMaximized ? 1 : 0);
        if (!IsMaximized)
            RememberSize();
    }

    void RememberSize() => Settings.Set(SizeKey, $"{Size.Width} {Size.Height}");

    /// <summary>
    /// Call in each frame: a maximised window cannot tell any more how large it was. A new size counts once it has lasted, since a window may
    /// grow a moment before it says that it is maximised.
    /// </summary>
    public void Follow()
    {
        if (asked == IsFull)
            asked = null;
        if (IsFull || IsMaximized)
            return;
        if (Size != size)
        {
            size = Size;
            resized = Environment.TickCount64;
        }
        else if (Environment.TickCount64 - resized > SettlingMs)
        {
            resized = null;
            RememberSize();
        }
    }

    /// <summary>Titles want it small, switchers large: the desktop picks the nearest.</summary>
    public void ShowIcon(Picture icon)
    {
        var all = Drawn(icon, 16);
        foreach (int side in (ReadOnlySpan<int>)[32, 64, 128])
        {
            var larger = Drawn(icon, side);
            SDL_AddSurfaceAlternateImage(all, larger);
            SDL_DestroySurface(larger);
        }
        SDL_SetWindowIcon(Handle, all);
        SDL_DestroySurface(all);
    }

    static SDL_Surface* Drawn(Picture icon, int side)
    {
        var surface = SDL_CreateSurface(side, side, SDL_PixelFormat.SDL_PIXELFORMAT_ARGB8888);
        icon.Pixels(side, side)
            ?.ReadPixels(
                new(side, side, SKColorType.Bgra8888, SKAlphaType.Unpremul),
                surface->pixels,
                surface->pitch
            );
        return surface;
    }

    public void Dispose() => SDL_DestroyWindow(Handle);
}
