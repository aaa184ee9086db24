using System.Collections;
using System.Numerics;

namespace Hemline;

/// <summary>
/// The finger of a game that plays itself. Orders, calls and popups press on by themselves; in the modes it taps what their
/// <see cref="AutoPlay"/> names, once a second, and it backs out of where nothing moves any more.
/// </summary>
public sealed class AutoPlayer : Component
{
    const float Pause = 1,
        Patience = 60;

    /// <summary>A door that has just been used is left alone for a while: it may have led to nothing.</summary>
    const float Rest = 600;

    static readonly Lazy<List<AutoPlay>> modes = new(static () => [.. Subsystems.Make<AutoPlay>()]);

    readonly Dictionary<Node, double> tapped = [];
    readonly Dictionary<string, double> visits = [];
    (string? Scene, bool HasPopup) place;
    double movedAt;

    static bool IsBusy =>
        KivoMainController.sceneSwitchControl.Live() is not null
        || !KivoMainController.Instance.TouchEnable;

    protected override void OnCreated() => StartRoutine(Play());

    IEnumerator Play()
    {
        while (true)
        {
            yield return GameDebugAutoMission.Awaited();
            yield return Wait.Seconds(Pause);
            if (
                !GameDebugAutoMission.IsAuto
                || KivoMainController.Instance is null
                || GameGLDControl.Instance is null
            )
                continue;
            if (IsBusy || HasMoved() || Think() || Tap(modes.Value.SelectMany(m => m.Taps)))
                movedAt = World.Time;
            else if (World.Time > movedAt + Patience && place is not ("Home", false)) // there it would quit
                BackOut();
        }
    }

    bool HasMoved()
    {
        var before = place;
        place = (Host.Current.Scenes.Current?.Name, KivoMainController.isPopupShowing);
        if (place.Scene != before.Scene)
            tapped.Clear();
        return place != before;
    }

    static bool Think() => modes.Value.Exists(static mode => mode.Think());

    /// <summary>What a finger on that name would reach now.</summary>
    public static Node? Find(string name) => new Finder(Host.Current.World).Reachable(name).Live();

    bool Tap(IEnumerable<string> names)
    {
        var finder = new Finder(World);
        var found = names
            .SelectMany(name => finder.AllReachable(name).Select(node => (Name: name, Node: node)))
            .ToList();
        if (found.Count == 0)
            return false;
        var (name, node) = found.MinBy(found => tapped.GetValueOrDefault(found.Node));
        tapped[node] = World.Time;
        Log.Plain($"auto-play taps {name}");
        StartRoutine(Touch(Finder.Middle(node)));
        return true;
    }

    static IEnumerator Touch(Vector2 at)
    {
        Input.Feed(InputEvent.Down(at));
        yield return null;
        Input.Feed(InputEvent.Up(at));
    }

    void BackOut()
    {
        Log.Plain($"auto-play backs out of {place.Scene}");
        Back();
        movedAt = World.Time;
    }

    public static void Back()
    {
        Input.Feed(InputEvent.Press(Key.Escape));
        Input.Feed(InputEvent.Release(Key.Escape));
    }

    /// <summary>Goes to a mode that has something to offer. False when there is none.</summary>
    public static bool Knock(World world) => world.First<AutoPlayer>()?.Knock() == true;

    bool Knock()
    {
        string? door = modes
            .Value.SelectMany(static mode => mode.Doors)
            .FirstOrDefault(door =>
                World.Time > visits.GetValueOrDefault(door, -Rest) + Rest && Find(door) is not null
            );
        if (door is null)
            return false;
        visits[door] = World.Time;
        return Tap([door]);
    }
}

sealed class AutoPlayBindings : DeveloperBindings
{
    public override void Bind(GameContext context)
    {
        var world = Host.Current.World;
        new Node(world, world.Kept) { Name = "auto-play" }.Add<AutoPlayer>();
    }
}
