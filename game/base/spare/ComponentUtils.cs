namespace Hemline.Spare;

public static class ComponentUtils
{
    /// <summary>A component on a new node of its own, which bears the class's name unless it is given another.</summary>
    public static T CreateComponentObject<T>(bool dontDestroy = false, string name = "")
        where T : Component, new()
    {
        var world = Host.Current.World;
        var node = new Node(world, dontDestroy ? world.Kept : world.Root)
        {
            Name = name == "" ? typeof(T).Name : name,
        };
        return node.Add<T>();
    }
}
