using System.Security.Cryptography;
using System.Text;
using Microsoft.Data.Sqlite;
using Newtonsoft.Json.Linq;

namespace Hemline;

/// <summary>
/// Remembers, among the values of the sync, what each row was when it last left for the server. When the receipt is lost, the server sends that
/// same row at the next login. It is no news, and must not take the place of what the player has earned since.
/// </summary>
static class SentRows
{
    /// <summary>How the keys begin.</summary>
    public const string Prefix = "sent ";

    /// <summary>Called before the request leaves, in the transaction that takes the row for it.</summary>
    public static void Note(SqliteConnection connection, string table, string id, string data) =>
        connection.Run(
            "INSERT OR REPLACE INTO sync_info (sync_info_key, sync_info_value) VALUES ($1, $2)",
            Key(table, id),
            Print(data)
        );

    public static bool Has(SqliteConnection connection, string table, string id, string data) =>
        connection.Value(
            "SELECT sync_info_value FROM sync_info WHERE sync_info_key = $1",
            Key(table, id)
        )
            is string print
        && print == Print(data);

    /// <summary>What went to one account says nothing of another.</summary>
    public static void Forget(SqliteConnection connection) =>
        connection.Run($"DELETE FROM sync_info WHERE sync_info_key LIKE '{Prefix}%'");

    static string Key(string table, string id) => $"{Prefix}{table} {id}";

    /// <summary>The same for the same content, however the server sorts keys and spells numbers.</summary>
    static string Print(string data)
    {
        var text = new StringBuilder();
        Write(ServerReply.Parse(data));
        return Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(text.ToString())));

        void Write(JToken json)
        {
            if (json is JObject record)
                foreach (
                    var member in record.Properties().OrderBy(p => p.Name, StringComparer.Ordinal)
                )
                {
                    text.Append(member.Name).Append(':');
                    Write(member.Value);
                }
            else if (json is JArray list)
                foreach (var item in list)
                    Write(item);
            else if (json.Type is JTokenType.Integer or JTokenType.Float)
                text.Append((double)json);
            else
                text.Append(json.Compact());
            text.Append(json is JContainer ? '}' : ',');
        }
    }
}
