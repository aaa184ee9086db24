using System.Numerics;

namespace Hemline;

/// <summary>All that can be pressed now. What comes up over it finds a place here where it hides none of that.</summary>
public sealed class OpenButtons(World world)
{
    const float Gap = 8,
        Upwards = 3;

    readonly List<(Vector2 Low, Vector2 High)> buttons =
    [
        .. world
            .Root.Below<IPointerClick>()
            .Select(static part => ((Component)part).Node)
            .Where(IsButton)
            .Select(static node => node.Extent),
    ];

    /// <summary>Neither a popup nor the edge of a list hides it, and it is no stage that fills the screen.</summary>
    static bool IsButton(Node node)
    {
        if (node.Box is null)
            return false;
        var stage = Stage.Of(node.World);
        var (low, high) = node.Extent;
        var size = high - low;
        return size.X * size.Y < stage.Width * Stage.Height / 4
            && Finder.Touched(node)?.IsBelow(node) == true;
    }

    /// <summary>
    /// The shortest way on which a note stops hiding buttons, or hides as few as can be, and how many these are. It rather goes down:
    /// below buttons there is mostly nothing to see, above them much.
    /// </summary>
    public (int Hidden, Vector2 Way) WayOff(Node note)
    {
        var (home, far) = note.Extent;
        var size = far - home;
        var most = new Vector2(Stage.Of(world).Width, Stage.Height) - size - new Vector2(Gap);
        HashSet<float> across = [home.X],
            upright = [home.Y]; // buttons in rows and columns share theirs
        foreach (var (low, high) in buttons)
        {
            across.UnionWith([low.X - Gap - size.X, high.X + Gap]);
            upright.UnionWith([low.Y - Gap - size.Y, high.Y + Gap]);
        }
        var ways =
            from x in across
            where x == home.X || x >= Gap && x <= most.X
            from y in upright
            where y == home.Y || y >= Gap && y <= most.Y
            select new Vector2(x, y) - home;
        (int Hidden, Vector2 Way) best = (int.MaxValue, default);
        foreach (var way in ways.OrderBy(Effort))
        {
            int hidden = CountAt(home + way, far + way);
            if (hidden < best.Hidden)
                best = (hidden, way);
            if (hidden == 0)
                break;
        }
        return best;
    }

    int CountAt(Vector2 low, Vector2 high) =>
        buttons.Count(button =>
            button.Low.X < high.X
            && button.High.X > low.X
            && button.Low.Y < high.Y
            && button.High.Y > low.Y
        );

    static float Effort(Vector2 way) =>
        new Vector2(way.X, way.Y > 0 ? way.Y * Upwards : way.Y).Length();
}
