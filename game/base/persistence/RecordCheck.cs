using Newtonsoft.Json.Linq;

namespace Hemline;

/// <summary>Tells whether a text from outside can stand for one of the game's records.</summary>
public static class RecordCheck
{
    /// <summary>Throws when the text cannot be read, or has null where the record must have a part, a list or an entry of a list.</summary>
    public static void Verify(Type kind, string text)
    {
        _ = Json.Read(text, kind) ?? throw new FormatException($"no {kind.Name}");
        var fresh = Activator.CreateInstance(kind, true);
        RefuseHoles(ServerReply.Parse(Json.Write(fresh)), ServerReply.Parse(text));
    }

    static void RefuseHoles(JToken? fresh, JToken given)
    {
        if (given.Type == JTokenType.Null && fresh is JContainer)
            throw new FormatException($"'{given.Path}' is null");
        if (given is JObject parts)
            foreach (var (key, part) in parts)
                RefuseHoles((fresh as JObject)?[key], part!);
        else if (given is JArray entries)
            foreach (var entry in entries)
                RefuseHoles(fresh as JArray, entry);
    }
}
