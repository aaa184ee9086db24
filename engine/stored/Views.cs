using System.Collections.Concurrent;
using System.Reflection;
using System.Text.RegularExpressions;
using System.Xml;

namespace Engine.Stored;

/// <summary>
/// The stored objects of content/views: reads them, joins them with what they use and with the style sheets, and keeps their plans.
/// A fault costs one attribute or one element; the rest loads.
/// </summary>
public sealed partial class Views
{
    readonly ConcurrentDictionary<(string View, bool Narrow), Element?> files = new();
    readonly ConcurrentDictionary<(string View, bool Narrow), Plan?> plans = new();
    readonly HashSet<string> said = [];
    readonly Lock making = new();
    readonly string folder;
    readonly Action<string> report;
    List<string> faults = [];
    ILookup<string, string>? byName;
    bool ready;

    public Values Values { get; } = new();
    internal Classes Classes { get; } = new();
    internal Styles Styles { get; }

    public Views(string folder, Action<string> report)
    {
        this.folder = folder;
        this.report = report;
        Styles = new(Values, Report);
        Main = this;
    }

    /// <summary>The one opened last serves those who cannot know theirs.</summary>
    public static Views Main { get; private set; } = null!;

    /// <summary>Whoever knows all "text" or all "sound" names lets them be checked here.</summary>
    public static Dictionary<string, Func<string, bool>> Names { get; } = [];

    /// <summary>All views and scenes, without the ending.</summary>
    public IEnumerable<string> All => In("views", "").Concat(In("scenes", "scenes/")).Order();

    IEnumerable<string> In(string place, string before)
    {
        string root = Path.Combine(folder, place);
        return Directory.Exists(root)
            ? Directory
                .EnumerateFiles(root, "*.xml", SearchOption.AllDirectories)
                .Select(f => before + Path.GetRelativePath(root, f)[..^4].Replace('\\', '/'))
            : [];
    }

    /// <summary>Null when there is no such view. Created and enabled hooks have run when this returns, start hooks have not.</summary>
    public Node? Create(string view, Node parent) => Plan(view)?.Create(parent);

    /// <summary>
    /// Creates a view as <see cref="Create"/> does, and lets the static <c>Sample</c> methods of its classes fill it: without argument
    /// before, with the component after.
    /// </summary>
    public Node? Show(string view, Node parent)
    {
        if (Plan(view) is not { } plan)
            return null;
        foreach (var type in plan.Types)
            Sample(type, [])?.Invoke(null, null);
        var made = plan.Create(parent);
        foreach (var part in made.Below<Component>(true))
            Sample(part.GetType(), [part.GetType()])?.Invoke(null, [part]);
        return made;
    }

    /// <summary>Gives a living component the looks of other styles: <c>Wear(panel, "demand right")</c>.</summary>
    public void Wear(Component part, string style)
    {
        lock (making)
            Prepare();
        Styles.Wear(part, style);
    }

    static MethodInfo? Sample(Type type, Type[] arguments) =>
        type.GetMethod(
            "Sample",
            BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic,
            arguments
        );

    /// <summary>Everything wrong with one view and with what it uses.</summary>
    public IReadOnlyList<string> Check(string view) =>
        Plan(view)?.Faults ?? [$"views/{view}.xml: cannot be read"];

    public Plan? Plan(string view)
    {
        var key = (view, Letterbox.IsNarrow);
        if (plans.TryGetValue(key, out var plan))
            return plan;
        lock (making)
        {
            if (plans.TryGetValue(key, out plan))
                return plan;
            return plans[key] = Make(view, File);
        }
    }

    /// <summary>
    /// Makes the plan of a view that came from outside, which may use its fellows and the game's own views.
    /// Throws when it is no XML, or when it names a path that leaves the content.
    /// </summary>
    /// <param name="text">It answers the text of a view that came with it, or null.</param>
    public Plan? PlanForeign(string origin, string view, Func<string, string?> text)
    {
        lock (making)
            return Make(view, Find);

        Element? Find(string name) =>
            text(name) is { } written
                ? Confined(Element.Read($"{origin}/{name}", new StringReader(written)))
                    .In(Letterbox.IsNarrow)
                : File(name);
    }

    static Element Confined(Element element)
    {
        foreach (var word in element.Attributes)
            if (Outward().IsMatch(word.Value))
                throw new InvalidDataException(
                    $"{word.Place}: {word.Key} leads out of the content"
                );
        element.Children.ForEach(child => Confined(child));
        return element;
    }

    /// <summary>This finds a step to the folder above, and a word that begins at a root or a drive.</summary>
    [GeneratedRegex(@"(?<!\.)\.\.[/\\]|(?<![\w<})\]])(/|\\(?!n))[^\s>]|\b[A-Za-z]:[/\\]")]
    private static partial Regex Outward();

    Plan? Make(string view, Func<string, Element?> find)
    {
        Prepare();
        faults = [];
        if (find(view) is not { } root)
            return null;
        var whole = new Uses(find, Report).Expand(root.Copy(new object()));
        return new PlanMaker(this, whole).Plan with { Faults = faults };
    }

    void Prepare()
    {
        if (ready)
            return;
        ready = true;
        Classes.Learn(report);
        string sheets = Path.Combine(folder, "styles");
        if (!Directory.Exists(sheets))
            return;
        foreach (string path in Directory.EnumerateFiles(sheets, "*.xml").Order())
        {
            string file = $"styles/{Path.GetFileName(path)}";
            try
            {
                Styles.Read(file, path);
            }
            catch (XmlException fault)
            {
                Report($"{file}:{fault.LineNumber}", fault.Message);
            }
        }
    }

    /// <summary>Each fault is said once, however often its file is used.</summary>
    internal void Report(string place, string fault)
    {
        string line = $"{place}: {fault}";
        faults.Add(line);
        if (said.Add(line))
            report(line);
    }

    /// <summary>A view is found by its path, or by the end of it when only one view ends so: "Prefab_CommonDialog" may lie in its feature's folder.</summary>
    Element? File(string view) =>
        files.GetOrAdd(
            (view, Letterbox.IsNarrow),
            static (key, views) => views.Find(key.View)?.In(key.Narrow),
            this
        );

    Element? Find(string view) => Read(view) ?? FileNamed(view) ?? Twin(view);

    /// <summary>Views that had a twin for narrow windows answer to its name too: "Prefab_CatalogsPad3" and "Prefab_CatalogsPad3_DD" lose their "Pad".</summary>
    Element? Twin(string view) =>
        !view.Contains("Pad") ? null
        : FileNamed(NarrowTwin().Replace(view, "")) is { } plain ? plain
        : FileNamed(NumberedTwin().Replace(view, ""));

    [GeneratedRegex("_?Pad")]
    private static partial Regex NarrowTwin();

    [GeneratedRegex("_?Pad[0-9]")]
    private static partial Regex NumberedTwin();

    Element? FileNamed(string name)
    {
        if (name.StartsWith("scenes/"))
            return null;
        byName ??= All.ToLookup(Path.GetFileName)!;
        var found = byName[Path.GetFileName(name)].Where(v => v.EndsWith("/" + name)).ToList();
        if (found.Count > 1)
            Report($"views/{found[0]}.xml", $"'{name}' could also mean '{found[1]}'");
        return found.Count > 0 ? Read(found[0]) : null;
    }

    Element? Read(string view)
    {
        string place = (view.StartsWith("scenes/") ? "" : "views/") + view + ".xml",
            path = Path.Combine(folder, place);
        if (!System.IO.File.Exists(path))
            return null;
        try
        {
            using var text = System.IO.File.OpenText(path);
            return Element.Read(place, text);
        }
        catch (XmlException fault)
        {
            Report($"{place}:{fault.LineNumber}", fault.Message);
            return null;
        }
    }
}
