namespace Hemline;

/// <summary>Creates objects from views or from living ones, and gets or adds components. What is missing is null, never a fault.</summary>
public static partial class KivoLoad
{
    /// <summary>What a new child keeps of its place.</summary>
    public enum TransStayOption
    {
        /// <summary>Nothing: it goes to its parent's origin. A canvas view goes where it clings to.</summary>
        Non,
        Local,
        World,
    }

    /// <summary>Without a parent an object belongs to the scene, and goes with it.</summary>
    internal static Node SceneRoot => Host.Current.Scenes.Current?.Root ?? Host.Current.World.Root;

    public static T GetOrAddComponent<T>(Node node)
        where T : Component, new() => node.Get<T>() ?? node.Add<T>();

    public static Component? GetOrAddComponent(Type type, Node node)
    {
        foreach (var part in node.Components)
            if (type.IsInstanceOfType(part))
                return part;
        if (type.IsSubclassOf(typeof(Component)) && !type.IsAbstract)
            return node.Add((Component)Activator.CreateInstance(type)!);
        Log.Error($"KivoLoad->GetOrAddComponent: component [{type.Name}] can NOT be added.");
        return null;
    }

    public static T GetOrAddComponentInChildren<T>(Node node, bool includeInactive = false)
        where T : Component, new() => node.FirstBelow<T>(includeInactive) ?? node.Add<T>();

    public static void RemoveComponent<T>(Node node)
        where T : Component
    {
        if (node.Get<T>() is { } part)
            node.Remove(part);
    }

    public static void SetParent(
        Node? node,
        Node? parent,
        TransStayOption option = TransStayOption.Non
    ) =>
        node.Live()
            ?.MoveTo(
                parent ?? SceneRoot,
                option switch
                {
                    TransStayOption.World => Keep.World,
                    TransStayOption.Local => Keep.Local,
                    _ => node!.Box is null ? Keep.Nothing : Keep.Local,
                }
            );

    /// <summary>A new object, or null.</summary>
    public static Node? Instantiate(
        Original original,
        Node? parent = null,
        TransStayOption option = TransStayOption.Non
    )
    {
        parent ??= SceneRoot;
        if (original.Make(option == TransStayOption.World ? null : parent) is not { } made)
            return null;
        if (option != TransStayOption.Local && made.Parent != parent || made.Box is null)
            SetParent(made, parent, option);
        return made;
    }

    /// <summary>The new object's component; the object is there even when it has none.</summary>
    public static T? Instantiate<T>(
        Original original,
        Node? parent = null,
        TransStayOption option = TransStayOption.Non
    )
        where T : class => Instantiate(original, parent, option)?.Get<T>();

    /// <summary>An empty object when there is nothing to make it from.</summary>
    public static Node InstantiateOrCreate(
        Original original,
        Node? parent = null,
        TransStayOption option = TransStayOption.Non
    ) => Instantiate(original, parent, option) ?? Create(parent ?? SceneRoot);

    public static T InstantiateOrCreate<T>(
        Original original,
        Node? parent = null,
        TransStayOption option = TransStayOption.Non
    )
        where T : Component, new() =>
        GetOrAddComponent<T>(InstantiateOrCreate(original, parent, option));

    public static T InstantiateOrCreateInChildren<T>(
        Original original,
        Node? parent = null,
        TransStayOption option = TransStayOption.Non,
        bool includeInactive = false
    )
        where T : Component, new() =>
        GetOrAddComponentInChildren<T>(
            InstantiateOrCreate(original, parent, option),
            includeInactive
        );

    /// <summary>Answers an asset for the caller's own use: a material is copied, and what nobody changes is shared.</summary>
    public static T? InstantiateOrCreateAssets<T>(string path)
        where T : class
    {
        var asset = ResourceManager.Load<T>(path);
        if (asset is null)
            Log.Error($"path is error or can not find \"{typeof(T).FullName}\" target");
        return asset is Material material ? material.Copy() as T : asset;
    }

    /// <summary>An empty object. On a canvas it fills its parent.</summary>
    static Node Create(Node parent) =>
        new(parent.World, parent) { Name = "new", Box = parent.Box is null ? null : Box.Filling() };
}
