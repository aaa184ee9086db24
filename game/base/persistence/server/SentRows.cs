using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using Newtonsoft.Json.Linq;

namespace Hemline;

/// <summary>
/// Remembers, among the values of the sync, what each row was when it last left for the server. When the receipt is lost, the server sends that
/// same row at the next login. It is no news, and must not take the place of what the player has earned since.
/// </summary>
sealed class SentRows(SaveFile file)
{
    /// <summary>How the keys begin.</summary>
    public const string Prefix = "sent ";

    /// <summary>Called before the request leaves, in the transaction that takes the row for it.</summary>
    public void Note(string table, string id, string data) =>
        file.Changed(
            "INSERT OR REPLACE INTO sync_info (sync_info_key, sync_info_value) VALUES ($1, $2)",
            Key(table, id),
            Print(data)
        );

    public bool Has(string table, string id, string data) =>
        file.Texts("SELECT sync_info_value FROM sync_info WHERE sync_info_key = $1", Key(table, id))
            is [var print]
        && print == Print(data);

    /// <summary>What went to one account says nothing of another.</summary>
    public int Forget() =>
        file.Changed($"DELETE FROM sync_info WHERE sync_info_key LIKE '{Prefix}%'");

    static string Key(string table, string id) => $"{Prefix}{table} {id}";

    /// <summary>The same for the same content, however the server sorts keys and spells numbers.</summary>
    static string Print(string data)
    {
        var text = new StringBuilder();
        if (ServerReply.TryRead("a row", data, static json => json, out var row))
            Write(row);
        else
            text.Append(data);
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
                text.Append(((double)json).ToString(CultureInfo.InvariantCulture));
            else
                text.Append(json.Compact());
            text.Append(json is JContainer ? '}' : ',');
        }
    }
}
