using System.Collections.Concurrent;
using System.Reflection;
using Newtonsoft.Json;

namespace Engine;

/// <summary>One key of a record: a field or a property.</summary>
sealed class JsonMember
{
    const BindingFlags Own =
        BindingFlags.Instance
        | BindingFlags.Public
        | BindingFlags.NonPublic
        | BindingFlags.DeclaredOnly;

    static readonly ConcurrentDictionary<Type, Dictionary<string, JsonMember>> known = [];

    readonly MemberInfo member;

    public string Name { get; }
    public Type Type { get; }
    public Func<object, object?> Get { get; }

    /// <summary>Null when the key is written only.</summary>
    public Action<object, object?>? Set { get; }

    /// <summary>An object of its own, which reading fills instead of replacing it.</summary>
    public bool IsPart => Type.IsClass && Type != typeof(string) && !Type.IsArray;

    /// <summary>The member's class promises that there is always an object.</summary>
    public bool IsNeverNull =>
        !Type.IsValueType
        && (
            member is FieldInfo stored
                ? new NullabilityInfoContext().Create(stored)
                : new NullabilityInfoContext().Create((PropertyInfo)member)
        ).ReadState == NullabilityState.NotNull;

    JsonMember(FieldInfo field)
        : this(field, field.FieldType, field.GetValue, field.SetValue) { }

    JsonMember(PropertyInfo property)
        : this(
            property,
            property.PropertyType,
            property.GetValue,
            property.GetSetMethod(true) is null ? null : property.SetValue
        ) { }

    JsonMember(
        MemberInfo member,
        Type type,
        Func<object, object?> get,
        Action<object, object?>? set
    )
    {
        Name = member.GetCustomAttribute<JsonPropertyAttribute>()?.PropertyName ?? member.Name;
        this.member = member;
        Type = type;
        Get = get;
        Set = set;
    }

    /// <summary>The keys of a type, its own before inherited ones.</summary>
    public static Dictionary<string, JsonMember> Of(Type type) => known.GetOrAdd(type, Find);

    static Dictionary<string, JsonMember> Find(Type type)
    {
        var members = new Dictionary<string, JsonMember>(StringComparer.Ordinal);
        var overridden = new HashSet<string>();
        for (var owner = type; owner is not null && owner != typeof(object); owner = owner.BaseType)
        {
            foreach (var field in owner.GetFields(Own))
                if (IsKey(field, field.IsPublic))
                    Add(new(field));
            foreach (var property in owner.GetProperties(Own))
                if (
                    property.GetIndexParameters().Length == 0
                    && property.CanRead
                    && overridden.Add(property.Name)
                    && IsKey(property, property.GetGetMethod() is not null)
                )
                    Add(new(property));
        }
        return members;

        void Add(JsonMember member) => members.TryAdd(member.Name, member);
    }

    static bool IsKey(MemberInfo member, bool isPublic) =>
        !member.IsDefined(typeof(JsonIgnoreAttribute))
        && (
            isPublic && !IsOptIn(member.DeclaringType!)
            || member.IsDefined(typeof(JsonPropertyAttribute))
        );

    /// <summary>A class that holds more than it stores marks its keys instead of all the rest.</summary>
    static bool IsOptIn(Type type) =>
        type.GetCustomAttribute<JsonObjectAttribute>()?.MemberSerialization
        == MemberSerialization.OptIn;
}
