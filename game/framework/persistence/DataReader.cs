/*
 * Builds a DataElement tree from text, token by token. Read sets up the reader and takes one
 * value; Value calls itself for members and entries, and Ensure turns a text that stops inside
 * them into a FormatException.
 */
using Newtonsoft.Json;

namespace Hemline;

static class DataReader
{
    /// <summary>The first value of the text; null when it is empty or a JSON null.</summary>
    public static DataElement? Read(string text)
    {
        // Without this a text that looks like a date would arrive as a DateTime and lose its
        // spelling.
        using var reader = new JsonTextReader(new StringReader(text))
        {
            DateParseHandling = DateParseHandling.None,
        };
        return Value(reader);
    }

    /// <summary>Inside a list or an object the text must go on.</summary>
    static void Ensure(bool goesOn)
    {
        if (!goesOn)
            throw new FormatException("the text ends too early");
    }

    /// <summary>
    /// Null means a JSON null, a closing token or the end of the text; the list loop tells them
    /// apart by the reader's token. In [1,null] it adds 1, skips the null and returns at the
    /// bracket.
    /// </summary>
    static DataElement? Value(JsonTextReader reader)
    {
        do if (!reader.Read())
            return null;
        while (reader.TokenType == JsonToken.Comment);
        switch (reader.TokenType)
        {
            case JsonToken.StartObject:
                var node = new DataObject();
                while (reader.Read() && reader.TokenType != JsonToken.EndObject)
                    if (reader.TokenType == JsonToken.PropertyName)
                        node[(string)reader.Value!] = Value(reader);
 Ensure(reader.TokenType == JsonToken.EndObject);
 return node;
            case JsonToken.StartArray:
                var array = new DataArray();
                do // nulls inside a list are dropped
                if (Value(reader) is { } entry)
                    array.Add(entry);
                else if (reader.TokenType == JsonToken.EndArray)
                    return array;
 else Ensure(reader.TokenType != JsonToken.None);
 while (true);
            case JsonToken.Integer or JsonToken.Float or JsonToken.String or JsonToken.Boolean:
                // Integers beyond long arrive as BigInteger, which Convert cannot handle, so they
                // become decimal; one too large for that throws an OverflowException.
                return new DataPrimitve(reader.Value is System.Numerics.BigInteger large ? (decimal)large : reader.Value!);
            default:
                return null;
        }
    }
}
