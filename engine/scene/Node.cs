using System.Numerics;

namespace Engine;

/// <summary>A place in the one tree. Canvas nodes have a <see cref="Box"/>, others only position, rotation and scale.</summary>
public sealed partial class Node : Thing
{
    readonly List<Node> children = [];
    readonly List<Component> components = [];
    bool active = true,
        rests,
        doomed;

    public World World { get; }
    public string Name = "";
    public string Tag = "";
    public int Layer;
    public Vector3 Position;
    public Vector3 Turn; // degrees
    public Vector3 Scale = Vector3.One;
    public Box? Box;

    public Node(World world, Node? parent)
    {
        World = world;
        Parent = parent;
        parent?.children.Add(this);
    }

    public Node? Parent { get; private set; }
    public Items<Node> Children => new(children);
    public Items<Component> Components => new(components);

    /// <summary>The node is on, and all above it too.</summary>
    public bool Shown => active && (Parent?.Shown ?? true);

    public bool Active
    {
        get => active;
        set => Switch(value, rest: false);
    }

    /// <summary>The node does not show, but only because of nodes that rest.</summary>
    public bool IsResting =>
        active
            ? Parent is { IsResting: true }
            : rests && (Parent is null || Parent.Shown || Parent.IsResting);

    /// <summary>Switches the node off for a while. The routines on it and below wait until it is active again, and new ones may join them.</summary>
    public void Rest() => Switch(false, rest: true);

    void Switch(bool on, bool rest)
    {
        rests = rest;
        if (active == on)
            return;
        active = on;
        if (!(Parent?.Shown ?? true))
            return;
        if (on)
            Wake();
        else
            Sleep();
    }

    /// <summary>Gone, or destroyed in this frame: itself, or something above it.</summary>
    public bool IsLeaving => doomed || IsGone || Parent is { IsLeaving: true };

    /// <summary>Counts how often this node was hidden. A routine remembers the count it began with.</summary>
    internal int Hidden;

    public T Add<T>()
        where T : Component, new() => (T)Add(new T());

    public Component Add(Component part)
    {
        Attach(part);
        if (Shown)
        {
            part.Create();
            part.Settle();
        }
        return part;
    }

    internal void Attach(Component part)
    {
        part.Node = this;
        components.Add(part);
    }

    /// <summary>The first component of a class or interface.</summary>
    public T? Get<T>()
        where T : class
    {
        foreach (var c in components)
            if (c is T found)
                return found;
        return null;
    }

    public T? Above<T>()
        where T : class
    {
        for (var n = this; n is not null; n = n.Parent)
            if (n.Get<T>() is { } found)
                return found;
        return null;
    }

    public Node? Find(string name)
    {
        foreach (var c in children)
            if (c.Name == name)
                return c;
            else if (c.Find(name) is { } found)
                return found;
        return null;
    }

    /// <summary>Leaves its parent at once; hooks, routines and references live until the frame ends.</summary>
    public void Destroy()
    {
        if (doomed)
            return;
        doomed = true;
        Parent?.children.Remove(this);
        World.Doomed.Add(this);
    }

    /// <summary>The node alone, without components and children.</summary>
    internal Node Copy(World world, Node? parent) =>
        new(world, parent)
        {
            Name = Name,
            Tag = Tag,
            Layer = Layer,
            Position = Position,
            Turn = Turn,
            Scale = Scale,
            active = active,
            Box = Box?.Copy(),
        };

    /// <summary>A finished template joins the tree, and its hooks run.</summary>
    internal void Enter(Node parent)
    {
        Parent = parent;
        parent.children.Add(this);
        if (Box is not null)
            Layout.Enter(this); // hooks may ask for sizes and places
        if (Shown)
            Wake();
    }

    internal void Wake()
    {
        CreateBelow();
        SettleBelow();
    }

    void CreateBelow()
    {
        if (!active)
            return;
        for (int i = 0; i < components.Count; i++)
            components[i].Create();
        for (int i = 0; i < children.Count; i++)
            children[i].CreateBelow();
    }

    void SettleBelow()
    {
        if (!active)
            return;
        for (int i = 0; i < components.Count; i++)
            components[i].Settle();
        for (int i = 0; i < children.Count; i++)
            children[i].SettleBelow();
    }

    void Sleep()
    {
        if (!IsResting)
            Hidden++;
        for (int i = 0; i < components.Count; i++)
            components[i].Settle();
        for (int i = 0; i < children.Count; i++)
            if (children[i].active)
                children[i].Sleep();
    }

    internal void Bury()
    {
        active = rests = false;
        Sleep();
        Vanish();
    }

    void Vanish()
    {
        foreach (var c in components.ToArray())
        {
            World.Guard(c, static c => c.OnDestroyed());
            c.IsGone = true;
        }
        foreach (var n in children.ToArray())
            n.Vanish();
        IsGone = true;
    }

    /// <summary>Whoever still holds one node of a scene that has gone does not keep the rest of it in memory.</summary>
    internal void Scatter()
    {
        foreach (var n in children)
            n.Scatter();
        children.Clear();
        components.Clear();
    }
}
