/*
 * Finds by reflection the fields, properties and methods of a class that can be reached by name,
 * and makes a setter for those that hold values. Of is the way in for values: it caches what Look
 * finds, and Look searches the class and its bases through Family. The method and name queries
 * walk the same Family but are not cached.
 */
using System.Collections.Concurrent;
using System.Reflection;

namespace Engine.Stored;

/// <summary>A field or property that a view may fill, private ones and those of base classes included.</summary>
sealed class Member(MemberInfo info, Type type, Action<object, object?> set)
{
    const BindingFlags All =
        BindingFlags.Instance
        | BindingFlags.Public
        | BindingFlags.NonPublic
        | BindingFlags.DeclaredOnly;
    /// <summary>
    /// Misses are stored as null too, so an unknown name is searched for once and not at each use.
    /// </summary>
    static readonly ConcurrentDictionary<(Type, string), Member?> known = new();

    public readonly Type Type = type;
    public readonly Action<object, object?> Set = set;
    public string Name => info.Name;

    /// <summary>What the text in it names, if anything.</summary>
    public readonly string? Names = info.GetCustomAttribute<NamesAttribute>()?.What;

    /// <summary>
    /// Finds a member by its exact name, or with a capital first letter: <c>gap</c> fills Gap. What is public goes before what is private.
    /// </summary>
    public static Member? Of(Type type, string name) =>
        name == "" ? null : known.GetOrAdd((type, name), static key => Look(key.Item1, key.Item2));

    /// <summary>
    /// Needs a name of at least one character. For gap it tries public gap, public Gap, private
    /// gap, private Gap. Each try covers the whole family, so a public member of a base class wins
    /// over a private one of the class itself.
    /// </summary>
    static Member? Look(Type type, string name)
    {
        string capital = char.ToUpperInvariant(name[0]) + name[1..];
        return Look(type, name, true)
            ?? Look(type, capital, true)
            ?? Look(type, name, false)
            ?? Look(type, capital, false);
    }

    /// <summary>
    /// Goes from the class towards its bases, so the most derived member is met first. It stops
    /// before Component, whose own members are therefore not found.
    /// </summary>
    static IEnumerable<Type> Family(Type type)
    {
        for (
            var t = type;
            t is not null && t != typeof(Component) && t != typeof(object);
            t = t.BaseType
        )
            yield return t;
    }

    static Member? Look(Type type, string name, bool isPublic)
    {
        // DeclaredOnly with a walk over the bases is needed because reflection does not show a
        // base class's private members through a derived type.
        var kind =
            BindingFlags.Instance
            | BindingFlags.DeclaredOnly
            | (isPublic ? BindingFlags.Public : BindingFlags.NonPublic);
        foreach (var t in Family(type))
        {
            if (t.GetField(name, kind) is { } field)
                return new(field, field.FieldType, field.SetValue);
            if (t.GetProperty(name, kind) is not { } property)
                continue;
            // A property counts as public if either accessor is, so one with a public getter and a
            // private setter is found in the public pass and set through its private setter.
            if (property.SetMethod is not null)
            {
                var set = MethodInvoker.Create(property.SetMethod);
                return new(property, property.PropertyType, (o, v) => set.Invoke(o, v));
            }
            // A property with just a getter is set through the field behind it. A computed
            // property has no such field, and the search goes on in the base class.
            if (property.DeclaringType!.GetField($"<{name}>k__BackingField", All) is { } behind)
                return new(property, behind.FieldType, behind.SetValue);
        }
        // Family leaves Component out, so its Enabled is offered here by hand, after the classes
        // below it had their chance.
        return name == nameof(Component.Enabled)
            ? new(
                typeof(Component).GetProperty(name)!,
                typeof(bool),
                (o, v) => ((Component)o).Enabled = (bool)v!
            )
            : null;
    }

    public static MethodInfo? Method(Type type, string name) =>
        Methods(type, name).FirstOrDefault();

    /// <summary>
    /// Overloads are all returned, and an override comes before the base method it replaces; Method
    /// takes the first.
    /// </summary>
    public static IEnumerable<MethodInfo> Methods(Type type, string name) =>
        Family(type).SelectMany(t => t.GetMethods(All)).Where(m => m.Name == name && !m.IsAbstract);

    /// <summary>
    /// Leaves out accessors and operators, which have special names, and lambdas and local
    /// functions, whose names start with '&lt;'.
    /// </summary>
    public static IEnumerable<string> MethodNames(Type type) =>
        Family(type)
            .SelectMany(t => t.GetMethods(All))
            .Where(m => !m.IsSpecialName && m.Name[0] != '<')
            .Select(m => m.Name);

    /// <summary>The members' names as views write them.</summary>
    public static IEnumerable<string> NamesOf(Type type) =>
        Family(type)
            .SelectMany(t => t.GetMembers(All))
            .Where(m => m is FieldInfo or PropertyInfo && m.Name[0] != '<')
            .Select(Written)
            .Distinct();

    /// <summary>
    /// What can be set publicly gets a small first letter, which Of turns back: Gap is listed as
    /// gap. A property with a private setter keeps its spelling.
    /// </summary>
    static string Written(MemberInfo member) =>
        member is FieldInfo { IsPublic: true } or PropertyInfo { SetMethod.IsPublic: true }
            ? char.ToLowerInvariant(member.Name[0]) + member.Name[1..]
            : member.Name;

    /// <summary>Names of the members that some view has to fill.</summary>
    public static IEnumerable<string> Bound(Type type) =>
        Family(type)
            .SelectMany(t => t.GetMembers(All))
            .Where(m => m.IsDefined(typeof(BindAttribute)))
            .Select(m => m.Name);
}
