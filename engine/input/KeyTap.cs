using System.Numerics;

namespace Engine;

/// <summary>
/// Space and Enter are a tap on what waits for one: a control that says so, such as a line of speech, or else the only button with words
/// that an open popup has. They never pay a price.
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

    static Control? Waiting(Stage stage)
    {
        var reachable = new List<Control>();
        foreach (var canvas in stage.Canvases)
            reachable.AddRange(canvas.Node.Below<Control>().Where(IsReachable));
        if (reachable.Find(static control => control.Awaited) is { } awaited)
            return awaited;
        var worded = reachable.Where(static control =>
            control is Button { Value: not "", Price: "" }
        );
        return stage.Lowest is not null && worded.Distinct().Take(2).ToList() is [var only]
            ? only
            : null;
    }

    static bool IsReachable(Control control) =>
        control.Interactable
        && control.Node.Box is not null
        && Touches.Above<IPointerClick>(UiEvents.NodeAt(Finder.Middle(control.Node)))
            == control.Node;
}
