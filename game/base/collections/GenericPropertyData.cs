/*
 * Stores named values as text in a plain list and reads them as flags, numbers or strings. Getters
 * and setters all go through FindOrCreate, so even a read can lengthen the list. Ids are searched
 * from the front, which makes each access linear in the list's length.
 */
using System.Globalization;

namespace Hemline;

public enum PropertyType
{
    Bool,
    Float,
    Image,
    Int,
    Template,
    String,
}

/// <summary>A named value, held as text.</summary>
public sealed class GenericPropertyData(string id, PropertyType type, string? value) : ICloneable
{
    public string id = id;
    public PropertyType type = type;
    public string? value = value;

    public GenericPropertyData()
        : this("", PropertyType.Bool, null) { }

    public object Clone() => MemberwiseClone();

    public override string ToString() =>
        $"[GenericPropertyData: Id={id}, Type={type}, Value={value}]";
}

/// <summary>Reading a property that is missing creates it.</summary>
public static class GenericPropertyListExtensions
{
    /// <summary>
    /// Just the exact lowercase text counts as true, which is what the bool overload of SetProperty
    /// writes; the "False" of a new entry reads as false.
    /// </summary>
    public static bool GetBoolProperty(this List<GenericPropertyData> list, string id) =>
        list.FindOrCreate(id, PropertyType.Bool, "False").value == "true";

    public static float GetIntProperty(this List<GenericPropertyData> list, string id) =>
        Number(list.FindOrCreate(id, PropertyType.Int, "0"));

    public static float GetFloatProperty(this List<GenericPropertyData> list, string id) =>
        Number(list.FindOrCreate(id, PropertyType.Float, "0"));

    public static string? GetStringProperty(this List<GenericPropertyData> list, string id) =>
        list.FindOrCreate(id, PropertyType.String, null).value;

    public static string? GetImageProperty(this List<GenericPropertyData> list, string id) =>
        list.GetStringProperty(id);

    public static void SetProperty(this List<GenericPropertyData> list, string id, bool value) =>
        list.SetProperty(id, PropertyType.Bool, value ? "true" : "false");

    public static void SetProperty(
        this List<GenericPropertyData> list,
        string id,
        PropertyType type,
        string? value
    ) => list.FindOrCreate(id, type, value).value = value;

    /// <summary>
    /// Null reads as 0, and text that is no number throws. The invariant culture keeps "1.5" the
    /// same on every device.
    /// </summary>
    static float Number(GenericPropertyData property) =>
        float.Parse(property.value ?? "0", CultureInfo.InvariantCulture);

    static GenericPropertyData FindOrCreate(
        this List<GenericPropertyData> list,
        string id,
        PropertyType type,
        string? value
    )
    {
        // The id alone decides a match; type and value serve new entries only, so an existing
        // property keeps its type.
        if (list.Find(p => p.id == id) is not { } property)
            list.Add(property = new(id, type, value));
        return property;
    }
}
