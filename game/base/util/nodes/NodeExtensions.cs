namespace Hemline;

public static class NodeExtensions
{
    public static T GetOrAdd<T>(this Node node)
        where T : Component, new() => node.Get<T>() ?? node.Add<T>();

    public static Node RemoveAllChildren(this Node node)
    {
        foreach (var child in node.Children.ToArray())
            child.Destroy();
        return node;
    }

    /// <summary>Takes over place, turn and scale from another tree, as far down as both have the same shape.</summary>
    public static void AlignLocalTo(this Node node, Node other)
    {
        node.Position = other.Position;
        node.Turn = other.Turn;
        node.Scale = other.Scale;
        if (node.Children.Count != other.Children.Count)
            return;
        for (int i = 0; i < node.Children.Count; i++)
            node.Children[i].AlignLocalTo(other.Children[i]);
    }

    /// <summary>One line for each node from the topmost of its scene down to this one, for logs.</summary>
    public static string GetPath(this Node node)
    {
        string above = node.ParentInScene()?.GetPath() ?? "";
        return $"{above}{new string('\t', above.Count(static c => c == '\n'))}{node.Name}\n";
    }

    /// <summary>The topmost node of its scene, or of what is kept.</summary>
    public static Node GetRoot(this Node node) => node.ParentInScene()?.GetRoot() ?? node;

    static Node? ParentInScene(this Node node) =>
        node.Parent == node.World.Root || node.Parent == node.World.Kept ? null : node.Parent;

    /// <summary>The node itself counts; below it the search goes into the depth first.</summary>
    public static Node? FindNode(this Node node, string name, bool recursive = true)
    {
        if (node.Name == name)
            return node;
        if (recursive)
            foreach (var child in node.Children)
                if (child.FindNode(name) is { } found)
                    return found;
        return null;
    }

    /// <summary>The node and all below it, of its children the last one first.</summary>
    public static IEnumerable<Node> SelectSubtree(this Node node)
    {
        for (var left = new Stack<Node>([node]); left.TryPop(out var next); )
        {
            yield return next;
            foreach (var child in next.Children)
                left.Push(child);
        }
    }

    public static IEnumerable<T> GetComponentsInImmediateChildren<T>(this Node node)
        where T : class => node.Children.Select(static child => child.Get<T>()).OfType<T>();

    public static T? GetComponentInImmediateChildren<T>(this Node node)
        where T : class => node.GetComponentsInImmediateChildren<T>().FirstOrDefault();

    /// <summary>A view has parts for the most that there may be. Each shows one item, and those that are left over hide.</summary>
    public static void ShowEach<TPart, TItem>(
        this List<TPart> parts,
        IReadOnlyList<TItem> items,
        Action<TPart, TItem> show
    )
        where TPart : Component
    {
        foreach (var (i, part) in parts.Index())
        {
            part.Node.Active = i < items.Count;
            if (part.Node.Active)
                show(part, items[i]);
        }
    }

    public static void SetAlpha(this Graphic graphic, float alpha) =>
        graphic.Colour = graphic.Colour.WithAlpha((byte)(Math.Clamp(alpha, 0, 1) * 255));
}
