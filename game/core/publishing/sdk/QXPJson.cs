/*
 * Turns messages into JSON text and back into plain dictionaries, lists and values. Read loads an
 * object and Loose unpacks it level by level, so callers need not handle the library's token
 * types.
 */
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Hemline;

/// <summary>The texts of the publisher's messages, as loose tables. Whole numbers are read as long.</summary>
public static class QXPJson
{
    public static string Write(Dictionary<string, object?>? values) => Json.Write(values ?? []);

    /// <summary>
    /// Keys must differ, since ToDictionary throws on a repeated one.
    /// </summary>
    public static string Write(params (string Key, object? Value)[] members) =>
        Write(members.ToDictionary());

    /// <summary>Null, and logged, for anything but an object.</summary>
    public static Dictionary<string, object?>? Read(string? text)
    {
        try
        {
            // Date parsing is off so that a text that looks like a date stays a string. Null is
            // read as empty text, which fails to load and ends in the catch below.
            using var reader = new JsonTextReader(new StringReader(text ?? ""))
            {
                DateParseHandling = DateParseHandling.None,
            };
            return (Dictionary<string, object?>?)Loose(JObject.Load(reader));
        }
        catch (JsonException)
        {
            Log.Error($"Didn't manage to convert from json string {text}");
            return null;
        }
    }

    /// <summary>
    /// For example, {"a":[1,null]} becomes a dictionary whose "a" is a list of the long 1 and null.
    /// </summary>
    static object? Loose(JToken token) =>
        token switch
        {
            JObject table => table
                .Properties()
                .ToDictionary(member => member.Name, member => Loose(member.Value)),
            JArray list => list.Select(Loose).ToList(),
            _ => (token as JValue)?.Value,
        };
}
