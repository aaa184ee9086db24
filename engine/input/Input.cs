using System.Numerics;

namespace Engine;

/// <summary>Keys, mouse and fingers. The window and scripted runs feed the same entry; everything arrives at the beginning of the next frame.</summary>
public static class Input
{
    static readonly Queue<InputEvent> waiting = new();
    static readonly HashSet<Key> down = [],
        pressed = [],
        released = [];

    /// <summary>Off: only the first finger counts.</summary>
    public static bool MultiTouch { get; set; } = true;

    /// <summary>The place of the mouse or of the last finger.</summary>
    public static Vector2 Position { get; private set; }

    /// <summary>Where a mouse points that has moved without pressing. Null after a press: a finger points at nothing.</summary>
    public static Vector2? Pointing { get; private set; }

    /// <summary>A player made the last press, no script.</summary>
    public static bool IsByHand { get; private set; }

    /// <summary>How many fingers, or mouse buttons, are down.</summary>
    public static int Fingers { get; private set; }

    /// <summary>What was typed in this frame.</summary>
    public static string Typed { get; private set; } = "";

    public static Func<string> ReadClipboard { get; set; } = static () => "";
    public static Action<string> WriteClipboard { get; set; } = static _ => { };

    public static void Feed(InputEvent happened)
    {
        lock (waiting)
            waiting.Enqueue(happened);
    }

    public static bool IsDown(Key key) => down.Contains(key);

    /// <summary>Went down in this frame.</summary>
    public static bool Pressed(Key key) => pressed.Contains(key);

    /// <summary>Went up in this frame. The back key counts here.</summary>
    public static bool Released(Key key) => released.Contains(key);

    /// <summary>The host calls this before each frame.</summary>
    public static void Deliver(World world)
    {
        pressed.Clear();
        released.Clear();
        Typed = "";
        var stage = Stage.Of(world);
        UiEvents.Stage = stage;
        Gestures.Advance(world);
        while (Next() is { } happened)
            Handle(stage, happened);
    }

    static InputEvent? Next()
    {
        lock (waiting)
            return waiting.TryDequeue(out var happened) ? happened : null;
    }

    static void Handle(Stage stage, InputEvent happened)
    {
        if (happened.Kind is InputKind.Down or InputKind.KeyDown)
            IsByHand = happened.IsByHand;
        switch (happened.Kind)
        {
            case InputKind.KeyDown:
                bool isHeld = !down.Add(happened.Key);
                if (!isHeld)
                    pressed.Add(happened.Key);
                if (TextInput.Focused is { } field)
                    field.Press(happened.Key);
                else if (!isHeld && KeyTap.Is(happened.Key))
                    KeyTap.Press(stage);
                return;
            case InputKind.KeyUp:
                bool leavesField = happened.Key == Key.Escape && TextInput.Focused is not null;
                if (down.Remove(happened.Key) && !leavesField)
                    released.Add(happened.Key);
                if (leavesField)
                    TextInput.Focused?.Leave();
                if (KeyTap.Is(happened.Key))
                    KeyTap.Lift(stage);
                return;
            case InputKind.Text:
                Typed += happened.Text;
                TextInput.Focused?.Type(happened.Text);
                return;
            case InputKind.Composing:
                TextInput.Focused?.Compose(happened.Text);
                return;
        }
        if (happened.Finger > 0 && !MultiTouch)
            return;
        Position = happened.Position;
        Fingers += happened.Kind switch
        {
            InputKind.Down => 1,
            InputKind.Up or InputKind.Lost when Fingers > 0 => -1,
            _ => 0,
        };
        Pointing = happened.Kind == InputKind.Move && Fingers == 0 ? Position : null;
        Gestures.Handle(stage.World, happened); // beside the canvas, not after it: both see everything
        stage.Touches.Handle(happened);
    }

    /// <summary>A new run begins with nothing pressed.</summary>
    public static void Reset()
    {
        lock (waiting)
            waiting.Clear();
        down.Clear();
        pressed.Clear();
        released.Clear();
        Typed = "";
        Fingers = 0;
        Pointing = null;
        IsByHand = false;
        KeyTap.Forget();
        MultiTouch = true;
        UiEvents.Enabled = true;
        Gestures.Reset();
    }
}
