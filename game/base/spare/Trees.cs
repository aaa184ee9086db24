namespace Hemline.Spare;

public static class TreeOperations
{
    /// <summary>Makes a copy beside the original.</summary>
    public static Node? Clone(Node? node, bool keepName = true)
    {
        var copy = node?.Clone();
        if (!keepName)
            copy?.Name += "(Clone)";
        return copy;
    }
}

public static class TreeUtils
{
    /// <summary>Each node when the walk comes to it, and again after each of its children.</summary>
    public static List<Node> GetEulerianPath(Node root) =>
        [root, .. root.Children.SelectMany(child => GetEulerianPath(child).Append(root))];

    /// <summary>Continues a path with that of another tree.</summary>
    public static void EulerTour(List<Node> path, Node root) =>
        path.AddRange(GetEulerianPath(root));
}

public static class TreeVisitor
{
    /// <summary>Calls the visitor on the node and then on all below it. The walk goes on whatever it answers.</summary>
    public static void Visit(Node node, Predicate<Node> visitor)
    {
        visitor(node);
        foreach (var child in node.Children)
            Visit(child, visitor);
    }
}

public static class SkeletonUtils
{
    /// <summary>One line for each node, indented by its depth.</summary>
    public static string PrintSkeleton(Node root, string prefix = "") =>
        $"{prefix} {root.Name}\n{string.Concat(root.Children.Select(child => PrintSkeleton(child, prefix + '\t')))}";
}

/// <summary>A tree by its names, as it is at one moment. Of siblings with one name the last counts.</summary>
public sealed class TreeSnapshot(Node root)
{
    readonly DefaultingDictionary<string, TreeSnapshot?> children =
        root.Children.ToDefaultingDictionary(static c => c.Name, static c => new TreeSnapshot(c));

    public Node Root => root;
    public string Name { get; } = root.Name;
    public IEnumerable<TreeSnapshot> Children => children.Values!;
    public TreeSnapshot? this[string name] => children[name];

    public bool Contains(Node node) => node == root || Children.Any(child => child.Contains(node));

    public bool Contains(string name) =>
        name == Name || Children.Any(child => child.Contains(name));

    string Print(string indent) =>
        $"{indent} {Name}\n{string.Concat(Children.Select(child => child.Print(indent + '\t')))}";

    public override string ToString() => Print("");
}

/// <summary>Finds the lowest node below a root that has all given ones below it.</summary>
public sealed class LCAFinder(Node root)
{
    public IEnumerable<Node> EulerianPath => TreeUtils.GetEulerianPath(root);

    /// <summary>Null for none, and when one is not of this tree.</summary>
    public Node? FindLCA(params Node[] nodes)
    {
        var above = nodes.All(node => node.IsBelow(root)) ? nodes.FirstOrDefault() : null;
        while (above is not null && !nodes.All(node => node.IsBelow(above)))
            above = above.Parent;
        return above;
    }
}
