/*
 * Clones a live node with all below it in two passes. Twin first builds the new nodes and blank
 * components and notes each pair in a dictionary; only then are component fields copied, so a
 * reference within the subtree finds its counterpart whatever the order. The copy enters the tree
 * last, so its hooks see filled fields.
 */
using System.Collections;
using System.Reflection;

namespace Engine;

/// <summary>A field that belongs to one object alone: a copy starts with its own.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class OwnAttribute : Attribute;

public sealed partial class Node
{
    static readonly Dictionary<Type, FieldInfo[]> copied = [];

    /// <summary>A live copy with all fields. What pointed into the original's own tree points into the copy's.</summary>
    public Node Clone(Node? parent = null)
    {
        var twins = new Dictionary<object, object>(ReferenceEqualityComparer.Instance);
        var copy = Twin(null, twins);
        foreach (var (from, to) in twins)
            if (from is Component part)
                CopyFields(part, (Component)to, twins);
        copy.Enter(parent ?? Parent ?? World.Root);
        return copy;
    }

    Node Twin(Node? parent, Dictionary<object, object> twins)
    {
        var copy = Copy(World, parent);
        twins[this] = copy;
        foreach (var part in components)
        {
            // Needs a constructor without parameters, private or not; it also fills the fields
            // that are not copied.
            var twin = (Component)Activator.CreateInstance(part.GetType(), true)!;
            copy.Attach(twin);
            twins[part] = twin;
        }
        foreach (var child in children)
            child.Twin(copy, twins);
        return copy;
    }

    static void CopyFields(Component from, Component to, Dictionary<object, object> twins)
    {
        // FieldsOf stops before Component, so this switch is carried over here. No hook runs, as
        // the twin is not created yet.
        if (!from.Enabled)
            to.Enabled = false;
        foreach (var field in FieldsOf(from.GetType()))
            field.SetValue(to, Pointed(field.GetValue(from), twins));
    }

    /// <summary>
    /// If A has a child B, a field of A's component that points to B gets B's twin; one that points
    /// outside A stays. Arrays and lists are duplicated, but other objects, such as dictionaries,
    /// are shared.
    /// </summary>
    static object? Pointed(object? value, Dictionary<object, object> twins) =>
        value switch
        {
            null => null,
            Thing thing => twins.GetValueOrDefault(thing, thing),
            Delegate { Target: Thing owner } call when twins.TryGetValue(owner, out object? twin) =>
                Delegate.CreateDelegate(call.GetType(), twin, call.Method),
            Array array => CopyList((IList)array.Clone(), twins),
            IList list
                when list.GetType() is { IsGenericType: true } type
                    && type.GetGenericTypeDefinition() == typeof(List<>) => CopyList(
                (IList)Activator.CreateInstance(type, list)!,
                twins
            ),
            _ => value,
        };

    static IList CopyList(IList list, Dictionary<object, object> twins)
    {
        // A single index cannot address an array of several dimensions, so its clone keeps the
        // original's references.
        if (!(list is Array { Rank: > 1 }))
            for (int i = 0; i < list.Count; i++)
                list[i] = Pointed(list[i], twins);
        return list;
    }

    static FieldInfo[] FieldsOf(Type type)
    {
        if (copied.TryGetValue(type, out var known))
            return known;
        var fields = new List<FieldInfo>();
        // Reflection on a class leaves out its bases' private fields, so each level is asked for
        // its own.
        for (var t = type; t != typeof(Component) && t is not null; t = t.BaseType)
            fields.AddRange(
                t.GetFields(
                        BindingFlags.Instance
                            | BindingFlags.Public
                            | BindingFlags.NonPublic
                            | BindingFlags.DeclaredOnly
                    )
                    .Where(f => !f.IsInitOnly && f.GetCustomAttribute<OwnAttribute>() is null)
            );
        return copied[type] = [.. fields];
    }
}
