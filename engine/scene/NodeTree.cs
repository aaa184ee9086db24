namespace Engine;

/// <summary>What stays as it was when a node changes its parent.</summary>
public enum Keep
{
    /// <summary>Position, turn and scale: the node jumps along with its new parent.</summary>
    Local,

    /// <summary>The place in the world.</summary>
    World,

    /// <summary>Nothing: the node goes to its new parent's origin.</summary>
    Nothing,
}

public sealed partial class Node
{
    /// <summary>Among its siblings. A number beyond the last means the last place; later ones are drawn on top.</summary>
    public int Index
    {
        get => Parent?.children.IndexOf(this) ?? 0;
        set
        {
            if (Parent is null)
                return;
            Parent.children.Remove(this);
            Parent.children.Insert(Math.Clamp(value, 0, Parent.children.Count), this);
        }
    }

    /// <summary>All components of a class or interface here and below, in the order of the tree.</summary>
    public List<T> Below<T>(bool hidden = false)
        where T : class
    {
        var found = new List<T>();
        Collect(found, hidden);
        return found;
    }

    void Collect<T>(List<T> found, bool hidden)
        where T : class
    {
        if (!active && !hidden)
            return;
        foreach (var part in components)
            if (part is T wanted)
                found.Add(wanted);
        foreach (var child in children)
            child.Collect(found, hidden);
    }

    public T? FirstBelow<T>(bool hidden = false)
        where T : class
    {
        if (!active && !hidden)
            return null;
        if (Get<T>() is { } own)
            return own;
        foreach (var child in children)
            if (child.FirstBelow<T>(hidden) is { } found)
                return found;
        return null;
    }

    public bool IsBelow(Node other)
    {
        for (var node = this; node is not null; node = node.Parent)
            if (ReferenceEquals(node, other))
                return true;
        return false;
    }

    /// <summary>Below zero when a walk through the tree comes here before it comes to the other node.</summary>
    internal int CompareInTree(Node other)
    {
        if (other.IsBelow(this))
            return ReferenceEquals(this, other) ? 0 : -1;
        if (IsBelow(other))
            return 1;
        var (mine, its) = (this, other);
        while (!other.IsBelow(mine.Parent!))
            mine = mine.Parent!;
        while (!ReferenceEquals(its.Parent, mine.Parent))
            its = its.Parent!;
        return mine.Index - its.Index;
    }

    /// <summary>The node becomes the last child of another one.</summary>
    public void MoveTo(Node parent, Keep keep = Keep.Local)
    {
        if (parent.IsBelow(this))
            throw new InvalidOperationException($"'{Name}' cannot move below itself");
        var place = keep == Keep.World ? Place : default;
        bool shown = Shown;
        Parent?.children.Remove(this);
        Parent = parent;
        parent.children.Add(this);
        if (keep == Keep.World)
            Place = place;
        else if (keep == Keep.Nothing)
        {
            Position = default;
            Turn = default;
            Scale = System.Numerics.Vector3.One;
        }
        if (shown == Shown)
            return;
        if (shown)
            Sleep();
        else
            Wake();
    }

    /// <summary>Survives the scene that it was made in.</summary>
    public void KeepAcrossScenes() => MoveTo(World.Kept, Keep.World);

    /// <summary>Takes one component away at once; its hooks still run.</summary>
    public void Remove(Component part)
    {
        if (!components.Contains(part))
            return;
        part.Enabled = false;
        World.Guard(part, static c => c.OnDestroyed());
        components.Remove(part);
        part.IsGone = true;
    }
}
