using System.Numerics;
using System.Reflection;

namespace Engine.Stored;

/// <summary>A view made ready: flat lists of nodes, components, values and links, which creating only has to run through.</summary>
public sealed class Plan
{
    sealed record NodePlan(int Parent, Node Model);

    sealed record PartPlan(int Node, Type Type, List<(Member Member, Func<object?> Value)> Values);

    sealed record Link(int Into, Member Member, List<(int Node, int Part)> From); // references, lists of them included

    sealed record Call(
        int Into,
        Member Member,
        int Target,
        MethodInfo Method,
        object?[]? Arguments
    );

    static readonly World nowhere = new(); // models of nodes belong to no running world
    readonly Views views;
    readonly List<NodePlan> nodes = [];
    readonly List<PartPlan> parts = [];
    readonly List<Link> links = [];
    readonly List<Call> calls = [];
    readonly List<(
        Element Element,
        int Node,
        List<int> Parts,
        Dictionary<string, Word> Words
    )> rows = [];

    internal Plan(Views views, Element root)
    {
        this.views = views;
        Place(root, -1, false);
        foreach (var row in rows)
            Fill(row.Element, row.Node, row.Parts, row.Words);
        rows.Clear();
    }

    public int NodeCount => nodes.Count;

    /// <summary>All nodes and components, then values, then references, then the hooks.</summary>
    public Node Create(Node parent)
    {
        var made = new Node[nodes.Count];
        for (int i = 0; i < made.Length; i++)
            made[i] = nodes[i]
                .Model.Copy(parent.World, nodes[i].Parent < 0 ? null : made[nodes[i].Parent]);
        var built = new Component[parts.Count];
        for (int i = 0; i < built.Length; i++)
        {
            var part = parts[i];
            made[part.Node].Attach(built[i] = (Component)Activator.CreateInstance(part.Type)!);
            foreach (var (member, value) in part.Values)
                member.Set(built[i], value());
        }
        foreach (var link in links)
        {
            object Get((int Node, int Part) from) =>
                from.Part < 0 ? made[from.Node] : built[from.Part];
            link.Member.Set(
                built[link.Into],
                Values.ItemOf(link.Member.Type) is null
                    ? Get(link.From[0])
                    : Values.List(link.Member.Type, link.From.ConvertAll(Get))
            );
        }
        foreach (var c in calls)
        {
            var target = built[c.Target];
            c.Member.Set(
                built[c.Into],
                c.Arguments is null
                    ? Delegate.CreateDelegate(c.Member.Type, target, c.Method)
                    : (Action)(() => c.Method.Invoke(target, c.Arguments))
            );
        }
        made[0].Enter(parent);
        return made[0];
    }

    void Place(Element e, int parent, bool canvas)
    {
        var words = views.Merge(e);
        var mine = new List<int>();
        var types = new List<Type>();
        foreach (
            var name in $"{e.Name} {words.GetValueOrDefault("is").Value}".Split(
                ' ',
                StringSplitOptions.RemoveEmptyEntries
            )
        )
        {
            if (name == "Node")
                continue;
            if (!views.Classes.TryGetValue(name, out var type))
            {
                views.Report(
                    e.Place,
                    $"no class '{name}'{Member.Nearest(name, views.Classes.Keys)}"
                );
                continue;
            }
            int general = types.FindIndex(t => t.IsAssignableFrom(type)); // a special form takes the place of the general one
            if (general >= 0)
                types[general] = type;
            else
                types.Add(type);
        }
        canvas |=
            types.Exists(t =>
                t == typeof(Canvas)
                || t.IsSubclassOf(typeof(Graphic))
                || t.IsSubclassOf(typeof(Arranger))
            )
            || words.ContainsKey("at")
            || words.ContainsKey("width");
        int node = nodes.Count;
        nodes.Add(new(parent, Model(e, words, canvas)));
        foreach (var type in types)
        {
            mine.Add(parts.Count);
            parts.Add(new(node, type, []));
        }
        rows.Add((e, node, mine, words));
        foreach (var child in e.Children)
            if (child.Name == "Add") // one more component with words of its own
            {
                if (!views.Classes.TryGetValue(child["is"] ?? "", out var type))
                {
                    views.Report(
                        child.Place,
                        $"no class '{child["is"]}'{Member.Nearest(child["is"] ?? "", views.Classes.Keys)}"
                    );
                    continue;
                }
                mine.Add(parts.Count);
                parts.Add(new(node, type, []));
                rows.Add((child, node, [parts.Count - 1], views.Merge(child)));
            }
            else if (child.Name == "Field")
                FillRecords(child, mine);
            else
                Place(child, node, canvas);
    }

    Node Model(Element e, Dictionary<string, Word> words, bool canvas)
    {
        var node = new Node(nowhere, null)
        {
            Name = e["name"] ?? e["bind"] ?? e.Name,
            Box = canvas ? new() : null,
        };
        foreach (var (key, text, place) in words.Values)
            try
            {
                T Read<T>() => (T)views.Values.Read(typeof(T), text)!;
                bool known = true;
                switch (key)
                {
                    case "tag":
                        node.Tag = text;
                        break;
                    case "layer":
                        node.Layer = Read<int>();
                        break;
                    case "active":
                        node.Active = Read<bool>();
                        break;
                    case "position":
                        node.Position = Read<Vector3>();
                        break;
                    case "turn":
                        node.Turn = canvas ? new(0, 0, Read<float>()) : Read<Vector3>();
                        break;
                    case "scale":
                        node.Scale = Read<Vector3>();
                        break;
                    case "x" when canvas:
                        node.Box!.Offset.X = Read<float>();
                        break;
                    case "y" when canvas:
                        node.Box!.Offset.Y = Read<float>();
                        break;
                    case "width" when canvas:
                        node.Box!.Width = Read<float>();
                        break;
                    case "height" when canvas:
                        node.Box!.Height = Read<float>();
                        break;
                    case "at" when canvas:
                        node.Box!.Cling(text);
                        break;
                    default:
                        known = false;
                        break;
                }
                if (known)
                    words.Remove(key);
            }
            catch (FormatException fault)
            {
                views.Report(place, $"{key}: {fault.Message}");
                words.Remove(key);
            }
        return node;
    }

    void Fill(Element e, int node, List<int> mine, Dictionary<string, Word> words)
    {
        foreach (var (key, text, place) in words.Values)
        {
            if (key is "is" or "name" or "into")
                continue;
            if (key == "bind")
            {
                foreach (var field in text.Split(' '))
                    Bind(place, node, field);
                continue;
            }
            int part = mine.FindIndex(p => Member.Of(parts[p].Type, key) is not null);
            if (part < 0)
            {
                views.Report(
                    place,
                    $"{e.Name} has no field '{key}'{Member.Nearest(key, mine.SelectMany(p => Member.Names(parts[p].Type)))}"
                );
                continue;
            }
            if (mine.FindIndex(part + 1, p => Member.Of(parts[p].Type, key) is not null) >= 0)
                views.Report(
                    place,
                    $"two components have a field '{key}': give one of them an Add element"
                );
            part = mine[part];
            var member = Member.Of(parts[part].Type, key)!;
            try
            {
                if (member.Type.IsSubclassOf(typeof(Delegate)))
                    Listen(place, node, part, member, text);
                else if (text.StartsWith('#') && Referable(member.Type))
                    links.Add(
                        new(
                            part,
                            member,
                            text.Split(' ').Select(t => Named(e, t[1..], member.Type)).ToList()
                        )
                    );
                else if (
                    views.Values.Read(member.Type, text) is var value
                    && Values.ItemOf(member.Type) is null
                )
                    parts[part].Values.Add((member, () => value));
                else
                    parts[part].Values.Add((member, () => views.Values.Read(member.Type, text))); // a list of its own for each copy
            }
            catch (FormatException fault)
            {
                views.Report(place, $"{key}: {fault.Message}");
            }
        }
    }

    static bool Referable(Type type) =>
        (Values.ItemOf(type) ?? type) is var t
        && (t == typeof(Node) || t.IsSubclassOf(typeof(Component)) || t.IsInterface);

    /// <summary>Puts this element into the field of the nearest component above; several into one list, in their order.</summary>
    void Bind(string place, int node, string field)
    {
        for (int above = nodes[node].Parent; above >= 0; above = nodes[above].Parent)
        for (int p = 0; p < parts.Count; p++)
            if (parts[p].Node == above && Member.Of(parts[p].Type, field) is { } member)
            {
                var from = Taken(place, node, member.Type);
                if (from.Node < 0)
                    return;
                var before = links.Find(l => l.Into == p && l.Member == member);
                if (before is null)
                    links.Add(new(p, member, [from]));
                else if (Values.ItemOf(member.Type) is null)
                    views.Report(place, $"'{field}' is bound twice");
                else
                    before.From.Add(from);
                return;
            }
        views.Report(
            place,
            $"nothing above has a field '{field}'{Member.Nearest(field, parts.SelectMany(p => Member.Names(p.Type)))}"
        );
    }

    (int Node, int Part) Taken(string place, int node, Type type)
    {
        type = Values.ItemOf(type) ?? type;
        if (type == typeof(Node))
            return (node, -1);
        int part = parts.FindIndex(p => p.Node == node && type.IsAssignableFrom(p.Type));
        if (part >= 0)
            return (node, part);
        views.Report(place, $"this element has no {type.Name}");
        return (-1, -1);
    }

    (int Node, int Part) Named(Element e, string name, Type type)
    {
        int row = rows.FindIndex(r => r.Element.Scope == e.Scope && r.Element["name"] == name);
        var from = row < 0 ? (-1, -1) : Taken(e.Place, rows[row].Node, type);
        return from.Item1 >= 0
            ? from
            : throw new FormatException(
                $"nothing fitting is named '{name}'{Member.Nearest(name, rows.Select(r => r.Element["name"] ?? ""))}"
            );
    }

    /// <summary>"OnOk" or "OnPick(2)": a method of this element's own components or of the nearest ones above.</summary>
    void Listen(string place, int node, int part, Member member, string text)
    {
        string name = text.Split('(')[0];
        for (int at = node; at >= 0; at = nodes[at].Parent)
        for (int p = 0; p < parts.Count; p++)
            if (parts[p].Node == at && Member.Method(parts[p].Type, name) is { } method)
            {
                var arguments = text.Contains('(')
                    ? text[(name.Length + 1)..^1]
                        .Split(',')
                        .Zip(
                            method.GetParameters(),
                            (t, q) => views.Values.Read(q.ParameterType, t.Trim())
                        )
                        .ToArray()
                    : null;
                calls.Add(new(part, member, p, method, arguments));
                return;
            }
        views.Report(
            place,
            $"nothing here or above has a method '{name}'{Member.Nearest(name, parts.SelectMany(p => Member.Names(p.Type)))}"
        );
    }

    /// <summary>A list of small records: one child element for each, its attributes are the record's fields.</summary>
    void FillRecords(Element e, List<int> mine)
    {
        string name = e["name"] ?? "";
        int part = mine.FindIndex(p => Member.Of(parts[p].Type, name) is not null);
        part = part < 0 ? -1 : mine[part];
        if (
            part < 0
            || Member.Of(parts[part].Type, name) is not { } member
            || Values.ItemOf(member.Type) is not { } item
        )
        {
            views.Report(e.Place, $"no list '{name}' here");
            return;
        }
        var records = new List<List<(Member, object?)>>();
        foreach (var child in e.Children)
        {
            var fields = new List<(Member, object?)>();
            foreach (var (key, text, place) in child.Attributes)
                try
                {
                    if (Member.Of(item, key) is { } field)
                        fields.Add((field, views.Values.Read(field.Type, text)));
                    else
                        views.Report(
                            place,
                            $"{item.Name} has no field '{key}'{Member.Nearest(key, Member.Names(item))}"
                        );
                }
                catch (FormatException fault)
                {
                    views.Report(place, $"{key}: {fault.Message}");
                }
            records.Add(fields);
        }
        parts[part]
            .Values.Add(
                (
                    member,
                    () =>
                        Values.List(
                            member.Type,
                            records.ConvertAll(fields =>
                            {
                                var record = Activator.CreateInstance(item)!;
                                foreach (var (field, value) in fields)
                                    field.Set(record, value);
                                return record;
                            })
                        )
                )
            );
    }
}
