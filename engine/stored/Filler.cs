/*
 * Turns the attributes and Field elements of a view's rows into fillings of a plan: a part, a
 * member and a function that gives the value for one building. Names, members and methods are
 * resolved while filling, so that mistakes are reported with their place; the functions run later,
 * once for each building, and look up its own nodes and parts. The rows and the plan's nodes and
 * parts must be complete before the first Fill, because references and binds search all of them
 * and keep their indices. ReportEmpty belongs after the last Fill.
 */
using System.Collections;
using System.Reflection;

namespace Engine.Stored;

/// <summary>Finds for each attribute the member it means, and how to get its value.</summary>
sealed class Filler(Views views, Plan plan, List<PlanMaker.Row> rows)
{
    /// <summary>
    /// The lists in here are shared with the functions made in Bind, which read them only when a
    /// building is made.
    /// </summary>
    readonly Dictionary<(int Part, string Member), List<Target>> bound = [];
    /// <summary>
    /// Members that got a filling, whether from an attribute, a bind or a Field element;
    /// ReportEmpty compares against it.
    /// </summary>
    readonly HashSet<(int Part, string Member)> filled = [];

    public void Fill(PlanMaker.Row row)
    {
        // A bind may name several members, parted by spaces, and fills components above this
        // element; other attributes fill the element's own. The four keys left out below are not
        // members of a component.
        foreach (var word in row.Words.Values)
            if (word.Key == "bind")
                foreach (string member in word.Value.Split(' '))
                    Bind(word, row.Node, member);
            else if (word.Key is not ("is" or "name" or "into" or "style"))
                Fill(row, word);
        foreach (var child in row.Element.Children)
            if (child.Name == "Field")
                FillRecords(row, child);
    }

    void Fill(PlanMaker.Row row, Word word)
    {
        if (Find(row, word.Key, word.Place) is not var (part, member))
            return;
        // A FormatException from any of the three ways costs only this attribute: it is reported,
        // nothing is added, and the other attributes go on.
        try
        {
            // The member's type decides, not the text alone: a delegate takes the text as a
            // method's name, and a leading '#' means an element only where the member can hold a
            // node, component or interface, or a list of them. Elsewhere "#door" is read as a
            // plain value.
            if (member.Type.IsSubclassOf(typeof(Delegate)))
                Add(plan.Links, part, member, Listener(row.Node, member, word.Value));
            else if (word.Value.StartsWith('#') && IsReference(member.Type))
                Add(plan.Links, part, member, Reference(row.Element, member.Type, word.Value));
            else
                Add(plan.Values, part, member, Value(member, word));
        }
        catch (FormatException fault)
        {
            views.Report(word.Place, $"{word.Key}: {fault.Message}");
        }
    }

    void Add(List<Plan.Filling> list, int part, Member member, Func<Building, object?> value)
    {
        list.Add(new(part, member, value));
        filled.Add((part, member.Name));
    }

    (int Part, Member Member)? Find(PlanMaker.Row row, string name, string place)
    {
        // A row can have several components, and an attribute does not say which it means, so all
        // are asked. With two or more matches the clash is reported and the first still gets the
        // value; with none, a report comes only when the row is whole.
        var fitting = row.Parts.FindAll(p => Member.Of(plan.Parts[p].Type, name) is not null);
        if (fitting.Count == 0)
        {
            if (row.IsWhole)
                views.Report(
                    place,
                    $"{row.Element.Name} has no field '{name}'{Spelling.Nearest(name, row.Parts.SelectMany(p => Member.NamesOf(plan.Parts[p].Type)))}"
                );
            return null;
        }
        if (fitting.Count > 1)
            views.Report(
                place,
                $"{plan.Parts[fitting[0]].Type.Name} and {plan.Parts[fitting[1]].Type.Name} both have a field '{name}': give one of them an Add element"
            );
        return (fitting[0], Member.Of(plan.Parts[fitting[0]].Type, name)!);
    }

    Func<Building, object?> Value(Member member, Word word)
    {
        // An unknown name is reported but still used as the value. An empty text, and a kind for
        // which no check is registered, pass without a report.
        if (
            member.Names is { } kind
            && word.Value != ""
            && Views.Names.TryGetValue(kind, out var isKnown)
            && !isKnown(word.Value)
        )
            views.Report(word.Place, $"{word.Key}: no {kind} '{word.Value}'");
        // Read at once even where the result is thrown away below, so that a bad value is found
        // while its place in the view is known.
        object? value = views.Values.Read(member.Type, word.Value);
        if (value is Picture { IsLarge: true })
            return Loaded(member.Type, word.Value);
        // A list is read anew for each building, since a shared one would carry a change from one
        // copy to the others. Any other value is read once and given to all.
        return Values.ItemOf(member.Type) is null ? Shared(value) : Own(member.Type, word.Value);
    }

    static Func<Building, object?> Shared(object? value) => _ => value;

    /// <summary>A list of its own for each copy.</summary>
    Func<Building, object?> Own(Type type, string text) => _ => views.Values.Read(type, text);

    /// <summary>Plans stay, so one that held its backdrop would keep it in memory for ever.</summary>
    static Func<Building, object?> Loaded(Type type, string path) =>
        _ => Resources.Load(type, path);

    // ---- references ----

    static bool IsReference(Type type) =>
        (Values.ItemOf(type) ?? type) is var t
        && (t == typeof(Node) || t.IsAssignableTo(typeof(Component)) || t.IsInterface);

    /// <summary>"#door", or "#door #mirror" for a list.</summary>
    Func<Building, object?> Reference(Element element, Type type, string text)
    {
        // The names are resolved here, once; only the lookup in the finished building is left for
        // the function. "#door #mirror" gives the targets for door and mirror, in that order.
        var targets = text.Split(' ', StringSplitOptions.RemoveEmptyEntries)
            .Select(name => Named(element, name.TrimStart('#'), type))
            .ToList();
        return Values.ItemOf(type) is null
            ? built => built[targets[0]]
            : built => Values.List(type, targets.ConvertAll(t => built[t]));
    }

    Target Named(Element element, string name, Type type)
    {
        // Comparing scopes keeps two uses of the same file apart: each finds its own "door", not
        // that of the other. Within a scope the first row with the name wins.
        foreach (var row in rows)
            if (row.Element.Scope == element.Scope && row.Element["name"] == name)
                return Part(row.Node, type);
        throw new FormatException(
            $"nothing here is named '{name}'{Spelling.Nearest(name, rows.Select(r => r.Element["name"] ?? ""))}"
        );
    }

    Target Part(int node, Type type)
    {
        // For a list the type of its items counts, as each target becomes one item.
        type = Values.ItemOf(type) ?? type;
        if (type == typeof(Node))
            return new(node);
        // The first component on the node that can be assigned to the type is taken, so a base
        // class or an interface finds whatever derives from it or implements it.
        int part = plan.Parts.FindIndex(p => p.Node == node && type.IsAssignableFrom(p.Type));
        return part >= 0
            ? new(node, part)
            : throw new FormatException($"'{plan.Nodes[node].Model.Name}' has no {type.Name}");
    }

    /// <summary>Puts this element into the field of the nearest component above; several into one list, in their order.</summary>
    void Bind(Word word, int node, string name)
    {
        // The search starts at the parent, so an element never binds to its own components, and
        // ends when a parent index is negative. On one node the components are tried in the plan's
        // order.
        for (int above = plan.Nodes[node].Parent; above >= 0; above = plan.Nodes[above].Parent)
        for (int part = 0; part < plan.Parts.Count; part++)
            if (
                plan.Parts[part].Node == above
                && Member.Of(plan.Parts[part].Type, name) is { } member
            )
            {
                try
                {
                    Bind(word, part, member, Part(node, member.Type));
                }
                catch (FormatException fault)
                {
                    views.Report(word.Place, $"bind {name}: {fault.Message}");
                }
                // The nearest component with such a member settles it: if this element does not
                // fit there, that is reported and no higher one is tried.
                return;
            }
        views.Report(
            word.Place,
            $"nothing above has a field '{name}'{Spelling.Nearest(name, plan.Parts.SelectMany(p => Member.NamesOf(p.Type)))}"
        );
    }

    void Bind(Word word, int part, Member member, Target target)
    {
        if (bound.TryGetValue((part, member.Name), out var before))
        {
            // A single member keeps its first target. A list takes the further one without a
            // second filling, because the function made for the first reads this same list.
            if (Values.ItemOf(member.Type) is null)
                views.Report(word.Place, $"'{member.Name}' is bound twice");
            else
                before.Add(target);
            return;
        }
        // Two elements that bind to one list member make one filling: the first creates it with
        // one target, the second adds to the list, and each building then gets both in the order
        // they were filled.
        var targets = bound[(part, member.Name)] = [target];
        Add(
            plan.Links,
            part,
            member,
            Values.ItemOf(member.Type) is null
                ? built => built[targets[0]]
                : built => Values.List(member.Type, targets.ConvertAll(t => built[t]))
        );
    }

    // ---- calls ----

    /// <summary>"OnOk" or "OnPick(2)": a method of this element's own components or of the nearest ones above.</summary>
    Func<Building, object?> Listener(int node, Member member, string text)
    {
        // "OnPick(2, 3)" gives the name OnPick and the words "2" and "3". "OnOk()" gives no words,
        // just like "OnOk".
        int bracket = text.IndexOf('(');
        string name = bracket < 0 ? text : text[..bracket];
        string[] words =
            bracket < 0
                ? []
                : text[(bracket + 1)..]
                    .TrimEnd(')')
                    .Split(
                        ',',
                        StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries
                    );
        var given = member.Type.GetMethod("Invoke")!.GetParameters();
        // Unlike a bind, this starts at the element itself and then climbs. The first component
        // with a method of that name decides, even if none of its overloads fits; then it throws
        // instead of climbing on.
        for (int at = node; at >= 0; at = plan.Nodes[at].Parent)
        for (int part = 0; part < plan.Parts.Count; part++)
        {
            if (plan.Parts[part].Node != at)
                continue;
            var named = Member.Methods(plan.Parts[part].Type, name).ToList();
            if (named.Count == 0)
                continue;
            // Written arguments set the number of parameters; without them the event does. For
            // "OnPick" on an event that gives one value, OnPick with one parameter is preferred,
            // then OnPick with none, which ignores the value. A method without parameters is no
            // substitute once arguments are written.
            int wanted = words.Length > 0 ? words.Length : given.Length;
            var method =
                named.Find(m => m.GetParameters().Length == wanted)
                ?? named.Find(m => words.Length == 0 && m.GetParameters().Length == 0)
                ?? throw new FormatException(
                    $"{name} takes {named[0].GetParameters().Length} arguments, not {wanted}"
                );
            return Caller(part, method, member, words);
        }
        throw new FormatException(
            $"nothing here or above has a method '{name}'{Spelling.Nearest(name, plan.Parts.SelectMany(p => Member.MethodNames(p.Type)))}"
        );
    }

    Func<Building, object?> Caller(int part, MethodInfo method, Member member, string[] words)
    {
        var parameters = method.GetParameters();
        // Nothing is written but the method has parameters, so it receives what the event gives.
        // The types must be equal one by one; a merely convertible type is refused here, while
        // planning, and not when the delegate is created.
        if (words.Length == 0 && parameters.Length > 0)
        {
            bool fits = parameters
                .Select(p => p.ParameterType)
                .SequenceEqual(
                    member.Type.GetMethod("Invoke")!.GetParameters().Select(p => p.ParameterType)
                );
            return fits
                ? built => Delegate.CreateDelegate(member.Type, built.Parts[part], method)
                : throw new FormatException(
                    $"{method.Name} takes other arguments than {member.Name} gives"
                );
        }
        // Read once while planning, so a bad argument is reported with the attribute; every later
        // call passes these same values. The counts match, as Listener chose the method by the
        // number of words.
        object?[] arguments = words
            .Zip(parameters, (text, p) => views.Values.Read(p.ParameterType, text))
            .ToArray();
        return built => Call(member.Type, built.Parts[part], method, arguments);
    }

    /// <summary>A call with fixed arguments for an event that gives none or one. A method that is a routine gets started.</summary>
    static Delegate Call(Type type, Component target, MethodInfo method, object?[] arguments)
    {
        void Run()
        {
            // Invoking a routine only creates its steps; nothing of its body runs until
            // StartRoutine takes them. DoNotWrapExceptions lets an exception from the method
            // arrive as itself, not inside a TargetInvocationException.
            if (
                method.Invoke(target, BindingFlags.DoNotWrapExceptions, null, arguments, null)
                is IEnumerator steps
            )
                target.StartRoutine(steps);
        }
        if (type == typeof(Action))
            return (Action)Run;
        var given = type.GetMethod("Invoke")!.GetParameters();
        // The number is tested first, so that given[0] exists. This runs while a building is made,
        // not while the plan is filled, so the exception does not pass through the reports in
        // Fill.
        if (given.Length != 1 || type != typeof(Action<>).MakeGenericType(given[0].ParameterType))
            throw new InvalidOperationException($"a view cannot listen to a {type.Name}");
        // The event's argument type is known only at run time, so Ignoring is closed over it by
        // reflection. For an Action<int> it yields a delegate that takes the int, drops it and
        // calls Run.
        return (Delegate)
            typeof(Filler)
                .GetMethod(nameof(Ignoring), BindingFlags.Static | BindingFlags.NonPublic)!
                .MakeGenericMethod(given[0].ParameterType)
                .Invoke(null, [(Action)Run])!;
    }

    static Action<T> Ignoring<T>(Action run) => _ => run();

    // ---- records ----

    /// <summary>Child elements become records of a list; a member that is no list takes the only one.</summary>
    void FillRecords(PlanMaker.Row row, Element field)
    {
        string name = field["name"] ?? "";
        if (Find(row, name, field.Place) is not var (part, member))
            return;
        var item = Values.ItemOf(member.Type);
        // Each child becomes a function and not a finished record, so every building gets records
        // of its own. They go to the links, as their fields may refer to parts of that building.
        var records = field.Children.ConvertAll(child => Record(child, item ?? member.Type));
        if (item is null && records.Count != 1)
            views.Report(field.Place, $"'{name}' takes one record");
        else if (item is null)
            Add(plan.Links, part, member, records[0]);
        else
            Add(
                plan.Links,
                part,
                member,
                built => Values.List(member.Type, records.ConvertAll(record => record(built)))
            );
    }

    Func<Building, object?> Record(Element element, Type type)
    {
        var fields = new List<(Member Member, Func<Building, object?> Value)>();
        // Here each attribute means a member, "name" included, while on a component's element that
        // key is left out. A fault drops only its own field, and the record is still made with the
        // rest.
        foreach (var word in element.Attributes)
            try
            {
                var member =
                    Member.Of(type, word.Key)
                    ?? throw new FormatException(
                        $"{type.Name} has no such field{Spelling.Nearest(word.Key, Member.NamesOf(type))}"
                    );
                fields.Add(
                    (
                        member,
                        word.Value.StartsWith('#') && IsReference(member.Type)
                            ? Reference(element, member.Type, word.Value)
                            : Value(member, word)
                    )
                );
            }
            catch (FormatException fault)
            {
                views.Report(word.Place, $"{word.Key}: {fault.Message}");
            }
        // A Field inside a record holds further records, made by the same method one level down.
        // Any other child element, or a Field whose name the type does not have, is reported.
        foreach (var child in element.Children)
            if (child.Name == "Field" && Member.Of(type, child["name"] ?? "") is { } member)
            {
                var inner = child.Children.ConvertAll(c =>
                    Record(c, Values.ItemOf(member.Type) ?? member.Type)
                );
                fields.Add(
                    (
                        member,
                        built =>
                            Values.ItemOf(member.Type) is null
                                ? inner[0](built)
                                : Values.List(member.Type, inner.ConvertAll(r => r(built)))
                    )
                );
            }
            else
                views.Report(child.Place, $"{type.Name} has no field '{child["name"]}'");
        // Runs once per building. The constructor may be non-public, and the members are set in
        // the order collected: attributes first, then Field elements.
        return built =>
        {
            object record = Activator.CreateInstance(type, true)!;
            foreach (var (member, value) in fields)
                member.Set(record, value(built));
            return record;
        };
    }

    /// <summary>Members that only a view fills, and this one does not.</summary>
    public void ReportEmpty()
    {
        // Only sensible when all rows are filled, since an element further down may still bind
        // itself to a component above. A member whose attribute failed counts as empty and is
        // reported here as well.
        foreach (var row in rows)
        foreach (int part in row.Parts)
        foreach (string member in Member.Bound(plan.Parts[part].Type))
            if (!filled.Contains((part, member)))
                views.Report(
                    row.Element.Place,
                    $"nothing fills {plan.Parts[part].Type.Name}.{member}"
                );
    }
}
