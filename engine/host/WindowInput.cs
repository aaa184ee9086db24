/*
 * Translates SDL's events into the game's input, with positions in game pixels counted from the
 * lower left corner of the game's area. Each frame keeps an order: Look notes the time, Handle
 * takes the events one by one, then FollowFocus and FollowMouse bring text input and the cursor in
 * line with the interface. Positions are converted with the static Density and Bands, so the host
 * has to set both again whenever it measures the window.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Engine;

/// <summary>Turns the window's events into the game's input.</summary>
sealed unsafe class WindowInput(SDL_Window* window)
{
    static readonly Dictionary<SDL_Keycode, Key> keys = Names();
    readonly Dictionary<ulong, int> fingers = [];
    readonly SDL_Cursor* hand = SDL_CreateSystemCursor(SDL_SystemCursor.SDL_SYSTEM_CURSOR_POINTER);

    const int RestFrames = 10;

    /// <summary>
    /// Null until the mouse first moves; up to then FollowMouse leaves the cursor alone.
    /// </summary>
    Vector2? mouse;
    int restedFor; // frames since the mouse's last movement, or since it was last looked what lies below it
    bool isHand;
    /// <summary>
    /// Nanoseconds at this frame's look and the one before, from which Press takes an age. With
    /// looks at 100 and 116 ms, a press stamped 110 is 6 ms old; one stamped 116 or later got its
    /// stamp only on being read and counts as 16 ms old.
    /// </summary>
    ulong look,
        lastLook;

    /// <summary>Comes before a frame reads the window's events.</summary>
    public void Look() => (lastLook, look) = (look, SDL_GetTicksNS());

    public void Handle(SDL_Event e)
    {
        switch (e.Type)
        {
            // SDL also makes mouse events out of touches. They are skipped here and at the
            // buttons, or a tap would arrive twice.
            case SDL_EventType.SDL_EVENT_MOUSE_MOTION when e.motion.which != SDL_TOUCH_MOUSEID:
                mouse = Pixel(e.motion.x, e.motion.y);
                // A full count lets the next FollowMouse look at once instead of some frames
                // later.
                restedFor = RestFrames;
                Input.Feed(InputEvent.Move(mouse.Value));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN when e.button.which != SDL_TOUCH_MOUSEID:
                Press(Pixel(e.button.x, e.button.y), Finger(e.button.button), e.button.timestamp);
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP when e.button.which != SDL_TOUCH_MOUSEID:
                Input.Feed(InputEvent.Up(Pixel(e.button.x, e.button.y), Finger(e.button.button)));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL:
                Input.Feed(InputEvent.Wheel(Pixel(e.wheel.mouse_x, e.wheel.mouse_y), e.wheel.y));
                break;
            case SDL_EventType.SDL_EVENT_FINGER_DOWN:
                Press(Touch(e.tfinger), Finger(e.tfinger), e.tfinger.timestamp);
                break;
            case SDL_EventType.SDL_EVENT_FINGER_MOTION:
                Input.Feed(InputEvent.Move(Touch(e.tfinger), Finger(e.tfinger)));
                break;
            case SDL_EventType.SDL_EVENT_FINGER_UP:
                // The number is asked for before the entry goes; the other way round, Finger would
                // enter the touch again.
                Input.Feed(InputEvent.Up(Touch(e.tfinger), Finger(e.tfinger)));
                fingers.Remove((ulong)e.tfinger.fingerID);
                break;
            case SDL_EventType.SDL_EVENT_FINGER_CANCELED:
                Input.Feed(new(InputKind.Lost, Touch(e.tfinger), Finger(e.tfinger)));
                fingers.Remove((ulong)e.tfinger.fingerID);
                break;
            case SDL_EventType.SDL_EVENT_KEY_DOWN when keys.TryGetValue(e.key.key, out var key):
                Input.Feed(InputEvent.Press(key) with { IsByHand = true });
                break;
            case SDL_EventType.SDL_EVENT_KEY_UP when keys.TryGetValue(e.key.key, out var key):
                Input.Feed(InputEvent.Release(key));
                break;
            case SDL_EventType.SDL_EVENT_TEXT_INPUT:
                Input.Feed(InputEvent.Type(Text(e.text.text)));
                break;
            case SDL_EventType.SDL_EVENT_TEXT_EDITING:
                Input.Feed(new(InputKind.Composing, Text: Text(e.edit.text)));
                break;
        }
    }

    /// <summary>Some desktops tell only when a press was read. Then it may be as old as the last look.</summary>
    void Press(Vector2 at, int finger, ulong time) =>
        Input.Feed(
            InputEvent.Down(at, finger) with
            {
                Age = (look - (time < look ? time : lastLook)) / 1e9f,
                IsByHand = true,
            }
        );

    /// <summary>The platform's text input is on only while a field wants it.</summary>
    public void FollowFocus()
    {
        bool wanted = TextInput.Focused.Live() is not null;
        // SDL itself is asked for the present state, so start and stop are called only on a
        // change.
        if (wanted == SDL_TextInputActive(window))
            return;
        if (wanted)
            SDL_StartTextInput(window);
        else
            SDL_StopTextInput(window);
    }

    /// <summary>Over what can be pressed, the arrow becomes a hand. Buttons also come and go below a mouse that rests.</summary>
    public void FollowMouse()
    {
        if (mouse is not { } place || ++restedFor < RestFrames)
            return;
        restedFor = 0;
        var node = UiEvents.NodeAt(place);
        // The nearest ancestor with a Control decides alone: a disabled button inside an enabled
        // one shows the arrow.
        while (node is not null && node.Get<Control>() is null)
            node = node.Parent;
        bool presses = node?.Get<Control>()?.Interactable == true;
        if (presses != isHand)
            SDL_SetCursor((isHand = presses) ? hand : SDL_GetDefaultCursor());
    }

    /// <summary>
    /// SDL counts from the top in the window's units, the game from the bottom in pixels. With a
    /// density of 2, a screen 1080 high and bands of 60, y = 30 gives 1080 + 60 - 60 = 1080, the
    /// game's upper edge. Places on the bands come out below zero or beyond the screen.
    /// </summary>
    static Vector2 Pixel(float x, float y)
    {
        var screen = Device.Screen;
        return new(x * Density - Bands.X, screen.Y + Bands.Y - y * Density);
    }

    /// <summary>Pixels in one of the window's own units.</summary>
    public static float Density { get; set; } = 1;

    /// <summary>Pixels of the window at the left of the game and below it, and as many on the other sides.</summary>
    public static Vector2 Bands { get; set; }

    /// <summary>
    /// SDL gives touches as fractions of the whole window, so density plays no part. With the same
    /// sizes, y = .5 gives .5 * 1200 - 60 = 540, the middle.
    /// </summary>
    static Vector2 Touch(SDL_TouchFingerEvent finger) =>
        new Vector2(finger.x, 1 - finger.y) * (Device.Screen + 2 * Bands) - Bands;

    int Finger(SDL_TouchFingerEvent touch)
    {
        ulong id = (ulong)touch.fingerID;
        if (fingers.TryGetValue(id, out int finger))
            return finger;
        // A miss has left finger at 0, so this finds the lowest free number. If 0 and 1 are down
        // and 0 lifts, the next touch becomes 0 while the other stays 1.
        while (fingers.ContainsValue(finger))
            finger++;
        return fingers[id] = finger;
    }

    /// <summary>
    /// Buttons share their numbers with touches: the left one is 0, like the first finger down, and
    /// so are the side buttons.
    /// </summary>
    static int Finger(byte button) =>
        button switch
        {
            2 => InputEvent.MiddleButton,
            3 => InputEvent.RightButton,
            _ => 0,
        };

    static string Text(byte* text) => Marshal.PtrToStringUTF8((nint)text) ?? "";

    static Dictionary<SDL_Keycode, Key> Names()
    {
        // Listed by hand are keys that SDL names differently or has twice; the loops below match
        // others by name.
        var named = new Dictionary<SDL_Keycode, Key>
        {
            [SDL_Keycode.SDLK_RETURN] = Key.Enter,
            [SDL_Keycode.SDLK_KP_ENTER] = Key.Enter,
            [SDL_Keycode.SDLK_LSHIFT] = Key.Shift,
            [SDL_Keycode.SDLK_RSHIFT] = Key.Shift,
            [SDL_Keycode.SDLK_LCTRL] = Key.Control,
            [SDL_Keycode.SDLK_RCTRL] = Key.Control,
            [SDL_Keycode.SDLK_LALT] = Key.Alt,
            [SDL_Keycode.SDLK_RALT] = Key.Alt,
            [SDL_Keycode.SDLK_AC_BACK] = Key.Escape,
        };
        for (int digit = 0; digit < 10; digit++)
            named[Enum.Parse<SDL_Keycode>($"SDLK_KP_{digit}")] = Key.D0 + digit;
        // D5 loses its D to find SDLK_5; other keys are sought by their full name in any case, as
        // Escape finds SDLK_ESCAPE. A key whose name SDL lacks is passed over silently.
        foreach (var key in Enum.GetValues<Key>())
            if (
                Enum.TryParse<SDL_Keycode>(
                    $"SDLK_{key.ToString().TrimStart('D')}",
                    true,
                    out var code
                ) && key is >= Key.D0 and <= Key.D9
            )
                named[code] = key;
            else if (Enum.TryParse($"SDLK_{key}", true, out code))
                named[code] = key;
        return named;
    }
}
