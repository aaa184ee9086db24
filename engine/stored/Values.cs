using System.Collections;
using System.Globalization;
using System.Numerics;
using SkiaSharp;

namespace Engine.Stored;

/// <summary>Turns the text of an attribute into the type of the field that it fills.</summary>
sealed class Values
{
    public readonly Dictionary<string, SKColor> Colours = [];

    /// <summary>Resources, added by whoever knows how to load them: a path gives the thing.</summary>
    public readonly Dictionary<Type, Func<string, object?>> Loaders = [];

    static float Number(string s) => float.Parse(s, CultureInfo.InvariantCulture);

    static float[] Numbers(string s) =>
        s.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(Number).ToArray();

    /// <summary>Throws a FormatException that says what the text should have been.</summary>
    public object? Read(Type type, string text)
    {
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (type == typeof(string))
            return text;
        if (type == typeof(bool))
            return bool.Parse(text);
        if (type.IsEnum)
            return Enum.TryParse(type, text.Replace(' ', ','), true, out var e)
                ? e
                : throw new FormatException(
                    $"'{text}' is no {type.Name}{Member.Nearest(text, Enum.GetNames(type))}"
                );
        if (type == typeof(float))
            return Number(text);
        if (type.IsPrimitive)
            return Convert.ChangeType(text, type, CultureInfo.InvariantCulture);
        if (type == typeof(SKColor))
            return Colour(text);
        if (type == typeof(Vector2))
        {
            var n = Numbers(text);
            return n.Length == 1 ? new Vector2(n[0]) : new Vector2(n[0], n[1]);
        }
        if (type == typeof(Vector3))
        {
            var n = Numbers(text);
            return n.Length == 1
                ? new Vector3(n[0])
                : new Vector3(n[0], n[1], n.Length > 2 ? n[2] : 0);
        }
        if (Loaders.TryGetValue(type, out var load))
            return load(text)
                ?? throw new FormatException($"no {type.Name.ToLowerInvariant()} '{text}'");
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
        throw new FormatException($"a {type.Name} cannot be written as text");
    }

    SKColor Colour(string text) // "Ink", "#2A1430", "Ink 60%"
    {
        var words = text.Split(' ');
        if (!Colours.TryGetValue(words[0], out var c) && !SKColor.TryParse(words[0], out c))
            throw new FormatException(
                $"no colour '{words[0]}'{Member.Nearest(words[0], Colours.Keys)}"
            );
        return words.Length > 1 ? c.WithAlpha((byte)(Number(words[1].TrimEnd('%')) * 2.55f)) : c;
    }

    public static Type? ItemOf(Type type) =>
        type.IsArray ? type.GetElementType()
        : type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>)
            ? type.GenericTypeArguments[0]
        : null;

    public static object List(Type type, IList items)
    {
        if (type.IsArray)
        {
            var array = Array.CreateInstance(type.GetElementType()!, items.Count);
            items.CopyTo(array, 0);
            return array;
        }
        var list = (IList)Activator.CreateInstance(type)!;
        foreach (var i in items)
            list.Add(i);
        return list;
    }
}
