namespace Hemline.Spare;

// Nodes, and what lies on them, by the names under which games may also ask for them, odd spellings included.

public static class SceneObjectExtensions
{
    public static void MoveToLayer(this Node node, int layer) => node.SetLayer(layer);

    public static Node DontDestroyOnLoad(this Node node)
    {
        node.KeepAcrossScenes();
        return node;
    }

    public static T AddMissingComponent<T>(this Node node)
        where T : Component, new() => node.GetOrAdd<T>();

    public static T? GetComponentOrInterface<T>(this Node node)
        where T : class => node.Get<T>();
}

public static class TransformExtensions
{
    public static IEnumerable<Node> GetChildren(this Node node) => node.Children;

    public static IEnumerable<Node> DFS(this Node node) => node.SelectSubtree();

    /// <summary>In the order of <see cref="DFS"/>, hidden ones too.</summary>
    public static IEnumerable<T> GetComponentnsInSubtree<T>(this Node node)
        where T : class => node.DFS().SelectMany(static n => n.Components.OfType<T>());
}

public static class ComponentExtensions
{
    public static IEnumerable<T> GetComponentsInSubtree<T>(this Component component)
        where T : class => component.Node.GetComponentnsInSubtree<T>();

    public static T DontDestroyOnLoad<T>(this T component)
        where T : Component
    {
        component.Node.KeepAcrossScenes();
        return component;
    }
}
