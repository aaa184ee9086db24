using Newtonsoft.Json;

namespace Hemline;

static class DataReader
{
    /// <summary>The first value of the text; null when it is empty or a JSON null.</summary>
    public static DataElement? Read(string text)
    {
        using var reader = new JsonTextReader(new StringReader(text))
        {
            DateParseHandling = DateParseHandling.None,
        };
        return Value(reader);
    }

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
                return node;
            case JsonToken.StartArray:
                var array = new DataArray();
                do // nulls inside a list are dropped
                if (Value(reader) is { } entry)
                    array.Add(entry);
                else if (reader.TokenType == JsonToken.EndArray)
                    return array;
                while (true);
            case JsonToken.Integer or JsonToken.Float or JsonToken.String or JsonToken.Boolean:
                return new DataPrimitve(reader.Value!);
            default:
                return null;
        }
    }
}
