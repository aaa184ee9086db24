using System.Numerics;

namespace Engine;

/// <summary>
/// Space and Enter are a tap on what waits for one: a control that says so, such as a line of speech, or else the only answer that an open
/// popup has. They never pay a price, nor choose between a price and giving up.
/// </summary>
static class KeyTap
{
    /// <summary>No hand has so many: it never meets a real finger.</summary>
    const int Finger = 99;

    static Vector2? place;

    public static bool Is(Key key) => key is Key.Space or Key.Enter;

    public static void Press(Stage stage)
    {
        if (place is not null || Waiting(stage) is not { } control)
            return;
        place = Finder.Middle(control.Node);
        stage.Touches.Handle(InputEvent.Down(place.Value, Finger));
    }

    public static void Lift(Stage stage)
    {
        if (place is { } pressed)
            stage.Touches.Handle(InputEvent.Up(pressed, Finger));
        place = null;
    }

    public static void Forget() => place = null;

    static Control? Waiting(Stage stage) =>
        stage
            .World.Root.Below<Control>()
            .Find(static control =>
                control is { Awaited: true, Interactable: true } && IsReachable(control)
            )
        ?? OnlyAnswer(stage.Highest?.Node.Above<Canvas>());

    /// <summary>A cross has no words. What cannot be pressed yet may still be the better answer.</summary>
    static Control? OnlyAnswer(Canvas? popup) =>
        popup is not null
        && popup
            .Node.Below<Control>()
            .FindAll(static control => Finder.TextBelow(control.Node) != "" && IsReachable(control))
            is [Button { Value: not "", Price: "", Interactable: true } only]
            ? only
            : null;

    static bool IsReachable(Control control) =>
        Touches.Above<IPointerClick>(Finder.Touched(control.Node)) == control.Node;
}
