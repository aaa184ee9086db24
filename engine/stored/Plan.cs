namespace Engine.Stored;

/// <summary>The nodes and components of one creation, by their numbers in the plan.</summary>
readonly record struct Building(Node[] Nodes, Component[] Parts)
{
    public object this[Target target] => target.Part < 0 ? Nodes[target.Node] : Parts[target.Part];
}

/// <summary>A node of the plan, or one of its components.</summary>
readonly record struct Target(int Node, int Part = -1);

/// <summary>A view made ready: flat lists of nodes, components and what fills them, which creating only has to run through.</summary>
public sealed record Plan
{
    internal sealed record NodePlan(int Parent, Node Model);

    internal sealed record PartPlan(int Node, Type Type);

    internal sealed record Filling(int Part, Member Member, Func<Building, object?> Value);

    internal readonly List<NodePlan> Nodes = [];
    internal readonly List<PartPlan> Parts = [];

    /// <summary>Values first, then references and calls.</summary>
    internal readonly List<Filling> Values = [],
        Links = [];

    public IReadOnlyList<string> Faults { get; init; } = [];
    internal IEnumerable<Type> Types => Parts.Select(p => p.Type).Distinct();

    /// <summary>All nodes and components, then values, then references, then the hooks.</summary>
    public Node Create(Node parent)
    {
        var built = new Building(new Node[Nodes.Count], new Component[Parts.Count]);
        for (int i = 0; i < Nodes.Count; i++)
            built.Nodes[i] = Nodes[i]
                .Model.Copy(
                    parent.World,
                    Nodes[i].Parent < 0 ? null : built.Nodes[Nodes[i].Parent]
                );
        for (int i = 0; i < Parts.Count; i++)
            built
                .Nodes[Parts[i].Node]
                .Attach(built.Parts[i] = (Component)Activator.CreateInstance(Parts[i].Type, true)!);
        foreach (var filling in Values)
            filling.Member.Set(built.Parts[filling.Part], filling.Value(built));
        foreach (var filling in Links)
            filling.Member.Set(built.Parts[filling.Part], filling.Value(built));
        var root = built.Nodes[0];
        if (parent.Box is not null)
            root.Box ??= Box.Filling();
        root.Enter(parent);
        return root;
    }
}
