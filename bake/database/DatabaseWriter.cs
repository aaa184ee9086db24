/*
 * Builds an SQLite file in a temporary folder from a content folder's lists and JSON files, and
 * returns its bytes. Write governs the whole course: open, Fill, close, read back, delete. Fill
 * creates the tables before it inserts the rows of rows.txt, and all statements go through Run.
 * Run binds values as parameters, whereas table names are put into the statement as they stand.
 */
using Microsoft.Data.Sqlite;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Bake;

/// <summary>Writes one SQLite file. Every table has the columns "TABLE_id" and "TABLE_data", a JSON text; those of the player's state also "TABLE_sync".</summary>
sealed class DatabaseWriter : IDisposable
{
    readonly SqliteConnection connection;

    DatabaseWriter(string path)
    {
        // A pooled connection would keep the file open after Dispose, which can hinder reading it
        // back and deleting the folder.
        connection = new(
            new SqliteConnectionStringBuilder { DataSource = path, Pooling = false }.ToString()
        );
        connection.Open();
    }

    public static byte[] Write(Content content, string folder)
    {
        string place = Directory.CreateTempSubdirectory("hemline-bake-").FullName;
        try
        {
            string path = Path.Combine(place, "game.db");
            // The writer must be closed before the file is read, hence the block of its own.
            using (var writer = new DatabaseWriter(path))
                writer.Fill(content, folder);
            return File.ReadAllBytes(path);
        }
        finally
        {
            Directory.Delete(place, true);
        }
    }

    void Fill(Content content, string folder)
    {
        // One transaction for everything, since SQLite would otherwise commit after each
        // statement, which is slow.
        Run("BEGIN");
        Run("CREATE TABLE db_version (db_version_version INTEGER)");
        Run("CREATE TABLE sync_info (sync_info_key TEXT PRIMARY KEY, sync_info_value TEXT)");
        foreach (string[] words in Lines(content, $"{folder}/tables.txt"))
            if (words is ["version", var version])
                Run("INSERT INTO db_version VALUES ($1)", int.Parse(version));
            else
                Create(content, folder, words[0]);
        // A sync_info line may lack its value and then gets an empty text. Any other line gives
        // its second word as the id of an empty record in "state", a table that tables.txt must
        // list.
        foreach (string[] words in Lines(content, $"{folder}/rows.txt"))
            if (words is ["sync_info", var key, ..])
                Run("INSERT INTO sync_info VALUES ($1, $2)", key, words.Length > 2 ? words[2] : "");
            else
                Run("INSERT INTO state VALUES ($1, '{}', 0)", words[1]);
        Run("COMMIT");
    }

    void Create(Content content, string folder, string table)
    {
        // Tables whose name ends in "state" get a third column. The insert below passes two
        // values, so it suits only tables without that column.
        bool isState = table.EndsWith("state");
        Run(
            $"CREATE TABLE {table} ({table}_id TEXT PRIMARY KEY, {table}_data TEXT{(isState ? $", {table}_sync INTEGER DEFAULT 0" : "")})"
        );
        string file = $"{folder}/{table}.json";
        if (!File.Exists(content.Path(file)))
            return;
        // The id fills the key column and also stays in the JSON text. A record without one stops
        // the bake, and so does an id that occurs twice, as it is the primary key.
        foreach (var record in JArray.Parse(content.Text(file)).Children<JObject>())
            Run(
                $"INSERT INTO {table} VALUES ($1, $2)",
                (string?)record["id"] ?? throw new FormatException($"{file}: a record without id"),
                record.ToString(Formatting.None)
            );
    }

    static IEnumerable<string[]> Lines(Content content, string file) =>
        content
            .Text(file)
            .Split('\n')
            .Where(static l => l != "" && l[0] != '#')
            .Select(static l =>
                l.Split(' ', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries)
            );

    void Run(string statement, params ReadOnlySpan<object> values)
    {
        using var command = connection.CreateCommand();
        command.CommandText = statement;
        // The first value becomes $1, the second $2, so their order must follow the statement.
        for (int i = 0; i < values.Length; i++)
            command.Parameters.AddWithValue($"${i + 1}", values[i]);
        command.ExecuteNonQuery();
    }

    public void Dispose() => connection.Dispose();
}
