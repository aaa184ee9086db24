using System.Globalization;
using SkiaSharp;

namespace Engine.Stored;

/// <summary>
/// The style sheets: colours, shadows, and for each class the attributes that its elements begin with.
/// <c>&lt;Button .../&gt;</c> holds for all buttons, those of derived classes too; <c>&lt;Button name="quiet" .../&gt;</c> for those that ask for it.
/// </summary>
sealed class Styles(Values values, Action<string, string> report)
{
    readonly Dictionary<string, Element> all = [];

    public void Read(string file, string path)
    {
        using var text = File.OpenText(path);
        foreach (var entry in Element.Read(file, text).Children)
            try
            {
                Add(entry);
            }
            catch (FormatException fault)
            {
                report(entry.Place, fault.Message);
            }
    }

    void Add(Element entry)
    {
        string name = entry["name"] ?? "";
        if (entry.Name == "Colour")
            values.Colours[name] = (SKColor)values.Read(typeof(SKColor), entry["value"] ?? "")!;
        else if (entry.Name == "Shadow")
            Shadow.Name(
                name,
                new(
                    Number(entry["drop"]),
                    Number(entry["blur"]),
                    (SKColor)values.Read(typeof(SKColor), entry["colour"] ?? "")!
                )
            );
        else if (!all.TryAdd($"{entry.Name}/{name}", entry))
            report(entry.Place, $"{entry.Name} has two styles '{name}'");
    }

    static float Number(string? text) => float.Parse(text ?? "0", CultureInfo.InvariantCulture);

    /// <summary>What an element ends up with: styles of its classes, named styles, its own words. The last one wins, so that each member is set once.</summary>
    public Dictionary<string, Word> Merge(Element element, List<Type> types)
    {
        var words = new Dictionary<string, Word>();
        foreach (var type in types)
        foreach (string name in Family(type).Reverse())
            if (all.TryGetValue(name + "/", out var basic))
                Take(basic, words);
        Named(element, types, words, 0);
        Take(element, words);
        return words;
    }

    /// <summary>The class itself first, then what it is derived from.</summary>
    static IEnumerable<string> Family(Type type)
    {
        for (var t = type; t is not null && t != typeof(Component); t = t.BaseType)
            yield return t.Name;
    }

    /// <summary>The nearest class that has a style of this name gives it.</summary>
    void Named(Element element, List<Type> types, Dictionary<string, Word> words, int depth)
    {
        foreach (
            string style in (element["style"] ?? "").Split(
                ' ',
                StringSplitOptions.RemoveEmptyEntries
            )
        )
        {
            bool found = false;
            foreach (var type in types)
                if (
                    Family(type)
                        .Select(name => all.GetValueOrDefault($"{name}/{style}"))
                        .FirstOrDefault(e => e is not null)
                        is { } entry
                    && depth < 8
                )
                {
                    Named(entry, types, words, depth + 1); // a style may build on others
                    Take(entry, words);
                    found = true;
                }
            if (!found && types.Count > 0)
                report(
                    element.Place,
                    $"{element.Name} has no style '{style}'{Spelling.Nearest(style, NamesFor(types))}"
                );
        }
    }

    IEnumerable<string> NamesFor(List<Type> types)
    {
        var classes = types.SelectMany(Family).ToHashSet();
        return all
            .Keys.Select(k => k.Split('/'))
            .Where(k => classes.Contains(k[0]))
            .Select(k => k[1]);
    }

    /// <summary>Sets on a living component what a style says, over its classes' basic styles.</summary>
    public void Wear(Component part, string style)
    {
        var element = new Element(part.GetType().Name, part.Node.Name, this);
        element.Attributes.Add(new("style", style, part.Node.Name));
        foreach (var word in Merge(element, [part.GetType()]).Values)
            if (
                word.Key != "style"
                && Member.Of(part.GetType(), word.Key) is { } member
                && !member.Type.IsSubclassOf(typeof(Delegate))
            )
                try
                {
                    member.Set(part, values.Read(member.Type, word.Value));
                }
                catch (FormatException fault)
                {
                    report(word.Place, $"{word.Key}: {fault.Message}");
                }
    }

    static void Take(Element from, Dictionary<string, Word> words)
    {
        foreach (var word in from.WordsIn(Letterbox.IsNarrow))
            if (word.Key is not ("style" or "name"))
                words[word.Key] = word;
    }
}
