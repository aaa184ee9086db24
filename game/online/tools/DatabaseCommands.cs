namespace Hemline;

/// <summary>These are the developers' commands for the rows of the database, and for a server that is to have its configuration.</summary>
sealed class DatabaseCommands : DeveloperBindings
{
    public override void Bind(GameContext context)
    {
        DeveloperCommands.Add("UploadConfig", _ => Upload(context.Binder.Get<ModelSyncService>()));
        DeveloperCommands.Add("LoadStateRawData", _ => Rows().LoadStateRawData().ForEach(Tell));
        Add("SaveStateRawData", words => Rows().SaveStateRawData(State, Row(words))); // SaveStateRawData currencyState {"cash":250}
        Add("DeleteStateRawData", words => Rows().DeleteStateRawData(State, words[0]));
        Add(
            "DeleteConfig", // DeleteConfig item_config 7; without an id the table is emptied
            words =>
                words is [var table, var id]
                    ? Rows().DeleteConfig(table, id)
                    : Rows().DeleteAllConfigs(words[0])
        );
        Add("IncrementLocalDBVersion", _ => Rows().IncrementLocalDBVersion());

        GameDB Rows() => (GameDB)context.Binder.Get<IGameDB>();
    }

    const string State = "state";

    static void Add(string name, Func<string[], bool> run) =>
        DeveloperCommands.Add(name, words => run(words) ? null : $"{name}: nothing has changed");

    static StateRawData Row(string[] words) =>
        new(words[0]) { RawData = string.Join(' ', words[1..]), Sync = SyncStatus.Outdated };

    static void Tell(StateRawData row) => Log.Plain($"{row.ID} ({row.Sync}): {row.RawData}");

    /// <summary>What the game ships, whatever a server has sent since.</summary>
    static void Upload(ModelSyncService server)
    {
        using var shipped = GameDB.InitLocalDB(GameDbInitializer.Shipped);
        foreach (var row in shipped.LoadAllConfigs())
            GameApplication.Instance.StartRoutine(server.UploadConfig(row));
    }
}
