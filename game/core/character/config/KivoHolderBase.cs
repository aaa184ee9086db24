using System.Collections;
using Newtonsoft.Json;

namespace Hemline;

/// <summary>A record of the tree that characters are built from. It is read from JSON, and linked once the whole tree is there.</summary>
[JsonObject(MemberSerialization.OptIn)]
public abstract class KivoHolderBase
{
    [JsonProperty]
    public string id = "";

    [JsonProperty]
    public int order = -1;

    public KivoHolderBase? ParentHolder { get; private set; }

    /// <summary>The lists that this holder owns, by name. They are linked, loaded and printed with it.</summary>
    protected virtual (string Name, IList Entries)[] Lists => [];

    /// <summary>The tables in which it looks things up, by name. They are only printed with it: their entries belong to others.</summary>
    protected virtual (string Name, IDictionary Entries)[] Tables => [];

    protected IEnumerable<T> SubHolders<T>() => Lists.SelectMany(static l => l.Entries.OfType<T>());

    public virtual void LinkParent(KivoHolderBase? parentHolder)
    {
        ParentHolder = parentHolder;
        foreach (var holder in SubHolders<KivoHolderBase>())
            holder.LinkParent(this);
    }

    /// <summary>Of two with the same id the first stays.</summary>
    protected static Dictionary<string, T> ById<T>(IEnumerable<T> holders)
        where T : KivoHolderBase
    {
        var table = new Dictionary<string, T>();
        foreach (var holder in holders)
            if (!table.TryAdd(holder.id, holder))
                Log.Error(holder.id);
        return table;
    }

    protected static T? AnyOf<T>(IReadOnlyList<T>? list)
        where T : class => list is { Count: > 0 } ? Chance.Of(list) : null;

    /// <summary>This holder and all below it, for whoever looks for a fault.</summary>
    public string Print(string indentations = "")
    {
        string inner = indentations + '\t',
            below = string.Concat([
                .. Lists.Select(l => PrintList(l.Name, l.Entries, inner)),
                .. Tables.Select(t => PrintTable(t.Name, t.Entries, inner)),
            ]);
        return $"{indentations}[{GetType().Name}: {PrintContent()}{(below == "" ? "" : $"\n{below}{indentations}")}]\n";
    }

    protected virtual string PrintContent() => $"id={id} order={order} ";

    static string PrintList(string name, IList entries, string indentations)
    {
        if (entries.Count == 0)
            return "";
        string inner = indentations + '\t';
        var lines = entries
            .Cast<object>()
            .Select(e => e is KivoHolderBase holder ? holder.Print(inner) : $"{inner}{e}\n");
        return Block(name, $"List({entries[0]!.GetType().Name})", lines, indentations);
    }

    static string PrintTable(string name, IDictionary entries, string indentations)
    {
        var holders = entries.Values.Cast<KivoHolderBase>().ToList();
        if (holders.Count == 0)
            return "";
        string inner = indentations + '\t';
        var lines = holders.Select(holder => $"{inner}{holder.id}:\n{holder.Print(inner)}\n");
        return Block(name, $"Dictionary(string, {holders[0].GetType().Name})", lines, indentations);
    }

    static string Block(string name, string kind, IEnumerable<string> lines, string indentations) =>
        $"{indentations}[{name}<{kind}>], count=[{lines.Count()}]: {{\n{string.Concat(lines)}{indentations}}}\n";
}
