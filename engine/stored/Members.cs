/*
 * Finds a class's fields, properties and methods by name through reflection, and suggests a near
 * match for a misspelled name. Of caches the setters that Look builds while walking from the class
 * up to Component. Names lists what could have been meant, and Nearest picks from such a list by
 * the edit distance that Distance counts.
 */
using System.Collections.Concurrent;
using System.Reflection;

namespace Engine.Stored;

/// <summary>A field or property that a view may fill, private ones and those of base classes included.</summary>
sealed class Member(Type type, Action<object, object?> set)
{
    public readonly Type Type = type;
    public readonly Action<object, object?> Set = set;

    const BindingFlags All =
        BindingFlags.Instance
        | BindingFlags.Public
        | BindingFlags.NonPublic
        | BindingFlags.DeclaredOnly;
    /// <summary>
    /// Keeps null for names that were not found, so they are not searched again.
    /// </summary>
    static readonly ConcurrentDictionary<(Type, string), Member?> known = new();

    /// <summary>By exact name, or with a capital first letter: <c>gap</c> fills Gap.</summary>
    public static Member? Of(Type type, string name) =>
        known.GetOrAdd(
            (type, name),
            static key =>
                Look(key.Item1, key.Item2)
                ?? Look(key.Item1, char.ToUpperInvariant(key.Item2[0]) + key.Item2[1..])
        );

    /// <summary>
    /// The class nearest to the given type wins, whether its member is public or private, and in
    /// one class a field goes before a property. A property without a setter is passed over and the
    /// search goes on in the base.
    /// </summary>
    static Member? Look(Type type, string name)
    {
        for (var t = type; t is not null && t != typeof(Component); t = t.BaseType)
        {
            if (t.GetField(name, All) is { } field)
                return new(field.FieldType, field.SetValue);
            if (t.GetProperty(name, All) is { CanWrite: true } property)
            {
                var set = MethodInvoker.Create(property.SetMethod!);
                return new(property.PropertyType, (o, v) => set.Invoke(o, v));
            }
        }
        // The walk ends before Component, so its Enabled is added by hand.
        return name == nameof(Component.Enabled)
            ? new(typeof(bool), (o, v) => ((Component)o).Enabled = (bool)v!)
            : null;
    }

    public static MethodInfo? Method(Type type, string name)
    {
        for (var t = type; t is not null && t != typeof(Component); t = t.BaseType)
            if (t.GetMethod(name, All) is { } found)
                return found;
        return null;
    }

    /// <summary>
    /// A name may come more than once, for instance from an override and its base; Nearest removes
    /// the repeats.
    /// </summary>
    public static IEnumerable<string> Names(Type type)
    {
        for (var t = type; t is not null && t != typeof(Component); t = t.BaseType)
            foreach (var m in t.GetMembers(All))
                if (
                    m is FieldInfo or PropertyInfo or MethodInfo { IsSpecialName: false }
                    && m.Name[0] != '<'
                )
                    yield return m.Name;
    }

    public static string Nearest(string name, IEnumerable<string> known)
    {
        var best = known
            .Distinct()
            .Select(k => (k, d: Distance(name.ToLowerInvariant(), k.ToLowerInvariant())))
            .OrderBy(x => x.d)
            .FirstOrDefault();
        // Longer names may differ more: 4 letters allow a distance of 3, 9 letters allow 5. Beyond
        // that, or with no names to choose from, the result is an empty text that can be appended
        // to a message as it is.
        return best.k is null || best.d > 2 + name.Length / 3 ? "" : $"; did you mean '{best.k}'?";
    }

    /// <summary>
    /// Counts the letters to insert, delete or replace, so gp and gap are 1 apart. One row is
    /// enough: before round i, row[j] is the distance from the first i - 1 letters of a to the
    /// first j of b, and last keeps the diagonal value that is about to be overwritten.
    /// </summary>
    static int Distance(string a, string b)
    {
        var row = Enumerable.Range(0, b.Length + 1).ToArray();
        for (int i = 1; i <= a.Length; i++)
        for (int j = 1, last = row[0]++; j <= b.Length; j++)
            (last, row[j]) = (
                row[j],
                Math.Min(Math.Min(row[j], row[j - 1]) + 1, last + (a[i - 1] == b[j - 1] ? 0 : 1))
            );
        return row[^1];
    }
}
