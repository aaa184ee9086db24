namespace Hemline;

/// <summary>The same for a component whose class is known only at run time. What cannot be added is logged, and the answer is null.</summary>
public static partial class KivoLoad
{
    public static Component? GetOrAddComponentInChildren(
        Type type,
        Node node,
        bool includeInactive = false
    ) =>
        node.Below<Component>(includeInactive).FirstOrDefault(type.IsInstanceOfType)
        ?? GetOrAddComponent(type, node);

    /// <summary>Null when the new object has no such component; the object is there all the same.</summary>
    public static Component? Instantiate(
        Type type,
        Original original,
        Node? parent = null,
        TransStayOption option = TransStayOption.Non
    ) => Instantiate(original, parent, option)?.Components.FirstOrDefault(type.IsInstanceOfType);

    public static Component? InstantiateOrCreate(
        Type type,
        Original original,
        Node? parent = null,
        TransStayOption option = TransStayOption.Non
    ) => GetOrAddComponent(type, InstantiateOrCreate(original, parent, option));

    public static Component? InstantiateOrCreateInChildren(
        Type type,
        Original original,
        Node? parent = null,
        TransStayOption option = TransStayOption.Non,
        bool includeInactive = false
    ) =>
        GetOrAddComponentInChildren(
            type,
            InstantiateOrCreate(original, parent, option),
            includeInactive
        );
}
