using System.Numerics;

namespace Engine;

/// <summary>A part that developers and tours may call by a key of its own, besides its node's name.</summary>
public interface IKeyed
{
    string Key { get; }
}

/// <summary>
/// Finds what a tour names: a node's name (a bound field's name is one), a button's key, a path of names ("popup/btnOk"),
/// the third of several ("cell[3]"), or, in quotes, the text that a player reads.
/// </summary>
public sealed class Finder(World world)
{
    /// <summary>What a finger on that name would reach now: neither covered nor outside the screen.</summary>
    public Node? Reachable(string name) => AllReachable(name).FirstOrDefault();

    public IEnumerable<Node> AllReachable(string name) => All(name).Where(IsReachable);

    static bool IsReachable(Node node) =>
        Touched(node) is { } hit && (hit.IsBelow(node) || node.IsBelow(hit));

    /// <summary>What a finger on the node's middle touches. Nothing can be touched outside the screen.</summary>
    public static Node? Touched(Node node) =>
        node.Box is not null && Middle(node) is var middle && IsOnScreen(middle)
            ? UiEvents.NodeAt(middle)
            : null;

    static bool IsOnScreen(Vector2 place) => Vector2.Clamp(place, default, Device.Screen) == place;

    public List<Node> All(string name, bool isText = false)
    {
        var found = new List<Node>();
        Search(world.Root, name.Split('/'), 0, isText, found);
        return found;
    }

    internal Node? First(TourLine line, int word)
    {
        string name = line[word];
        int number = 1;
        if (
            !line.IsQuoted(word)
            && name.EndsWith(']')
            && name.LastIndexOf('[') is > 0 and var at
            && int.TryParse(name[(at + 1)..^1], out int given)
        )
            (name, number) =
                given > 0
                    ? (name[..at], given)
                    : throw new FormatException($"'{name}': the first one is {name[..at]}[1]");
        var all = All(name, line.IsQuoted(word));
        return number <= all.Count ? all[number - 1] : null;
    }

    void Search(Node node, string[] path, int depth, bool isText, List<Node> found)
    {
        if (!node.Active || node.Get<Fade>() is { Enabled: true, Alpha: < .05f })
            return;
        bool fits = isText ? Fits(Text(node), path) : Fits(node, path[depth]);
        if (fits && (isText || depth == path.Length - 1))
            found.Add(node);
        foreach (var child in node.Children)
            Search(
                child,
                path,
                fits && !isText && depth < path.Length - 1 ? depth + 1 : depth,
                isText,
                found
            );
    }

    static bool Fits(string text, string[] path) => text != "" && text == string.Join('/', path);

    static bool Fits(Node node, string name)
    {
        if (node.Name == name)
            return true;
        foreach (var part in node.Components)
            if (part is IKeyed keyed && keyed.Key == name)
                return true;
        return false;
    }

    /// <summary>What a node itself says, else all that stands below it.</summary>
    public static string Text(Node node) => node.Get<IWorded>()?.Value ?? "";

    public static string TextBelow(Node node) =>
        Text(node) is { Length: > 0 } own
            ? own
            : string.Join(' ', node.Below<IWorded>().Select(l => l.Value).Where(t => t != ""));

    /// <summary>The middle of a node on the screen, in pixels; of the screen for what stands in the world.</summary>
    public static Vector2 Middle(Node node) =>
        node.Box is { } box
            ? node.ToScreen((new Vector2(.5f) - box.Pivot) * node.Size)
            : Device.Screen / 2;

    /// <summary>Names that are there, for a helpful complaint.</summary>
    public string Nearest(string name)
    {
        var names = new HashSet<string>();
        void Add(Node node)
        {
            if (!node.Active)
                return;
            names.Add(node.Name);
            foreach (var child in node.Children)
                Add(child);
        }
        Add(world.Root);
        return Stored.Spelling.Nearest(name, names);
    }
}
