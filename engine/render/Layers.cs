namespace Engine;

/// <summary>Which nodes a camera or a ray sees. A node is on one of 32 layers, by number; some have a name.</summary>
[Flags]
public enum Layers : uint
{
    None = 0,
    Room = 1,
    Canvas = 1 << 5,
    Figures = 1 << 8,
    Props = 1 << 12,
    Photo = 1 << 17,
    All = uint.MaxValue,
}

public static class LayerNumbers
{
    public static Layers ToLayers(this int number) => (Layers)(1u << (number & 31));

    public static bool Sees(this Layers layers, Node node) => (layers & node.Layer.ToLayers()) != 0;

    /// <summary>The node and all below it.</summary>
    public static void SetLayer(this Node node, int layer)
    {
        node.Layer = layer;
        foreach (var child in node.Children)
            child.SetLayer(layer);
    }
}
