/*
 * Plays a tour's touches, mouse, gestures and keys by feeding input events and stepping the host,
 * so a command returns after the game has seen its input. Driven sends here each command it does
 * not handle itself. Touch finds the target, stores its place in held and presses there; Move
 * carries held along; Lift releases at held. Drag and Scroll chain these and then wait for a list
 * to run out. Null means done, a text says why not.
 */
using System.Numerics;

namespace Engine;

/// <summary>A tour's finger and keyboard.</summary>
sealed class TourHand(Host host)
{
    readonly Finder finder = new(host.World);
    /// <summary>
    /// The finger's last place, in pixels. Lift releases here, so whatever presses or moves the
    /// finger has to keep it up to date.
    /// </summary>
    Vector2 held;

    /// <summary>
    /// Pixels to one canvas unit, by height. On a screen twice as high as Stage.Height it is 2, and
    /// "tap 100 50" presses at pixel (200, 100).
    /// </summary>
    static float Unit => Device.Screen.Y / Stage.Height;

    public string? Do(TourLine line)
    {
        switch (line[0])
        {
            case "tap":
                return Touch(line, 1, out _) ?? Lift();
            case "twice": // an impatient player: both taps come in one frame
                if (Touch(line, 1, out _) is { } fault)
                    return fault;
                // Touch has already given the first press its own frame. These two events are fed
                // without a step, so the first release and the whole second tap reach the game
                // together in Lift's frame.
                Input.Feed(InputEvent.Up(held));
                Input.Feed(InputEvent.Down(held));
                return Lift();
            case "hold":
                return Touch(line, 1, out _);
            case "release":
                return Lift();
            case "point": // a mouse rests there, and presses nothing
                return finder.First(line, 1) is { } below
                    ? Feed(InputEvent.Move(Finder.Middle(below)))
                    : $"nothing called '{line[1]}' is on the screen{finder.Nearest(line[1])}";
            case "drag":
                return Drag(line);
            case "scroll":
                return Scroll(line);
            case "wheel": // wheel list -3: three notches towards the list's end
                return finder.First(line, 1) is { } over
                    ? Wheel(over, line.Number(2))
                    : $"nothing called '{line[1]}' is on the screen{finder.Nearest(line[1])}";
            case "seek":
                return Seek(line);
            case "pinch":
                return Feed(InputEvent.Pinch(Device.Screen / 2, line.Number(1)));
            case "twist":
                return Feed(InputEvent.Twist(Device.Screen / 2, line.Number(1)));
            case "key":
                if (!Enum.TryParse<Key>(line[1], true, out var key))
                    return $"no key '{line[1]}'";
                // Feed answers null, so ?? goes on to the release, which gets a frame of its own.
                return Feed(InputEvent.Press(key)) ?? Feed(InputEvent.Release(key));
            case "type":
                return Feed(InputEvent.Type(string.Join(' ', line.From(1))));
            default:
                return $"no command '{line[0]}'";
        }
    }

    string? Feed(InputEvent happened)
    {
        // Feeding comes before the step, so that the event is waiting when the frame runs.
        Input.Feed(happened);
        host.Step();
        return null;
    }

    string? Lift() => Feed(InputEvent.Up(held));

    /// <summary>Puts the finger on what the words name, and complains when something else lies over it.</summary>
    string? Touch(TourLine line, int word, out int next)
    {
        // Tells the caller where its own words begin: at 2 after a name, at 3 after a place given
        // as two numbers.
        next = word + 1;
        // A place in canvas units is pressed without asking what lies there. A single number is
        // taken for a name.
        if (line.IsNumber(word) && line.IsNumber(word + 1))
        {
            next = word + 2;
            held = new Vector2(line.Number(word), line.Number(word + 1)) * Unit;
            return Feed(InputEvent.Down(held));
        }
        if (finder.First(line, word) is not { } node)
            return $"nothing called '{line[word]}' is on the screen{finder.Nearest(line[word])}";
        if (node.Box is null)
        {
            held = host.World.First<Camera>() is { } camera
                ? Flat(camera.ToScreen(node.WorldPosition))
                : Device.Screen / 2;
            return Feed(InputEvent.Down(held));
        }
        held = Finder.Middle(node);
        if (held.X < 0 || held.Y < 0 || held.X > Device.Screen.X || held.Y > Device.Screen.Y)
            return $"'{line[word]}' is outside the screen, at {held / Unit:F0}";
        var hit = UiEvents.NodeAt(held);
        // A hit inside the node, or one that encloses it, counts as reaching it, such as a
        // button's label or a label's button. Anything else covers it, and no press is fed.
        if (hit is not null && !hit.IsBelow(node) && !node.IsBelow(hit))
            return $"'{Path(hit)}' lies over '{line[word]}'";
        return Feed(InputEvent.Down(held));
    }

    /// <summary>Turns the wheel. The turn ends when a list that follows it has come to rest.</summary>
    string? Wheel(Node over, float notches)
    {
        var place = Finder.Middle(over);
        Feed(InputEvent.Wheel(place, notches));
        // Asks again after each frame what lies at that place, so the wait also ends when the list
        // is gone.
        while (UiEvents.NodeAt(place)?.Above<Scroll>() is { Rolls: true })
            host.Step();
        return null;
    }

    /// <summary>"seek list cell" turns the wheel over a list, notch by notch towards its end, until that part can be tapped.</summary>
    string? Seek(TourLine line)
    {
        const int mostNotches = 300;
        for (int notch = 0; notch < mostNotches && finder.First(line, 1) is { } list; notch++)
        {
            // Looked at before the first notch, so a part already in sight turns nothing. A part
            // that is not found yet just means another notch. Unlike in Touch, a hit that encloses
            // the part is not enough.
            if (
                finder.First(line, 2) is { } node
                && UiEvents.NodeAt(Finder.Middle(node))?.IsBelow(node) == true
            )
                return null;
            Wheel(list, -1);
            host.Step();
        }
        return $"'{line[2]}' never came into sight in '{line[1]}'";
    }

    static Vector2 Flat(Vector3 point) => new(point.X, point.Y);

    string? Drag(TourLine line)
    {
        if (Touch(line, 1, out int next) is { } fault)
            return fault;
        var from = held;
        Vector2 to;
        if (line[next] == "to")
        {
            if (finder.First(line, next + 1) is not { } goal)
                return $"nothing called '{line[next + 1]}' is on the screen{finder.Nearest(line[next + 1])}";
            to = Finder.Middle(goal);
        }
        else
            to = from + new Vector2(line.Number(next), line.Number(next + 1)) * Unit;
        Move(from, to);
        return Throw();
    }

    /// <summary>A positive way shows what lies further up.</summary>
    string? Scroll(TourLine line)
    {
        if (Touch(line, 1, out int next) is { } fault)
            return fault;
        // One number is a vertical way with its sign turned: "scroll list 200" moves the finger by
        // (0, -200). Two numbers are taken as they stand.
        var way =
            line.Count > next + 1
                ? new Vector2(line.Number(next), line.Number(next + 1))
                : new(0, -line.Number(next));
        Move(held, held + way * Unit);
        return Throw();
    }

    /// <summary>Lets go, and lets a list run out: a tap would only hold it.</summary>
    string? Throw()
    {
        Lift();
        while (UiEvents.NodeAt(held)?.Above<Scroll>() is { Runs: true, Enabled: true })
            host.Step();
        return null;
    }

    void Move(Vector2 from, Vector2 to)
    {
        const int steps = 8;
        // One frame for each move, so the game sees a finger travelling: from 0 to 80 it passes
        // 10, 20 and so on. The last step lands exactly on the goal, and held stays there for
        // Lift.
        for (int i = 1; i <= steps; i++)
            Feed(InputEvent.Move(held = Vector2.Lerp(from, to, i / (float)steps)));
    }

    static string Path(Node node)
    {
        var names = new List<string>();
        for (var n = node; n is { Box: not null }; n = n.Parent)
            names.Insert(0, n.Name);
        return string.Join('/', names.TakeLast(4));
    }
}
