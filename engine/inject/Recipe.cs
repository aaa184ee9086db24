/*
 * Reads a class by reflection once and keeps the result for later requests. Binder.Make takes the
 * constructor and its parameter types from it; Binder.Inject fills the slots in order and then
 * runs the methods in Afterwards. Both lists put a base class before the classes derived from it.
 */
using System.Reflection;

namespace Engine;

/// <summary>What the container knows about a class: how to make it, which members to fill, what to run afterwards.</summary>
sealed class Recipe
{
    const BindingFlags Declared =
        BindingFlags.Instance
        | BindingFlags.Public
        | BindingFlags.NonPublic
        | BindingFlags.DeclaredOnly;

    static readonly Dictionary<Type, Recipe> all = [];

    public readonly record struct Slot(
        Type Type,
        string? Name,
        string Member,
        Action<object, object?> Fill
    );

    public readonly ConstructorInfo? Constructor;
    public readonly Type[] Parameters = [];
    public readonly Slot[] Slots;
    public readonly MethodInfo[] Afterwards;

    Recipe(Type type)
    {
        // The constructor with the most parameters is chosen, private ones included; an interface
        // has none, which leaves null for Binder.Make to refuse.
        Constructor = type.GetConstructors(
                BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic
            )
            .MaxBy(c => c.GetParameters().Length);
        if (Constructor is not null)
            Parameters = [.. Constructor.GetParameters().Select(p => p.ParameterType)];

        var slots = new List<Slot>();
        var afterwards = new List<MethodInfo>();
        // Climbs from the class to its bases, one level at a time, because private members of a
        // base are not listed for a derived class.
        for (var t = type; t is not null && t != typeof(object); t = t.BaseType)
        {
            // The base's members first, so that a class may rely on what its base received.
            slots.InsertRange(0, t.GetMembers(Declared).Select(SlotOf).OfType<Slot>());
            // An override is met before its base method and keeps the place. If both carry the
            // attribute, listing both would run the override twice, since Invoke dispatches
            // virtually.
            foreach (var method in t.GetMethods(Declared))
                if (
                    method.GetCustomAttribute<PostConstructAttribute>(false) is not null
                    && !afterwards.Exists(m => m.GetBaseDefinition() == method.GetBaseDefinition())
                )
                    afterwards.Insert(0, method);
        }
        Slots = [.. slots];
        Afterwards = [.. afterwards];
    }

    public static Recipe Of(Type type) =>
        all.TryGetValue(type, out var known) ? known : all[type] = new(type);

    /// <summary>
    /// Null for a member without the attribute, which OfType then drops. The throw for a missing
    /// setter leaves Of before anything is stored, so each request for that class fails again.
    /// </summary>
    static Slot? SlotOf(MemberInfo member) =>
        member.GetCustomAttribute<InjectAttribute>() is not { } inject
            ? null
            : member switch
            {
                FieldInfo field => new(field.FieldType, inject.Name, field.Name, field.SetValue),
                PropertyInfo { CanWrite: true } property => new(
                    property.PropertyType,
                    inject.Name,
                    property.Name,
                    property.SetValue
                ),
                _ => throw new InjectionFault(
                    $"{member.DeclaringType?.Name}.{member.Name} cannot be filled: it has no setter"
                ),
            };
}
