using System.Numerics;

namespace Engine;

public enum InputKind
{
    Down,
    Move,
    Up,

    /// <summary>The system took the finger away: nothing is clicked.</summary>
    Lost,
    Wheel,
    KeyDown,
    KeyUp,
    Text,

    /// <summary>Letters that an input method is still putting together.</summary>
    Composing,
    Pinch,
    Twist,
}

/// <summary>What a window, or a script in its place, tells the game. Positions are pixels from the lower left corner.</summary>
public readonly record struct InputEvent(
    InputKind Kind,
    Vector2 Position = default,
    int Finger = 0,
    Key Key = Key.None,
    string Text = "",
    float Amount = 0
)
{
    /// <summary>Mouse buttons that are no finger: the right one twists, the middle one drags with two fingers.</summary>
    public const int RightButton = -2,
        MiddleButton = -3;

    /// <summary>Seconds that it has waited for this frame: while a long one lasts, nobody hears the player.</summary>
    public float Age { get; init; }

    /// <summary>A player made it. Tours mean each of their taps, however fast they follow each other.</summary>
    public bool IsByHand { get; init; }

    public static InputEvent Down(Vector2 at, int finger = 0) => new(InputKind.Down, at, finger);

    public static InputEvent Move(Vector2 at, int finger = 0) => new(InputKind.Move, at, finger);

    public static InputEvent Up(Vector2 at, int finger = 0) => new(InputKind.Up, at, finger);

    /// <summary>In notches, away from the player is positive.</summary>
    public static InputEvent Wheel(Vector2 at, float notches) =>
        new(InputKind.Wheel, at, Amount: notches);

    public static InputEvent Press(Key key) => new(InputKind.KeyDown, Key: key);

    public static InputEvent Release(Key key) => new(InputKind.KeyUp, Key: key);

    public static InputEvent Type(string text) => new(InputKind.Text, Text: text);

    /// <summary>A whole two-finger gesture at once; 2 is twice as far apart.</summary>
    public static InputEvent Pinch(Vector2 at, float scale) =>
        new(InputKind.Pinch, at, Amount: scale);

    public static InputEvent Twist(Vector2 at, float degrees) =>
        new(InputKind.Twist, at, Amount: degrees);
}
