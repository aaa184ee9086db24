/*
 * Expands a tree of elements in place, from the leaves up: Expand repeats and expands the
 * children, then hands a Use to Replace. Replace expands a copy of the named view, lays the
 * attributes of the Use over it and then hangs in its children, which are expanded by then. Faults
 * are reported and the rest goes on.
 */
namespace Engine.Stored;

/// <summary>
/// Replaces each Use by what it names: its attributes override the root's, <c>name.attribute</c> those of a named element,
/// its children go into the element named by <c>into</c>, or else "content".
/// </summary>
sealed class Uses(Func<string, Element?> file, Action<string, string> report)
{
    /// <summary>
    /// The views being expanded right now, innermost on top; using one of them again would never
    /// end.
    /// </summary>
    readonly Stack<string> open = new();

    public Element Expand(Element element)
    {
        for (int i = 0; i < element.Children.Count; i++)
        {
            var child = element.Children[i];
            int count = 1;
            // A failed parse leaves count at 0, so the element is reported and dropped.
            if (child["count"] is { } written && !int.TryParse(written, out count))
                report(child.Place, $"count: '{written}' is no number");
            child.Attributes.RemoveAll(a => a.Key == "count");
            element.Children.RemoveAt(i);
            // Expanding changes the child itself, so it goes last, after the copies were taken
            // from it.
            for (int copy = 0; copy < count; copy++)
                element.Children.Insert(
                    i + copy,
                    Expand(copy < count - 1 ? child.Copy(child.Scope) : child)
                );
            // Skips what was just inserted: 3 copies at index 2 make i 4, and the loop goes on at
            // 5.
            i += count - 1;
        }
        return element.Name == "Use" ? Replace(element) : element;
    }

    Element Replace(Element use)
    {
        string view = use["view"] ?? "";
        string? fault =
            open.Contains(view) ? $"'{view}' uses itself"
            : file(view) is null ? $"no view '{view}'"
            : null;
        if (fault is not null)
        {
            report(use.Place, fault);
            return new("Node", use.Place, use.Scope);
        }
        open.Push(view);
        // The copy keeps the element that file hands out unchanged for the next use.
        var root = Expand(file(view)!.Copy(new object()));
        open.Pop();
        foreach (var word in use.Attributes)
            if (word.Key != "view")
                Override(root, view, word);
        foreach (var child in use.Children)
            Insert(root, view, child);
        root.Scope = use.Scope; // the outer file may name it
        return root;
    }

    void Override(Element root, string view, Word word)
    {
        // "title.text" sets text on the element named title; without a dot, dot is -1 and the
        // slice below takes the whole key. Classes under "is" are added to those already there,
        // not replaced.
        int dot = word.Key.IndexOf('.');
        var target = dot < 0 ? root : root.Find(word.Key[..dot]);
        string key = word.Key[(dot + 1)..];
        if (target is null)
            report(
                word.Place,
                $"'{view}' has nothing named '{word.Key[..dot]}'{Spelling.Nearest(word.Key[..dot], root.Names)}"
            );
        else if (key == "is")
            target.Put(word with { Key = key, Value = $"{target["is"]} {word.Value}" });
        else
            target.Put(word with { Key = key });
    }

    /// <summary>
    /// An Add or Field belongs to the element that holds it, so without "into" it goes to the root
    /// itself.
    /// </summary>
    void Insert(Element root, string view, Element child)
    {
        string into = child["into"] ?? "content";
        if (child["into"] is null && child.Name is "Add" or "Field")
            root.Children.Add(child);
        else if (root.Find(into) is { } place)
            place.Children.Add(child);
        else
            report(
                child.Place,
                $"'{view}' has nothing named '{into}' to put this into{Spelling.Nearest(into, root.Names)}"
            );
    }
}
