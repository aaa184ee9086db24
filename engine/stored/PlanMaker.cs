namespace Engine.Stored;

/// <summary>Turns the elements of a view into a plan: first all nodes and components, so that references can point anywhere, then what fills them.</summary>
sealed class PlanMaker
{
    /// <summary>One element and what became of it. Where a class is unknown, its words are not to blame.</summary>
    internal sealed record Row(
        Element Element,
        int Node,
        List<int> Parts,
        Dictionary<string, Word> Words,
        bool IsWhole
    );

    /// <summary>Larger than half of any button, which makes it round.</summary>
    const string DiscRadius = "200";

    readonly Views views;
    readonly List<Row> rows = [];

    public Plan Plan { get; } = new();

    public PlanMaker(Views views, Element root)
    {
        this.views = views;
        Place(root, -1, IsFlat(root), false);
        var filler = new Filler(views, Plan, rows);
        foreach (var row in rows)
            filler.Fill(row);
        filler.ReportEmpty();
    }

    /// <summary>Whether an element lies on a canvas: it says so itself, or something in it does. A canvas further down begins anew.</summary>
    bool IsFlat(Element element) =>
        element.Attributes.Exists(a => a.Key is "at" or "width" or "height")
        || element.Name != "Node" && TypesOf(element, true, out _).Exists(IsFlat)
        || element.Children.Exists(c => c.Name is not ("Canvas" or "Add" or "Field") && IsFlat(c));

    static bool IsFlat(Type type) =>
        type == typeof(Canvas)
        || type.IsSubclassOf(typeof(Graphic)) && type != typeof(Particles) // they fly in rooms too
        || type.IsSubclassOf(typeof(Arranger));

    List<Type> TypesOf(Element element, bool quietly, out bool whole)
    {
        var types = new List<Type>();
        whole = true;
        foreach (
            string name in $"{element.Name} {element["is"]}".Split(
                ' ',
                StringSplitOptions.RemoveEmptyEntries
            )
        )
        {
            if (name is "Node" or "Add")
                continue;
            if (!views.Classes.Find(name, out var type))
            {
                whole = false;
                if (!quietly)
                    views.Report(
                        element.Place,
                        $"no class '{name}'{Spelling.Nearest(name, views.Classes.Names)}"
                    );
                continue;
            }
            int general = types.FindIndex(t => t.IsAssignableFrom(type)); // a special form takes the place of the general one
            if (general >= 0)
                types[general] = type;
            else
                types.Add(type);
        }
        return types;
    }

    void Place(Element element, int parent, bool flat, bool arranged)
    {
        var types = TypesOf(element, false, out bool whole);
        var words = views.Styles.Merge(element, types);
        flat |= types.Exists(IsFlat);
        if (types.Exists(static t => t.IsAssignableTo(typeof(Button))) && IsNameless(words))
            views.Report(element.Place, "a round button without words needs a name: called=\"…\"");
        int node = Plan.Nodes.Count;
        Plan.Nodes.Add(
            new(
                parent,
                new NodeWriter(views, element, words).Write(
                    flat,
                    fills: flat
                        && !arranged
                        && types.TrueForAll(t => t == typeof(Canvas) || !IsFlat(t))
                )
            )
        );
        rows.Add(new(element, node, types.ConvertAll(type => AddPart(node, type)), words, whole));
        bool arranges = types.Exists(t => t.IsSubclassOf(typeof(Arranger)));
        foreach (var child in element.Children)
            if (child.Name == "Add") // one more component with words of its own
            {
                var more = TypesOf(child, false, out bool known);
                rows.Add(
                    new(
                        child,
                        node,
                        more.ConvertAll(type => AddPart(node, type)),
                        views.Styles.Merge(child, more),
                        known
                    )
                );
            }
            else if (child.Name != "Field")
                Place(child, node, flat, arranges);
    }

    /// <summary>A picture on a disc says little by itself.</summary>
    static bool IsNameless(Dictionary<string, Word> words) =>
        words.TryGetValue("radius", out var radius)
        && radius.Value == DiscRadius
        && words.ContainsKey("icon")
        && !words.Keys.Any(static word => word is "text" or "value" or "price" or "called");

    int AddPart(int node, Type type)
    {
        Plan.Parts.Add(new(node, type));
        return Plan.Parts.Count - 1;
    }
}
