using System.Numerics;

namespace Engine;

/// <summary>Leads each finger through a stage's canvases: press, drag, release, click.</summary>
sealed class Touches(Stage stage)
{
    const double DoubleTapSeconds = .35,
        ReactionSeconds = .25,
        ReadingSeconds = .5;

    sealed class Finger(int number)
    {
        public readonly PointerEvent Event = new() { Finger = number };
        public Node? Pressed,
            Clicks,
            Drags;
        public bool IsDown;

        // the last click
        public Node? Clicked;
        public Canvas? ClickedOn;
        public double ClickedAt;
        public Vector2 ClickedPlace;
    }

    readonly Dictionary<int, Finger> fingers = [];

    public void Handle(InputEvent happened)
    {
        if (!fingers.TryGetValue(happened.Finger, out var finger))
            fingers[happened.Finger] = finger = new(happened.Finger);
        var e = finger.Event;
        e.Delta = happened.Position - e.Position;
        e.Position = happened.Position;
        if (!UiEvents.Enabled)
        {
            if (finger.IsDown)
                Release(finger, false);
            return;
        }
        switch (happened.Kind)
        {
            case InputKind.Down when happened.Finger >= 0:
                Press(finger, happened);
                break;
            case InputKind.Move when finger.IsDown:
                Move(finger);
                break;
            case InputKind.Up or InputKind.Lost when finger.IsDown:
                Release(finger, happened.Kind == InputKind.Up);
                break;
            case InputKind.Wheel:
                if (Above<IWheel>(stage.NodeAt(e.Position)) is { } turned)
                    foreach (var part in turned.Components)
                        if (part is IWheel wheel && part.Enabled)
                            wheel.OnWheel(e, happened.Amount);
                break;
        }
    }

    void Press(Finger finger, InputEvent happened)
    {
        var e = finger.Event;
        bool isElsewhere = (e.Position - e.Start).Length() >= UiEvents.DragThreshold;
        finger.IsDown = true;
        e.Start = e.Position;
        e.Delta = default;
        e.IsDragging = false;
        e.Target = stage.NodeAt(e.Position);
        if (IsUnread(e.Target, happened, isElsewhere) || IsMeantForAnother(finger, happened.Age))
            e.Target = null;
        finger.Clicks = Above<IPointerClick>(e.Target);
        finger.Drags = Above<IDrag>(e.Target);
        finger.Pressed = Above<IPointerDown>(e.Target) ?? finger.Clicks;
        if (
            happened.IsByHand
            && finger.Clicks == finger.Clicked
            && finger.Clicks?.Get<IUndoes>() is not null
            && stage.World.RealTime - happened.Age - finger.ClickedAt < DoubleTapSeconds
        )
            finger.Clicks = null;
        if (TextInput.Focused is { } field && finger.Clicks != field.Node)
            field.Leave();
        if (finger.Drags?.Get<Scroll>() is { Enabled: true } scroll)
        {
            if (scroll.Runs)
                finger.Clicks = finger.Pressed = null; // it is meant for the list, not for the item that runs by
            scroll.Stop(); // a finger holds a coasting list
        }
        Send<IPointerDown>(finger.Pressed, e, static (part, e) => part.OnPointerDown(e));
    }

    /// <summary>
    /// The second tap of a double one, when the first has put something else under the finger: it must not press what a popup or its next
    /// page has just brought there, nor what a closing one has laid bare. A control that wants calm is spared the whole run of taps.
    /// The first counts from when the game answered it, the second from when she made it: a slow frame between them gives nobody time to look.
    /// </summary>
    bool IsMeantForAnother(Finger finger, float age)
    {
        var e = finger.Event;
        double now = stage.World.RealTime;
        float calm = Above<IPointerClick>(e.Target)?.Get<Control>()?.Calm ?? 0;
        if (
            finger.Clicked is null
            || now - age - finger.ClickedAt >= Math.Max(DoubleTapSeconds, calm)
            || (e.Position - finger.ClickedPlace).Length() >= UiEvents.DragThreshold
            || finger.Clicked.Live()?.Shown == true && e.Target?.Above<Canvas>() == finger.ClickedOn
        )
            return false;
        if (calm > 0)
            finger.ClickedAt = now;
        return true;
    }

    /// <summary>
    /// The same for a window that asks, wherever she tapped before: it may come up long after the tap that has brought it.
    /// Who has moved to something in it and insists there does not tap on, and would think the game deaf: she is heard after as long.
    /// But a tap that comes before she can have seen the window was meant for what lay there.
    /// </summary>
    /// <param name="isElsewhere">Her last tap was at another place.</param>
    bool IsUnread(Node? target, InputEvent happened, bool isElsewhere)
    {
        if (!happened.IsByHand || target?.Above<Canvas>() is not { Asks: true } window)
            return false;
        double now = stage.World.RealTime,
            calm = now - happened.Age - window.CalmSince;
        if (calm >= ReadingSeconds)
            return false;
        window.IsAimedAt |= isElsewhere && calm >= ReactionSeconds;
        if (isElsewhere || !window.IsAimedAt)
            window.CalmSince = now;
        return true;
    }

    void Move(Finger finger)
    {
        var e = finger.Event;
        if (
            !e.IsDragging
            && finger.Drags.Live() is { } drags
            && (e.Position - e.Start).Length() >= UiEvents.DragThreshold
        )
        {
            e.IsDragging = true;
            if (finger.Pressed != drags)
            {
                // taken by another object: the press ends without a click
                Send<IPointerUp>(finger.Pressed, e, static (part, e) => part.OnPointerUp(e));
                finger.Pressed = null;
            }
            if (finger.Clicks != drags)
                finger.Clicks = null;
            Send<IBeginDrag>(drags, e, static (part, e) => part.OnBeginDrag(e));
        }
        if (e.IsDragging)
            Send<IDrag>(finger.Drags, e, static (part, e) => part.OnDrag(e));
    }

    void Release(Finger finger, bool mayClick)
    {
        var e = finger.Event;
        finger.IsDown = false;
        Send<IPointerUp>(finger.Pressed, e, static (part, e) => part.OnPointerUp(e));
        if (
            mayClick
            && finger.Clicks.Live() is { } clicks
            && Above<IPointerClick>(stage.NodeAt(e.Position)) == clicks
        )
        {
            finger.Clicked = clicks;
            finger.ClickedOn = clicks.Above<Canvas>();
            finger.ClickedAt = stage.World.RealTime;
            finger.ClickedPlace = e.Position;
            Send<IPointerClick>(clicks, e, static (part, e) => part.OnPointerClick(e));
        }
        if (e.IsDragging)
            Send<IEndDrag>(finger.Drags, e, static (part, e) => part.OnEndDrag(e));
        e.IsDragging = false;
        finger.Pressed = null;
        finger.Clicks = null;
        finger.Drags = null;
        e.Target = null;
    }

    /// <summary>The nearest node, from this one upwards, with a component that is on and takes such events. None where a fade forbids it.</summary>
    public static Node? Above<T>(Node? node)
        where T : class
    {
        Node? found = null;
        for (; node is not null; node = node.Parent)
        {
            if (node.Get<Fade>() is { Enabled: true, Interactable: false })
                return null;
            if (found is not null)
                continue;
            foreach (var part in node.Components)
                if (part is T && part.Enabled)
                    found = node;
        }
        return found;
    }

    /// <summary>Sends an event to every component of the node that listens: looks and behaviour are often two of them.</summary>
    void Send<T>(Node? node, PointerEvent e, Action<T, PointerEvent> call)
        where T : class
    {
        if (node.Live() is null || !node!.Shown)
            return;
        foreach (var part in node.Components)
            if (part is T listener && part.Enabled)
                try
                {
                    call(listener, e);
                }
                catch (Exception fault)
                {
                    stage.World.Log($"{part.GetType().Name} on {node.Name}: {fault.Message}");
                }
    }
}
