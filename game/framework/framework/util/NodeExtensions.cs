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
        (node.Position, node.Turn, node.Scale) = (other.Position, other.Turn, other.Scale);
        if (node.Children.Count != other.Children.Count)
            return;
        for (int i = 0; i < node.Children.Count; i++)
            node.Children[i].AlignLocalTo(other.Children[i]);
    }

    /// <summary>One line for each node from the top down to this one, for logs.</summary>
    public static string GetPath(this Node node)
    {
        var above = node.Parent?.GetPath() ?? "";
        return $"{above}{new string('\t', above.Count(static c => c == '\n'))}{node.Name}\n";
    }
}
