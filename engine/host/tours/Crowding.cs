using System.Numerics;

namespace Engine;

/// <summary>
/// What a window's shape can spoil: controls and texts that leave it, controls that lie below something else, and texts that lie on each other.
/// What a list hides does not count.
/// </summary>
public sealed class Crowding
{
    /// <summary>In canvas units. Shadows and rounding need some.</summary>
    const float Tolerance = 4;

    readonly List<string> faults = [];
    readonly List<(Node Node, Node? Canvas, Extent Extent)> texts = [];

    readonly record struct Extent(Vector2 From, Vector2 To)
    {
        public Vector2 Size => To - From;

        public Extent Within(Extent other) =>
            new(Vector2.Max(From, other.From), Vector2.Min(To, other.To));

        public bool Exceeds(Extent other) =>
            Size.X - Within(other).Size.X > Tolerance || Size.Y - Within(other).Size.Y > Tolerance;

        public bool Meets(Extent other) => Within(other).Size is { X: > Tolerance, Y: > Tolerance };
    }

    Crowding() { }

    public static IReadOnlyList<string> In(World world)
    {
        var found = new Crowding();
        found.Search(world.Root, null, null);
        for (int i = 0; i < found.texts.Count; i++)
        for (int k = 0; k < i; k++)
            if (
                found.texts[i].Canvas == found.texts[k].Canvas
                && found.texts[i].Extent.Meets(found.texts[k].Extent)
            )
                found.faults.Add(
                    $"the texts {Path(found.texts[k].Node)} and {Path(found.texts[i].Node)} meet"
                );
        return found.faults;
    }

    void Search(Node node, Node? canvas, Extent? window)
    {
        if (!node.Active || node.Get<Fade>() is { Enabled: true, Alpha: < .05f })
            return;
        if (node.Get<Canvas>() is { Enabled: true })
            (canvas, window) = (node, null);
        if (node.Box is not null && canvas is not null)
        {
            var extent = Of(node, new(0), node.Size);
            if (window is not { } seen || !extent.Exceeds(seen))
                Look(node, canvas, extent);
            if (node.Components.Any(static part => part is IClips && part.Enabled))
                window = window is { } outer ? extent.Within(outer) : extent;
        }
        foreach (var child in node.Children)
            Search(child, canvas, window);
    }

    void Look(Node node, Node canvas, Extent extent)
    {
        var stage = Stage.Of(node.World);
        var screen = new Extent(default, new(stage.Width, Stage.Height));
        if (node.Get<Label>() is { Value: not "" } label)
        {
            label.LayLines(node.Size.X, node.Size.Y);
            float width = MathF.Min(node.Size.X, label.ShownWidth),
                height = MathF.Min(node.Size.Y, label.LineCount * label.ShownSize);
            var words = Of(
                node,
                new((node.Size.X - width) * label.Align, (node.Size.Y - height) * (1 - label.Rise)),
                new(width, height)
            );
            texts.Add((node, canvas, words));
            if (words.Exceeds(screen))
                faults.Add($"the text {Path(node)} leaves the window");
        }
        if (node.Get<Control>() is null)
            return;
        if (extent.Exceeds(screen))
            faults.Add($"{Path(node)} leaves the window");
        else if (Cover(node, extent, stage) is { } cover)
            faults.Add($"{Path(cover)} lies over {Path(node)}");
    }

    /// <summary>What takes the touches of a control's middle or of one of its quarters.</summary>
    static Node? Cover(Node node, Extent extent, Stage stage)
    {
        foreach (var (x, y) in new[] { (.5f, .5f), (.2f, .5f), (.8f, .5f), (.5f, .2f), (.5f, .8f) })
        {
            var hit = stage.NodeAt((extent.From + extent.Size * new Vector2(x, y)) * stage.Scale);
            if (
                hit is not null
                && !hit.IsBelow(node)
                && !node.IsBelow(hit)
                && hit.Above<Canvas>() == node.Above<Canvas>()
            )
                return hit; // a popup may lie over the screen
        }
        return null;
    }

    /// <summary>A part of a node's rectangle, counted from its lower left corner, as the window shows it.</summary>
    static Extent Of(Node node, Vector2 corner, Vector2 size)
    {
        float scale = Stage.Of(node.World).Scale;
        corner -= node.Box!.Pivot * node.Size;
        var one = node.ToScreen(corner) / scale;
        var other = node.ToScreen(corner + size) / scale;
        return new(Vector2.Min(one, other), Vector2.Max(one, other));
    }

    /// <summary>The names on the way to a node. Those that stand nowhere in a view say nothing.</summary>
    static string Path(Node node)
    {
        var names = new List<string>();
        for (var at = node; at is { Box: not null }; at = at.Parent)
            if (at.Name is not ("" or "Node"))
                names.Insert(0, at.Name);
        return string.Join('/', names);
    }
}
