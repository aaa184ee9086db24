using System.Reflection;

namespace Engine;

/// <summary>What the world knows about a component's class.</summary>
sealed class Kind
{
    static readonly Dictionary<Type, Kind> all = [];
    static readonly List<FieldInfo> slots = []; // "the one open store": static fields of component classes

    public readonly bool Updates,
        LateUpdates;

    Kind(Type type)
    {
        Updates = Has(type, nameof(Component.OnUpdate));
        LateUpdates = Has(type, nameof(Component.OnLateUpdate));
        foreach (
            var f in type.GetFields(
                BindingFlags.Static
                    | BindingFlags.Public
                    | BindingFlags.NonPublic
                    | BindingFlags.DeclaredOnly
            )
        )
            if (typeof(Thing).IsAssignableFrom(f.FieldType) && !f.IsInitOnly)
                slots.Add(f);
        if (type.BaseType is { } parent && parent != typeof(Component) && parent != typeof(Thing))
            Of(parent);
    }

    public static Kind Of(Type type) =>
        all.TryGetValue(type, out var kind) ? kind : all[type] = new(type);

    /// <summary>
    /// Empties statics that hold destroyed objects. They outlive their scene, and <c>?.</c> and <c>is null</c> must be right for them too.
    /// </summary>
    public static void ForgetTheGone()
    {
        foreach (var slot in slots)
            if (slot.GetValue(null) is Thing { IsGone: true })
                slot.SetValue(null, null);
    }

    static bool Has(Type type, string hook) =>
        type.GetMethod(
            hook,
            BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic
        )!.DeclaringType != typeof(Component);
}
