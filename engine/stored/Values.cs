/*
 * Converts attribute text by the type of the member: Read tries the kinds of type in a fixed order
 * and hands numbers, colours and lists to helpers. Lists come back to Read for each item, and
 * types that no case covers may bring their own static Parse. Text that does not fit ends in a
 * FormatException, which Styles catches and reports with the place of the word.
 */
using System.Collections;
using System.Globalization;
using System.Numerics;
using System.Reflection;
using SkiaSharp;

namespace Engine.Stored;

/// <summary>Turns the text of an attribute into the type of the member that it fills. Throws a FormatException that says what the text should have been.</summary>
public sealed class Values
{
    /// <summary>
    /// Styles fills this while it reads the sheets. A Colour entry is itself read through Read, so
    /// it can build only on names entered before it.
    /// </summary>
    public readonly Dictionary<string, SKColor> Colours = [];

    /// <summary>
    /// The invariant culture keeps the decimal point the same on every machine.
    /// </summary>
    static float Number(string text) =>
        float.TryParse(text, CultureInfo.InvariantCulture, out float number)
            ? number
            : throw new FormatException($"'{text}' is no number");

    /// <summary>
    /// Repeated spaces count as one, and empty text gives an empty array, which the vector cases
    /// refuse.
    /// </summary>
    static float[] Numbers(string text) =>
        Array.ConvertAll(text.Split(' ', StringSplitOptions.RemoveEmptyEntries), Number);

    /// <summary>
    /// The order of the cases matters: bool and float are primitives too and have to be taken
    /// before the general primitive case.
    /// </summary>
    public object? Read(Type type, string text)
    {
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (type == typeof(string) || type == typeof(object))
            return text;
        if (type == typeof(bool))
            return bool.TryParse(text, out bool yes)
                ? yes
                : throw new FormatException($"'{text}' is neither true nor false");
        // Spaces become commas, the form in which Enum.TryParse combines several names: "left top"
        // is read as "left,top", in any case.
        if (type.IsEnum)
            return Enum.TryParse(type, text.Replace(' ', ','), true, out object? named)
                ? named
                : throw new FormatException(
                    $"'{text}' is no {type.Name}{Spelling.Nearest(text, Enum.GetNames(type))}"
                );
        if (type == typeof(float))
            return Number(text);
        // Whole numbers mainly, but double and char are primitives as well and go the same way.
        if (type.IsPrimitive)
            return Whole(type, text);
        if (type == typeof(SKColor))
            return Colour(text);
        if (type == typeof(Vector2))
            return Numbers(text) switch
            {
                [var both] => new Vector2(both),
                [var x, var y] => new Vector2(x, y),
                _ => throw new FormatException($"'{text}': one or two numbers"),
            };
        // One number fills all three axes; two leave z at 0.
        if (type == typeof(Vector3))
            return Numbers(text) switch
            {
                [var all] => new Vector3(all),
                [var x, var y] => new Vector3(x, y, 0),
                [var x, var y, var z] => new Vector3(x, y, z),
                _ => throw new FormatException($"'{text}': one, two or three numbers"),
            };
        // Empty text clears the member with null, while a name that loads nothing is a fault.
        if (Resources.Knows(type))
            return text == ""
                ? null
                : Resources.Load(type, text)
                    ?? throw new FormatException(
                        $"no {type.Name.ToLowerInvariant()} '{text}'{(type == typeof(Picture) ? Spelling.Nearest(text, Pictures.Names) : "")}"
                    );
        // Commas part the items and spaces stay within them, so "1 2, 3 4" gives two items for an
        // array of Vector2. Empty items are dropped, hence empty text gives an empty list; one bad
        // item fails the whole.
        if (ItemOf(type) is { } item)
            return List(
                type,
                text.Split(
                        ',',
                        StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries
                    )
                    .Select(t => Read(item, t))
                    .ToList()
            );
        if (
            type.GetMethod(
                "Parse",
                BindingFlags.Public | BindingFlags.Static | BindingFlags.FlattenHierarchy,
                [typeof(string)]
            ) is
            { } parse
        )
            try
            {
                return parse.Invoke(null, [text]);
            }
            catch (TargetInvocationException fault)
                when (fault.InnerException is FormatException reason)
            {
                // Reflection wraps what Parse throws; callers catch only FormatException, so the
                // reason is thrown anew as one.
                throw new FormatException(reason.Message);
            }
        throw new FormatException($"a {type.Name} cannot be written as text");
    }

    /// <summary>
    /// A number out of range is refused like a wrong one: "300" for a byte gives "'300' is no
    /// Byte".
    /// </summary>
    static object Whole(Type type, string text)
    {
        try
        {
            return Convert.ChangeType(text, type, CultureInfo.InvariantCulture);
        }
        catch (Exception fault) when (fault is FormatException or OverflowException)
        {
            throw new FormatException($"'{text}' is no {type.Name}");
        }
    }

    /// <summary>
    /// Names from the sheets win over SKColor's own reading. In "Ink 60%" the second word loses its
    /// percent sign and reaches Fade as 0.6.
    /// </summary>
    SKColor Colour(string text) // "Ink", "#2A1430", "Ink 60%"
    {
        string[] words = text.Split(' ');
        if (
            !Colours.TryGetValue(words[0], out var colour)
            && !SKColor.TryParse(words[0], out colour)
        )
            throw new FormatException(
                $"no colour '{words[0]}'{Spelling.Nearest(words[0], Colours.Keys)}"
            );
        return words.Length > 1 ? colour.Fade(Number(words[1].TrimEnd('%')) / 100) : colour;
    }

    /// <summary>What a list or an array holds; null for anything else.</summary>
    public static Type? ItemOf(Type type) =>
        type.IsArray ? type.GetElementType()
        : type.IsGenericType
        && type.GetGenericTypeDefinition() is var open
        && (open == typeof(List<>) || open == typeof(IReadOnlyList<>) || open == typeof(IList<>))
            ? type.GenericTypeArguments[0]
        : null;

    /// <summary>
    /// Needs a type for which ItemOf gives an item. The interfaces receive a List too:
    /// IReadOnlyList&lt;float&gt; is filled with a List&lt;float&gt;.
    /// </summary>
    public static object List(Type type, IList items)
    {
        var item = ItemOf(type)!;
        if (type.IsArray)
        {
            // Items arrive boxed, and copying into the typed array unboxes them.
            var array = Array.CreateInstance(item, items.Count);
            items.CopyTo(array, 0);
            return array;
        }
        var list = (IList)Activator.CreateInstance(typeof(List<>).MakeGenericType(item))!;
        foreach (object one in items)
            list.Add(one);
        return list;
    }
}
