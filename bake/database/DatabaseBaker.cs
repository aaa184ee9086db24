namespace Bake;

/// <summary>
/// The database that the game ships and every new player begins with. content/config/database/ says what it holds: tables.txt lists the tables,
/// rows.txt the records, and each configuration table that is not empty has a JSON list of its own.
/// </summary>
sealed class DatabaseBaker : Baker
{
    const string Folder = "config/database";

    public override IEnumerable<Job> Jobs(Content content)
    {
        string[] files = content.Files(Folder).ToArray();
        yield return new(
            "DB/game.db",
            [.. files.SelectMany(f => new[] { f, content.Text(f) })],
            () => DatabaseWriter.Write(content, Folder)
        );
    }
}
