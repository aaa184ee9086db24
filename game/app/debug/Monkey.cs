/*
 * Plays the game at random to bring out states that should never occur. Play loops: Act feeds one
 * kind of input, a short random wait follows, and Fault looks at the game's figures. A fault ends
 * the run at once; otherwise it ends when the time is up and the game is at home. The Monkey
 * command seeds the chance and starts it, and Census logs counts to compare before and after.
 */
using System.Collections;
using System.Numerics;

namespace Hemline;

/// <summary>
/// An impatient player: taps whatever can be touched, twice and all at once, drags, backs out, minimises and sets the clock.
/// When its time is up it carries on until it is at home. What should never be, it logs as an error.
/// </summary>
sealed class Monkey : Component
{
    const float LongestLock = 30,
        LongestWayHome = 400;

    /// <summary>
    /// Counts by node name, so nodes of the same name share one count. Choose prefers the lower.
    /// </summary>
    readonly Dictionary<string, int> tapped = [];
    /// <summary>
    /// The last real time at which something could be touched; Fault measures the longest lock from
    /// here.
    /// </summary>
    double lastChance;

    static GameGLDControl Game => GameGLDControl.Instance!;

    /// <summary>
    /// All three must hold: the home scene has finished loading, its control is not on its way out,
    /// and touches are let through.
    /// </summary>
    bool IsAtHome =>
        World.First<HomeLoadControl>() is { IsIdle: true }
        && InherentControl.Control is { IsLeaving: false }
        && KivoMainController.Instance.TouchEnable;

    public IEnumerator Play(float seconds)
    {
        var quit = Device.Quit;
        // Backing out may ask the game to quit, which would end the run, so quitting does nothing
        // until the loop is over.
        Device.Quit = static () => { };
        double end = World.RealTime + seconds;
        lastChance = World.RealTime;
        string? fault = null;
        while (fault is null && (World.RealTime < end || !IsAtHome))
        {
            yield return Act();
            yield return Wait.Frames(Chance.Value < .6f ? Chance.Range(1, 6) : Chance.Range(6, 45));
            // Checked after the wait, when the input has had frames to work. The way home counts
            // from the end of the set time, so a run of 600 seconds may last about 1000 before
            // this is a fault.
            fault = World.RealTime > end + LongestWayHome ? "there is no way home" : Fault();
        }
        Device.Quit = quit;
        if (fault is not null)
            Log.Error($"{fault}; on top lies {Path(UiEvents.NodeAt(Device.Screen / 2))}", "monkey");
        Log.Plain("the monkey is done");
        Node.Destroy();
    }

    /// <summary>
    /// Returns the first fault that it finds, or null. An order counts as open twice when two open
    /// missions share an id.
    /// </summary>
    string? Fault()
    {
        var purse = Game.RoleProfileUnit;
        if (purse.MainRoleCurrencyAmount < 0 || purse.MainRoleGemAmount < 0)
            return "the purse is overdrawn";
        if (purse.Energy.GetEnergy() < 0)
            return "the energy is overdrawn";
        if (Game.MissionUnit.GetCurMissionBeans().CountBy(m => m.MissionID).Any(m => m.Value > 1))
            return "an order is open twice";
        return World.RealTime > lastChance + LongestLock ? "nothing can be touched" : null;
    }

    IEnumerator Act()
    {
        var controls = Touchable();
        // Only a turn that finds a control renews the time. With none for more than 30 seconds,
        // Fault reports a lock.
        if (controls.Count > 0)
            lastChance = World.RealTime;
        var anywhere = new Vector2(Chance.Value, Chance.Value) * Device.Screen;
        var at = controls.Count > 0 ? Choose(controls) : anywhere;
        // The bounds add up: below 45 is a single tap, 45 to 59 a quick series, 60 to 71 taps on
        // two controls, and so on. From 95 up the turn does nothing.
        switch (Chance.Range(0, 100))
        {
            case < 45:
                yield return Tap(at);
                break;
            case < 60:
                for (int i = Chance.Range(2, 5); i > 0; i--)
                    yield return Tap(at);
                break;
            case < 72:
                var other = controls.Count > 0 ? Middle(Chance.Of(controls)) : anywhere;
                yield return Tap(at);
                yield return Tap(other);
                break;
            case < 77:
                yield return Tap(anywhere);
                break;
            case < 83:
                yield return Drag(at, anywhere);
                break;
            case < 85:
                Input.Feed(InputEvent.Wheel(at, Chance.Range(-3f, 3f)));
                break;
            case < 88:
                yield return Tap(at);
                yield return Back();
                break;
            case < 91:
                yield return Back();
                yield return Tap(at);
                break;
            case < 93:
                StayAway();
                break;
            case < 95:
                yield return PlayProperly(); // by chance alone no wish would ever be met, and no mode played to its end
                break;
        }
    }

    /// <summary>
    /// Keeps the controls whose middle is really hit by themselves or something below them. One
    /// that lies under a popup or curtain drops out, so an empty list means that nothing can be
    /// reached.
    /// </summary>
    List<Node> Touchable() =>
        [
            .. World
                .Root.Below<IPointerClick>()
                .Select(static control => ((Component)control).Node)
                .Distinct()
                .Where(static node =>
                    node.Box is not null && UiEvents.NodeAt(Middle(node))?.IsBelow(node) == true
                ),
        ];

    /// <summary>Chooses of two controls the one that it knows less: a long list must not hide the button beside it.</summary>
    Vector2 Choose(List<Node> controls)
    {
        // The parent is drawn first and then one of its children. Thirty buttons under one parent
        // and a single one under another thus have even odds as groups.
        var kinds = controls.GroupBy(static node => node.Parent).ToList();
        var node = Enumerable
            .Range(0, 2)
            .Select(_ => Chance.Of(Chance.Of(kinds).ToList()))
            .MinBy(node => tapped.GetValueOrDefault(node.Name))!;
        tapped[node.Name] = tapped.GetValueOrDefault(node.Name) + 1;
        return Middle(node);
    }

    /// <summary>
    /// Steps from the pivot to the centre before going to the screen. With the pivot at 0, 0 and a
    /// size of 200 by 100 that is 100, 50; with a central pivot it is nothing. The node must have a
    /// box.
    /// </summary>
    static Vector2 Middle(Node node) =>
        node.ToScreen((new Vector2(.5f) - node.Box!.Pivot) * node.Size);

    /// <summary>
    /// Joins names from the top down and stops below the first parent without a box. No node at all
    /// reads as "nothing".
    /// </summary>
    static string Path(Node? node) =>
        node?.Parent?.Box is null ? node?.Name ?? "nothing" : $"{Path(node.Parent)}/{node.Name}";

    static IEnumerator Tap(Vector2 at)
    {
        Log.Plain($"taps {Path(UiEvents.NodeAt(at))}", "monkey");
        Input.Feed(InputEvent.Down(at));
        // Half of the taps go down and up within one frame. Of the rest, nine in ten last one
        // frame and the others are held longer.
        if (Chance.Value < .5f)
            yield return Wait.Frames(Chance.Value < .9f ? 1 : Chance.Range(2, 30));
        Input.Feed(InputEvent.Up(at));
        yield return null;
    }

    static IEnumerator Drag(Vector2 from, Vector2 to)
    {
        Log.Plain($"drags {Path(UiEvents.NodeAt(from))}", "monkey");
        Input.Feed(InputEvent.Down(from));
        for (int i = 1, steps = Chance.Range(2, 30); i <= steps; i++)
        {
            // Waits before each move, so that a frame sees one step of the drag. The last step has
            // a share of 1 and so ends exactly at the target.
            yield return null;
            Input.Feed(InputEvent.Move(Vector2.Lerp(from, to, i / (float)steps)));
        }
        Input.Feed(InputEvent.Up(to));
    }

    static IEnumerator Back()
    {
        Log.Plain("backs out", "monkey");
        Input.Feed(InputEvent.Press(Key.Escape));
        Input.Feed(InputEvent.Release(Key.Escape));
        yield return null;
    }

    static void StayAway()
    {
        // Minutes, from ten hours back to 25 hours ahead; .1 is six seconds.
        var time = TimeSpan.FromMinutes(Chance.Of([-600, .1, 1, 4, 20, 90, 1500]));
        Log.Plain($"stays away for {time}", "monkey");
        Host.Current.Pause(true);
        // Moved between pause and return, so that the game meets the new time as it does when a
        // player comes back.
        Clock.Offset += time;
        Host.Current.Pause(false);
    }

    IEnumerator PlayProperly()
    {
        Log.Plain("plays properly", "monkey");
        GameDebugAutoMission.IsAuto = true;
        yield return Wait.Seconds(Chance.Range(3f, 25f));
        GameDebugAutoMission.IsAuto = false;
        // No controls were looked for during auto-play, so the time is renewed, or the wait would
        // count towards a lock.
        lastChance = World.RealTime;
    }
}

sealed class MonkeyCommands : DeveloperBindings
{
    public override void Bind(GameContext context)
    {
        DeveloperCommands.Add(
            "Monkey", // Monkey SECONDS SEED
            words =>
            {
                // Seeded before the first draw, so that the same seed gives the same row of
                // chances. Both words are needed.
                Chance.Seed = Number(words[1]);
                var world = Host.Current.World;
                var monkey = new Node(world, world.Kept) { Name = "monkey" }.Add<Monkey>();
                monkey.StartRoutine(monkey.Play(Number(words[0])));
            }
        );
        // Memory is read after a forced collection, so garbage hardly counts; the shift by 20
        // turns bytes into megabytes.
        DeveloperCommands.Add("Census", _ => Census(Host.Current.World));
    }

    /// <summary>What could pile up: taken twice in the same place, it should be much the same.</summary>
    static void Census(World world) =>
        Log.Plain(
            $"census: {world.Root.Below<Component>(hidden: true).Count} components, "
                + $"{world.Root.Below<Camera>(hidden: true).Count} cameras, {world.Routines.Count} routines, "
                + $"{GC.GetTotalMemory(true) >> 20} MB of objects, {Environment.WorkingSet >> 20} MB in all, "
                + $"touch held by [{string.Join(", ", KivoMainController.Instance.TouchHolders)}]"
        );
}
