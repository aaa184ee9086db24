using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using System.Text.RegularExpressions;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Hemline;

/// <summary>Reads what the game server answers. Nothing of it is trusted: what does not fit is a log line, not a crash.</summary>
public static partial class ServerReply
{
    /// <summary>Parses a reply and takes from it what the caller needs. False, and logged, when either fails.</summary>
    public static bool TryRead<T>(
        string what,
        string reply,
        Func<JToken, T> read,
        [MaybeNullWhen(false)] out T value
    )
    {
        try
        {
            value = read(Parse(reply));
            return true;
        }
        catch (Exception fault) when (IsOfReading(fault))
        {
            Log.Warning($"the server's reply cannot be read as {what}: {fault.Message}");
            value = default;
            return false;
        }
    }

    /// <summary>Dates stay the texts that they are.</summary>
    public static JToken Parse(string text)
    {
        using var reader = new JsonTextReader(new StringReader(text))
        {
            DateParseHandling = DateParseHandling.None,
        };
        var json = JToken.ReadFrom(reader);
        return reader.Read() ? throw new FormatException("more follows after its end") : json;
    }

    /// <summary>Finds a member of an object; null when it is missing or null.</summary>
    public static JToken? Optional(this JToken json, string key) =>
        json.AsObject()[key] is { Type: not JTokenType.Null } member ? member : null;

    public static JToken Needed(this JToken json, string key) =>
        json.Optional(key) ?? throw new FormatException($"\"{key}\" is missing");

    public static JObject AsObject(this JToken json) =>
        json as JObject ?? throw new FormatException($"'{json.Path}' is no object");

    public static JArray AsArray(this JToken json) =>
        json as JArray ?? throw new FormatException($"'{json.Path}' is no list");

    /// <summary>Gives a text as it is, and a number as its digits.</summary>
    public static string Text(this JToken json) =>
        json is JValue { Value: { } value }
            ? Convert.ToString(value, CultureInfo.InvariantCulture)!
            : throw new FormatException($"'{json.Path}' is no plain value");

    public static string Compact(this JToken json) => json.ToString(Formatting.None);

    public static T To<T>(this JToken json) => (T)Json.ReadForeign(json.Compact(), typeof(T));

    /// <summary>Shortens a reply for the log, and hides the token: it is the key to the player's account.</summary>
    public static string ForLog(string reply, int length = 4000) =>
        Token().Replace(reply.SSubstring(length), "$1\"***\"");

    static bool IsOfReading(Exception fault) =>
        fault
            is JsonException
                or FormatException
                or ArgumentException
                or OverflowException
                or InvalidCastException;

    [GeneratedRegex("""("token"\s*:\s*)("(\\.|[^"\\])*"?|[^,}]*)""", RegexOptions.IgnoreCase)]
    private static partial Regex Token();
}
