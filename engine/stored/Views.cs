using System.Collections.Concurrent;

namespace Engine.Stored;

/// <summary>Reads views, joins them with what they use and with the style sheet, and keeps the plans.</summary>
public sealed class Views(string folder, Action<string> report)
{
    readonly ConcurrentDictionary<string, Element?> files = new();
    readonly ConcurrentDictionary<string, Plan?> plans = new();
    readonly Dictionary<string, Element> styles = [];
    readonly HashSet<string> said = [];
    readonly Stack<string> open = new();
    internal readonly Values Values = new();
    internal readonly Dictionary<string, Type> Classes = [];

    /// <summary>Each fault once, however often its file is used.</summary>
    internal void Report(string place, string fault)
    {
        if (said.Add(place + fault))
            report($"{place}: {fault}");
    }

    public void Know(System.Reflection.Assembly assembly)
    {
        foreach (var t in assembly.GetTypes())
            if (t.IsSubclassOf(typeof(Component)) && !t.IsAbstract && t.FullName!.IndexOf('+') < 0)
                Classes[t.Name] = t;
    }

    public void ReadStyles(string path)
    {
        foreach (
            var s in Element
                .Read(path, System.IO.File.OpenText(Path.Combine(folder, path)))
                .Children
        )
            if (s.Name == "Colour")
                Values.Colours[s["name"]!] = SkiaSharp.SKColor.Parse(s["value"]);
            else
                styles[$"{s.Name}/{s["name"]}"] = s;
    }

    public Node? Create(string view, Node parent) => Plan(view)?.Create(parent);

    public Plan? Plan(string view) =>
        plans.GetOrAdd(
            view,
            v => File(v) is { } e ? new Plan(this, Expand(e.Copy(new object()))) : null
        );

    public void Forget()
    {
        files.Clear();
        plans.Clear();
    }

    Element? File(string view) =>
        files.GetOrAdd(
            view,
            v =>
            {
                string path = Path.Combine(
                    folder,
                    v.StartsWith("scenes/") ? "" : "views",
                    v + ".xml"
                );
                if (!System.IO.File.Exists(path))
                    return null;
                try
                {
                    using var text = System.IO.File.OpenText(path);
                    return Element.Read(
                        v.StartsWith("scenes/") ? $"{v}.xml" : $"views/{v}.xml",
                        text
                    );
                }
                catch (System.Xml.XmlException e)
                {
                    report($"views/{v}.xml:{e.LineNumber}: {e.Message}");
                    return null;
                }
            }
        );

    /// <summary>Replaces each Use by what it names: its attributes override the root's, <c>name.attribute</c> those of a named element, its children go into the element named by <c>into</c>, or else "content".</summary>
    Element Expand(Element e)
    {
        for (int i = 0; i < e.Children.Count; i++)
        {
            var child = e.Children[i];
            int count = child.Name == "Use" && child["count"] is { } n ? int.Parse(n) : 1;
            child.Attributes.RemoveAll(a => a.Key == "count");
            e.Children.RemoveAt(i);
            for (int c = 0; c < count; c++)
                e.Children.Insert(i + c, Expand(c < count - 1 ? child.Copy(child.Scope) : child));
            i += count - 1;
        }
        if (e.Name != "Use")
            return e;
        if (e["view"] is not { } view || File(view) is not { } used)
        {
            Report(e.Place, $"no view '{e["view"]}'");
            return new("Node", e.Place, e.Scope);
        }
        if (open.Contains(view))
        {
            Report(e.Place, $"'{view}' uses itself");
            return new("Node", e.Place, e.Scope);
        }
        open.Push(view);
        var root = Expand(used.Copy(new object()));
        open.Pop();
        foreach (var word in e.Attributes)
        {
            string key = word.Key;
            if (key == "view")
                continue;
            int dot = key.IndexOf('.');
            var target = dot < 0 ? root : root.Find(key[..dot]);
            if (target is null)
                Report(word.Place, $"'{view}' has nothing named '{key[..dot]}'");
            else if (key == "is")
                target.Put(word with { Value = $"{target["is"]} {word.Value}" });
            else
                target.Put(word with { Key = key[(dot + 1)..] });
        }
        foreach (var child in e.Children)
            if (root.Find(child["into"] ?? "content") is { } place)
                place.Children.Add(child);
            else if (child.Name is "Add" or "Field")
                root.Children.Add(child);
            else
                Report(
                    child.Place,
                    $"'{view}' has nothing named '{child["into"] ?? "content"}' to put this into"
                );
        root.Scope = e.Scope; // the outer file may name it
        return root;
    }

    /// <summary>What an element ends up with: style of its class, named styles, its own words. The last one wins, so that each field is set once.</summary>
    internal Dictionary<string, Word> Merge(Element e)
    {
        var all = new Dictionary<string, Word>();
        void Take(Element from)
        {
            foreach (var word in from.Attributes)
                if (word.Key is not "style" && (word.Key != "name" || from == e))
                    all[word.Key] = word;
        }
        if (styles.TryGetValue(e.Name + "/", out var basic))
            Take(basic);
        foreach (var name in (e["style"] ?? "").Split(' ', StringSplitOptions.RemoveEmptyEntries))
            if (styles.TryGetValue($"{e.Name}/{name}", out var style))
                Take(style);
            else
                Report(
                    e.Place,
                    $"{e.Name} has no style '{name}'{Member.Nearest(name, styles.Keys.Where(k => k.StartsWith(e.Name + "/")).Select(k => k[(e.Name.Length + 1)..]))}"
                );
        Take(e);
        return all;
    }
}
