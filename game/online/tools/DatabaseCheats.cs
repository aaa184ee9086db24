/*
 * Supplies the cheat rows that write, delete and log saved state in the local database, delete
 * configurations, and send the shipped configuration to a server. A row hands its typed words to a
 * database call, and Changed turns the yes or no of an edit into "done" or a refusal. Upload works
 * on a separate database opened from the shipped data, not on the one in play.
 */
namespace Hemline;

/// <summary>Edits the rows of this computer's database, and brings a server its configuration.</summary>
sealed class DatabaseCheats : Cheats
{
    const string State = "state";

    public override CheatPage Page => CrossDeviceCheats.Online;

    /// <summary>
    /// The words arrive in the order of the fields. For DeleteConfig, "item_config" with "7"
    /// deletes one configuration, while "item_config" with a blank id empties the table.
    /// </summary>
    public override IEnumerable<Cheat> Rows =>
        [
            new("UploadConfig", "Configure the server", static _ => Upload()),
            new("LoadStateRawData", "Log the saved rows", static _ => Tell()),
            new(
                "SaveStateRawData",
                "Write a saved row",
                static words => Changed(Database.SaveStateRawData(State, Row(words))),
                new("row"),
                new("data", "{}")
            ),
            new(
                "DeleteStateRawData",
                "Delete a saved row",
                static words => Changed(Database.DeleteStateRawData(State, words[0])),
                new CheatField("row")
            ),
            new(
                "DeleteConfig",
                "Delete a configuration, or all of a table",
                static words =>
                    Changed(
                        words is [var table, not "" and var id]
                            ? Database.DeleteConfig(table, id)
                            : Database.DeleteAllConfigs(words[0])
                    ),
                new("table"),
                new("id")
            ),
            new(
                "IncrementLocalDBVersion",
                "Raise the database's version",
                static _ => Changed(Database.IncrementLocalDBVersion())
            ),
        ];

    /// <summary>
    /// The calls on raw rows are made on GameDB itself, so the cast throws if IGameDB is bound to
    /// another class.
    /// </summary>
    static GameDB Database => (GameDB)Get<IGameDB>();

    static string Changed(bool isChanged) =>
        isChanged ? "done" : throw new CheatRefusal("ERROR : nothing has changed");

    /// <param name="words">Its name, and its data, which may have blanks.</param>
    static StateRawData Row(string[] words) =>
        words[0] == ""
            ? throw new CheatRefusal("ERROR : name a row first")
            : new(words[0]) { RawData = string.Join(' ', words[1..]), Sync = SyncStatus.Outdated };

    static string Tell()
    {
        var rows = Database.LoadStateRawData();
        foreach (var row in rows)
            Log.Plain($"{row.ID} ({row.Sync}): {row.RawData}");
        return $"{rows.Count} rows are in the log";
    }

    /// <summary>What the game ships, whatever a server has sent since.</summary>
    static string Upload()
    {
        // Checked first, so that without a server no database is opened and no routine starts.
        if (!Get<ConnectionHandler>().HasServer)
            throw new CheatRefusal("ERROR : start the game with --server ADDRESS");
        var server = Get<ModelSyncService>();
        // Disposed when this method returns, though uploads may still be under way. Each routine
        // therefore gets a row that has already been read.
        using var shipped = GameDB.InitLocalDB(GameDbInitializer.Shipped);
        var rows = shipped.LoadAllConfigs();
        foreach (var row in rows)
            GameApplication.Instance.StartRoutine(server.UploadConfig(row));
        // Counts the uploads that were started. None is awaited, so the number says nothing of
        // their success.
        return $"{rows.Count} rows leave for the server";
    }
}
