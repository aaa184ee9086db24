using System.Text;
using System.Text.RegularExpressions;
using Newtonsoft.Json.Linq;

namespace Hemline;

/// <summary>A configuration row whose table has another name on the server.</summary>
public interface IServerTable
{
    string GetServerTableName();
}

/// <summary>Writes the bodies that the sync sends, and unpacks the blobs that it receives.</summary>
public static partial class SyncMessages
{
    const string Blob = nameof(Base64Data.data);

    /// <summary>Rows are JSON already, and travel as such.</summary>
    public static string Upload(SyncUpdates updates)
    {
        var states = new JObject();
        foreach (var (id, text) in updates.playerData)
            states[id] = new JRaw(text);
        var body = new JObject { ["playerData"] = states };
        if (updates.listStateData.Count == 0)
            return body.Compact();

        var tables = new JObject();
        foreach (var (table, rows) in updates.listStateData)
            tables[table] = new JArray(rows.Select(static row => new JRaw(row)));
        body["listStateData"] = tables;
        return body.Compact();
    }

    /// <summary>A small object with a member "data" stands for the JSON that this member holds in base64.</summary>
    public static JToken PostReceive(JToken value) =>
        value is JObject { Count: < 4 } blob && blob[Blob] is { } packed
            ? ServerReply.Parse(Encoding.UTF8.GetString(Convert.FromBase64String(packed.Text())))
            : value;

    /// <summary>Writes the body that brings one configuration row to the server.</summary>
    public static string PreSend(IConfigData row)
    {
        string text = Json.Write(row);
        var sent = row.IsBlob
            ? new JObject { [Blob] = Convert.ToBase64String(Encoding.UTF8.GetBytes(text)) }
            : ServerReply.Parse(text);
        sent["id"] = row.GetId();
        return new JArray(sent).Compact();
    }

    /// <summary>The server calls the table "item_group_config" ItemGroup.</summary>
    public static string AdjustTableToServerTableName(IConfigData row)
    {
        if (row is IServerTable own)
            return own.GetServerTableName();
        string bare = row.GetTableName().Replace("_Config", "").Replace("_config", "");
        if (bare == "")
            throw new ArgumentException("Error - empty or null input as table name");
        return Joint()
            .Replace(bare, static joint => joint.Value[1..].ToUpperInvariant())
            .ToSentence();
    }

    [GeneratedRegex("_[a-z]")]
    private static partial Regex Joint();
}
