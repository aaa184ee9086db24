/*
 * Turns objects into JSON text and back by walking them with reflection. JsonOutput chooses the
 * form from a value's runtime type, JsonInput from the type that the caller or a member declares,
 * so the text carries no type names. Both take the keys of a record from JsonMember and pass
 * colours and vectors through JsonStandIn. Reading is one forward pass, and the reader's position
 * is the state that the recursive methods share. A value that does not fit raises a
 * JsonSerializationException, broken or cut-off text a JsonReaderException, and ReadRows depends
 * on that difference.
 */
using System.Collections;
using System.Globalization;
using System.Numerics;
using Newtonsoft.Json;
using SkiaSharp;

namespace Engine;

/// <summary>
/// Records as text. A record's public fields and properties are its keys, exactly as they are spelled. Reading also fills private setters,
/// skips what it does not know and leaves alone what is missing; properties that cannot be set are written only.
/// </summary>
public static class Json
{
    /// <summary>
    /// Holds no fraction of a second and no time zone, so both are lost when a date is written and
    /// read back.
    /// </summary>
    public const string DateForm = "MM/dd/yyyy HH:mm:ss";

    public static string Write(object? value, bool pretty = false)
    {
        var text = new StringWriter(CultureInfo.InvariantCulture);
        using (
            var writer = new JsonTextWriter(text)
            {
                Formatting = pretty ? Formatting.Indented : Formatting.None,
            }
        )
            new JsonOutput(writer).Write(value);
        // Taken after the using block has closed the writer; a closed StringWriter still gives its
        // text.
        return text.ToString();
    }

    /// <summary>Throws a JsonException that names the line and the key.</summary>
    public static T? Read<T>(string text) => (T?)Read(text, typeof(T));

    public static object? Read(string text, Type type) => Read(text, type, null);

    /// <summary>Reads a text from outside, in which null among the records of a list or a map is a fault too.</summary>
    public static object ReadForeign(string text, Type type)
    {
        using var reader = Reader(text);
        var input = new JsonInput(reader) { RefusesGaps = true };
        // An empty text and a null at the top both arrive here as null and throw, while Read would
        // hand the null back.
        return (reader.Read() ? input.Read(type, null) : null) ?? throw input.Fault("a value");
    }

    /// <summary>
    /// The value must not be null, because its runtime type decides what is read. An object held in
    /// a variable of its base class is thus copied as its own class.
    /// </summary>
    public static T Copy<T>(T value) => (T)Read(Write(value), value!.GetType())!;

    /// <summary>
    /// Reads into an object that others already hold: its parts and the values of its maps stay the same objects, lists are emptied first.
    /// </summary>
    public static void Fill(object target, string text) => Read(text, target.GetType(), target);

    /// <summary>The rows of an array. A damaged one is reported with its line and left out.</summary>
    public static List<T> ReadRows<T>(string text, Action<int, string> report)
    {
        var rows = new List<T>();
        using var reader = Reader(text);
        var input = new JsonInput(reader);
        try
        {
            if (!reader.Read() || reader.TokenType != JsonToken.StartArray)
                throw input.Fault("a list of rows");
            while (input.Next(JsonToken.EndArray))
            {
                // Both are noted while the reader stands on the row's first token: the depth to
                // find the way back after a fault, the line to report where the row begins, even
                // if the fault lies further down.
                int depth = reader.Depth;
                int line = reader.LineNumber;
                try
                {
                    rows.Add((T)(input.Read(typeof(T), null) ?? throw input.Fault("a row")));
                }
                catch (JsonSerializationException fault)
                {
                    report(line, fault.Message);
                    // A fault inside a record leaves the reader in the middle of it. For a row
                    // that starts at depth 1 and fails on a value at depth 3, this reads on to the
                    // row's closing brace, which is at depth 1 again, and the outer loop goes on
                    // with the next row.
                    while (reader.Depth > depth && reader.Read())
                        continue;
                }
            }
        }
        catch (JsonException fault)
        {
            // Broken syntax lands here, since a JsonReaderException passes the inner catch, and so
            // does a text that is not an array. Reading ends, but the rows gathered so far are
            // still returned.
            report(reader.LineNumber, fault.Message);
        }
        return rows;
    }

    /// <summary>
    /// A text without any token gives back the existing object untouched, or null where there is
    /// none.
    /// </summary>
    static object? Read(string text, Type type, object? existing)
    {
        using var reader = Reader(text);
        return reader.Read() ? new JsonInput(reader).Read(type, existing) : existing;
    }

    /// <summary>
    /// Without DateParseHandling.None the reader would turn text that looks like an ISO date into a
    /// date token, and a string member holding such text would be refused.
    /// </summary>
    static JsonTextReader Reader(string text) =>
        new(new StringReader(text))
        {
            DateParseHandling = DateParseHandling.None,
            Culture = CultureInfo.InvariantCulture,
        };
}

/// <summary>
/// Writes one value and calls itself for whatever that value contains. The order of the cases
/// matters, because several types fit more than one of them.
/// </summary>
sealed class JsonOutput(JsonTextWriter writer)
{
    public void Write(object? value)
    {
        switch (value)
        {
            case null:
                writer.WriteNull();
                break;
            // Dates and enums are IConvertible too, so they must come before that case to get
            // their own form.
            case DateTime date:
                writer.WriteValue(date.ToString(Json.DateForm, CultureInfo.InvariantCulture));
                break;
            // Written as a number, so renaming a member keeps old texts readable, while changing
            // its number does not.
            case Enum member:
                writer.WriteValue(Convert.ToInt64(member, CultureInfo.InvariantCulture));
                break;
            case SKColor or Vector2 or Vector3:
                Write(JsonStandIn.For(value));
                break;
            // A string is also a sequence of characters and would be written as a list if the
            // IEnumerable case saw it first.
            case string or IConvertible:
                writer.WriteValue(value);
                break;
            case IDictionary map:
                writer.WriteStartObject();
                foreach (DictionaryEntry entry in map)
                {
                    // Keys become text by Convert.ToString, so an enum key is written by its name
                    // although an enum value is written as a number. JsonInput.Key parses the name
                    // back.
                    writer.WritePropertyName(
                        Convert.ToString(entry.Key, CultureInfo.InvariantCulture)!
                    );
                    Write(entry.Value);
                }
                writer.WriteEndObject();
                break;
            // A stack enumerates from the top, and building a new one from that list would push
            // the top first and bury it. The generic type's name is compared, so the item type
            // does not matter.
            case IEnumerable when value.GetType().Name == typeof(Stack<>).Name:
                throw new JsonSerializationException(
                    "a stack would be read back upside down: store a list"
                );
            case IEnumerable list:
                writer.WriteStartArray();
                foreach (object item in list)
                    Write(item);
                writer.WriteEndArray();
                break;
            default:
                writer.WriteStartObject();
                foreach (var member in JsonMember.Of(value.GetType()).Values)
                {
                    writer.WritePropertyName(member.Name);
                    Write(member.Get(value));
                }
                writer.WriteEndObject();
                break;
        }
    }
}

/// <summary>
/// Each reading method expects the reader on the first token of its value and leaves it on the last
/// one, a closing bracket for lists and records. Next relies on this when it moves on, so a new
/// branch must neither read ahead nor stop early.
/// </summary>
sealed class JsonInput(JsonTextReader reader)
{
    public bool RefusesGaps { get; init; }

    /// <summary>The value that the reader stands on, put into the existing object where there is one.</summary>
    public object? Read(Type type, object? existing)
    {
        bool mayBeNull = !type.IsValueType;
        // Continues with the type inside a nullable one and remembers that null is allowed: for
        // int? a null gives null, for int it is a fault.
        if (Nullable.GetUnderlyingType(type) is { } value)
            (type, mayBeNull) = (value, true);
        if (reader.TokenType == JsonToken.Null)
            return mayBeNull ? null : throw Fault("a value");
        if (type == typeof(string))
            return reader.TokenType == JsonToken.String ? reader.Value : throw Fault("a text");
        if (type == typeof(DateTime))
            return Date();
        if (JsonStandIn.TypeFor(type) is { } other)
            return ((JsonStandIn)Read(other, null)!).Value;
        // A number is taken even if no member of the enum has it; a text must be a member's name
        // in exact case, or digits.
        if (type.IsEnum)
            return reader.TokenType == JsonToken.Integer ? Enum.ToObject(type, reader.Value!)
                : Enum.TryParse(type, reader.Value as string, out object? member) ? member
                : throw Fault($"a {type.Name}");
        if (type == typeof(bool))
            return reader.TokenType == JsonToken.Boolean ? reader.Value : throw Fault("a truth");
        if (type == typeof(char))
            return reader.Value is string { Length: 1 } letter
                ? letter[0]
                : throw Fault("a letter");
        // Bool and char are primitive types as well, which is why they are dealt with above.
        if (type.IsPrimitive || type == typeof(decimal))
            return Number(type);
        if (type.IsAssignableTo(typeof(IDictionary)))
            return Map(type, (IDictionary?)existing);
        // Arrays implement IList but cannot grow, so they must be caught before the list branch.
        // The existing array is replaced, not filled.
        if (type.IsArray)
            return Array(type.GetElementType()!);
        if (type.IsAssignableTo(typeof(IList)))
            return List(type.GenericTypeArguments[0], (IList?)existing ?? New<IList>(type));
        if (type.IsAssignableTo(typeof(IEnumerable)) && type.GenericTypeArguments is [var item])
            return Collection(type, item);
        return Record(type, existing ?? New<object>(type));
    }

    /// <summary>
    /// Items of lists, arrays and sets and values of maps pass through here. With RefusesGaps a
    /// null among them throws, except where the entries are strings.
    /// </summary>
    object? Entry(Type type, object? existing) =>
        Read(type, existing)
        ?? (RefusesGaps && type != typeof(string) ? throw Fault("an entry") : null);

    /// <summary>
    /// Accepts a private parameterless constructor. As the constructor runs, keys missing from the
    /// text keep the values it sets.
    /// </summary>
    static T New<T>(Type type) => (T)Activator.CreateInstance(type, true)!;

    object Record(Type type, object record)
    {
        Expect(JsonToken.StartObject, "a record");
        var members = JsonMember.Of(type);
        while (Next(JsonToken.EndObject))
        {
            var member = members.GetValueOrDefault((string)reader.Value!);
            reader.Read();
            // A part is handed its present object to fill, so others that hold it see the new
            // content. Unknown keys, write-only ones and holes are skipped with all that is nested
            // in them, which leaves the reader ready for the next key.
            if (member?.Set is { } set && !IsHole(member, record))
                set(record, Read(member.Type, member.IsPart ? member.Get(record) : null));
            else
                reader.Skip();
        }
        return record;
    }

    /// <summary>A null where nobody expects one counts as a missing key.</summary>
    bool IsHole(JsonMember member, object record) =>
        reader.TokenType == JsonToken.Null && member.Get(record) is not null && member.IsNeverNull;

    object List(Type item, IList list)
    {
        Expect(JsonToken.StartArray, "a list");
        list.Clear();
        while (Next(JsonToken.EndArray))
            list.Add(Entry(item, null));
        return list;
    }

    /// <summary>Reads a set, a queue or a list's interface.</summary>
    object Collection(Type type, Type item)
    {
        // Read as a plain list first. An interface such as IReadOnlyList is satisfied by that list
        // itself; a set or queue is built from it by its constructor that takes a sequence, and a
        // type without one is a fault.
        object list = List(item, New<IList>(typeof(List<>).MakeGenericType(item)));
        if (type.IsInstanceOfType(list))
            return list;
        return type.GetConstructor([typeof(IEnumerable<>).MakeGenericType(item)])?.Invoke([list])
            ?? throw Fault($"a {type.Name}");
    }

    object Array(Type item)
    {
        // The length is known only at the end, so the items are gathered in an ArrayList and then
        // copied into an array of the exact type.
        var list = (IList)List(item, new ArrayList());
        var array = System.Array.CreateInstance(item, list.Count);
        list.CopyTo(array, 0);
        return array;
    }

    object Map(Type type, IDictionary? existing)
    {
        Expect(JsonToken.StartObject, "a map");
        var map = existing ?? New<IDictionary>(type);
        // The old values are kept aside before the map is emptied. If it held a and b and the text
        // has a and c, the object under a is filled again, b disappears and c is made new.
        var old = new Hashtable(map);
        map.Clear();
        while (Next(JsonToken.EndObject))
        {
            object key = Key(type.GenericTypeArguments[0], (string)reader.Value!);
            reader.Read();
            // Assigned rather than added, so of two equal keys the later one wins instead of
            // throwing.
            map[key] = Entry(type.GenericTypeArguments[1], old[key]);
        }
        return map;
    }

    /// <summary>
    /// JSON keys are text, so numbers and enums are parsed from it here, and a failure is turned
    /// into a fault that names the place.
    /// </summary>
    object Key(Type type, string text)
    {
        try
        {
            return type.IsEnum
                ? Enum.Parse(type, text)
                : Convert.ChangeType(text, type, CultureInfo.InvariantCulture);
        }
        catch (Exception fault)
            when (fault is ArgumentException or FormatException or OverflowException)
        {
            throw Fault($"a {type.Name}");
        }
    }

    object Number(Type type)
    {
        // JsonTextWriter puts these three in quotes by default, so they come back as strings and
        // not as number tokens.
        if (
            reader.Value is "NaN" or "Infinity" or "-Infinity"
            && (type == typeof(float) || type == typeof(double))
        )
            return Convert.ChangeType(reader.Value, type, CultureInfo.InvariantCulture);
        bool whole = reader.TokenType == JsonToken.Integer;
        // Whole numbers suit any numeric type, but one with a decimal point needs float, double or
        // decimal: 2.5 for an int is refused, not rounded.
        if (
            !whole
            && (reader.TokenType != JsonToken.Float || Type.GetTypeCode(type) < TypeCode.Single)
        )
            throw Fault("a number");
        try
        {
            // Throws an overflow when the number is outside the type's range, such as 300 or -1
            // for a byte.
            return Convert.ChangeType(reader.Value!, type, CultureInfo.InvariantCulture);
        }
        catch (OverflowException)
        {
            throw Fault("a smaller number");
        }
    }

    /// <summary>
    /// Tries the form that Write uses, then whatever the invariant culture can parse. Both put the
    /// month first, so 03/04 is the fourth of March.
    /// </summary>
    DateTime Date() =>
        reader.Value is string text
        && (
            DateTime.TryParseExact(
                text,
                Json.DateForm,
                CultureInfo.InvariantCulture,
                DateTimeStyles.None,
                out var date
            ) || DateTime.TryParse(text, CultureInfo.InvariantCulture, out date)
        )
            ? date
            : throw Fault("a date");

    /// <summary>Moves on; false at the end of the list or record.</summary>
    public bool Next(JsonToken end) =>
        reader.Read()
            ? reader.TokenType != end
            : throw new JsonReaderException($"line {reader.LineNumber}: the text ends too early");

    void Expect(JsonToken token, string what)
    {
        if (reader.TokenType != token)
            throw Fault(what);
    }

    /// <summary>
    /// Returns the exception so that callers can throw it inside an expression. Brackets and null
    /// have no Value, so the token's type is shown instead, as in 'StartObject' is not a text.
    /// </summary>
    public JsonSerializationException Fault(string wanted) =>
        new(
            $"line {reader.LineNumber}, {reader.Path}: '{reader.Value ?? reader.TokenType}' is not {wanted}"
        );
}
