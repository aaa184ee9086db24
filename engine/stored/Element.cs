using System.Xml;

namespace Engine.Stored;

/// <summary>An attribute and where it is written: an override is to blame at its own place, not at that of the view it changes.</summary>
readonly record struct Word(string Key, string Value, string Place);

/// <summary>One element of a view as written. <see cref="Scope"/> is the use of a file that it came from: names are looked up there.</summary>
sealed class Element(string name, string place, object scope)
{
    public string Name = name;
    public readonly string Place = place;
    public object Scope = scope;
    public readonly List<Word> Attributes = [];
    public readonly List<Element> Children = [];

    const string Only = "only",
        Narrow = "narrow",
        Wide = "wide",
        NarrowEnding = "." + Narrow;

    /// <summary>What it says in one form of the screens: there <c>x.narrow="3"</c> takes the place of <c>x</c>.</summary>
    public IEnumerable<Word> WordsIn(bool narrow) =>
        Attributes
            .Where(static word => !word.Key.EndsWith(NarrowEnding))
            .Concat(
                Attributes
                    .Where(word => narrow && word.Key.EndsWith(NarrowEnding))
                    .Select(static word => word with { Key = word.Key[..^NarrowEnding.Length] })
            );

    /// <summary>Leaves what holds in one form of the screens. An element may be there <c>only="narrow"</c> or <c>only="wide"</c>.</summary>
    public Element In(bool narrow)
    {
        var words = WordsIn(narrow).ToList();
        Attributes.Clear();
        foreach (var word in words)
            if (word.Key != Only)
                Put(word);
        Children.RemoveAll(child => child[Only] == (narrow ? Wide : Narrow));
        foreach (var child in Children)
            child.In(narrow);
        return this;
    }

    public string? this[string key]
    {
        get
        {
            foreach (var a in Attributes)
                if (a.Key == key)
                    return a.Value;
            return null;
        }
    }

    public void Put(Word word)
    {
        Attributes.RemoveAll(a => a.Key == word.Key);
        Attributes.Add(word);
    }

    /// <summary>The names of this element and of all below it.</summary>
    public IEnumerable<string> Names =>
        Children.SelectMany(c => c.Names).Prepend(this["name"] ?? "").Where(n => n != "");

    public Element? Find(string name) =>
        this["name"] == name
            ? this
            : Children.Select(c => c.Find(name)).FirstOrDefault(c => c is not null);

    public Element Copy(object scope)
    {
        var copy = new Element(Name, Place, scope);
        copy.Attributes.AddRange(Attributes);
        foreach (var c in Children)
            copy.Children.Add(c.Copy(scope));
        return copy;
    }

    public static Element Read(string file, TextReader text)
    {
        using var xml = XmlReader.Create(
            text,
            new XmlReaderSettings
            {
                IgnoreComments = true,
                IgnoreWhitespace = true,
                IgnoreProcessingInstructions = true,
            }
        );
        var position = (IXmlLineInfo)xml;
        object scope = new object();
        var open = new Stack<Element>();
        Element? root = null;
        while (xml.Read())
        {
            if (xml.NodeType == XmlNodeType.EndElement)
            {
                open.Pop();
                continue;
            }
            if (xml.NodeType != XmlNodeType.Element)
                continue;
            var element = new Element(xml.Name, $"{file}:{position.LineNumber}", scope);
            int line = position.LineNumber;
            bool empty = xml.IsEmptyElement;
            while (xml.MoveToNextAttribute())
                element.Attributes.Add(
                    new(
                        xml.Name,
                        xml.Value,
                        position.LineNumber == line
                            ? element.Place
                            : $"{file}:{position.LineNumber}"
                    )
                );
            if (open.TryPeek(out var parent))
                parent.Children.Add(element);
            else
                root = element;
            if (!empty)
                open.Push(element);
        }
        return root!;
    }
}
