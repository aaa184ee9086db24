/*
 * Builds a DataElement tree from JSON text by recursive descent over Newtonsoft's token reader.
 * Value first advances with Next and then consumes one whole value, so the reader rests on that
 * value's last token when it returns. Malformed text throws the library's exception, and text that
 * ends too early a FormatException.
 */
using System.Numerics;
using Newtonsoft.Json;

namespace Hemline;

static class DataReader
{
    /// <summary>The first value of the text; null for a JSON null.</summary>
    public static DataElement? Read(string text)
    {
        // Without this setting the library would turn texts that look like dates into DateTime
        // values.
        using var reader = new JsonTextReader(new StringReader(text))
        {
            DateParseHandling = DateParseHandling.None,
        };
        return Value(reader);
    }

    /// <summary>A text that is cut off must not pass for a whole one.</summary>
    static JsonToken Next(JsonTextReader reader)
    {
        while (reader.Read())
            if (reader.TokenType != JsonToken.Comment)
                return reader.TokenType;
        throw new FormatException("the text ends too early");
    }

    static DataElement? Value(JsonTextReader reader)
    {
        switch (Next(reader))
        {
            case JsonToken.StartObject:
                var node = new DataObject();
                // The key is taken from the reader before Value moves it on. A repeated key keeps
                // its last value, and a JSON null is stored as a C# null.
                while (Next(reader) != JsonToken.EndObject)
                    node[(string)reader.Value!] = Value(reader);

                return node;
            case JsonToken.StartArray:
                var array = new DataArray();
                // Value gives null both for a JSON null and for the closing bracket; the token
                // type tells them apart. So [1, null, 2] becomes two items.
                do // nulls inside a list are dropped
                if (Value(reader) is { } entry)
                    array.Add(entry);
                else if (reader.TokenType == JsonToken.EndArray)
                    return array;
                while (true);
            case JsonToken.Integer or JsonToken.Float or JsonToken.String or JsonToken.Boolean:
                // Integers beyond long arrive as BigInteger: 9223372036854775808 becomes a ulong,
                // and -9223372036854775809 a decimal. The cast to object stops the conditional
                // from widening the ulong to decimal. What exceeds decimal throws
                // OverflowException.
                return new DataPrimitve(
                    reader.Value is not BigInteger large ? reader.Value
                    : large.Sign > 0 && large <= ulong.MaxValue ? (object)(ulong)large
                    : (decimal)large
                );
            default:
                return null;
        }
    }
}
